#include "activities/speaking/poems/BubbleManager.h"
#include "activities/speaking/poems/FireworkActivity.h"
#include "activities/speaking/poems/PoemActivities.h"
#include "activities/speaking/poems/PoemMatchingActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterPoems() {
  using namespace Inkleaf;
  engine::RegisterClasses<PoemContent, NewPoemReadActivity, PoemReadActivity, NewFollowReadActivity, FollowReadActivity,
                          NewPoemBubbleActivity, PoemBubbleActivity, PoemAnimationFollowRead, PoemFollowReadActivity,
                          PoemReciteActivity2>();
  engine::RegisterClasses<Bubble, BubbleManager, PoemBubbleFenno, Firework, FireworkActivity, PoemMatchingActivity>();
}
