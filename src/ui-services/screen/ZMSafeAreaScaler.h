#pragma once

#include "engine/base/Box.h"
#include "engine/fields/Describe.h"
#include "engine/ui/Rectangle.h"

#include <vector>

namespace ZM::Base {

/// Keeps panels clear of notches and rounded corners. On Android only if it is enabled there.
class ZMSafeAreaScaler : public engine::Component {
 public:
  bool _enableOnAndroid = false;
  std::vector<engine::Ref<engine::Rectangle>> panelList;

  /// Fits the panels if the screen has changed since the last time.
  void ForceUpdate();
  void EnableSafeAreaForAndroid();
  void DisableSafeAreaForAndroid();

  void OnEnabled() override;
  void OnRectChanged() override { ForceUpdate(); }

 private:
  void Fit(const engine::Box& area);

  engine::Box _cachedSafeArea;
  glm::ivec2 cachedScreen{0};
};
ENGINE_DESCRIBE(ZMSafeAreaScaler, (engine::Component),
                (panelList, _enableOnAndroid, EnableSafeAreaForAndroid, DisableSafeAreaForAndroid))

/// Obsolete, use ZMSafeAreaScaler. Fits its panels to the area that is set here.
class ZMSetCanvasBoundsIPhoneX : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Rectangle>> panelList;
  engine::Box safeArea;  // in pixels

  void OnCreated() override;
  void OnRectChanged() override;

 private:
  engine::Box lastSafeArea;
};
ENGINE_DESCRIBE(ZMSetCanvasBoundsIPhoneX, (engine::Component), (panelList))

}  // namespace ZM::Base
