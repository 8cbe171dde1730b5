/*
 * Runs the agreement popup from its creation to its removal. ShowPopup makes it, subscribes to its
 * events and picks the first step or the update step. A yes is stored, reported to analytics and
 * then published through OnGameAccessAllowed; a final no quits the application. popupUI is set
 * exactly while a popup exists, and IsShowing relies on that.
 */
#include "framework/legal/ZMBasePrivacyPolicyController.h"

#include "engine/assets/Template.h"
#include "engine/native/Desktop.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"
#include "framework/legal/ZMPrivacyPolicy.h"
#include "framework/legal/ZMPrivacyPolicyPopupUI.h"
#include "framework/proxies/ZMBaseAnalyticsProxyManager.h"

#include <fmt/format.h>

namespace ZM::Base {

using Stored = ZMPrivacyPolicyDataHelper;

void ZMBasePrivacyPolicyController::ShowPopup() {
  const std::string& background =
      ZMBase::Instance().RuntimeCoreData().baseInformationData.privacyPolicyBackgroundTemplatePath;
  popupUI = &engine::Make<ZMPrivacyPolicyPopupUI>("ZMPrivacyPolicyPopupUI");
  popupUI->OnAgreePrivacyPolicy.Add(this, &ZMBasePrivacyPolicyController::HandleAgree);
  popupUI->OnDisagreePrivacyPolicy.Add(this, &ZMBasePrivacyPolicyController::HandleDisagree);
  popupUI->OnHrefTextTapped.Add(this, &ZMBasePrivacyPolicyController::HandleHrefTextTapped);
  popupUI->LoadUI(background.empty() ? nullptr : engine::Resources::Load<engine::Template>(background));
  // Comes after LoadUI, which has already shown the first step; the update flow hides it again.
  if (Stored::HasAgreedPrivacyPolicy() && !ZMPrivacyPolicy::CheckIfAgreedPrivacyPolicyIsLatestVersion()) {
    popupUI->StartFlowFromUpdatePrivacyPopup();
  }
}

// The order matters: CanTrackEvent needs the stored yes, the events read the steps of the living
// popup, and listeners of OnGameAccessAllowed must find IsShowing false.
void ZMBasePrivacyPolicyController::HandleAgree() {
  ZMPrivacyPolicy::CacheAgreedPrivacyPolicyVersion();
  Stored::CacheHasAgreedPrivacyPolicyData(true);
  TrySendPrivacyPolicyPopupEvents();
  Dispose();
  OnGameAccessAllowed();
}

void ZMBasePrivacyPolicyController::HandleDisagree() {
  // Sends events only if an earlier version was agreed to, because CanTrackEvent requires that
  // flag.
  TrySendPrivacyPolicyPopupEvents();
  engine::Application::Quit();
}

void ZMBasePrivacyPolicyController::HandleHrefTextTapped(const std::string& hrefText) {
  if (hrefText == Stored::TermsHrefText) engine::Desktop::OpenAddress(Stored::TermsLinkURL());
  if (hrefText == Stored::PrivacyHrefText) engine::Desktop::OpenAddress(ZMPrivacyPolicy::GetURL());
}

void ZMBasePrivacyPolicyController::TrySendPrivacyPolicyPopupEvents() const {
  if (!Stored::CanTrackEvent()) return;
  Stored::CacheHasTrackedPrivacyPolicyEventsData();
  int number = 0;
  // The numbers follow the order of Steps. If the user declines the first step and agrees in the
  // second, 1 reports false, 2 true and 3 false.
  for (const auto& step : popupUI->Steps()) {
    ZMBaseAnalyticsProxyManager::Instance().LogEvent(IZMBaseAnalyticsProxy::Service::SensorsData,
                                                     fmt::format("ChinaPrivacyPolicyPopup_{}", ++number),
                                                     {{"ChinaPrivacyPolicyPopup_Agree", step->WasAgreed()}});
  }
}

void ZMBasePrivacyPolicyController::Dispose() {
  if (popupUI) std::exchange(popupUI, nullptr)->Object().Destroy();
}

}  // namespace ZM::Base
