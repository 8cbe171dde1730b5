#include "engine/drawing/PictureAsset.h"
#include "engine/fields/RegisterClass.h"
#include "lesson/runner/RegisterRunner.h"
#include "lesson/runner/rewards/LKRewardManager.h"
#include "lesson/runner/rewards/ToggleRewardBehaviour.h"

void Inkleaf::RegisterRewards() { engine::RegisterClasses<LKRewardManager, ToggleRewardBehaviour>(); }
