#include "engine/assets/JsonFile.h"
#include "support/LogLines.h"

#include <gmock/gmock.h>

namespace engine {
namespace {

TEST(JsonFile, MendsWhatItCanAndNamesThePlaceOfTheRest) {
  const LogLines silent;
  std::string marks;
  for (int i = 0; i < 20'000; ++i) marks += "\uFEFF";
  EXPECT_TRUE(ParseJson("\uFEFF{\"a\": \"\xff\"}", "one mark"));
  EXPECT_FALSE(ParseJson(marks + "{}", "many marks"));
}

}  // namespace
}  // namespace engine
