#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speaking/poems/BubbleManager.h"
#include "activities/speaking/poems/FireworkActivity.h"
#include "activities/speaking/poems/PoemMatchingActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterPoemGames() {
  engine::RegisterClasses<Bubble, BubbleManager, PoemBubbleFenno, Firework, FireworkActivity, PoemMatchingActivity>();
}
