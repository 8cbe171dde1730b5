#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speaking/follow/JXGDActivtiy.h"
#include "activities/speaking/follow/SceneFollowReadActivity.h"
#include "engine/fields/RegisterClass.h"

void Inkleaf::RegisterFollowReading() { engine::RegisterClasses<PoemText, JXGDActivtiy, SceneFollowReadActivity>(); }
