#include "activities/speaking/poems/PoemActivities.h"

namespace Inkleaf {

namespace {

// clang-format off
//                                    question  two    weighs  repeats  poem   plays
//                                    delay     stars  length  line            all lines
constexpr ReadingRules newPoemRead   {0,        0.3f,  false,  false,   true,  true};
constexpr ReadingRules poemRead      {0,        0.55f, false,  true,    false, false};
constexpr ReadingRules newFollowRead {0,        0.3f,  false,  false,   false, false};
constexpr ReadingRules followRead    {0,        0.55f, false,  true,    false, false};
constexpr ReadingRules newBubbles    {0,        0.3f,  false,  false,   false, true};
constexpr ReadingRules bubbles       {0,        0.55f, true,   true,    false, false};
constexpr ReadingRules animation     {0,        0.3f,  false,  false,   true,  true};
constexpr ReadingRules poemFollow    {2,        0.3f,  false,  false,   false, false};
constexpr ReadingRules recite        {0,        0.55f, false,  false,   false, false};

//                                    model     after  before     after      waits for  after      between
//                                    reading   it     panel out  panel out  reactions  reactions  lines
constexpr PanelRules animationPace   {true,     0.5f,  1,         0.5f,      true,      0.5f,      0};
constexpr PanelRules poemFollowPace  {true,     0,     2,         1,         false,     0,         0};
constexpr PanelRules recitePace      {false,    0,     2,         1,         false,     0,         1};
// clang-format on

}  // namespace

NewPoemReadActivity::NewPoemReadActivity() { rules = newPoemRead; }
PoemReadActivity::PoemReadActivity() { rules = poemRead; }
NewFollowReadActivity::NewFollowReadActivity() { rules = newFollowRead; }
FollowReadActivity::FollowReadActivity() { rules = followRead; }

NewPoemBubbleActivity::NewPoemBubbleActivity() { rules = newBubbles; }
PoemBubbleActivity::PoemBubbleActivity() { rules = bubbles; }

PoemAnimationFollowRead::PoemAnimationFollowRead() {
  rules = animation;
  pace = animationPace;
}

PoemFollowReadActivity::PoemFollowReadActivity() {
  rules = poemFollow;
  pace = poemFollowPace;
}

PoemReciteActivity2::PoemReciteActivity2() {
  rules = recite;
  pace = recitePace;
}

}  // namespace Inkleaf
