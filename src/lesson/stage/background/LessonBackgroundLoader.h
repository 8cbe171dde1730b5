#pragma once

#include "lesson/stage/background/LessonBackground.h"
#include "lesson/stage/camera/CameraTransition.h"

#include <string>
#include <utility>
#include <vector>

namespace ZM::LK::Core {

/// Creates each background when it is first needed, and keeps those that aren't shown above the screen.
class LessonBackgroundLoader : public engine::Component {
 public:
  static constexpr const char* BACKGROUND_PATH = "Inkleaf/Background/";
  static constexpr glm::vec3 BACKGROUND_HIDE_POSITION{0, 20, 0};

  /// Finds the camera transitions below it, and hides them.
  void Initialize();

  void ChangeBackgroundImmediately(LessonBackgroundType type, engine::Color color, CustomBackground::DecoType decoType);
  /// Changes the background while the transition hides the stage.
  void SwitchToBackground(LessonBackgroundType type, CameraTransitionType transition = CameraTransitionType::None);
  void ChangeCurrentBackgroundLerp(float lerp);
  LessonBackgroundType CurrentBackgroundType() const { return currentBackgroundType; }

  /// Calls back when the stage is hidden; at once if a transition already hides it, or there is none of that type.
  void TransitionIn(CameraTransitionType transition, engine::Callback<> transitionInCallback = {});
  void TransitionOut();
  bool InCameraTransition() const;

 private:
  LessonBackground& Load(LessonBackgroundType type);
  void Show(LessonBackgroundType type);

  std::vector<std::pair<LessonBackgroundType, engine::Ref<LessonBackground>>>
      backgroundDictionary;  // in the order of loading
  LessonBackgroundType currentBackgroundType = LessonBackgroundType::Empty;
  std::vector<engine::Ref<CameraTransition>> transitionArray;
  engine::Ref<CameraTransition> currentTransition;
  bool transitionIn = false;
};
ENGINE_DESCRIBE(LessonBackgroundLoader, (engine::Component), ())

}  // namespace ZM::LK::Core
