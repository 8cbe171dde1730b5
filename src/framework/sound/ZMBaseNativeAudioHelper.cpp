/*
 * Keeps the category lock in one persistent component, through which the static methods log each
 * change of category.
 */
#include "framework/sound/ZMBaseNativeAudioHelper.h"

#include "common/log/ZMLogger.h"
#include "engine/scene/World.h"

namespace ZM::Base {

ZMBaseNativeAudioHelper& ZMBaseNativeAudioHelper::Instance() {
  return engine::World::Get().Persistent<ZMBaseNativeAudioHelper>("ZMBaseNativeAudioHelper");
}

void ZMBaseNativeAudioHelper::Initialize() { Instance(); }
void ZMBaseNativeAudioHelper::SetAudioCategoryPlayback() { Instance().SetCategory("Playback"); }
void ZMBaseNativeAudioHelper::SetAudioCategoryAmbient() { Instance().SetCategory("Ambient"); }
void ZMBaseNativeAudioHelper::ToggleAudioCategoryLock(bool locked) { Instance().isLocked = locked; }

void ZMBaseNativeAudioHelper::OnPause(bool paused) {
  // Coming back from a pause replaces an Ambient choice with Playback, unless the category is
  // locked.
  if (!paused) SetCategory("Playback");
}

void ZMBaseNativeAudioHelper::SetCategory(const char* category) const {
  // A request made while locked is dropped, and unlocking doesn't make up for it.
  if (!isLocked) ZMLogger::Log("ZMBaseNativeAudioHelper", std::string("Set audio category to ") + category);
}

}  // namespace ZM::Base
