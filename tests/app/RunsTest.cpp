#include "engine/loop/MainLoop.h"
#include "support/BackendProcess.h"
#include "support/ShippedAssets.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

// Plays each script of tests/runs/ in an application of its own. Beside it may lie a file of the same name that ends in
// .faults: what goes wrong with the backend meanwhile, a line for each fault.

using namespace engine;
namespace fs = std::filesystem;

namespace {

std::vector<std::string> AllRuns() {
  std::vector<std::string> names;  // "start/offline"
  for (const auto& entry : fs::recursive_directory_iterator("tests/runs")) {
    const fs::path& file = entry.path();
    if (file.extension() == ".run") names.push_back(file.parent_path().filename() / file.stem());
  }
  std::ranges::sort(names);
  return names;
}

struct Runs : testing::TestWithParam<std::string> {};

TEST_P(Runs, Hold) {
  const ShippedAssets assets;
  BackendProcess backend;
  std::ifstream faults("tests/runs/" + GetParam() + ".faults");
  for (std::string fault; std::getline(faults, fault);) backend.AddFault(fault);
  EXPECT_EQ(MainLoop(RunOptions::Read({"--headless", "--script", "tests/runs/" + GetParam() + ".run", "--backend",
                                       backend.Address()}))
                .Run(),
            "");
}

INSTANTIATE_TEST_SUITE_P(Script, Runs, testing::ValuesIn(AllRuns()), [](const auto& run) {
  std::string name = run.param;
  std::ranges::replace_if(name, [](char c) { return c == '-' || c == '/'; }, '_');  // not allowed in a test's name
  return name;
});

}  // namespace
