/*
 * Follows a translation from the text of a language file, through the table it is parsed into, to
 * a label on a page. The first two tests need only text and compare whole tables, while the last
 * loads the shipped texts of one module and watches a label over some frames.
 */
#include "engine/assets/Template.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "framework/language/ZMBaseLanguageFileReader.h"
#include "framework/language/ZMBaseLanguageManager.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"
#include "support/ShippedAssets.h"

#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

struct CentresLabel : ZMBaseLanguageTextSnippet {
  // Has to be the key that the test loads, since the label is translated with that module's texts.
  std::string GetModuleKey() const override { return "ZMMyCenter"; }
};
ENGINE_DESCRIBE(CentresLabel, (ZMBaseLanguageTextSnippet), ())

LanguageTable Parse(std::string_view text) {
  LanguageTable table;
  ZMBaseLanguageFileReader::ParseLanguageText(text, table);
  return table;
}

TEST(TranslationFiles, FollowTheirOwnRules) {
  struct Case {
    const char* text;
    LanguageTable says;
  };
  // An entry needs its msgstr directly after its msgid; a comment or another msgid in between
  // loses it. Empty ids and blank translations are left out, the first of two equal ids wins, and
  // half of a surrogate pair becomes U+FFFD.
  const Case cases[] = {
      {"msgid \"\"\nmsgstr \"\"\n\"Language: zh\\n\"\n\nmsgid \"Cancel\"\nmsgstr \"取消\"\n", {{"Cancel", "取消"}}},
      {"msgid \"a\" \r\nmsgstr \"b\"\r\n", {{"a\"", "b"}}},  // only the last character is dropped
      {"msgid \"a\"\n# a comment\nmsgstr \"b\"\n", {}},
      {"msgid \"a\"\nmsgid \"b\"\nmsgstr \"c\"\n", {}},
      {"msgid \"a\"\nmsgstr \"one\\ntwo \\\"three\\\" \\\\ \\u4f60 \\101\"", {{"a", "one\ntwo \"three\" \\ 你 A"}}},
      {"msgid \"a\"\nmsgstr \"first\"\nmsgid \"a\"\nmsgstr \"second\"\n", {{"a", "first"}}},
      {"\uFEFFmsgid \"a\"\nmsgstr \"\\ud83c\\udf31 \\ud83c!\"", {{"a", "🌱 \uFFFD!"}}},
      {"msgid \"a\"\nmsgstr \" \"\n", {}},
      {"msgid \"\nmsgstr \"", {}},
      {"msgid \"a\"", {}},
  };
  for (const Case& one : cases) EXPECT_EQ(Parse(one.text), one.says) << one.text;
}

TEST(TranslationFiles, APlatformsOwnWordsWin) {
  const char* global = "msgid \"a\"\nmsgstr \"1\"\nmsgid \"b\"\nmsgstr \"2\"\n";
  // The platform's "one" beats the global "1" for a, while b is filled in from the global text.
  EXPECT_EQ(ZMBaseLanguageFileReader::ParsePlatformAndGlobalLanguageText("msgid \"a\"\nmsgstr \"one\"\n", global),
            (LanguageTable{{"a", "one"}, {"b", "2"}}));
  EXPECT_EQ(ZMBaseLanguageFileReader::ParsePlatformAndGlobalLanguageText("", global).size(), 2u);
}

TEST(LanguageTextSnippet, TranslatesWhatIsShownLateInAFrameBeforeItIsDrawn) {
  const ShippedAssets assets;
  engine::World world;
  engine::Application::SetLocale("zh-CN");
  ZMBaseLanguageManager::Instance().LoadModuleLanguage("ZMMyCenter");
  world.Run(0.1);
  // The page starts inactive, so the snippet is in place before the label is first shown.
  auto& page = engine::Template::Parse(R"({ "active": false, "Canvas": {}, "Text": "For parents" })", "page")->Make();
  auto& label = page.Need<engine::Text>();
  ZMBaseLanguageTextSnippet::AddBelow<CentresLabel>(page);
  page.SetActive(true);
  EXPECT_EQ(label.text, "家长中心");
  label.SetText("Help");  // by whoever shows the page
  world.Run(0.1);
  // The snippet also catches text set after activation: within the next frames "Help" is replaced
  // too.
  EXPECT_EQ(label.text, "帮助");
}

}  // namespace
}  // namespace ZM::Base
