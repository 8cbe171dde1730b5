#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/World.h"
#include "ui-services/lock/ZMParentsLockData.h"

#include <map>

namespace Inkleaf {

class ZMParentsLockBase;

/// The lock before pages for parents: a small test, shown with each request.
///
///     ZMParentsLockManager::Show(Bind(this, [this](bool passed) { … }), "ZMMyCenterNewsPage");
class ZMParentsLockManager : public engine::Owner {
 public:
  /// Takes functions of a bool as well.
  using Outcome = engine::Callback<const ZMParentsLockStatus&>;

  static ZMParentsLockManager& Instance() { return engine::World::Get().Part<ZMParentsLockManager>(); }
  static bool IsInitialized() { return Instance().isInitialized; }
  /// Whether its panel is open and visible.
  static bool IsActiveAndVisible() { return Current() != nullptr; }
  /// Its panel; null while none is open.
  static ZMParentsLockBase* Current();

  /// Calls back once. While a panel is open already, with "not passed".
  static void Show(const Outcome& outcome, const std::string& accessPoint = {}) {
    Instance().ShowParentsLock(outcome, accessPoint, false);
  }
  /// Also where the backend has switched the lock off.
  static void ForceShow(const Outcome& outcome, const std::string& accessPoint = {}) {
    Instance().ShowParentsLock(outcome, accessPoint, true);
  }
  /// Closes the open panel as not passed.
  static void ForceClose();

  static void AddShowConfigByAccessPoint(const std::string& accessPoint, ZMParentsLockShowConfig config);
  /// Whether there was one.
  static bool RemoveShowConfigByAccessPoint(const std::string& accessPoint);

  engine::Event<> OnParentsLockOpen;
  engine::Event<bool> OnParentsLockDestroy;            // whether it was passed
  engine::Callback<> OnParentsLockPanelScaleFinished;  // it has opened
  const ZMParentsLockDataManager& Data() const { return dataManager; }

  void Initialize();

 private:
  void ShowParentsLock(const Outcome& outcome, const std::string& accessPoint, bool forceShow);

  bool isInitialized = false;
  ZMParentsLockDataManager dataManager;
  std::map<std::string, ZMParentsLockShowConfig> showConfigs;
  engine::Ref<ZMParentsLockBase> current;
};

}  // namespace Inkleaf
