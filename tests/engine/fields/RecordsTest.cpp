#include "engine/fields/RecordText.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace record_test {

enum class Tone { Neutral, Rising };
struct Named {
  std::string name = "none";
};
ENGINE_DESCRIBE(Named, (), (name))
struct Word : Named {
  Tone tone = Tone::Neutral;
  std::int64_t id = 0;
  float length = 0.1f;
  std::vector<Named> parts;
  std::map<std::string, int> counts;
  std::optional<bool> known;
};
ENGINE_DESCRIBE(Word, (Named), (tone, id, length, parts, counts, known))

}  // namespace record_test
ENGINE_RECORD(record_test::Word)

namespace record_test {
namespace {

TEST(Records, ComeBackAsTheyWereWritten) {
  const std::string text =
      R"({"name":"你\"好","tone":1,"id":9007199254740993,"length":2.7,"parts":[{"name":"你"},{"name":"好"}],"counts":{"seen":3},"known":null})";
  Word word;
  ASSERT_TRUE(engine::ReadRecord(word, text));
  EXPECT_EQ(word.id, 9007199254740993);
  EXPECT_EQ(engine::WriteRecord(word), text);
  EXPECT_EQ(engine::WriteRecord(Named{"a"}, engine::JsonLayout::Indented), "{\n  \"name\": \"a\"\n}");
}

TEST(Records, TakeWhatFitsOfDataFromOutside) {
  Word word;
  EXPECT_TRUE(engine::ReadRecord(word, R"({"name": null, "new": [1], "parts": "none", "counts": {}, "id": 7})"));
  EXPECT_EQ(engine::WriteRecord(word),
            R"({"name":"none","tone":0,"id":7,"length":0.1,"parts":[],"counts":{},"known":null})");
  for (const char* broken : {"", "{\"id\": 8", "[]", "3"}) {
    EXPECT_FALSE(engine::ReadRecord(word, broken)) << broken;
  }
  EXPECT_EQ(word.id, 7);
}

}  // namespace
}  // namespace record_test
