#include "app/navigation/LKNavigationUIStandaloneButton.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "content/settings/ZMGameStoreDataBroadcaster.h"
#include "engine/base/Random.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Text.h"
#include "framework/ZMBase.h"
#include "parents/centre/ZMMyCenter.h"
#include "sound/GeneralUISoundPlayer.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {
namespace {

std::string FaqAddress() {
  const auto data = ZMGameStoreDataBroadcaster::GetCachedGameStoreData();
  return data ? data->faqUrl : std::string();
}

}  // namespace

void LKNavigationUIStandaloneButton::OnCreated() {
  Object().Need<engine::Button>().onClick.Add(this, &LKNavigationUIStandaloneButton::OnButtonPressed);
}

void LKNavigationUIStandaloneButton::OnButtonPressed() {
  if (const auto* label = Object().GetBelow<engine::Text>()) LKAnalytics::ClickButtonsHomePage(label->text);
}

void LKNavigationUIStandaloneButton::DoShake() {
  KillSequence();
  Object().transform.SetLocalAngles({0, 0, 0});  // it may have been hidden in the middle of a swing
  if (!CanShakeCondition()) return;
  engine::Sequence swings = engine::Tween::Sequence();
  for (int i = 0; i < shakeTimes; ++i) {
    swings.Append(engine::Tween::TurnLocal(Object(), {0, 0, i % 2 ? -shakeAngle : shakeAngle}, shakeDuration));
  }
  sequence = swings.Append(engine::Tween::TurnLocal(Object(), {0, 0, 0}, shakeDuration))
                 .Wait(engine::Random::Float(shakeBreakTime.x, shakeBreakTime.y))
                 .OnDone(Bind(this, &LKNavigationUIStandaloneButton::DoShake));
}

void LKMyCenterStandaloneButton::OnButtonPressed() {
  LKNavigationUIStandaloneButton::OnButtonPressed();
  if (ZM::Base::ZMBase::IsOnScreen()) return;
  LKLogger::Log("LKMyCenterStandaloneButton: OnButtonPressed");
  GeneralUISoundPlayer::Instance().PlayUISound("LK_SFX_Click01", true);
  ZMMyCenter::TryOpenMyCenter();
}

bool LKFAQStandaloneButton::CanShowCondition() const {
  return FaqAddress().find_first_not_of(" \t\r\n") != std::string::npos;
}

void LKFAQStandaloneButton::OnButtonPressed() {
  LKNavigationUIStandaloneButton::OnButtonPressed();
  if (ZM::Base::ZMBase::IsOnScreen()) return;
  LKLogger::Log("LKFAQStandaloneButton: OnButtonPressed");
  ZM::Base::WebView::ZMBaseWebView::OpenWebView(FaqAddress());
}

}  // namespace Inkleaf
