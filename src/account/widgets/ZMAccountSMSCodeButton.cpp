#include "account/widgets/ZMAccountSMSCodeButton.h"

#include "account/ZMAccountMessages.h"
#include "engine/scene/World.h"

#include <boost/algorithm/string/replace.hpp>
#include <fmt/format.h>

#include <cmath>
#include <map>

using namespace engine;

namespace ZM::Account {
namespace {

struct CountDowns {
  std::map<std::string, double> ends;  // in game time that no scale changes
};
std::map<std::string, double>& Ends() { return World::Get().Part<CountDowns>().ends; }

}  // namespace

std::string ZMAccountCountDown::AccessPointOf(ZMAccountAPIValidationCodeType type, const std::string& mobileNumber) {
  return fmt::format("{} {}", static_cast<int>(type), mobileNumber);
}

int ZMAccountCountDown::GetCountDownByAccessPoint(const std::string& accessPoint, int defaultTime) {
  if (GetCountDownByAccessPoint(accessPoint).value_or(0) == 0) Restart(accessPoint, defaultTime);
  return *GetCountDownByAccessPoint(accessPoint);
}
std::optional<int> ZMAccountCountDown::GetCountDownByAccessPoint(const std::string& accessPoint) {
  const auto end = Ends().find(accessPoint);
  if (end == Ends().end()) return std::nullopt;
  return static_cast<int>(std::nearbyint(std::max(end->second - Time::UnscaledNow(), 0.0)));
}
void ZMAccountCountDown::Restart(const std::string& accessPoint, int seconds) {
  Ends()[accessPoint] = Time::UnscaledNow() + seconds;
}

void ZMAccountAuthenticationSMSCodeButton::Initialize() {
  if (const auto* shown = Object().Get<ShowsPicture>()) ownPicture = shown->ShownPicture();
  Show();
}

void ZMAccountAuthenticationSMSCodeButton::SetAccessPoint(const std::string& value) {
  accessPoint = value;
  Show();
}

void ZMAccountAuthenticationSMSCodeButton::TryToggleInteractable(bool isInteractable) {
  mayAsk = isInteractable;
  Show();
}

void ZMAccountAuthenticationSMSCodeButton::Show() {
  using M = ZMAccountMessages;
  const auto remaining = ZMAccountCountDown::GetCountDownByAccessPoint(accessPoint);
  const char* message = !remaining       ? M::SendSMSCode
                        : *remaining > 0 ? M::RemainingTimeToGetSMSCode
                                         : M::SendAnotherSMSCode;
  label->SetText(
      boost::replace_all_copy(M::GetLocalizedMessage(message), "[Time]", std::to_string(remaining.value_or(0))));
  const bool isInteractable = mayAsk && remaining.value_or(0) == 0;
  if (auto* shown = Object().Get<ShowsPicture>(); shown && quietPicture) {
    shown->SetPicture(isInteractable ? ownPicture : quietPicture);
  }
  if (Control().interactable == isInteractable) return;
  Control().SetInteractable(isInteractable);
  OnInteractableChanged(isInteractable);
}

void IGTextColorBasedOnButton::OnStarted() {
  auto* button = Object().Get<ZMAccountAuthenticationSMSCodeButton>();
  if (!button) return;
  const auto show = [this](bool isInteractable) {
    textToChange->color = isInteractable ? interactableEnableColor : interactableDisableColor;
  };
  button->OnInteractableChanged.Add(this, show);
  show(Object().Need<Button>().interactable);  // the page has set it before the first frame
}

}  // namespace ZM::Account
