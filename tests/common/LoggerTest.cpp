#include "common/log/LKLogger.h"
#include "engine/run/RunErrors.h"
#include "engine/scene/World.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

namespace Inkleaf {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct TestMode;
struct Diagnostics;

struct LoggerTest : testing::Test {
  engine::World world;
  LogLines log;
};

TEST_F(LoggerTest, LinesHaveTheirForm) {
  ZMLogger::Log("alone");
  ZMLogger::Log("ZMBase", "with a tag");
  ZMLogger::LogWarning("ZMBase", static_cast<const char*>(nullptr));
  LKLogger::Log("a page", "green");
  LKLogger::LogError("no page");
  ZMLogger::LogException(std::runtime_error("broken"));
  EXPECT_THAT(
      log.Take(),
      ElementsAre("alone", "ZMBase: with a tag", "warning: ZMBase: Null", "<color=green>Inkleaf: a page</color>",
                  "error: <color=orange>Inkleaf:</color>: <color=red>no page</color>", "exception: broken"));
}

TEST_F(LoggerTest, StaysOnAsLongAsItHasOwners) {
  const std::string tag = "<color=green>ZMLogger</color>: ";
  ZMLogger::Enable<TestMode>();
  ZMLogger::Enable<Diagnostics>();
  ZMLogger::Enable<TestMode>();
  log.Take();

  ZMLogger::Disable<TestMode>();
  ZMLogger::Log("still on");
  ZMLogger::Disable<Diagnostics>();
  EXPECT_THAT(log.Take(), ElementsAre(tag + "Logger disabled by TestMode, remaining owners: Diagnostics, ", "still on",
                                      tag + "Logger disabled by Diagnostics, remaining owners: "));

  ZMLogger::LogException(std::runtime_error("unheard"));
  std::thread([] { ZMLogger::LogError("Worker", "unheard too"); }).join();
  EXPECT_THAT(log.Take(), IsEmpty());
  {
    const engine::RunErrors ofAScriptedRun;
    ZMLogger::LogWarning("Cache", "unheard");
    ZMLogger::LogError("Cache", "full");
    ZMLogger::LogException(std::runtime_error("thrown"));
    EXPECT_THAT(log.Take(), ElementsAre(testing::HasSubstr("Cache: full"), testing::HasSubstr("thrown")));
  }

  ZMLogger::Enable<TestMode>();
  EXPECT_THAT(log.Take(), ElementsAre(tag + "Logger enabled by TestMode"));
}

TEST(Logger, IsSilencedByWhoNeverOwnedItUntilTheNextRun) {
  {
    engine::World world;
    ZMLogger::Disable<TestMode>();
    EXPECT_FALSE(ZMLogger::IsEnabled());
  }
  EXPECT_TRUE(ZMLogger::IsEnabled());
}

}  // namespace
}  // namespace Inkleaf
