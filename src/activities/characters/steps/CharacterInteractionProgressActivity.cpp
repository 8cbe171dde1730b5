#include "activities/characters/steps/CharacterInteractionProgressActivity.h"

#include "common/log/LKLogger.h"
#include "common/objects/CommonObjects.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "video/lesson/VideoManager.h"

namespace Inkleaf {

namespace InteractTweener = ZM::LK::Utils::InteractTweener;

std::size_t CharacterInteractionProgressActivity::CurrentIndex() {
  if (const VideoManager* video = VideoManager::Instance()) return video->CurrentInteractionIndex();
  LKLogger::Log("测试场景下逻辑：默认当前互动为第一个汉字");
  return 0;
}

void CharacterInteractionProgressActivity::Initialize() {
  visual->SetActive(false);
  const std::size_t known = CurrentIndex();
  for (std::size_t i = 0; i < progressIconArr.size(); ++i) progressIconArr[i]->SetActive(i < known);
}

engine::Routine CharacterInteractionProgressActivity::Stamp() {
  InteractTweener::FadeIn(*visual);
  co_await engine::Seconds(0.5);
  if (const std::size_t newest = CurrentIndex(); newest < progressIconArr.size()) {
    progressIconArr[newest]->SetActive(true);
    CommonUtils::CopyTransform(*progressEffect, *progressIconArr[newest]);
    progressEffect->Play(0);
    ZM::LK::Core::ActivitySoundManager::PlaySound("IG_SFX_TapRight");
  }
  co_await engine::Seconds(2);
  InteractTweener::FadeOut(*visual, Bind(this, &CharacterInteractionProgressActivity::DoFinish));
}

}  // namespace Inkleaf
