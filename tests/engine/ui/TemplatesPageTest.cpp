#include "engine/files/Files.h"
#include "engine/ui/Button.h"
#include "engine/ui/TestPage.h"
#include "engine/ui/Toggle.h"
#include "support/ShippedAssets.h"

using namespace engine;

namespace {

/// The indented block under "## An example" in docs/engine/templates.md.
std::string Example() {
  const std::string page = Files::ReadText("docs/engine/templates.md").value_or("");
  const auto first = page.find("\n    {", page.find("## An example"));
  return page.substr(first, page.find("\n\n", first) - first);
}

TEST_F(TestPage, TheExampleOfTheTemplatesPageWorks) {
  const ShippedAssets assets;
  const auto card = Template::Parse(Example(), "docs/engine/templates.md");
  ASSERT_TRUE(card);
  EXPECT_EQ(card->Faults(), 0);
  top = &card->Make(&Template::Parse(R"({ "Canvas": {} })", "test")->Make());
  EXPECT_GT(Rectangle::Of(*top).Size().y, 400);
  The<Button>("Buttons/Quiet").Click();
  EXPECT_FALSE(The<Toggle>("Music").IsOn());
}

}  // namespace
