#pragma once

#include <string>

namespace Inkleaf {

/// The product's own sign of waiting, over the whole screen. It goes when it is closed and nobody else holds it.
struct LKLoadingOverlay {
  static void ShowPopup();
  static void ClosePopup();
  static bool IsShowing();
  static void AddAccessPoint(const std::string& accessPoint);
  static void RemoveAccessPoint(const std::string& accessPoint);
};

}  // namespace Inkleaf
