#include "account/steps/ZMAccountFlowStepProfile.h"

#include "account/ZMAccountAnalytics.h"
#include "account/ZMAccountHelper.h"
#include "account/ZMAccountLogger.h"
#include "account/ZMAccountMessages.h"
#include "account/family/ZMAccountManager.h"
#include "account/panels/ZMAccountUIPanelProfile.h"
#include "analytics/ZMAnalytics.h"
#include "common/text/TextTools.h"

#include <algorithm>
#include <utility>

namespace ZM::Account {

using M = ZMAccountMessages;

void ZMAccountFlowStepProfile::Begin(Visit& visit) {
  OnScreen(true);
  auto& page = visit.Get<ZMAccountUIPanelProfile>();
  page.OnBtnCloseClicked.Add(&visit, [this] { Report(Status::BtnCloseClicked); });
  page.OnBtnContinueClicked.Add(&visit, [&, this] {
    Inkleaf::ZMAnalytics::Instance().SensorsData.LogEvent("Account_Profile_Complete");
    Save(visit, page);
  });
  page.OnBtnSkipClicked.Add(&visit, [&, this] { Save(visit, page); });
  ZMAccountManager::Instance().OnAccountIsSuspended.Add(&visit, [this] {
    ZMAccountLogger::Log(Label(), "AccountManager_OnAccountIsSuspended");
    Report(Status::Suspended);
  });
  ZMAccountManager::Instance().OnLogOut.Add(&visit, [this] { Report(Status::Suspended); });  // the token was refused
  isInDoubt = isAsking = false;
  ZMAccountManager::Instance().OnAccountDataRefreshSucceeded.Add(
      &visit, [&, this, kids = ZMAccountManager::Instance().GetAllKidIds()](bool) {
        if (!std::exchange(isInDoubt, false)) return;
        TakeUpAddedKid(kids);
        const KidProfileData& kid = ZMAccountHelper::Instance().CurrentKidForEditing;
        const bool isSaved = kid.id != 0 && kid.name == page.GetInputName() && kid.age == page.GetInputAge() &&
                             kid.gender == page.GetInputGender();
        if (isSaved) return Report(Status::Finished);
        if (std::exchange(isAsking, false)) Send(visit, page);
      });
  ZMAccountManager::Instance().OnAccountDataRefreshFailed.Add(&visit, [&, this](int code) {
    if (std::exchange(isAsking, false)) ShowError(visit, page, code);
  });
  const KidProfileData& kid = ZMAccountHelper::Instance().CurrentKidForEditing;
  page.SetDefaultUIData(kid.name, kid.age, kid.gender);
  page.Open();
}

void ZMAccountFlowStepProfile::TakeUpAddedKid(const std::vector<std::int64_t>& before) {
  for (const KidProfileData& kid : ZMAccountManager::Instance().Profile().kidProfileDatas) {
    const bool isNew = kid.name == sentName && std::ranges::find(before, kid.id) == before.end();
    if (isNew) ZMAccountHelper::Instance().CurrentKidForEditing = kid;
  }
}

void ZMAccountFlowStepProfile::Save(Visit& visit, ZMAccountUIPanelProfile& page) {
  visit.ShowLoading();
  if (!isInDoubt) return Send(visit, page);
  isAsking = true;
  ZMAccountManager::Instance().RefreshAccountData();
}

void ZMAccountFlowStepProfile::Send(Visit& visit, ZMAccountUIPanelProfile& page) {
  const KidProfileData& kid = ZMAccountHelper::Instance().CurrentKidForEditing;
  const auto typedOr = [](const std::string& typed, const std::string& stored) {
    return Inkleaf::IsBlank(typed) ? stored : typed;
  };
  sentName = typedOr(page.GetInputName(), kid.name);
  ZMAccountManager::Instance().UpdateKidProfile(kid.id, sentName, page.GetInputAge(),
                                                typedOr(page.GetInputGender(), kid.gender),
                                                Bind(&visit, [&, this](int code) { HandleAnswer(visit, page, code); }));
}

void ZMAccountFlowStepProfile::HandleAnswer(Visit& visit, ZMAccountUIPanelProfile& page, int code) {
  if (code == Success) {
    ZMAccountAnalyticEvents::SendAccountProfileKidsInfoEvent();
    ZMAccountAnalyticEvents::SendAddNewKidInfoCompletedEvent();
    return Report(Status::Finished);
  }
  ShowError(visit, page, code);
  if (code == KidProfileLimitReached || ZMAccountHelper::Instance().CurrentKidForEditing.id != 0) return;
  isInDoubt = true;  // the child may have been added although there was no answer
  ZMAccountManager::Instance().RefreshAccountData();
}

void ZMAccountFlowStepProfile::ShowError(Visit& visit, ZMAccountUIPanelProfile& page, int code) {
  visit.CloseLoading();
  const bool isFull = code == KidProfileLimitReached;
  page.ShowErrorPopup(M::GetLocalizedMessage(isFull ? M::KidProfileLimitReached : M::SomethingWentWrong),
                      ZMAccountErrorPrefixes::BackendError + std::to_string(code),
                      isFull ? Bind(&visit, [this] { Report(Status::ProfileLimitReached); }) : engine::Callback<>());
}

}  // namespace ZM::Account
