#include "framework/language/ZMBaseLanguageFileReader.h"

#include <gtest/gtest.h>

namespace ZM::Base {
namespace {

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
  EXPECT_EQ(ZMBaseLanguageFileReader::ParsePlatformAndGlobalLanguageText("msgid \"a\"\nmsgstr \"one\"\n", global),
            (LanguageTable{{"a", "one"}, {"b", "2"}}));
  EXPECT_EQ(ZMBaseLanguageFileReader::ParsePlatformAndGlobalLanguageText("", global).size(), 2u);
}

}  // namespace
}  // namespace ZM::Base
