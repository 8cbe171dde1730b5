#pragma once

#include <string>
#include <vector>

namespace engine {

/// Opens things on the user's desktop. Only an interactive run really does so; tests and headless runs record the
/// calls.
struct Desktop {
  /// Opens a web or store address in the program that is made for it. Others are refused with a line in
  /// the log: they come from outside and could start anything.
  static bool OpenAddress(const std::string& address);
  /// Shows a small notification beside the application.
  static void ShowNote(const std::string& title, const std::string& text);

  /// All recorded calls, each as the program and its arguments, the latest last.
  static const std::vector<std::vector<std::string>>& Asked();
  static bool IsReachable();
  static void SetReachable(bool on);
};

}  // namespace engine
