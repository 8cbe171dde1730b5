#include "activities/speaking/poems/PoemActivities.h"

namespace Inkleaf {

namespace {

// clang-format off
//                                    question  two    weighs  repeats  poem   plays
//                                    delay     stars  length  line            all lines
constexpr ReadingRules kNewPoemRead  {0,        0.3f,  false,  false,   true,  true};
constexpr ReadingRules kPoemRead     {0,        0.55f, false,  true,    false, false};
constexpr ReadingRules kNewFollowRead{0,        0.3f,  false,  false,   false, false};
constexpr ReadingRules kFollowRead   {0,        0.55f, false,  true,    false, false};
constexpr ReadingRules kNewBubbles   {0,        0.3f,  false,  false,   false, true};
constexpr ReadingRules kBubbles      {0,        0.55f, true,   true,    false, false};
constexpr ReadingRules kAnimation    {0,        0.3f,  false,  false,   true,  true};
constexpr ReadingRules kPoemFollow   {2,        0.3f,  false,  false,   false, false};
constexpr ReadingRules kRecite       {0,        0.55f, false,  false,   false, false};

//                                    model     after  before     after      waits for  after      between
//                                    reading   it     panel out  panel out  reactions  reactions  lines
constexpr PanelRules kAnimationPace  {true,     0.5f,  1,         0.5f,      true,      0.5f,      0};
constexpr PanelRules kPoemFollowPace {true,     0,     2,         1,         false,     0,         0};
constexpr PanelRules kRecitePace     {false,    0,     2,         1,         false,     0,         1};
// clang-format on

}  // namespace

NewPoemReadActivity::NewPoemReadActivity() { rules = kNewPoemRead; }
PoemReadActivity::PoemReadActivity() { rules = kPoemRead; }
NewFollowReadActivity::NewFollowReadActivity() { rules = kNewFollowRead; }
FollowReadActivity::FollowReadActivity() { rules = kFollowRead; }

NewPoemBubbleActivity::NewPoemBubbleActivity() { rules = kNewBubbles; }
PoemBubbleActivity::PoemBubbleActivity() { rules = kBubbles; }

PoemAnimationFollowRead::PoemAnimationFollowRead() {
  rules = kAnimation;
  pace = kAnimationPace;
}

PoemFollowReadActivity::PoemFollowReadActivity() {
  rules = kPoemFollow;
  pace = kPoemFollowPace;
}

PoemReciteActivity2::PoemReciteActivity2() {
  rules = kRecite;
  pace = kRecitePace;
}

}  // namespace Inkleaf
