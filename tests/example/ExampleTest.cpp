#include "engine/fields/RegisterClass.h"
#include "engine/files/Files.h"
#include "engine/loop/MainLoop.h"
#include "example/PeepActivity.h"
#include "support/BackendProcess.h"
#include "support/ShippedAssets.h"

#include <gmock/gmock.h>

// The new game of docs/authoring/activities.md.

namespace {

using namespace engine;

TEST(Example, PlaysAsAModuleAndItsStarsAreStored) {
  const ShippedAssets assets;
  RegisterClasses<Inkleaf::PeepActivity>();
  BackendProcess backend({"--content", "tests/example/content"});
  const auto options =
      RunOptions::Read({"--headless", "--script", "tests/example/peep.run", "--backend", backend.Address()});
  EXPECT_EQ(MainLoop(options).Run(), "");
  EXPECT_THAT(Files::ReadText(Files::DataFolder() / "LocalProgressData").value_or("no file"),
              testing::ContainsRegex(R"("numOfStars": ?3)"));
}

TEST(Example, IsOnThePageWordForWord) {
  const std::string page = Files::ReadText("docs/authoring/activities.md").value();
  for (const char* file : {"PeepActivity.h", "content/peep/templates/Inkleaf/Lessons/Peep.json",
                           "content/peep/data/Inkleaf/Lessons/PeepBird.json", "peep.run"}) {
    std::string text = Files::ReadText(std::string("tests/example/") + file).value();
    if (const auto first = text.find("///"); first != std::string::npos) {
      text = text.substr(first, text.rfind("\n}  // namespace") - first);
    }
    EXPECT_TRUE(page.find("\n" + text + "```") != std::string::npos) << "the page has another text of " << file;
  }
}

}  // namespace
