#include "engine/base/Utf8.h"
#include "engine/text/TextLayout.h"
#include "engine/text/TextNames.h"

#include <gtest/gtest.h>

#include <cmath>
#include <set>

namespace engine {
namespace {

constexpr float kSize = 40;  // a Chinese character is as wide as the text's size

class TextLayoutTest : public testing::Test {
 protected:
  TextLayoutTest() {
    style.size = kSize;
    text.SetStyle(style);
  }
  void Restyle(auto change) {
    change(style);
    text.SetStyle(style);
  }

  TextStyle style;
  TextLayout text;
};

TEST_F(TextLayoutTest, BothFontsHaveEveryLetterOfPinyin) {
  for (const char* font : {"child", "plain"}) {
    const Markup letters = Markup::Plain("āáǎàōóǒòēéěèīíǐìūúǔùüǖǘǚǜńňǹ好");
    const ShapedText shaped = ShapedText::Shape(letters, {.font = font});
    std::set<PangoFont*> fonts;
    for (const ShapedText::Glyph& glyph : shaped.glyphs) {
      EXPECT_NE(glyph.id, 0u) << font << ", character " << glyph.character;
      fonts.insert(glyph.font);
    }
    EXPECT_EQ(fonts.size(), 1u) << font << " borrows letters from another font";
  }
}

TEST_F(TextLayoutTest, BreaksAlignsAndMeasures) {
  text.SetText("小鸟在树上");
  EXPECT_FLOAT_EQ(text.PreferredSize().x, 5 * kSize);
  const float line = text.PreferredSize().y;
  EXPECT_FLOAT_EQ(text.PreferredHeight(3.5f * kSize), 2 * line);

  Restyle([](TextStyle& s) { s.align = TextAlign::Right, s.verticalAlign = TextVerticalAlign::Bottom; });
  text.SetArea({3.5f * kSize, 4 * line});
  ASSERT_EQ(text.Lines().size(), 2u);
  EXPECT_EQ(text.Lines()[1].first, 3);
  EXPECT_FLOAT_EQ(text.Lines()[1].box.min.y, -2 * line) << "the area's centre lies at 0, 0";
  EXPECT_FLOAT_EQ(text.CharacterBox(4).max.x, 1.75f * kSize);
  EXPECT_FLOAT_EQ(text.CharacterBox(3).min.x, -0.25f * kSize);
  EXPECT_THROW(text.CharacterBox(5), std::out_of_range);
}

TEST_F(TextLayoutTest, StaysWholeInAnAreaOfItsOwnSize) {
  text.SetText("Wǒ ài xué zhōngwén, 我也是!");
  for (float size = 7.3f; size < 90; size += 3.7f) {
    Restyle([&](TextStyle& s) { s.size = size; });
    const glm::vec2 preferred = text.PreferredSize();
    text.SetText("");
    text.SetText("Wǒ ài xué zhōngwén, 我也是!");
    text.SetArea(preferred);
    EXPECT_EQ(text.Lines().size(), 1u) << size;
  }
}

TEST_F(TextLayoutTest, FindsTheLinkUnderAFinger) {
  text.SetArea({4 * kSize, 0});
  text.SetText("请看<a href=\"tos\">服务条款</a>和<a href=pp>政策</a>。");
  const std::vector<Box> boxes = text.Boxes(text.Links()[0].first, text.Links()[0].count);
  ASSERT_EQ(boxes.size(), 2u) << "the link goes on in the next line";
  for (const Box& box : boxes) {
    ASSERT_TRUE(text.LinkAt(box.Center()));
    EXPECT_EQ(text.LinkAt(box.Center())->id, "\"tos\"");
  }
  EXPECT_EQ(text.LinkAt(text.CharacterBox(7).Center())->id, "pp");
  EXPECT_FALSE(text.LinkAt(text.CharacterBox(0).Center()));
}

TEST_F(TextLayoutTest, PutsTheCaretWhereOneTaps) {
  text.SetText("小鸟\n歌");
  auto tapped = [&](int character, float share) {
    const Box box = text.CharacterBox(character);
    return text.CaretAt({box.min.x + share * box.Size().x, box.Center().y});
  };
  EXPECT_EQ(tapped(1, 0.3f), 1);
  EXPECT_EQ(tapped(1, 0.7f), 2) << "before the line break";
  EXPECT_EQ(tapped(3, 0.3f), 3);
  EXPECT_EQ(tapped(3, 0.7f), 4) << "behind the last character";
  EXPECT_EQ(text.CaretAt({-1000, 1000}), 0);
  EXPECT_EQ(text.CaretBox(4).min.x, text.CharacterBox(3).max.x);

  text.SetText("小\n");
  EXPECT_LT(text.CaretBox(2).max.y, text.CaretBox(1).max.y) << "in the new, empty line";
  text.SetText("");
  EXPECT_EQ(text.CaretBox(0).Size(), glm::vec2(0, text.PreferredSize().y));
}

TEST_F(TextLayoutTest, RecolorsWithoutNewTriangles) {
  text.SetText("<alpha=#00>小<alpha=#00>鸟 <alpha=#00>歌");
  const std::shared_ptr<const Mesh> mesh = text.Triangles(1);
  const std::vector<Vertex> before = mesh->vertices;
  ASSERT_EQ(before.size(), 3 * 4u) << "a blank has no triangles";
  auto alphas = [&] {
    std::vector<int> seen;
    for (std::size_t i = 0; i < mesh->vertices.size(); i += 4) seen.push_back(mesh->vertices[i].color >> 24);
    return seen;
  };
  EXPECT_EQ(alphas(), (std::vector{0, 0, 0}));

  const std::uint64_t revision = mesh->revision.Number();
  text.SetText("<alpha=#FF>小<alpha=#7F>鸟 <alpha=#00>歌");
  EXPECT_EQ(text.Triangles(1), mesh);
  EXPECT_EQ(alphas(), (std::vector{255, 127, 0}));
  EXPECT_NE(mesh->revision.Number(), revision) << "the renderer has to notice";
  text.SetAlpha(3, 10, 1);
  text.SetColors(-1, 2, {1, 0, 0, 0.2f});
  EXPECT_EQ(alphas(), (std::vector{51, 127, 255}));
  for (std::size_t i = 0; i < before.size(); ++i) EXPECT_EQ(mesh->vertices[i].position, before[i].position);

  text.SetText("<color=red>小</color>鸟 <alpha=#80>歌");
  Restyle([](TextStyle& s) { s.color.a = 0.5f; });
  EXPECT_EQ(alphas(), (std::vector{128, 128, 64})) << "a text fades as a whole";
}

TEST_F(TextLayoutTest, SpreadsLettersAroundTheMiddle) {
  Restyle([](TextStyle& s) { s.align = TextAlign::Center; });
  text.SetText("一二三四五");
  const std::vector<Vertex> tight = text.Triangles(1)->vertices;
  Restyle([](TextStyle& s) { s.letterSpacing = 10; });
  const std::vector<Vertex> wide = text.Triangles(1)->vertices;
  ASSERT_EQ(wide.size(), tight.size());
  for (int i = 0; i < 5; ++i) EXPECT_NEAR(wide[i * 4].position.x - tight[i * 4].position.x, (i - 2) * 4, 0.01f) << i;
}

TEST_F(TextLayoutTest, FitsItsSizeToTheArea) {
  Restyle([](TextStyle& s) { s.smallest = 10, s.largest = 60; });
  text.SetText("小鸟在树上");
  text.SetArea({1000, 1000});
  EXPECT_EQ(text.FontSize(), 60);
  text.SetArea({150, 1000});
  EXPECT_GT(text.FontSize(), 45) << "it may use several lines";
  Restyle([](TextStyle& s) { s.wrap = false; });
  EXPECT_NEAR(text.FontSize(), 30, 0.1f);
  text.SetArea({1, 1});
  EXPECT_EQ(text.FontSize(), 10);

  Restyle([](TextStyle& s) { s.wrap = true; });
  text.SetText("hippopotamus");
  text.SetArea({150, 1000});
  EXPECT_EQ(text.Lines().size(), 1u) << "rather smaller than torn apart";
}

TEST_F(TextLayoutTest, EndsWithAnEllipsisWhatDoesNotFit) {
  Restyle([](TextStyle& s) { s.overflow = TextOverflow::Ellipsis; });
  text.SetText("小鸟在树上唱歌");
  text.SetArea({4 * kSize, 1.5f * text.PreferredSize().y});
  ASSERT_EQ(text.Lines().size(), 1u);
  EXPECT_EQ(text.Triangles(1)->vertices.size() / 4, 4u) << "three characters and the dots";
  EXPECT_LE(text.Lines()[0].box.Size().x, 4 * kSize + 0.1f);
  text.SetArea({7 * kSize, 0});
  EXPECT_EQ(text.Triangles(1)->vertices.size() / 4, 7u);
}

TEST_F(TextLayoutTest, KeepsPlacesForPictures) {
  NameTextSprite("Gap", 1, {2, 1});
  text.SetText("填<sprite=\"Gap\" index=1>空<quad name=x size=80 width=0.5/>");
  EXPECT_FLOAT_EQ(text.CharacterBox(1).Size().x, 2 * kSize);
  EXPECT_FLOAT_EQ(text.CharacterBox(2).min.x, 3 * kSize);
  EXPECT_FLOAT_EQ(text.CharacterBox(3).Size().y, 80);
  EXPECT_FLOAT_EQ(text.CharacterBox(3).Size().x, 40);
  EXPECT_LE(text.CharacterBox(3).max.y, text.Lines()[0].box.max.y) << "the line makes room";
}

TEST_F(TextLayoutTest, AnswersSoundlyWhateverItIsGiven) {
  auto check = [&] {
    ASSERT_GE(text.Lines().size(), 1u);
    int counted = 0;
    for (const TextLayout::Line& line : text.Lines()) {
      EXPECT_EQ(line.first, counted);
      counted += line.count;
      EXPECT_TRUE(std::isfinite(line.box.Size().x) && line.box.Size().y > 0);
    }
    EXPECT_EQ(counted, text.Length());
    text.Triangles(0);
  };
  const std::string sources[] = {"", "\n\r\n\t", std::string("\xE5\0<b>\xFF", 6), "العربية 中文 ไทย a\u0304\u0301"};
  for (const char* font : {"child", "no such font", ""}) {
    Restyle([&](TextStyle& s) { s.font = font; });
    for (const glm::vec2 area : {glm::vec2(0), glm::vec2(-50, 20), glm::vec2(30, 30)}) {
      text.SetArea(area);
      for (const std::string& source : sources) {
        text.SetText(source);
        check();
      }
    }
  }

  text.SetArea({900, 0});
  std::string law;
  while (law.size() < 50'000) law += "我们重视<b>您的</b>隐私。We keep <a href=x>little</a>.\n";
  for (const std::string& source : {law, std::string(50'000, '<')}) {
    text.SetText(source);
    check();
  }
}

TEST_F(TextLayoutTest, AFullPageOfLettersLeavesOldTextsAlone) {
  text.SetText("小鸟");
  text.Triangles(1);
  const std::shared_ptr<const Texture> first = text.Letters();
  TextLayout other;
  for (char32_t from = U'一'; other.Letters() == nullptr || other.Letters() == first; from += 20) {
    ASSERT_LT(from, U'一' + 2000);
    std::string many;
    for (char32_t c = from; c < from + 20; ++c) utf8::Append(many, c);
    other.SetText(many);
    other.Triangles(8);
  }
  EXPECT_EQ(text.Letters(), first);
}

}  // namespace
}  // namespace engine
