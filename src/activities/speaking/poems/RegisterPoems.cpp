#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speaking/poems/PoemActivities.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterPoems() {
  engine::RegisterClasses<PoemContent, NewPoemReadActivity, PoemReadActivity, NewFollowReadActivity, FollowReadActivity,
                          NewPoemBubbleActivity, PoemBubbleActivity, PoemAnimationFollowRead, PoemFollowReadActivity,
                          PoemReciteActivity2>();
}
