#include "tween/ZMTweenEasing.h"

#include "tween/CsEase.h"

#include <iterator>

namespace ZM::Base {
namespace {

using EaseDelegate = double (*)(double, double, double, double);

constexpr EaseDelegate kCurves[] = {
    CsLinear::EaseNone,                                            //
    CsLinear::EaseIn,   CsLinear::EaseOut,  CsLinear::EaseInOut,   //
    CsBounce::EaseIn,   CsBounce::EaseOut,  CsBounce::EaseInOut,   //
    CsBack::EaseIn,     CsBack::EaseOut,    CsBack::EaseInOut,     //
    CsCirc::EaseIn,     CsCirc::EaseOut,    CsCirc::EaseInOut,     //
    CsCubic::EaseIn,    CsCubic::EaseOut,   CsCubic::EaseInOut,    //
    CsElastic::EaseIn,  CsElastic::EaseOut, CsElastic::EaseInOut,  //
    CsExpo::EaseIn,     CsExpo::EaseOut,    CsExpo::EaseInOut,     //
    CsQuad::EaseIn,     CsQuad::EaseOut,    CsQuad::EaseInOut,     //
    CsQuart::EaseIn,    CsQuart::EaseOut,   CsQuart::EaseInOut,    //
    CsQuint::EaseIn,    CsQuint::EaseOut,   CsQuint::EaseInOut,    //
    CsSine::EaseIn,     CsSine::EaseOut,    CsSine::EaseInOut,     //
    CsStrong::EaseIn,   CsStrong::EaseOut,  CsStrong::EaseInOut,   //
};
static_assert(std::size(kCurves) == static_cast<std::size_t>(ZMTweenEaseType::StrongInOut) + 1);

}  // namespace

float ZMTweenEasing::GetEasingFactor(ZMTweenEaseType easeType, float time, float start, float change, float duration) {
  const auto index = static_cast<std::size_t>(easeType);
  if (index >= std::size(kCurves)) return 0;
  return static_cast<float>(kCurves[index](time, start, change, duration));
}

}  // namespace ZM::Base
