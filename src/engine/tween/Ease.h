#pragma once

#include "engine/fields/Describe.h"

#include <cstdint>

namespace engine {

/// How a motion speeds up and slows down. In starts slowly, Out ends slowly; Back swings a little too
/// far, Elastic several times.
BOOST_DEFINE_FIXED_ENUM_CLASS(Ease, std::uint8_t, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad,
                              InCubic, OutCubic, InOutCubic, InQuart, OutQuart, InOutQuart, InQuint, OutQuint,
                              InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InBack, OutBack,
                              InOutBack, InElastic, OutElastic, InOutElastic, InBounce, OutBounce, InOutBounce)

/// How much of the way is done after a part of the time; both run from 0 to 1.
float Eased(Ease ease, float time);

}  // namespace engine
