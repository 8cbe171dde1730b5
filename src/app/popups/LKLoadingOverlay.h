#pragma once

#include <string>

namespace Inkleaf {

/// A loading screen in the product's own design. ClosePopup only removes it if no access point is left.
struct LKLoadingOverlay {
  static void ShowPopup();
  static void ClosePopup();
  static bool IsShowing();
  static void AddAccessPoint(const std::string& accessPoint);
  static void RemoveAccessPoint(const std::string& accessPoint);
};

}  // namespace Inkleaf
