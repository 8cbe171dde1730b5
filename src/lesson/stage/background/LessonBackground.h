#pragma once

#include "engine/base/Color.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"

namespace ZM::LK::Core {

/// The backgrounds, named like their templates. DaysPlace is the place that the catalogue names for the day.
enum class LessonBackgroundType { Empty, YellowFootPrint, BlueFootPrint, CustomColor, GreenWindow, DaysPlace };
ENGINE_DESCRIBE_ENUM(LessonBackgroundType, Empty, YellowFootPrint, BlueFootPrint, CustomColor, GreenWindow, DaysPlace)

class BackgroundTrasition;

/// What is shown behind an activity, over the whole screen.
class LessonBackground : public engine::Component {
 public:
  LessonBackgroundType Type = LessonBackgroundType::Empty;
  engine::Ref<BackgroundTrasition> transition;  // only for a background with two looks

  void TrySetTransition(float lerp);
};
ENGINE_DESCRIBE(LessonBackground, (engine::Component), (Type, transition))

/// A plain colour with a decoration.
class CustomBackground : public LessonBackground {
 public:
  enum class DecoType {
    None,
    Moon,
    Shuriken,
    Blue_ZDLY,
    FreshGreen_KTFL_PXT,
    Green1_SCPT,
    Green2_ZYZ,
    Pink_ZDLY,
    Purple_TTT,
    Yellow_TTBD,
    MYQY_BG,
    GreenPinyin,
  };

  engine::Ref<engine::Tinted> pureColorBG;
  engine::Ref<engine::SceneObject> decoParent;  // contains an object for each decoration, with the same name

  void SetData(engine::Color color, DecoType decoType);
};
ENGINE_DESCRIBE_ENUM(CustomBackground::DecoType, None, Moon, Shuriken, Blue_ZDLY, FreshGreen_KTFL_PXT, Green1_SCPT,
                     Green2_ZYZ, Pink_ZDLY, Purple_TTT, Yellow_TTBD, MYQY_BG, GreenPinyin)
ENGINE_DESCRIBE(CustomBackground, (LessonBackground), (pureColorBG, decoParent))

}  // namespace ZM::LK::Core
