/*
 * Turns the keywords and the speaking time of an answer into stars. GetStarNum wraps both in a
 * SpokenAnswer, and Apply searches kFirstRules and then, if needed, kSecondRules for the selected
 * name. The rule found there adds up points, which Apply rounds down and limits. While a rule
 * runs, the answer also notes whether a keyword was missing from the step, and that overrides the
 * points.
 */
#include "speech/stars/VoiceStar.h"

#include "common/log/LKLogger.h"
#include "speech/stars/SpokenAnswer.h"

#include <algorithm>
#include <cmath>
#include <optional>

// Some sums reach a whole star only with single precision and in the written order, so the compiler must not change
// them.
#pragma STDC FP_CONTRACT OFF

namespace Inkleaf::VoiceStar {
namespace {

// Name is one of the two enums, so both tables share this type and Apply. The lambdas in the
// tables capture nothing, which lets them convert to plain function pointers.
template <class Name>
struct Rule {
  Name name;
  // The lower limit for the result. With 1, even silence earns a star; with 0, an answer of 0.9
  // points gets none.
  int leastStars;
  float (*points)(const SpokenAnswer&);  // each whole point is a star
};

/// Returns 0 to 3 points for the number of keywords that were said.
float KeywordPoints(const SpokenAnswer& a) {
  // The row is the number of the step's keywords minus one; its columns say how many must be said
  // for 1, 2 and 3 points. With four keywords the row is {1, 2, 4}, so three said keywords give 2
  // points.
  constexpr int neededFor[][3] = {{1, 1, 1}, {1, 1, 2}, {1, 2, 3}, {1, 2, 4}, {1, 3, 5}, {2, 4, 6}};
  // Must come before the table is used, because size() - 1 would wrap around for an empty map.
  if (a.keyHit.empty()) return 0;
  // The table ends at six keywords. A step with more gets full points here, whatever was said.
  if (a.keyHit.size() > std::size(neededFor)) return 3;
  // Numbers never fall from left to right within a row, so counting the reached ones gives the
  // points.
  return static_cast<float>(
      std::ranges::count_if(neededFor[a.keyHit.size() - 1], [&](int n) { return a.Said() >= n; }));
}

// Looks at the step's own keywords without naming one, so it can't mark a keyword as missing.
float AnyKeyword(const SpokenAnswer& a) { return a.Said() > 0 ? 3 : 0; }

/// "有的…有的…" is the only keyword that counts each time it is said.
float SomeOthers(const SpokenAnswer& a) {
  // Uses the hit count, because CoeffSum would count the keyword once. Twice gives 1 point, and
  // from three times on it stays at 1.5, half of what three stars need.
  return std::clamp(0.5f * static_cast<float>(a.GetKeyHitTimes("有的")), 0.f, 1.5f);
}

// The order of the rows doesn't matter unless a name occurs twice; then the first one counts.
// OneMatch gives a group of words one point at most, while CoeffSum pays for each word in it.
// Where a plain a.time is divided and added, time has no limit of its own and can earn all stars.
constexpr Rule<StarCallback> kFirstRules[] = {
    {StarCallback::W1D1VideoQ1, 0,
     [](const SpokenAnswer& a) { return (a.time - 0.75f) / 0.75f + 2 * a.OneMatch("我 会 芬诺 同学 他"); }},
    {StarCallback::W1D1VideoQ3, 0,
     [](const SpokenAnswer& a) {
       // Speaking for 4.5 seconds is enough for three stars. A shorter answer needs keywords: 2
       // seconds with "我" and "叫" give 1 + 0.5 + 1 = 2.5 points, so two stars. Saying "是" as well
       // adds nothing, because it is in the same group as "叫".
       return a.TimeToScore({{4.5f, 3}, {1.5f, 1}}) + (0.5f * a.OneMatch("我") + a.OneMatch("叫 是 名字") +
                                                       a.OneMatch("今年 岁 三 四 五 六 七") + a.OneMatch("最 喜欢 爱"));
     }},
    {StarCallback::W2D1VideoQ1, 0,
     [](const SpokenAnswer& a) {
       // Time alone gives one star at most. At 2 seconds, two of the words for the order and two
       // of the actions give 1 + 1.6 + 0.5 = 3.1 points.
       return a.TimeToScore({{4.5f, 1.5f}, {1.5f, 1}}) +
              (a.CoeffSum("首先 然后 最后", 0.8f) + a.CoeffSum("加水 搅拌 用手 揉", 0.25f));
     }},
    {StarCallback::W2D1VideoQ3, 0,
     [](const SpokenAnswer& a) {
       return a.TimeToScore({{4.5f, 1.5f}, {1.5f, 1}}) +
              (a.CoeffSum("首先 然后 最后", 0.8f) + a.CoeffSum("面皮", 0.5f) + a.CoeffSum("馅 放在 对折 捏", 0.2f));
     }},
    {StarCallback::W2D1VideoQ4, 0,
     [](const SpokenAnswer& a) {
       return a.TimeToScore({{4.5f, 1.5f}, {1.5f, 1}}) +
              (a.CoeffSum("首先 然后 最后", 0.8f) + a.CoeffSum("水 烧开 饺子 放 飘起来", 0.25f));
     }},
    {StarCallback::W2D1VideoQ5, 0,
     [](const SpokenAnswer& a) {
       return a.TimeToScore({{4.5f, 1.5f}, {1.5f, 1}}) +
              (a.CoeffSum("首先 然后 最后", 0.8f) + a.CoeffSum("饺子", 0.5f) + a.CoeffSum("面皮 包 煮", 0.2f));
     }},
    {StarCallback::W1D1DragTalk, 1,
     [](const SpokenAnswer& a) {
       // The same points as for W1D1VideoQ3, but at least one star.
       return a.TimeToScore({{4.5f, 3}, {1.5f, 1}}) + (0.5f * a.OneMatch("我") + a.OneMatch("叫 是 名字") +
                                                       a.OneMatch("今年 岁 三 四 五 六 七") + a.OneMatch("最 喜欢 爱"));
     }},
    {StarCallback::W1D1Voice, 1,
     [](const SpokenAnswer& a) {
       // The steps are later than for W1D1DragTalk: 4.5 seconds give 1 point here and 3 there.
       return a.TimeToScore({{5, 3}, {2, 1}}) + (0.5f * a.OneMatch("我") + a.OneMatch("叫 是 名字") +
                                                 a.OneMatch("今年 岁 三 四 五 六 七") + a.OneMatch("最 喜欢 爱"));
     }},
    {StarCallback::W1D2Painting, 1,
     [](const SpokenAnswer& a) {
       return a.TimeToScore({{4.5f, 3}, {1.5f, 1}}) +
              (a.CoeffSum("大老虎 小老鼠", 0.7f) + a.CoeffSum("玩 平等 相处 击掌 开心 高兴 高高兴兴", 0.3f));
     }},
    {StarCallback::W1D2Voice, 1,
     [](const SpokenAnswer& a) { return a.time / 1.5f + a.CoeffSum("我们 我 他 吵 玩 吃 游戏 画 和好", 0.3f); }},
    {StarCallback::W1D3Voice, 1,
     [](const SpokenAnswer& a) {
       // Three keywords reach the limit of 1.5, so keywords without time end at one star. With
       // 2.25 seconds of voice they give 1.5 + 1.5 = 3.
       return a.time / 1.5f + std::min(1.5f, a.CoeffSum("我 岚舟 玩 吃 游戏 画 写 信", 0.5f));
     }},
    {StarCallback::W1D4Voice, 1,
     [](const SpokenAnswer& a) { return a.time / 1.5f + (a.CoeffSum("我", 1) + a.CoeffSum("送 玩具 画 图", 0.4f)); }},
    {StarCallback::W1D5Picture1, 1,
     [](const SpokenAnswer& a) {
       // IfTimeNoLessThan gives 1 or 0 points here. The odd weights are two thirds and one third
       // in single precision: "花" and "跳" add up to exactly 1, which makes two stars at 2 seconds.
       return a.IfTimeNoLessThan(2) + (a.CoeffSum("大老虎 小老鼠", 0.5f) + a.CoeffSum("花 采", 0.6666667f) +
                                       a.CoeffSum("跳 看 命令 想要", 0.33333334f));
     }},
    {StarCallback::W1D5Picture2, 1,
     [](const SpokenAnswer& a) {
       return a.IfTimeNoLessThan(2) + (a.CoeffSum("城堡 生气", 0.6666667f) + a.CoeffSum("大老虎 小老鼠", 0.5f) +
                                       a.CoeffSum("踢 因为 终于 坏", 0.25f));
     }},
    {StarCallback::W1D5Picture3, 1,
     [](const SpokenAnswer& a) {
       return a.IfTimeNoLessThan(2) +
              (a.CoeffSum("花 摘 指", 0.6666667f) + a.CoeffSum("大老虎 小老鼠", 0.5f) + a.CoeffSum("跳 真的 朵", 0.3f));
     }},
    {StarCallback::W1D5Picture4, 1,
     [](const SpokenAnswer& a) {
       return a.TimeToScore({{2, 1.5f}}) +
              (a.CoeffSum("真诚 平等 相处", 0.5f) + a.CoeffSum("大老虎 小老鼠", 0.6666667f) +
               a.CoeffSum("学会 欺负", 0.33333334f));
     }},
    {StarCallback::W1D5Voice1, 1,
     [](const SpokenAnswer& a) {
       return a.time / 1.5f + (a.OneMatch("叫 是 名字") + a.OneMatch("今年 岁 三 四 五 六 七") +
                               a.OneMatch("最 喜欢 爱") + a.CoeffSum("我 他 说", 0.4f));
     }},
    {StarCallback::W1D5Voice2, 1,
     [](const SpokenAnswer& a) {
       // Three times 0.33333334f rounds to exactly 1 in single precision, so all three words
       // together are worth a whole star.
       return a.time / 1.5f + (a.CoeffSum("和", 1) + a.CoeffSum("相处 平等 我", 0.33333334f));
     }},
    {StarCallback::W1D5Voice3, 1, [](const SpokenAnswer& a) { return a.CoeffSum("去", 1.5f) + a.time; }},
    {StarCallback::W1D5Voice4, 1, [](const SpokenAnswer& a) { return a.time / 1.5f + a.CoeffSum("说", 1); }},
    {StarCallback::W3D1DragTalk1, 1,
     [](const SpokenAnswer& a) {
       return a.IfTimeNoLessThan(2) + (a.CoeffSum("像 一样", 1) + a.CoeffSum("猫 狐狸", 0.6f));
     }},
    {StarCallback::W3D1DragTalk2, 1,
     [](const SpokenAnswer& a) {
       return a.IfTimeNoLessThan(2) + (a.CoeffSum("像 一样", 1) + a.CoeffSum("鱼 燕子 鸟", 0.6f));
     }},
    {StarCallback::W3D1Voice1, 1,
     [](const SpokenAnswer& a) { return a.time / 1.2f + (a.OneMatch("喜欢 爱") + a.CoeffSum("吃", 1)); }},
    {StarCallback::W3D1Voice2, 1,
     [](const SpokenAnswer& a) { return a.time / 1.2f + (a.OneMatch("喜欢 爱") + a.CoeffSum("不 吃", 0.5f)); }},
    {StarCallback::W3D1Voice3, 1,
     [](const SpokenAnswer& a) { return (a.CoeffSum("挑食", 1.5f) + a.CoeffSum("有", 0.5f)) + a.time; }},
    {StarCallback::W3D2Painting, 1,
     [](const SpokenAnswer& a) {
       // One food is worth less than a star. 1.5 seconds, "吃" and two foods give 1 + 1 + 1.2 = 3.2
       // points.
       return a.time / 1.5f + (a.CoeffSum("吃", 1) + a.CoeffSum("健康 食物 苹果 香蕉 鱼 肉 菜 胖 国王", 0.6f));
     }},
    {StarCallback::W3D2Voice1, 1,
     [](const SpokenAnswer& a) {
       return a.time / 1.2f +
              (a.CoeffSum("健康 朋友", 0.3f) + a.CoeffSum("吃", 1.2f) + a.CoeffSum("蔬菜 水果 肉 鱼 牛奶 鸡蛋", 0.6f));
     }},
    {StarCallback::W3D2Voice2, 1,
     [](const SpokenAnswer& a) {
       return a.time / 1.2f + (a.CoeffSum("健康 朋友", 0.3f) + a.CoeffSum("跑 球 跳 踢 打 游", 0.7f));
     }},
    {StarCallback::W3D3Voice, 1,
     [](const SpokenAnswer& a) { return a.time / 1.5f + (a.CoeffSum("粮食", 1) + a.CoeffSum("农民", 0.5f)); }},
    {StarCallback::W3D4Voice1, 1,
     [](const SpokenAnswer& a) { return a.time / 1.5f + (a.CoeffSum("爸爸 妈妈", 1) + a.CoeffSum("是", 0.5f)); }},
    {StarCallback::W3D4Voice2, 1,
     [](const SpokenAnswer& a) { return a.time / 1.2f + a.CoeffSum("爸爸 妈妈 辛苦", 0.6f); }},
    {StarCallback::W3D4Voice3, 1,
     [](const SpokenAnswer& a) { return a.time / 1.2f + a.CoeffSum("爸爸 妈妈 我 会", 0.5f); }},
    {StarCallback::W3D5Picture1, 1,
     [](const SpokenAnswer& a) {
       return a.TimeToScore({{2.5f, 1.5f}, {1.5f, 1}}) + (a.CoeffSum("胖 国王", 1) + a.CoeffSum("遥远 国家", 0.5f));
     }},
    {StarCallback::W3D5Picture2, 1,
     [](const SpokenAnswer& a) {
       return a.IfTimeNoLessThan(2) + (a.CoeffSum("胖 国王 睡", 0.8f) + a.CoeffSum("会议 重要 大家", 0.4f));
     }},
    {StarCallback::W3D5Picture3, 1,
     [](const SpokenAnswer& a) {
       return a.IfTimeNoLessThan(2) +
              (a.CoeffSum("国王", 1) + a.CoeffSum("胖", 0.2f) + a.CoeffSum("厨师 吃 菜 水果 肉 鱼", 0.4f));
     }},
    {StarCallback::W3D5Picture4, 1,
     [](const SpokenAnswer& a) {
       return a.TimeToScore({{2, 1.5f}, {1.5f, 1}}) +
              (a.CoeffSum("公主 国王 呼啦圈 转", 0.7f) + a.CoeffSum("胖 运动", 0.4f));
     }},
    {StarCallback::W3D5Picture5, 1,
     [](const SpokenAnswer& a) {
       // The time part stops at 1.2 points, after 1.8 seconds, so long talking can't replace
       // keywords: two give 1.4 + 1.2 = 2.6, and only the third brings three stars.
       return a.CoeffSum("胖 国王 健康 运动 锻炼 最", 0.7f) + std::min(a.time / 1.5f, 1.2f);
     }},
    {StarCallback::W3D5Voice1, 1,
     [](const SpokenAnswer& a) { return a.time / 1.5f + a.CoeffSum("米 菜 农民 地 种 长", 0.3f); }},
    {StarCallback::W3D5Voice2, 1,
     [](const SpokenAnswer& a) { return a.time / 1.5f + a.CoeffSum("挑食 珍惜 粮食 健康", 0.6f); }},
};

constexpr Rule<StarCallback2> kSecondRules[] = {
    {StarCallback2::GeneralOpenVoice, 1, [](const SpokenAnswer& a) { return a.time / 1.5f + KeywordPoints(a); }},
    {StarCallback2::GeneralOpenVoiceTime3, 1, [](const SpokenAnswer& a) { return a.time + KeywordPoints(a); }},
    {StarCallback2::GeneralOpenVoiceTime2p5, 1,
     [](const SpokenAnswer& a) { return (a.time < 2.5f ? a.time : 3) + KeywordPoints(a); }},
    {StarCallback2::GeneralOpenVoiceTime1, 1, [](const SpokenAnswer& a) { return 3 * a.time + KeywordPoints(a); }},
    {StarCallback2::GeneralOpenVoiceOnlyKeywords, 1, KeywordPoints},
    {StarCallback2::GeneralVideoVoice, 0, [](const SpokenAnswer& a) { return a.time / 1.5f + KeywordPoints(a); }},
    {StarCallback2::GeneralVideoVoiceTime3, 0, [](const SpokenAnswer& a) { return a.time + KeywordPoints(a); }},
    {StarCallback2::GeneralVideoVoiceOnlyKeywords, 0, KeywordPoints},
    {StarCallback2::GeneralLookTalk, 0, AnyKeyword},
    {StarCallback2::GeneralLookTalkMin1, 1, AnyKeyword},

    {StarCallback2::W2D3VideoQ2, 0, [](const SpokenAnswer& a) { return a.CoeffSum("雪", 3); }},
    {StarCallback2::W3D2VideoQ3, 0,
     [](const SpokenAnswer& a) { return a.IfTimeNoLessThan(1) * a.CoeffSum("跑步 游泳 哑铃 篮球", 1); }},
    {StarCallback2::W3D3VideoQ1, 0,
     [](const SpokenAnswer& a) { return a.IfTimeNoLessThan(2.5f) + a.CoeffSum("披萨 蛋糕 沙拉 果汁 包子 酸奶", 1); }},
    {StarCallback2::W3D3VideoQ2, 0, [](const SpokenAnswer& a) { return a.time / 0.8f + a.CoeffSum("我 会", 0.3f); }},
    {StarCallback2::W3D2LookTalk2, 0,
     [](const SpokenAnswer& a) {
       // The comparison below is exact, because 0.5 and its sums have no rounding error. Another
       // weight could break it.
       const float all = a.CoeffSum("菜 肉 鱼", 0.5f);
       // All three foods count as 3 points instead of 1.5. "鱼" counts here and again at the end:
       // alone it gives 0.5 + 1 = 1.5 points, one star.
       return a.IfTimeNoLessThan(1) * ((all == 1.5f ? 3 : all) + 0.5f * a.OneMatch("蔬菜 青菜") +
                                       a.OneMatch("水果 苹果") + 0.5f * a.OneMatch("瘦肉") + a.OneMatch("鱼"));
     }},
    {StarCallback2::W5D1_Interaction_1, 0,
     [](const SpokenAnswer& a) {
       const float names = a.CoeffSum("栗栗 芬诺 宽卡 蓁蓁 岑岑 汀汀", 1);
       // One name isn't enough for a star, two or three give two stars, and four give three. One
       // star is never the result.
       return a.IfTimeNoLessThan(1) * (names >= 4 ? 3.f : names >= 2 ? 2.f : 0.f);
     }},
    {StarCallback2::W5D1_Interaction_2, 0,
     [](const SpokenAnswer& a) {
       // Names count from half a second on, and 3 seconds of voice replace one of them.
       return a.IfTimeNoLessThan(3) + a.IfTimeNoLessThan(0.5f) * a.CoeffSum("红红 圆圆 甜甜", 1);
     }},
    {StarCallback2::W5D2_Interaction_1, 0,
     [](const SpokenAnswer& a) {
       // The first food earns nothing, so three stars need four. Without any, the sum is -1, which
       // Apply raises to 0.
       return a.IfTimeNoLessThan(1) * (a.CoeffSum("萝卜 莲藕 小葱 茄子 韭菜 黄瓜 葫芦 大蒜 辣椒 豆腐 凉粉", 1) - 1);
     }},
    {StarCallback2::W5D2_Practice_LookTalk_3, 0,
     [](const SpokenAnswer& a) { return a.IfTimeNoLessThan(1) * a.CoeffSum("泥", 3); }},
    {StarCallback2::W3D2_Practice_LookTalk_1, 0,
     [](const SpokenAnswer& a) {
       // One of these words is enough for all three stars; more of them add nothing.
       return a.IfTimeNoLessThan(0.4f) * 3 * a.OneMatch("睡了 睡着 睡觉 睡下 睡倒 睡眠 睡梦");
     }},
    {StarCallback2::W3D2_Practice_LookTalk_3, 0,
     [](const SpokenAnswer& a) {
       // One point each for a single character of the stairs, for the whole word and for a verb of
       // moving.
       return a.IfTimeNoLessThan(1) * (a.OneMatch("楼 梯 阶") + a.OneMatch("楼梯 阶梯 台阶") + a.OneMatch("爬 上 走"));
     }},
    {StarCallback2::W6D1_Practice_LookTalk_1, 0,
     [](const SpokenAnswer& a) {
       // "变小" is worth all stars from 1 second on. With "小" alone, two stars are possible, and
       // only from 1.5 seconds on.
       return a.IfTimeNoLessThan(1.5f) + a.IfTimeNoLessThan(1) * (a.CoeffSum("小", 1) + a.CoeffSum("变小", 3));
     }},
    {StarCallback2::W6D1_Practice_LookTalk_3, 0,
     [](const SpokenAnswer& a) { return a.CoeffSum("大大 黑黑 勤劳 团结", 1.5f); }},
    {StarCallback2::W7D1_Interaction_1, 0,
     [](const SpokenAnswer& a) {
       return a.IfTimeNoLessThan(2) *
              (a.OneMatch("去年 夏天") + 0.5f * a.OneMatch("栗栗 爸爸") + a.CoeffSum("海 冲浪", 1));
     }},
    {StarCallback2::W7D1_Interaction_2, 0,
     [](const SpokenAnswer& a) {
       return a.IfTimeNoLessThan(2) * (a.CoeffSum("夜晚 栗栗 森林", 1) + a.OneMatch("捉 捕网 萤火虫"));
     }},
    {StarCallback2::W7D2_Interaction_2, 0,
     [](const SpokenAnswer& a) {
       // Without a keyword, 2 seconds of voice still give two stars. The larger value counts, not
       // the sum.
       return a.IfTimeNoLessThan(1) * std::max(a.CoeffSum("插花 打扮", 3), a.TimeToScore({{2, 2}}));
     }},
    {StarCallback2::W8D1_Interaction_2, 0,
     [](const SpokenAnswer& a) {
       // The weight 0 adds no points, but the lookup still notices if the step lacks "还有的", which
       // then gives three stars. Both halves are limited to 1.5, so three stars need "有的" three
       // times and three of the sports.
       return a.IfTimeNoLessThan(2) *
              (SomeOthers(a) + a.CoeffSum("还有的", 0) + std::min(a.CoeffSum("跨栏 跳绳 篮球 跳高 飞镖", 0.5f), 1.5f));
     }},
    {StarCallback2::W8D1_Interaction_3, 0,
     [](const SpokenAnswer& a) {
       // The half point for a long answer can replace one "有的" or one object: 0.5 + 1 + 1.5 = 3.
       return a.TimeToScore({{4.5f, 0.5f}}) +
              a.IfTimeNoLessThan(2) * (SomeOthers(a) + a.CoeffSum("还有的", 0) + a.CoeffSum("蛋糕 花 气球", 0.5f));
     }},
    {StarCallback2::W8D1_Practice_DragTalk_2, 1,
     [](const SpokenAnswer& a) {
       // Here "还有的" does earn points. "有的" twice, "还有的" and all three objects give 1 + 0.9 + 1.5 =
       // 3.4, even without the half point for time.
       return a.TimeToScore({{4.5f, 0.5f}}) +
              a.IfTimeNoLessThan(2) * (SomeOthers(a) + a.CoeffSum("还有的", 0.9f) + a.CoeffSum("飞镖 床 木马", 0.5f));
     }},
    {StarCallback2::W8D1_Practice_DragTalk_4, 1,
     [](const SpokenAnswer& a) {
       // A word and a character in it can both count: "唱歌" and "歌" give 0.7 + 0.3, and "篮球" fills
       // the rest up to the limit of 1.5.
       return a.TimeToScore({{4.5f, 0.5f}}) +
              a.IfTimeNoLessThan(2) * (SomeOthers(a) + a.CoeffSum("还有的", 0) +
                                       std::min(a.CoeffSum("篮球", 0.5f) + a.CoeffSum("唱歌", 0.7f) +
                                                    0.7f * a.OneMatch("转圈 呼啦圈") + a.CoeffSum("圈 歌", 0.3f),
                                                1.5f));
     }},
    {StarCallback2::W8D2_Practice_LookTalk_2, 0,
     [](const SpokenAnswer& a) {
       // A whole word is worth 0.6 and each of its characters 0.2, so "树叶" with "树" and "叶" gives
       // about 1 point. The time part is outside the factor and stops at 1.2 points, after 2.4
       // seconds, so it earns one star at most by itself.
       return a.IfTimeNoLessThan(1) * (a.CoeffSum("枝叶 树枝 鲜花", 0.6f) + 0.6f * a.OneMatch("树叶 叶子") +
                                       0.6f * a.OneMatch("石子 石头") + 0.6f * a.OneMatch("野果 水果 果实") +
                                       a.CoeffSum("树 枝 叶 石 果 花", 0.2f)) +
              std::min(0.5f * a.time, 1.2f);
     }},
    {StarCallback2::W8D2_Practice_Painting, 1,
     [](const SpokenAnswer& a) {
       // The same points as for W8D2_Practice_LookTalk_2, but at least one star.
       return a.IfTimeNoLessThan(1) * (a.CoeffSum("枝叶 树枝 鲜花", 0.6f) + 0.6f * a.OneMatch("树叶 叶子") +
                                       0.6f * a.OneMatch("石子 石头") + 0.6f * a.OneMatch("野果 水果 果实") +
                                       a.CoeffSum("树 枝 叶 石 果 花", 0.2f)) +
              std::min(0.5f * a.time, 1.2f);
     }},
    {StarCallback2::W8D5_Practice_PictureTalk_1, 1,
     [](const SpokenAnswer& a) {
       return a.TimeToScore({{4.5f, 0.5f}}) +
              a.IfTimeNoLessThan(2) * (SomeOthers(a) + a.CoeffSum("还有的", 0) + a.CoeffSum("篮球 跳高 飞镖", 0.5f));
     }},
    {StarCallback2::W8D5_Practice_PictureTalk_2, 1,
     [](const SpokenAnswer& a) {
       // Unlike in W8D1_Practice_DragTalk_2, which has the same objects, "还有的" earns nothing.
       return a.TimeToScore({{4.5f, 0.5f}}) +
              a.IfTimeNoLessThan(2) * (SomeOthers(a) + a.CoeffSum("还有的", 0) + a.CoeffSum("飞镖 床 木马", 0.5f));
     }},
    {StarCallback2::W8D5_Practice_PictureTalk_3, 1,
     [](const SpokenAnswer& a) {
       // Each group is limited to half a point, so several words of one group can't replace
       // another group: "烂泥" and "泥坑" still give 0.5. Three full groups of the four reach the
       // limit of 1.5.
       return a.TimeToScore({{4.5f, 0.5f}}) +
              a.IfTimeNoLessThan(2) *
                  (SomeOthers(a) + a.CoeffSum("还有的", 0) +
                   std::min(a.GroupSum_Max(0.5f, {{"挺", 0.2f}, {"肚皮", 0.5f}, {"肚子", 0.5f}}) +
                                a.GroupSum_Max(0.5f, {{"使", 0.2f}, {"腿", 0.2f}, {"扫堂腿", 0.5f}}) +
                                a.GroupSum_Max(0.5f, {{"嘴", 0.2f}, {"张嘴", 0.5f}, {"大炮", 0.5f}}) +
                                a.GroupSum_Max(
                                    0.5f, {{"钻", 0.2f}, {"泥", 0.2f}, {"坑", 0.2f}, {"烂泥", 0.5f}, {"泥坑", 0.5f}}),
                            1.5f));
     }},
    {StarCallback2::W8D5_Practice_Voice_1, 1,
     [](const SpokenAnswer& a) {
       // 1 if "有的" was said at least twice, else 0. It is a factor below, so without it neither
       // time nor activities count, and only the least star remains.
       const float twice = SomeOthers(a) + a.CoeffSum("还有的", 0) >= 1;
       return twice * (a.time / 1.5f + a.CoeffSum("街舞 跳舞 唱歌 歌唱 看 鼓掌 吃", 0.3f));
     }},
    {StarCallback2::W3D1VideoQ3, 0,
     [](const SpokenAnswer& a) { return a.IfTimeNoLessThan(1) * a.CoeffSum("像 稻草 一样", 1); }},
    {StarCallback2::W7D1_Interaction_3, 0,
     [](const SpokenAnswer& a) {
       // The factor delays the step of 1.5 seconds until 2 seconds. At 2.5 seconds, four of the
       // words give 1 + 1.2 = 2.2 points.
       return a.IfTimeNoLessThan(2) *
              (a.TimeToScore({{4.5f, 3}, {3, 2}, {1.5f, 1}}) + a.CoeffSum("在 去 我 要 想", 0.3f));
     }},
    {StarCallback2::W8D3_Interaction_2, 0,
     [](const SpokenAnswer& a) { return a.IfTimeNoLessThan(0.75f) * a.CoeffSum("舟 船", 3); }},
};

// Returns null if the table has no rule for the name. That differs from 0 stars, which is a valid
// result and must not lead to the next table.
template <class Name, std::size_t count>
std::optional<int> Apply(const Rule<Name> (&rules)[count], Name name, const SpokenAnswer& answer) {
  const auto rule = std::ranges::find(rules, name, &Rule<Name>::name);
  if (rule == std::end(rules)) return {};
  // Must run before LacksKeyword is asked, because the lookups in the rule set that flag.
  const float points = rule->points(answer);
  if (answer.LacksKeyword()) return 3;  // the child mustn't lose stars for a mistake in the lesson
  // Rounds down before limiting: 2.9 becomes 2, -0.6 becomes -1 and then the least number of
  // stars, and long answers with more than 3 points end at 3.
  return std::clamp(static_cast<int>(std::floor(points)), rule->leastStars, 3);
}

}  // namespace

int GetStarNum(StarCallback callbackType, StarCallback2 callbackType2, const KeywordHits& data, float readingTime) {
  LKLogger::Log(fmt::format("braeLog, [VoiceStar], 时间为 time:{:.2f}", readingTime));
  // The answer only refers to data, which therefore must outlive it. Both tables can share the
  // answer: the second is used only if no rule of the first has run.
  const SpokenAnswer answer(data, readingTime);
  if (const auto stars = Apply(kFirstRules, callbackType, answer)) return *stars;
  return Apply(kSecondRules, callbackType2, answer).value_or(3);
}

}  // namespace Inkleaf::VoiceStar
