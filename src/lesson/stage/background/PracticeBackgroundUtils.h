#pragma once

#include "lesson/stage/background/LessonBackground.h"

namespace ZM::LK::Core {

/// The background that an activity asks for.
class PracticeBackgroundUtils : public engine::Component {
 public:
  LessonBackgroundType lessonBackgroundType = LessonBackgroundType::Empty;
  engine::Color PureColor{0, 1, 1, 1};
  CustomBackground::DecoType decoType = CustomBackground::DecoType::None;

  /// Shows this background on the stage at once.
  void ChangeBackground();
  void CopyValue(const PracticeBackgroundUtils& target);
  bool IsCompatibleWithAConsole() const { return lessonBackgroundType == LessonBackgroundType::CustomColor; }
};
ENGINE_DESCRIBE(PracticeBackgroundUtils, (engine::Component),
                (lessonBackgroundType, PureColor, decoType, ChangeBackground))

}  // namespace ZM::LK::Core
