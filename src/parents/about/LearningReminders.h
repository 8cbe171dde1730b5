#pragma once

#include "engine/files/Preferences.h"

namespace Inkleaf {

/// Whether the family wants to be reminded to learn. They are on until a parent switches them off.
struct LearningReminders {
  static bool AreOn() { return engine::Preferences::Integer(kKey, 1) == 1; }
  static void Switch(bool on) { engine::Preferences::SetInteger(kKey, on); }

 private:
  static constexpr auto kKey = "LearningReminders";
};

}  // namespace Inkleaf
