#include "engine/assets/Resources.h"
#include "engine/fields/Classes.h"
#include "engine/loop/MainLoop.h"
#include "support/BackendProcess.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

// Plays each script of tests/runs/ in an application of its own. Beside it may lie a file of the same name that ends in
// .faults: what goes wrong with the backend meanwhile, a line for each fault.

using namespace engine;
namespace fs = std::filesystem;

namespace {

std::vector<std::string> AllRuns() {
  std::vector<std::string> names;
  for (const auto& entry : fs::directory_iterator("tests/runs")) {
    if (entry.path().extension() == ".run") names.push_back(entry.path().stem());
  }
  std::ranges::sort(names);
  return names;
}

struct Runs : testing::TestWithParam<std::string> {};

TEST_P(Runs, Hold) {
  Resources::AddFolder("assets");
  RegisterAllClasses();
  BackendProcess backend;
  std::ifstream faults("tests/runs/" + GetParam() + ".faults");
  for (std::string fault; std::getline(faults, fault);) backend.AddFault(fault);
  EXPECT_EQ(MainLoop(RunOptions::Read({"--headless", "--script", "tests/runs/" + GetParam() + ".run", "--backend",
                                       backend.Address()}))
                .Run(),
            "");
  Resources::RemoveFolder("assets");
}

INSTANTIATE_TEST_SUITE_P(Script, Runs, testing::ValuesIn(AllRuns()), [](const auto& run) {
  std::string name = run.param;
  std::ranges::replace(name, '-', '_');  // which the name of a test cannot have
  return name;
});

}  // namespace
