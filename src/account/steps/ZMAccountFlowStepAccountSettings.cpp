#include "account/steps/ZMAccountFlowStepAccountSettings.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountDataManager.h"
#include "account/family/ZMAccountManager.h"
#include "account/outside/ZMAccountThirdPartyAccountServicesManager.h"
#include "account/panels/ZMAccountUIPanelAccountSettings.h"
#include "account/steps/StepPopup.h"
#include "analytics/ZMAnalytics.h"
#include "ui-services/popups/StorageNotice.h"

#include <algorithm>

namespace ZM::Account {

using M = ZMAccountMessages;

constexpr int kUsualAge = 4;  // as the backend proposes it for a family's first child

void ZMAccountFlowStepAccountSettings::Begin(Visit& visit) {
  OnScreen(true);
  ZMAccountHelper::Instance().EmailInForms.clear();
  ZMAccountHelper::Instance().NumberInForms.clear();
  const UserProfileDataBackend& family = ZMAccountManager::Instance().Profile();
  auto& page = visit.Get<ZMAccountUIPanelAccountSettings>();
  const auto leave = [this] { Report(Status::BtnCloseClicked); };
  if (!ZMAccountManager::Instance().IsUserLoggedIn() || family.isSuspended) return leave();
  ZMAccountManager::Instance().OnAccountIsSuspended.Add(&visit, leave);
  // Also when the backend has refused the token.
  ZMAccountManager::Instance().OnLogOut.Add(&visit, [this] { Report(Status::BtnLogoutClicked); });
  page.OnBtnCloseClicked.Add(&visit, leave);
  page.OnBtnLogoutClicked.Add(&visit, [&, this] { AskToLogOut(visit); });
  page.OnProfileSelected.Add(&visit, [&, this](std::int64_t kidId) { AskToSwitch(visit, page, kidId); });
  page.OnBtnProfileEditClicked.Add(&visit, [this](std::int64_t kidId) { EditProfile(kidId); });
  page.OnBtnAddProfileClicked.Add(&visit, [this] {
    ZMAccountHelper::Instance().CurrentKidForEditing = {.age = kUsualAge};
    ZMAccountAnalyticEvents::SendAddNewKidInfoTapEvent();
    Report(Status::BtnAddProfileClicked);
  });
  page.OnBtnEditAccountClicked.Add(&visit, [this] {
    ZMAccountAnalyticsHelper::LogAccountUIButtonClick("EditAccount");
    if (ZMAccountDataManager::Instance().AccountFlowType() == ZMAccountData::PhoneNumber) {
      Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent("Account_EditTap");
    }
    Report(Status::BtnEditAccountClicked);
  });
  Fill(page, family);
  ZMAccountManager::Instance().OnAccountDataRefreshSucceeded.Add(
      &visit, [&](bool) { page.SetAccountRegisteredInfoText(family.userLoginIdentifier); });
  ZMAccountManager::Instance().RefreshAfterLetter();
}

void ZMAccountFlowStepAccountSettings::Fill(ZMAccountUIPanelAccountSettings& page,
                                            const UserProfileDataBackend& family) {
  const int limit = ZMAccountDataManager::Instance().Data().profileLimit;
  const ZMAccountData::LoginTypes type = ZMAccountManager::Instance().GetAccountType();
  page.EnableGlobalAccountButtons();
  page.ToggleAddProfileButton(limit < 1 || std::ssize(family.kidProfileDatas) < limit);
  page.SetAccountRegisteredInfoText(family.userLoginIdentifier);
  if (type != ZMAccountData::None) {
    page.SetAccountFlowTypeAndInfo(type, type == ZMAccountData::Email ? family.phoneNumber : family.email);
  }
  page.Open();
  page.CreateProfileCards(family.kidProfileDatas,
                          ZMAccountDataManager::Instance().AccountFlowType() == ZMAccountData::Email);
  page.SetSelectedProfile(ZMAccountManager::Instance().AccountUserData().ActiveKidId);
  page.CenterSelectedProfile();
}

void ZMAccountFlowStepAccountSettings::EditProfile(std::int64_t kidId) {
  const auto& kids = ZMAccountManager::Instance().Profile().kidProfileDatas;
  const auto kid = std::ranges::find(kids, kidId, &KidProfileData::id);
  if (kid == kids.end()) return;
  ZMAccountHelper::Instance().CurrentKidForEditing = *kid;
  ZMAccountAnalyticsHelper::ReportEvent("Account_Profile_Edit");
  Report(Status::BtnEditProfileClicked);
}

void ZMAccountFlowStepAccountSettings::AskToSwitch(Visit& visit, ZMAccountUIPanelAccountSettings& page,
                                                   std::int64_t kidId) {
  AskParent(visit, {.Message = M::GetCustomMessageLocalization(M::SwitchProfileMessage, false)},
            Bind(&visit, [&page, kidId] {
              page.SetSelectedProfile(kidId);
              ZMAccountManager::Instance().SetActiveKid(kidId);
              Inkleaf::StorageNotice::SavePreferences();
            }));
}

void ZMAccountFlowStepAccountSettings::AskToLogOut(Visit& visit) {
  ZMAccountAnalyticsHelper::LogAccountUIButtonClick("LogoutAccount");
  const UserProfileDataBackend& family = ZMAccountManager::Instance().Profile();
  const std::string warning = family.isEmailUnconfirmed ? M::LetterTo(family.email, M::LogoutNeedsLetter) : "";
  AskParent(visit,
            {.Title = M::GetLocalizedMessage(M::LogoutWarningInfo),
             .Message = warning,
             .GenericPopupIconType = ZMAccountUIGenericPopupIconType::ZumoQuestion},
            Bind(&visit, [this] { LogOut(); }),
            Bind(&visit, [this] { ZMAccountLogger::Log(Label(), "User cancelled Logout"); }));
}

void ZMAccountFlowStepAccountSettings::LogOut() {
  ZMAccountLogger::Log(Label(), "Logging out user");
  auto& makers = ZMAccountThirdPartyAccountServicesManager::Instance();
  std::vector<std::string> linked = makers.SupportedServiceProviderIds();
  std::erase_if(linked, [](const std::string& id) {
    return !ZMAccountHelper::IsLinked(ZMAccountManager::Instance().Profile().boundPlatformDatas, id);
  });
  makers.LogOut(linked);
  ZMAccountManager::Instance().LogOut();
  FinishLogOut({});
  ZMAccountAnalyticErrorController::SendAnalyticsErrorLogoutEvent("LogoutButton");
}

}  // namespace ZM::Account
