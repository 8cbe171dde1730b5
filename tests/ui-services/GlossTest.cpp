#include "engine/assets/Template.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"
#include "support/ShippedAssets.h"

#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

TEST(Gloss, IsForParentsWhoReadNoChinese) {
  struct {
    const char *locale, *english, *card;
    float heightOfChinese;
  } const cases[] = {{"en-US", "Help", "rén · person", 10}, {"zh-CN", "", "rén", 5}};
  for (const auto& one : cases) {
    const ShippedAssets assets;
    engine::World world;
    engine::Application::SetLocale(one.locale);
    auto& sign = engine::Template::Parse(R"({ "Canvas": {}, "children": [
      { "name": "Title", "offset": [0, 10], "Text": "帮助" },
      { "use": "parts/Gloss", "Gloss": "Title", "offset": [0, -10] },
      { "name": "Card", "Gloss": {}, "Text": "rén · person" } ] })",
                                         "made")
                     ->Make();
    world.Run(0.1);
    const engine::SceneObject& gloss = *sign.Find("Gloss");
    EXPECT_EQ(gloss.IsActive() ? gloss.Need<engine::Text>().text : "", one.english);
    EXPECT_EQ(sign.Find("Card")->Need<engine::Text>().text, one.card);
    EXPECT_EQ(engine::Rectangle::Of(*sign.Find("Title")).Offset().y, one.heightOfChinese)
        << "in the middle of the sign";
  }
}

}  // namespace
}  // namespace Inkleaf
