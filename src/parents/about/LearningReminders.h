#pragma once

namespace Inkleaf {

/// The setting for notifications that remind the family to learn. They are on by default.
struct LearningReminders {
  static bool AreOn();
  static void Switch(bool on);
  /// Adds a switch to the settings page, except in China, where the privacy settings have one.
  static void OfferSwitch();
};

}  // namespace Inkleaf
