#pragma once

#include "engine/run/Application.h"

#include <glm/vec2.hpp>

#include <filesystem>
#include <stdexcept>
#include <string>
#include <vector>

namespace engine {

class UsageError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// The command line options of the application.
struct RunOptions {
  std::string describe, film;
  bool help = false;
  bool headless = false;
  bool log = false;
  bool testMode = false;
  std::filesystem::path script, shots, sound, data;
  std::filesystem::path ownFolder;  // a subfolder of the data folder, for runs that must not change a child's data
  glm::ivec2 size{1280, 720};
  bool sizeGiven = false;  // otherwise the window is larger on a large screen
  std::string backend, edition, locale, scene, link;
  RunPlatform platform = RunPlatform::Android;
  std::string forNewRun;            // an option that can't be passed on to an application that already runs
  std::vector<void (*)()> prepare;  // called before the first scene; they set up the simulated device

  /// Throws a UsageError for unknown options.
  static RunOptions Read(const std::vector<std::string>& arguments);
  static std::string Usage();
};

}  // namespace engine
