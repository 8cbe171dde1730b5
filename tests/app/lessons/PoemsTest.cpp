#include "app/Device.h"

#include <fmt/format.h>

// Every activity in which a poem or a sentence is said: well, half and not at all.

namespace {

using Lines = std::vector<std::string>;
const Lines kNight = {"床前明月光", "疑是地上霜", "举头望明月", "低头思故乡"};
const Lines kGoose = {"鹅鹅鹅", "曲项向天歌", "白毛浮绿水", "红掌拨清波"};

struct Case {
  std::string name, module;
  Lines lines;
  int tries;  // for a weak line
  Lines half;
  int starsForHalf;
};

const Lines kTwoOfFive = {"床前", "疑是", "举头", "低头"};
const Case kCases[] = {
    {"NewPoemReadActivity", "L03W03C3/Goose", kGoose, 1, {"鹅鹅鹅", "曲项向天歌", "", ""}, 2},
    {"PoemReadActivity", "L04W01C1/WholePoem", kNight, 2, kTwoOfFive, 1},
    {"NewFollowReadActivity", "L04W01C1/SecondLine", {kNight[1]}, 1, {"疑是"}, 2},
    {"FollowReadActivity", "L04W01C1/ThirdLine", {kNight[2]}, 2, {"举头"}, 1},
    {"NewPoemBubbleActivity", "L04W01C1/Bubbles", {"明月光", "地上霜", "思故乡"}, 1, {"明月", "地", "思"}, 2},
    // Ten of eighteen characters. Line by line it would be half, and one star.
    {"PoemBubbleActivity", "L03W03C4/Bubbles", kGoose, 2, {"", "曲项向天歌", "白毛浮绿水", ""}, 2},
    {"PoemAnimationFollowRead", "L03W02C5/QuietNight", kNight, 1, kTwoOfFive, 2},
    {"PoemFollowReadActivity", "L04W01C1/FollowPoem", kNight, 2, kTwoOfFive, 2},
    {"PoemReciteActivity2", "L04W01C1/Recite", kNight, 2, kTwoOfFive, 1},
    {"JXGDActivtiy", "L03W01C2/SayEggs", {"一个鸡蛋", "两个鸡蛋", "三个苹果"}, 1, {"一个", "两个", "三个"}, 2},
    {"SceneFollowReadActivity", "L03W02C2/WhereIsBall", {"球在床下", "帽子在床上"}, 1, {"球在", "帽子"}, 2},
};

struct Poems : Device, testing::WithParamInterface<Case> {
  std::string Say(const Lines& said, int stars) {
    const Case& poem = GetParam();
    std::string script = "practice " + poem.module + "\n";
    for (std::size_t i = 0; i < poem.lines.size(); ++i) {
      const std::string words = i < said.size() ? said[i] : "";
      for (int tries = words == poem.lines[i] ? 1 : poem.tries; tries > 0; --tries) {
        script += (words.empty() ? "microphone on" : "say " + words) + "\n microphone off 11\n";
      }
    }
    return Play(fmt::format(
        "{} stars {}\n until Finished \"tap FinishView/FinishButton\" \"tap FinishAndRestart/FinishButton\"\n quit",
        script, stars));
  }
};

TEST_P(Poems, AreSaidWellHalfAndNotAtAll) {
  EXPECT_EQ(Say(GetParam().lines, 3), "");
  EXPECT_EQ(Say(GetParam().half, GetParam().starsForHalf), "");
  EXPECT_EQ(Say({}, 1), "");
}
INSTANTIATE_TEST_SUITE_P(, Poems, testing::ValuesIn(kCases), [](const auto& info) { return info.param.name; });

}  // namespace
