#pragma once

#include "lesson/stage/background/LessonBackground.h"

#include <string>
#include <utility>
#include <vector>

namespace ZM::LK::Core {

/// Makes each background when it is first needed, and parks those that aren't shown above the screen.
class LessonBackgroundLoader : public engine::Component {
 public:
  static constexpr const char* BACKGROUND_PATH = "Inkleaf/Background/";
  static constexpr glm::vec3 BACKGROUND_HIDE_POSITION{0, 20, 0};

  void ChangeBackgroundImmediately(LessonBackgroundType type, engine::Color color, CustomBackground::DecoType decoType);
  void SwitchToBackground(LessonBackgroundType type);
  LessonBackgroundType CurrentBackgroundType() const { return currentBackgroundType; }

 private:
  LessonBackground& Load(LessonBackgroundType type);
  void Arrange();

  std::vector<std::pair<LessonBackgroundType, engine::Ref<LessonBackground>>>
      backgroundDictionary;  // as they were loaded
  LessonBackgroundType currentBackgroundType = LessonBackgroundType::Empty;
};
ENGINE_DESCRIBE(LessonBackgroundLoader, (engine::Component), ())

}  // namespace ZM::LK::Core
