#include "activities/speaking/follow/JXGDActivtiy.h"
#include "activities/speaking/follow/SceneFollowReadActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterFollow() {
  using namespace Inkleaf;
  engine::RegisterClasses<PoemText, JXGDActivtiy, SceneFollowReadActivity>();
}
