/*
 * Turns text into a bool whatever its letter case, so "T" is true and "F" is false; empty text
 * counts as false and isn't refused.
 */
#pragma once

#include "engine/fields/Enum.h"

#include <stdexcept>

namespace ZM::Base {

struct ZMBaseBoolConverter {
  /// Throws for any other text.
  static bool ToBoolean(std::string_view value) {
    const auto is = [value](std::string_view word) { return engine::SameName(value, word, engine::Letters::AnyCase); };
    if (is("true") || is("t") || is("1")) return true;
    if (is("false") || is("f") || is("0") || is("")) return false;
    throw std::invalid_argument("You can't cast a weird value to a bool!");
  }
};

}  // namespace ZM::Base
