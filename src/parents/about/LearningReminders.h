#pragma once

namespace Inkleaf {

/// Whether the family wants to be reminded to learn. They are on until a parent switches them off.
struct LearningReminders {
  static bool AreOn();
  static void Switch(bool on);
  /// China's privacy settings have a switch for them. Elsewhere this adds one to the settings.
  static void OfferSwitch();
};

}  // namespace Inkleaf
