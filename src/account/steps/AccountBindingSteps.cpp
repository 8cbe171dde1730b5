#include "account/steps/AccountBindingSteps.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "account/panels/QRCodePanel.h"
#include "account/panels/SmallPanels.h"
#include "account/steps/StepPopup.h"
#include "analytics/ZMAnalytics.h"

namespace ZM::Account {
namespace {

using M = ZMAccountMessages;
using enum ZMAccountUIGenericPopupIconType;

ZMAccountBindingManager& Binding() { return ZMAccountBindingManager::Instance(); }
std::string TextOf(const char* key) { return Binding().GetLocalizedMessage(key); }

ZMAccountUIGenericPopupConfig Trouble(const char* message, const char* button = M::Close) {
  return {.Message = M::GetLocalizedMessage(message),
          .ButtonOne = {{.ButtonText = M::GetLocalizedMessage(button), .AutoClose = true}},
          .GenericPopupIconType = ZumoQuestion};
}

}  // namespace

void ZMAccountFlowStepAccountBindingPage::Begin(Visit& visit) {
  OnScreen(true);
  visit.Get<ZMAccountUIPanelWall>().Open();
  const auto bind = [this] {
    Report(Status::BtnAccountBindingClicked);
    ZMAccountBindingAnalyticsEvents::SendAccountBindingButtonTapEvent();
  };
  const auto skip = [this] {
    Report(Status::BtnSkipClicked);
    Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent("Account_WechatBundlePage_Skipped", {});
  };
  OpenPopup(visit, {.Message = TextOf("BindingPageMessageTextKey"),
                    .ButtonOne = {{TextOf("BindingPageAccountBindingButtonTextKey"), Bind(this, bind)}},
                    .ButtonTwo = {{TextOf("BindingPageSkipButtonTextKey"), Bind(this, skip)}}});
}

void ZMAccountFlowStepAccountBindingRequest::Begin(Visit& visit) {
  OnScreen(true);
  visit.Get<ZMAccountUIPanelWall>().Open();
  ZMAccountBindingManager& binding = Binding();
  ZMAccountManager::Instance().OnLogOut.Add(&visit, [this] { Report(Status::AccountBindingCanceled); });
  binding.OnAccountBindingCanceled.Add(&visit, [this] { Report(Status::AccountBindingCanceled); });
  binding.OnSocialAppNotInstalled.Add(&visit, [&binding] { binding.RequestQRCodeFromSDK(); });
  binding.OnScanQRCodeTimeLimitationDataLoaded.Add(&visit, [&binding](int times, int interval) {
    binding.BoundCheckTimes = times;
    binding.BoundCheckInterval = interval;
  });
  binding.OnQRCodeDataLoaded.Add(&visit, [&, this](std::int64_t seconds, const std::vector<std::uint8_t>& picture) {
    binding.QRCodeExpireTime = seconds;
    binding.QRCodeBytes = picture;
    Report(Status::SocialAppNotInstalledDataRequestSucceed);
  });
  binding.OnQRCodeDataRequestFailed.Add(&visit, [this] {
    Report(Status::SocialAppNotInstalledDataRequestFailed);
    OpenPopupForNextPage(Trouble(M::SomethingWentWrong));
  });
  binding.OnAccountBindingRequestComplete.Add(
      &visit, [&, this](bool isBound, const std::string& message) { HandleBindAnswer(visit, isBound, message); });
  if (!binding.IsAccountBindingEnabled) return Fail(visit, M::GetLocalizedMessage(M::SomethingWentWrong));
  visit.ShowLoading();
  binding.Bind();
}

void ZMAccountFlowStepAccountBindingRequest::HandleBindAnswer(Visit& visit, bool isBound, const std::string& message) {
  visit.CloseLoading();
  if (!isBound)
    return Fail(visit, message.empty() ? M::GetLocalizedMessage(M::SomethingWentWrong) : TextOf(message.c_str()));
  ZMAccountBindingAnalyticsEvents::SendAccountBindingSuccessEvent();
  Report(Status::AccountBindingRequestSucceed);
}

void ZMAccountFlowStepAccountBindingRequest::Fail(Visit& visit, const std::string& message) {
  OpenPopup(visit, {.Message = message,
                    .ButtonOne = {{M::GetLocalizedMessage(M::OK),
                                   Bind(this, [this] { Report(Status::AccountBindingRequestFailed); })}},
                    .GenericPopupIconType = ZumoQuestion});
}

void ZMAccountFlowStepAccountBindingQRCodePage::Begin(Visit& visit) {
  OnScreen(true);
  ZMAccountBindingManager& binding = Binding();
  auto& page = visit.Get<ZMAccountUIPanelQRCodePopup>();
  ZMAccountManager::Instance().OnLogOut.Add(&visit, [this] { Report(Status::BtnCloseClicked); });
  page.OnBtnCloseClicked.Add(&visit, [this] { Report(Status::BtnCloseClicked); });
  page.OnBtnSaveQRCodeAndOpenAppClicked.Add(&visit, [&] {
    visit.ShowLoading();
    binding.RequestQRCodeFromSDK();
  });
  binding.OnScanQRCodeTimeLimitationDataLoaded.Add(&visit, [&](int times, int interval) {
    binding.BoundCheckTimes = times;
    binding.BoundCheckInterval = interval;
    page.ApplyScanQRCodeResultTimeLimitationData(times, interval);
  });
  binding.OnQRCodeDataLoaded.Add(&visit, [&](std::int64_t seconds, const std::vector<std::uint8_t>& picture) {
    visit.CloseLoading();
    binding.QRCodeExpireTime = seconds;
    binding.QRCodeBytes = picture;
    page.ApplyQRCodeData(seconds, picture);
  });
  binding.OnQRCodeDataRequestFailed.Add(&visit, [&visit] {
    visit.CloseLoading();
    OpenPopup(visit, Trouble(M::SomethingWentWrong));
  });
  binding.OnAccountBindingStatusUpdated.Add(&visit, [&, this](bool isBinding) {
    if (isBinding) Report(Status::AccountBindingSuccessful);
  });
  page.SetupPanel({TextOf("BindingQRCodePageHeaderTextKey"), TextOf("BindingQRCodePageIntroductionTextKey"),
                   TextOf("BindingQRCodePageSafeTipMessageTextKey"), TextOf("BindingQRCodeTimeOutMessageTextKey")},
                  true);
  page.Open();
}

void ZMAccountFlowStepAccountBindingSucceed::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelQRCodePopup>();
  page.OnBtnSaveQRCodeAndOpenAppClicked.Add(&visit, [&visit, &page] {
    using enum OfficialAccountCode::SaveResult;
    visit.ShowLoading();
    page.FixedCode().Save(Bind(&visit, [&visit](OfficialAccountCode::SaveResult result) {
      visit.CloseLoading();
      if (result == Saved) return;
      OpenPopup(visit,
                result == Denied ? Trouble(M::SavingQRCodePermissionDenied, M::OK) : Trouble(M::SomethingWentWrong));
    }));
  });
  ZMAccountManager::Instance().OnLogOut.Add(&visit, [this] { Report(Status::BtnCloseClicked); });
  page.OnBtnCloseClicked.Add(&visit, [this] { Report(Status::BtnCloseClicked); });
  page.SetupPanel(
      {TextOf("BindingSuccessfulTextKey"), TextOf("BindingSuccessfulQRCodeIntroductionTextKey"),
       TextOf("BindingSuccessfulQRCodeScanFlowTextKey"), TextOf("BindingSuccessfulSaveQRCodeOpenAppButtonTextKey")},
      false);
  page.Open();
}

}  // namespace ZM::Account
