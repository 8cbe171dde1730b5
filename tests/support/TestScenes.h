#pragma once

#include <filesystem>
#include <initializer_list>
#include <string_view>

/// Empty scenes of those names, and a folder for other assets, as long as it stands.
class TestScenes {
 public:
  TestScenes(std::initializer_list<std::string_view> names);
  ~TestScenes();
  TestScenes(const TestScenes&) = delete;

  void AddAsset(std::string_view path, std::string_view text) const;

 private:
  std::filesystem::path folder;
};
