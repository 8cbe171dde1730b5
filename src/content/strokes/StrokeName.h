#pragma once

#include "engine/fields/Describe.h"

namespace ZM::LK::SVGCharacter {

// clang-format off
/// The names that pupils learn for the strokes. Each is also the name of the sound that says it.
enum class StrokeName {
  None, 提, 弯钩, 斜钩, 卧钩, 竖弯, 横折折, 横折钩, 横撇, 横折弯钩, 竖折折钩,
  横折提, 横折折撇, 横撇弯钩, 横折弯, 横折折折, 捺, 横, 竖, 撇, 点, 横折,
  横钩, 竖折, 竖提, 竖钩, 撇点, 撇折, 竖折折, 竖弯钩, 横折折折钩, 竖折撇, 横斜钩,
};
ENGINE_DESCRIBE_ENUM(StrokeName,
  None, 提, 弯钩, 斜钩, 卧钩, 竖弯, 横折折, 横折钩, 横撇, 横折弯钩, 竖折折钩,
  横折提, 横折折撇, 横撇弯钩, 横折弯, 横折折折, 捺, 横, 竖, 撇, 点, 横折,
  横钩, 竖折, 竖提, 竖钩, 撇点, 撇折, 竖折折, 竖弯钩, 横折折折钩, 竖折撇, 横斜钩)
// clang-format on

}  // namespace ZM::LK::SVGCharacter
