#include "lesson/stage/effects/LipSyncTrigger.h"

#include "engine/scene/SceneObject.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/hosts/AnimalsInScreenChecker.h"

#include <regex>

namespace ZM::LK::Core {

struct LipSyncTrigger::Pattern {
  std::regex names;
};

void LipSyncTrigger::OnCreated() {
  if (!lipSync3D) lipSync3D = Object().Get<engine::Animator>();
  if (!lipSync3D || audioStringPattern.empty()) return;
  pattern = std::make_shared<Pattern>(std::regex(audioStringPattern));
  ActivitySoundManager::OnSoundPlay().Add(this, &LipSyncTrigger::OnSoundPlay);
}

void LipSyncTrigger::OnSoundPlay(const std::string& name) {
  if (!IsRunning() || !std::regex_search(name, pattern->names)) return;
  if (!AnimalsInScreenChecker::IsInScreen(GetTransform().Position(), Object().layer)) return;
  line = name;
  lipSync3D->Play("Speaking", 0);
}

void LipSyncTrigger::OnFrame() {
  if (line.empty() || ActivitySoundManager::IsSoundPlaying(line)) return;
  line.clear();
  lipSync3D->Play("Silent", 0);
}

}  // namespace ZM::LK::Core
