#include "app/start/ZMStarterPlayer.h"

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

engine::Routine ZMStarterPlayer::Play() { co_await logo->Play(); }

}  // namespace Inkleaf
