#include "speech/stars/VoiceStar.h"

#include <gtest/gtest.h>

#include <sstream>

using namespace Inkleaf;
using namespace Inkleaf::VoiceStar;

namespace {

KeywordHits Table(const std::string& keywords, const std::string& said) {
  KeywordHits hits;
  std::istringstream all(keywords), heard(said);
  for (std::string word; all >> word;) hits[word] = 0;
  for (std::string word; heard >> word;) ++hits.at(word);
  return hits;
}

TEST(VoiceStar, RulesWeighKeywordsAndTime) {
  using A = StarCallback;
  using B = StarCallback2;
  const char* myself = "我 叫 是 名字 今年 岁 三 四 五 六 七 最 喜欢 爱";
  const char* food = "菜 肉 鱼 蔬菜 青菜 水果 苹果 瘦肉";
  const char* sports = "有的 还有的 跨栏 跳绳 篮球 跳高 飞镖";
  const struct {
    A first;
    B second;
    const char *keywords, *said;
    float time;
    int stars;
  } cases[] = {
      {A::W1D1VideoQ3, B::GeneralLookTalk, myself, "我 叫 岁", 3, 3},
      {A::W1D1VideoQ3, {}, myself, "我 叫 是 岁", 1.4f, 2},
      {A::W1D1VideoQ3, {}, myself, "", 4.5f, 3},
      {A::W1D1VideoQ3, {}, "我 叫", "", 0, 3},  // the step doesn't listen for all
      {A::W1D1VideoQ1, {}, "我 会 芬诺 同学 他", "", 2.25f, 2},
      {A::W1D1VideoQ1, {}, "我 会 芬诺 同学 他", "", 0.5f, 0},
      {A::W1D5Picture3, {}, "花 摘 指 大老虎 小老鼠 跳 真的 朵", "花 摘 指", 2, 3},
      {{}, B::W3D2LookTalk2, food, "菜 肉 鱼", 1, 3},
      {{}, B::W3D2LookTalk2, food, "菜 肉 鱼", 0.9f, 0},
      {{}, B::W5D1_Interaction_1, "栗栗 芬诺 宽卡 蓁蓁 岑岑 汀汀", "栗栗 芬诺 宽卡", 1.5f, 2},
      {{}, B::W7D2_Interaction_2, "插花 打扮", "", 2.5f, 2},
      {{}, B::W8D1_Interaction_2, sports, "有的 有的 有的 有的", 2, 1},
      {{}, B::W8D1_Interaction_2, sports, "有的 有的 有的 跳绳", 2, 2},
      {{}, B::W8D5_Practice_Voice_1, "有的 还有的 街舞 跳舞 唱歌 歌唱 看 鼓掌 吃", "有的 吃", 30, 1},
      {{}, B::GeneralOpenVoice, "一 二 三", "一 二", 1.4f, 2},
      {{}, B::GeneralOpenVoice, "一", "", 1, 1},
      {{}, B::GeneralVideoVoice, "一", "", 1, 0},
      {{}, B::GeneralOpenVoiceTime2p5, "", "", 2.5f, 3},
      {{}, B::GeneralVideoVoiceOnlyKeywords, "一 二 三 四 五 六 七 八", "", 0, 3},
      {A{40}, B::GeneralLookTalk, "一", "", 9, 0},
      {{}, B{12}, "一", "", 0, 3},
  };
  for (int number = 0; const auto& [first, second, keywords, said, time, stars] : cases) {
    EXPECT_EQ(GetStarNum(first, second, Table(keywords, said), time), stars) << "case " << number++;
  }
}

}  // namespace
