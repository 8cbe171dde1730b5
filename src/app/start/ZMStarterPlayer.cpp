#include "app/start/ZMStarterPlayer.h"

#include "app/start/ZMStarterLogHelper.h"
#include "app/start/ZMStarterVideo.h"
#include "framework/ZMBase.h"
#include "framework/language/ZMBaseLanguageChecker.h"

namespace Inkleaf {
namespace {

bool IsDeviceChinese() {
  using ZM::Base::ZMBaseLanguage;
  const ZMBaseLanguage language = ZM::Base::ZMBaseLanguageChecker::GetLanguage();
  return language == ZMBaseLanguage::ChineseSimplified || language == ZMBaseLanguage::ChineseTraditional;
}

}  // namespace

engine::Routine ZMStarterLogo::Play() {
  const engine::Ref<ZMStarterFader> fader = IsDeviceChinese() ? faderChinese : faderEnglish;
  fader->Show();
  co_await fader->FadeIn(FadeDuration);
  co_await engine::Seconds(StayDuration);
  co_await fader->FadeOut(FadeDuration);
  fader->Hide();
}

engine::Routine ZMStarterPlayer::Play() {
  if (ZM::Base::ZMBase::Instance().RuntimeCoreData().zmStarterData.showIntroVideo) {
    co_await video->Play(IsDeviceChinese());
    if (!video->WasInterrupted()) co_return;
  } else {
    ZMStarterLogHelper::Log("Video will not be played. Displaying static logo.");
  }
  co_await logo->Play();
}

bool ZMStarterPlayer::IsStarterVideoPlaying() const { return video->IsRunning(); }

}  // namespace Inkleaf
