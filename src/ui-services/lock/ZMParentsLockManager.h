#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/World.h"
#include "ui-services/lock/ZMParentsLockData.h"

#include <map>

namespace Inkleaf {

class ZMParentsLockBase;

/// The lock before pages for parents: a small test, which is shown at each request.
///
///     ZMParentsLockManager::Show(Bind(this, [this](bool passed) { … }), "ZMMyCenterNewsPage");
class ZMParentsLockManager : public engine::Owner {
 public:
  /// Also accepts functions that take a bool.
  using Outcome = engine::Callback<const ZMParentsLockStatus&>;

  static ZMParentsLockManager& Instance() { return engine::World::Get().Part<ZMParentsLockManager>(); }
  static bool IsInitialized() { return Instance().isInitialized; }
  /// Returns whether a panel is open.
  static bool IsActiveAndVisible() { return Current() != nullptr; }
  /// Returns the open panel, or null.
  static ZMParentsLockBase* Current();

  /// Shows the lock, and calls back once with the result. If a panel is already open, the result is "not passed".
  static void Show(const Outcome& outcome, const std::string& accessPoint = {}) {
    Instance().ShowParentsLock(outcome, accessPoint, false);
  }
  /// Shows the lock even if the backend has switched it off.
  static void ForceShow(const Outcome& outcome, const std::string& accessPoint = {}) {
    Instance().ShowParentsLock(outcome, accessPoint, true);
  }
  /// Closes the open panel as not passed.
  static void ForceClose();

  static void AddShowConfigByAccessPoint(const std::string& accessPoint, ZMParentsLockShowConfig config);
  /// Returns whether there was a configuration.
  static bool RemoveShowConfigByAccessPoint(const std::string& accessPoint);

  engine::Event<> OnParentsLockOpen;
  engine::Event<bool> OnParentsLockDestroy;            // passes whether the lock was passed
  engine::Callback<> OnParentsLockPanelScaleFinished;  // the opening animation has ended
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
