#include "engine/drawing/PictureAsset.h"
#include "engine/fields/RegisterClass.h"
#include "lesson/runner/rewards/LKRewardManager.h"
#include "lesson/runner/rewards/ToggleRewardBehaviour.h"

void RegisterRewards() {
  using namespace Inkleaf;
  engine::RegisterClasses<LKRewardManager, ToggleRewardBehaviour>();
}
