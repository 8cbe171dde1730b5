#include <gtest/gtest.h>

#include <cstdlib>
#include <fstream>

namespace {

/// The exit status of `./run` with a script of these lines.
int StatusOf(const std::string& lines) {
  const std::string file = testing::TempDir() + "run-command.run";
  std::ofstream(file) << lines;
  return WEXITSTATUS(std::system(("./run --headless --script " + file).c_str()));
}

// The README's own command, with all that it starts.
TEST(RunCommand, PlaysAScriptAndTellsWhetherItHeld) {
  EXPECT_EQ(StatusOf("see AgreeButton\nquit\n"), 0);
  EXPECT_EQ(StatusOf("gone AgreeButton 2\n"), 1);
}

}  // namespace
