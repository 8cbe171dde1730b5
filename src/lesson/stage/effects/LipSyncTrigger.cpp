#include "lesson/stage/effects/LipSyncTrigger.h"

#include "engine/base/Utf8.h"
#include "engine/scene/SceneObject.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/hosts/AnimalsInScreenChecker.h"

#include <regex>

namespace ZM::LK::Core {
namespace {

/// Returns one element for each character, so that "[你您]" in a pattern means one of these two.
std::wstring Wide(std::string_view text) {
  std::wstring wide;
  for (const char32_t character : engine::utf8::Characters(text)) wide += static_cast<wchar_t>(character);
  return wide;
}

}  // namespace

struct LipSyncTrigger::Pattern {
  std::wregex names;
};

void LipSyncTrigger::OnCreated() {
  if (!lipSync3D) lipSync3D = Object().Get<engine::Animator>();
  if (!lipSync3D || audioStringPattern.empty()) return;
  pattern = std::make_shared<Pattern>(std::wregex(Wide(audioStringPattern)));
  ActivitySoundManager::OnSoundPlay().Add(this, &LipSyncTrigger::OnSoundPlay);
}

void LipSyncTrigger::OnSoundPlay(const std::string& name) {
  if (!IsRunning() || !std::regex_search(Wide(name), pattern->names)) return;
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
