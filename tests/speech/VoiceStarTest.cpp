/*
 * Checks how GetStarNum turns a rule, the hits on a step's keywords and a time into a number of
 * stars. Both tests walk through a table: Table makes the hits out of two strings of words,
 * GetStarNum weighs them, and the result is compared with the stars in the row. A rule comes from
 * one of two enums, StarCallback or StarCallback2. The first test changes the list of keywords
 * from row to row, while the second gives all rules the same wide list, kCourse, so that a row
 * there depends on the words said and the time.
 */
#include "speech/stars/VoiceStar.h"

#include <gtest/gtest.h>

#include <sstream>
#include <variant>

using namespace Inkleaf;
using namespace Inkleaf::VoiceStar;

namespace {

// Counts how often each keyword was said. Both strings are split at white space, so the keywords
// "有的 跳绳" with "有的 有的" said give 有的 2 and 跳绳 0. The zeros matter: a keyword that nobody said is
// another input than one the step didn't listen for, and W1D1VideoQ3 gives 3 stars for the latter
// even at 0 seconds.
KeywordHits Table(const std::string& keywords, const std::string& said) {
  KeywordHits hits;
  std::istringstream all(keywords), heard(said);
  for (std::string word; all >> word;) hits[word] = 0;
  // at() throws for a word that isn't among the keywords, so a slip in a row ends the test instead
  // of quietly adding a keyword.
  for (std::string word; heard >> word;) ++hits.at(word);
  return hits;
}

/// All that the rules of the lessons listen for. A rule that asks for a word outside this list gives 3 stars.
const char* const kCourse =
    "我 会 芬诺 同学 他 叫 是 名字 今年 岁 三 四 五 六 七 最 喜欢 爱 首先 然后 最后 加水 搅拌 用手 揉 面皮 馅 "
    "放在 对折 捏 水 烧开 饺子 放 飘起来 包 煮 大老虎 小老鼠 玩 平等 相处 击掌 开心 高兴 高高兴兴 我们 吵 吃 "
    "游戏 画 和好 岚舟 写 信 送 玩具 图 花 采 跳 看 命令 想要 城堡 生气 踢 因为 终于 坏 摘 指 真的 朵 真诚 "
    "学会 欺负 说 和 去 像 一样 猫 狐狸 鱼 燕子 鸟 不 挑食 有 健康 食物 苹果 香蕉 肉 菜 胖 国王 朋友 蔬菜 "
    "水果 牛奶 鸡蛋 跑 球 打 游 粮食 农民 爸爸 妈妈 辛苦 遥远 国家 睡 会议 重要 大家 厨师 公主 呼啦圈 转 运动 "
    "锻炼 米 地 种 长 珍惜 雪 跑步 游泳 哑铃 篮球 披萨 蛋糕 沙拉 果汁 包子 酸奶 青菜 瘦肉 栗栗 宽卡 蓁蓁 岑岑 "
    "汀汀 红红 圆圆 甜甜 萝卜 莲藕 小葱 茄子 韭菜 黄瓜 葫芦 大蒜 辣椒 豆腐 凉粉 泥 睡了 睡着 睡觉 睡下 睡倒 "
    "睡眠 睡梦 楼 梯 阶 楼梯 阶梯 台阶 爬 上 走 小 变小 大大 黑黑 勤劳 团结 去年 夏天 海 冲浪 夜晚 森林 捉 "
    "捕网 萤火虫 插花 打扮 有的 还有的 跨栏 跳绳 跳高 飞镖 气球 床 木马 唱歌 转圈 圈 歌 枝叶 树枝 鲜花 树叶 "
    "叶子 石子 石头 野果 果实 树 枝 叶 石 果 挺 肚皮 肚子 使 腿 扫堂腿 嘴 张嘴 大炮 钻 坑 烂泥 泥坑 街舞 跳舞 "
    "歌唱 鼓掌 稻草 在 要 想 舟 船";

TEST(VoiceStar, RulesWeighKeywordsAndTime) {
  using A = StarCallback;
  using B = StarCallback2;
  // Rows that share a list differ in what was said and when. With the food list, "菜 肉 鱼" earns 3
  // stars at 1 second and none at 0.9.
  const char* myself = "我 叫 是 名字 今年 岁 三 四 五 六 七 最 喜欢 爱";
  const char* food = "菜 肉 鱼 蔬菜 青菜 水果 苹果 瘦肉";
  const char* sports = "有的 还有的 跨栏 跳绳 篮球 跳高 飞镖";
  // An empty {} is the enumerator with the value 0, which leaves the choice of the rule to the
  // other enum. A{40} and B{12} are plain numbers put into the enums. Repeated words count too: at
  // 2 seconds 有的 said four times earns 1 star under W8D1_Interaction_2, but three times together
  // with 跳绳 earns 2.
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

// Each loses a star without one of the words, or a little sooner.
TEST(VoiceStar, EveryLessonsRuleCountsItsOwnWords) {
  using A = StarCallback;
  using B = StarCallback2;
  // The variant says which enum the rule belongs to. The rows expect fewer than 3 stars
  // throughout: a rule that asks for a word outside kCourse gives 3, so its row fails and shows
  // that the list lacks the word.
  const struct {
    std::variant<A, B> rule;
    const char* said;
    float time;
    int stars;
  } cases[] = {
      {A::W1D1VideoQ1, "同学", 0.75f, 2},
      {A::W1D1VideoQ3, "喜欢", 1.5f, 2},
      {A::W2D1VideoQ1, "加水 搅拌", 4.5f, 2},
      {A::W2D1VideoQ3, "放在 对折 捏", 4.5f, 2},
      {A::W2D1VideoQ4, "烧开 放", 4.5f, 2},
      {A::W2D1VideoQ5, "面皮 包 煮", 4.5f, 2},
      {A::W1D1DragTalk, "是", 1.5f, 2},
      {A::W1D1Voice, "叫", 2, 2},
      {A::W1D2Painting, "玩 相处 击掌 开心", 1.5f, 2},
      {A::W1D2Voice, "我们 我 画", 1.8f, 2},
      {A::W1D3Voice, "我 游戏 画", 0.75f, 2},
      {A::W1D4Voice, "我 送 图", 0.3f, 2},
      {A::W1D5Picture1, "跳 看 命令", 2, 2},
      {A::W1D5Picture2, "小老鼠 踢 因为", 2, 2},
      {A::W1D5Picture3, "大老虎 真的 朵", 2, 2},
      {A::W1D5Picture4, "学会 欺负", 2, 2},
      {A::W1D5Voice1, "是 我 他", 0.3f, 2},
      {A::W1D5Voice2, "和 相处 平等", 0.5f, 2},
      {A::W1D5Voice3, "去", 0.5f, 2},
      {A::W1D5Voice4, "说", 1.5f, 2},
      {A::W3D1DragTalk1, "猫 狐狸", 2, 2},
      {A::W3D1DragTalk2, "鱼 燕子", 2, 2},
      {A::W3D1Voice1, "喜欢", 1.2f, 2},
      {A::W3D1Voice2, "不 吃", 1.2f, 2},
      {A::W3D1Voice3, "挑食", 0.5f, 2},
      {A::W3D2Painting, "苹果 肉 国王", 0.3f, 2},
      {A::W3D2Voice1, "健康 朋友 鱼", 1, 2},
      {A::W3D2Voice2, "健康 跑 打", 0.4f, 2},
      {A::W3D3Voice, "粮食 农民", 0.75f, 2},
      {A::W3D4Voice1, "爸爸 是", 0.75f, 2},
      {A::W3D4Voice2, "爸爸 妈妈 辛苦", 0.3f, 2},
      {A::W3D4Voice3, "爸爸 我 会", 0.75f, 2},
      {A::W3D5Picture1, "遥远 国家", 1.5f, 2},
      {A::W3D5Picture2, "会议 重要 大家", 2, 2},
      {A::W3D5Picture3, "胖 厨师 水果", 2, 2},
      {A::W3D5Picture4, "呼啦圈 运动", 1.5f, 2},
      {A::W3D5Picture5, "国王 运动", 1, 2},
      {A::W3D5Voice1, "农民 种 长", 1.8f, 2},
      {A::W3D5Voice2, "挑食 珍惜 健康", 0.3f, 2},
      {B::W3D2VideoQ3, "跑步 篮球", 1, 2},
      {B::W3D3VideoQ1, "披萨", 2.5f, 2},
      {B::W3D3VideoQ2, "我 会", 1.2f, 2},
      {B::W3D2LookTalk2, "菜 苹果 瘦肉", 1, 2},
      {B::W5D1_Interaction_1, "宽卡 汀汀", 1, 2},
      {B::W5D1_Interaction_2, "红红 圆圆", 0.5f, 2},
      {B::W5D2_Interaction_1, "莲藕 黄瓜 辣椒", 1, 2},
      {B::W3D2_Practice_LookTalk_3, "楼 台阶", 1, 2},
      {B::W6D1_Practice_LookTalk_1, "小", 1.5f, 2},
      {B::W6D1_Practice_LookTalk_3, "勤劳", 0, 1},
      {B::W7D1_Interaction_1, "夏天 冲浪", 2, 2},
      {B::W7D1_Interaction_2, "夜晚 森林", 2, 2},
      {B::W7D2_Interaction_2, "", 2, 2},
      {B::W8D1_Interaction_2, "有的 有的 跨栏 跳绳", 2, 2},
      {B::W8D1_Interaction_3, "有的 有的 气球", 4.5f, 2},
      {B::W8D1_Practice_DragTalk_2, "有的 飞镖 木马", 4.5f, 2},
      {B::W8D1_Practice_DragTalk_4, "有的 有的 有的", 4.5f, 2},
      {B::W8D2_Practice_LookTalk_2, "石头 野果 枝", 1.2f, 2},
      {B::W8D2_Practice_Painting, "石头 野果 叶", 1.2f, 2},
      {B::W8D5_Practice_PictureTalk_1, "有的 有的 跳高", 4.5f, 2},
      {B::W8D5_Practice_PictureTalk_2, "有的 飞镖 木马", 4.5f, 2},
      {B::W8D5_Practice_PictureTalk_3, "有的 有的 有的", 4.5f, 2},
      {B::W8D5_Practice_Voice_1, "有的 有的 唱歌 看", 2.5f, 2},
      {B::W3D1VideoQ3, "稻草 一样", 1, 2},
      {B::W7D1_Interaction_3, "去 我 要 想", 2, 2},
      {B::W2D3VideoQ2, "", 9, 0},
      {B::W5D2_Practice_LookTalk_3, "泥", 0.9f, 0},
      {B::W3D2_Practice_LookTalk_1, "睡着", 0.3f, 0},
      {B::W8D3_Interaction_2, "船", 0.7f, 0},
  };
  for (int number = 0; const auto& [rule, said, time, stars] : cases) {
    // get_if gives null when the row holds a StarCallback2, and that null decides both arguments
    // below.
    const A* first = std::get_if<A>(&rule);
    // The enum that the row doesn't use is passed as 0. std::get stands in the branch taken
    // without a StarCallback, because it throws when the variant holds the other type.
    const int given = GetStarNum(first ? *first : A{}, first ? B{} : std::get<B>(rule), Table(kCourse, said), time);
    EXPECT_EQ(given, stars) << "case " << number++;
  }
}

}  // namespace
