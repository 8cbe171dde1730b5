#include "tween/ZMTweenEasing.h"

#include "engine/tween/Ease.h"

#include <iterator>

namespace ZM::Base {
namespace {

using enum engine::Ease;

constexpr engine::Ease kCurves[] = {
    Linear,    Linear,     Linear,       Linear,  // four names for one
    InBounce,  OutBounce,  InOutBounce,           //
    InBack,    OutBack,    InOutBack,             //
    InCirc,    OutCirc,    InOutCirc,             //
    InCubic,   OutCubic,   InOutCubic,            //
    InElastic, OutElastic, InOutElastic,          //
    InExpo,    OutExpo,    InOutExpo,             //
    InQuad,    OutQuad,    InOutQuad,             //
    InQuart,   OutQuart,   InOutQuart,            //
    InQuint,   OutQuint,   InOutQuint,            //
    InSine,    OutSine,    InOutSine,             //
    InQuint,   OutQuint,   InOutQuint,            // Strong
};
static_assert(std::size(kCurves) == static_cast<std::size_t>(ZMTweenEaseType::StrongInOut) + 1);

}  // namespace

float ZMTweenEasing::GetEasingFactor(ZMTweenEaseType easeType, float time, float start, float change, float duration) {
  const auto index = static_cast<std::size_t>(easeType);
  if (index >= std::size(kCurves)) return 0;
  float part = engine::Eased(kCurves[index], time / duration);
  if (easeType == ZMTweenEaseType::ExpoIn && time > 0) part -= 0.001f;  // it never quite arrives
  return start + change * part;
}

}  // namespace ZM::Base
