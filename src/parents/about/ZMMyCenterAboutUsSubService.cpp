#include "parents/about/ZMMyCenterAboutUsSubService.h"

#include "engine/assets/Template.h"
#include "engine/fields/Records.h"
#include "engine/files/Preferences.h"
#include "engine/input/Touches.h"
#include "engine/native/Desktop.h"
#include "engine/native/NativeObject.h"
#include "engine/run/Screen.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/legal/ZMPrivacyPolicy.h"
#include "ui-services/screen/ZMBaseOrientationController.h"
#include "ui-services/webview/ZMBaseWebView.h"

namespace Inkleaf {

using namespace ZM::Base;

namespace {

constexpr auto kName = "ZMMyCenterAboutUsSubService";  // the key of the preference, and the log's tag

const ZMBaseServers& Servers() { return ZMBaseServers::Get(); }

}  // namespace

void ZMMyCenterAboutUsSubService::Launch() {
  const std::string cached = engine::Preferences::Text(kName);
  if (!cached.empty()) engine::ReadRecord(aboutData, std::string_view(cached));
  MakeOverlay();
  engine::Screen::OnChanged().Add(this, &ZMMyCenterAboutUsSubService::MakeOverlay);
  ZMBaseEventAggregator::GetEvent<OnAllServicesDisabled>().Subscribe(
      this, &ZMMyCenterAboutUsSubService::HandleAllServicesDisabled);
  const auto* face = AddButton("AboutUsButtonContent", Bind(this, &ZMMyCenterAboutUsSubService::Open));
  if (face) ZMMyCenterLanguageTextSnippet::AddBelow<ZMMyCenterLanguageTextSnippet>(*face);
}

/// Makes the overlay for the current screen orientation, and replaces an earlier one.
void ZMMyCenterAboutUsSubService::MakeOverlay() {
  const std::string fitting = ZMBaseOrientationController::Instance().TemplateOf("AboutUsOverlay");
  if (overlay && overlayTemplate == fitting) return;
  overlayTemplate = fitting;
  const engine::Ref<AboutUsOverlay> before = overlay;
  overlay = &engine::Make<AboutUsOverlay>(fitting);
  if (before) {
    overlay->TakeOver(*before);
    before->Object().Destroy();
  }
  overlay->Initialize();
  overlay->OnOverlayHidden.Add(this, &ZMMyCenterAboutUsSubService::HandleHidden);
  overlay->SetAppIconImage(ZMBase::Instance().RuntimeCoreData().myCenterInformationData.appIconPath);
  if (backendDataReceived) overlay->SetBackendDataIndicatorStateToReceived();

  const auto add = [this](engine::Button& button, const char* event, auto open) {
    button.onClick.Add(this, [event, open] {
      ZMMyCenterAnalytics::Log(event);
      open();
    });
  };
  add(*overlay->brandIntroductionButton, "MyCenter_AboutZM_Tap",
      [this] { OpenPageInWebView(aboutData.brandIntroductionURL, "brandIntroductionURL", Servers().aboutPage); });
  add(*overlay->newsletterButton, "MyCenter_Newsletter_Tap",
      [this] { OpenPageInWebView(aboutData.newsletterURL, "newsletterURL", Servers().newsletterPage); });
  add(*overlay->termOfServiceButton, "MyCenter_TermOfService_Tap",
      [this] { OpenPageInWebView(aboutData.termOfServiceUrl, "termOfServiceUrl", Servers().termsPage); });
  add(*overlay->howToDeleteAccountButton, "MyCenter_HowToDeleteAccount_Tap", [this] {
    OpenPageInWebView(aboutData.howToDeleteAccountUrl, "howToDeleteAccountUrl", Servers().deleteAccountPage);
  });
  add(*overlay->privacyPolicyButton, "MyCenter_PrivacyPolicy_Tap", [this] { OpenPrivacy(); });
  add(*overlay->writeReviewButton, "MyCenter_WriteReview_Tap", [this] {
    AboutUsAppReviewHelper::TryOpenAppPageInStore(
        aboutData.appReviewURL.empty() ? Servers().Address(Servers().store) : aboutData.appReviewURL,
        aboutData.platformAppStorePackageName);
  });

  if (isShowing) overlay->Show();
}

void ZMMyCenterAboutUsSubService::HandleAllServicesDisabled() {
  ZMBaseEventAggregator::GetEvent<OnAllServicesDisabled>().Unsubscribe(
      this, &ZMMyCenterAboutUsSubService::HandleAllServicesDisabled);
  engine::Screen::OnChanged().RemoveAllOf(this);
  if (overlay) overlay->Object().DestroyNow();
  if (std::exchange(isShowing, false)) engine::Touches::SetMultiTouch(multiTouchStateWhenOpened);
}

void ZMMyCenterAboutUsSubService::ApplyBackendData(const ZMMyCenterAboutData& data) {
  aboutData = data;
  backendDataReceived = true;
  if (overlay) overlay->SetBackendDataIndicatorStateToReceived();
  engine::Preferences::SetText(kName, engine::WriteRecord(data));
  (void)engine::Preferences::Save();
}

void ZMMyCenterAboutUsSubService::Open() {
  overlay->Show();
  isShowing = true;
  ReportOpened();
  multiTouchStateWhenOpened = engine::Touches::IsMultiTouch();
  engine::Touches::SetMultiTouch(false);
}

void ZMMyCenterAboutUsSubService::HandleHidden() {
  if (!std::exchange(isShowing, false)) return;
  engine::Touches::SetMultiTouch(multiTouchStateWhenOpened);
  ReportClosed();
}

void ZMMyCenterAboutUsSubService::OpenPageInWebView(const std::string& url, const char* urlType,
                                                    const std::string& defaultUrl) {
  if (url.empty()) ZMMyCenterLogger::Log(kName, std::string(urlType) + " is empty in CMS.");
  WebView::ZMBaseWebView::OpenWebView(url.empty() ? Servers().Address(defaultUrl) : url);
}

void ZMMyCenterAboutUsSubService::OpenPrivacy() {
  const ZMBaseRegion region = ZMBase::Instance().RuntimeCoreData().gameInformationData.region;
  if (region != ZMBaseRegion::Global) return overlay->ChinaPrivacyPolicySettingOverlay->Show();
  const std::string url = ZMPrivacyPolicy::GetURL();
  OpenPageInWebView(url, "ZMMyCenterAboutData", url);
}

bool AboutUsAppReviewHelper::TryOpenAppPageInStore(const std::string& appReviewURL,
                                                   const std::string& platformAppStorePackageName) {
  if (appReviewURL.empty()) {
    ZMMyCenterLogger::LogError("AboutUsAppReviewHelper", "AppReviewURL is null, please check the backend data!");
    return false;
  }
  if (platformAppStorePackageName.empty()) return engine::Desktop::OpenAddress(appReviewURL);
  return engine::NativeObject::Class("com.zumoko.zmmycenter.AboutAppReviewHelper")
      .Call<bool>("TryOpenAppPageInStore", appReviewURL, platformAppStorePackageName);
}

}  // namespace Inkleaf
