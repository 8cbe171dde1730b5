#include "engine/text/Markup.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Markup, ShowsWhatIsNoTag) {
  const struct {
    const char *source, *shown;
  } cases[] = {
      {"", ""},
      {"<b>小<i>鸟</b></i>", "小鸟"},
      {"<color=red>a</color><color=#FF8000>b</color><color=\"blue\">c</color>", "abc"},
      {"<size=40>a</size><size=150%>b</size><material=shiny>c</material><u>d</u>", "abcd"},
      {"a<br>b<br/>c", "a\nb\nc"},
      {"<alpha=#7F>a<alpha=#00>b", "ab"},
      {"<sprite=\"Gap\" index=2>a<quad name=x size=20 width=1.5 />",
       "\uFFFC"
       "a\uFFFC"},
      {"1 < 2 > 0, <3, <b", "1 < 2 > 0, <3, <b"},
      {"<x>a</x><B>b</B>", "<x>a</x><B>b</B>"},
      {"<b>open, </i>closed", "<b>open, </i>closed"},
      {"<b><b>a</b>", "<b>a"},
      {"<color=oops>a</color><size=big>b</size><alpha=#7>", "<color=oops>a</color><size=big>b</size><alpha=#7>"},
      {"<a href=>a</a><a href=x y>b</a>", "<a href=>a</a><a href=x y>b</a>"},
      {"\xFF<b>\xE5</b>", "\uFFFD\uFFFD"},
  };
  for (const auto& [source, shown] : cases) EXPECT_EQ(Markup::Read(source).text, shown) << source;
  EXPECT_EQ(Markup::Plain("<b>a</b>").text, "<b>a</b>");
}

TEST(Markup, GivesEachCharacterItsLook) {
  const Markup markup = Markup::Read(
      "<color=#F00>红<size=50%><b>小</b></size><color=#00F>蓝</color>红</color><alpha=#80>黑<alpha=#FF>黑");
  auto at = [&](int character) {
    const TextSpan* found = &markup.spans[0];
    for (const TextSpan& span : markup.spans) {
      if (span.first <= character) found = &span;
    }
    return *found;
  };
  const Color red{1, 0, 0}, blue{0, 0, 1};
  EXPECT_EQ(at(0).color, red);
  EXPECT_EQ(at(1).color, red);
  EXPECT_EQ(at(1).scale, 0.5f);
  EXPECT_TRUE(at(1).bold);
  EXPECT_EQ(at(2).color, blue);
  EXPECT_FALSE(at(2).bold);
  EXPECT_EQ(at(2).scale, 1);
  EXPECT_EQ(at(3).color, red) << "the outer colour comes back";
  EXPECT_EQ(at(4).color, std::nullopt);
  EXPECT_FLOAT_EQ(at(4).alpha, 128 / 255.f);
  EXPECT_EQ(at(5).alpha, 1);
}

TEST(Markup, FindsLinksSpritesAndPositions) {
  const Markup markup =
      Markup::Read("同意<a href=\"tos\">条款</a>和<link=\"pp\"><b>政策</b></link><sprite=\"Gap\" index=3>。");
  ASSERT_EQ(markup.links.size(), 2u);
  EXPECT_EQ(markup.links[0].id, "\"tos\"");
  EXPECT_EQ(markup.links[0].first, 2);
  EXPECT_EQ(markup.links[0].count, 2);
  EXPECT_EQ(markup.links[1].id, "pp");
  EXPECT_EQ(markup.links[1].first, 5);
  ASSERT_EQ(markup.sprites.size(), 1u);
  EXPECT_EQ(markup.sprites[0].name, "Gap");
  EXPECT_EQ(markup.sprites[0].index, 3);
  EXPECT_EQ(markup.sprites[0].character, 7);

  EXPECT_EQ(markup.ShownIndex(1), 1);
  EXPECT_EQ(markup.ShownIndex(5), 2) << "inside a tag: what follows it";
  EXPECT_EQ(markup.ShownIndex(2 + 14 + 1), 3) << "the link's second character";
  EXPECT_EQ(markup.ShownIndex(1000), markup.length);
}

}  // namespace
}  // namespace engine
