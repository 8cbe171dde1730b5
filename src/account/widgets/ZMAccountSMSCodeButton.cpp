#include "account/widgets/ZMAccountSMSCodeButton.h"

#include "account/ZMAccountMessages.h"
#include "engine/scene/World.h"

#include <boost/algorithm/string/replace.hpp>

#include <cmath>
#include <map>

using namespace engine;

namespace ZM::Account {
namespace {

int Now() { return static_cast<int>(Time::UnscaledNow()); }

struct CountDowns {
  std::map<std::string, double> ends;
};

}  // namespace

void ZMAccountAuthenticationSMSCodeButton::Initialize() {
  if (const auto* shown = Object().Get<ShowsPicture>()) ownPicture = shown->ShownPicture();
  label->SetText(ZMAccountMessages::GetLocalizedMessage(ZMAccountMessages::SendSMSCode));
}

void ZMAccountAuthenticationSMSCodeButton::StartRetryCountdownWithCountdownTime(int seconds) {
  isCountingDown = true;
  endTime = Now() + seconds;
  remainingTime = 0;
  Count();
}

bool ZMAccountAuthenticationSMSCodeButton::IsCountingDown() {
  Count();
  return isCountingDown;
}

void ZMAccountAuthenticationSMSCodeButton::TryToggleInteractable(bool isInteractable) {
  mayAsk = isInteractable;
  if (IsCountingDown()) return;
  Control().SetInteractable(isInteractable);
  OnInteractableChanged(isInteractable);
}

void ZMAccountAuthenticationSMSCodeButton::Count() {
  if (!isCountingDown) return;
  const int remaining = endTime - Now();
  if (remaining == remainingTime && remaining > 0) return;
  remainingTime = remaining;
  isCountingDown = remaining > 0;
  const std::string text = ZMAccountMessages::GetLocalizedMessage(
      isCountingDown ? ZMAccountMessages::RemainingTimeToGetSMSCode : ZMAccountMessages::SendAnotherSMSCode);
  Show(!isCountingDown && mayAsk, boost::replace_all_copy(text, "[Time]", std::to_string(remaining)));
}

void ZMAccountAuthenticationSMSCodeButton::Show(bool isInteractable, const std::string& text) {
  label->SetText(text);
  if (auto* shown = Object().Get<ShowsPicture>(); shown && countingPicture) {
    shown->SetPicture(isCountingDown ? countingPicture : ownPicture);
  }
  if (Control().interactable == isInteractable) return;
  Control().SetInteractable(isInteractable);
  OnInteractableChanged(isInteractable);
}

void IGTextColorBasedOnButton::OnStarted() {
  auto* button = Object().Get<ZMAccountAuthenticationSMSCodeButton>();
  if (!button) return;
  button->OnInteractableChanged.Add(this, [this](bool isInteractable) {
    textToChange->color = isInteractable ? interactableEnableColor : interactableDisableColor;
  });
}

int ZMAccountCountDown::GetCountDownByAccessPoint(const std::string& accessPoint, int defaultTime) {
  if (World::Get().Part<CountDowns>().ends[accessPoint] <= Time::Now()) Restart(accessPoint, defaultTime);
  return GetCountDownByAccessPoint(accessPoint);
}
int ZMAccountCountDown::GetCountDownByAccessPoint(const std::string& accessPoint) {
  const double left = World::Get().Part<CountDowns>().ends[accessPoint] - Time::Now();
  return static_cast<int>(std::nearbyint(std::max(left, 0.0)));
}
void ZMAccountCountDown::Restart(const std::string& accessPoint, int seconds) {
  World::Get().Part<CountDowns>().ends[accessPoint] = Time::Now() + seconds;
}

}  // namespace ZM::Account
