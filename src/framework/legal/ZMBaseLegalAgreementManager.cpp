/*
 * Decides whether the user has to agree to the privacy policy and passes a status to the waiting
 * callback. HandleLegalCheck stores the callback; its first call also subscribes to the controller
 * and the fetcher and starts the request. CheckLegalAgreementStatus runs again when the request
 * ends, and either answers or shows the popup. After a yes, HandleAgreed stores the status and
 * answers.
 */
#include "framework/legal/ZMBaseLegalAgreementManager.h"

#include "common/log/ZMLogger.h"
#include "engine/fields/Enum.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/legal/ZMPrivacyPolicyDataFetcher.h"

namespace ZM::Base {
namespace {

using Status = ZMBaseLegalAgreementStatus;

bool IsChina(const ZMPrivacyPolicyData& policy) { return policy.region == engine::EnumName(ZMBaseRegion::China); }

}  // namespace

ZMBaseLegalAgreementManager& ZMBaseLegalAgreementManager::Instance() {
  return engine::World::Get().Part<ZMBaseLegalAgreementManager>();
}

bool ZMBaseLegalAgreementManager::HasDeclinedAgreement() {
  return ZMPrivacyPolicyDataHelper::GetStatusOfPrivacyPolicy() == Status::Decline;
}

void ZMBaseLegalAgreementManager::HandleLegalCheck(engine::Callback<Status> legalCheckComplete) {
  ZMLogger::Log("<color=#1E90FF>ZMBaseLegalAgreementManager</color>", "HandleLegalCheck");
  ZMBaseLegalAgreementManager& manager = Instance();
  manager.legalCheckComplete = std::move(legalCheckComplete);
  manager.Initialize();
  manager.CheckLegalAgreementStatus();
}

void ZMBaseLegalAgreementManager::Initialize() {
  if (std::exchange(isInitialized, true)) return;
  privacyPolicyController.OnGameAccessAllowed.Add(this, &ZMBaseLegalAgreementManager::HandleAgreed);
  ZMPrivacyPolicyDataFetcher& fetcher = ZMPrivacyPolicyDataFetcher::Instance();
  fetcher.OnFetchPrivacyPolicyDataCompleted.Add(this, [this](const ZMPrivacyPolicyData& policy) {
    // Must come before the check below, which compares the agreed version with the policy in use.
    ZMPrivacyPolicy::UpdatePrivacyPolicyURL(policy);
    isOutsideChina = !IsChina(policy);
    CheckLegalAgreementStatus();
  });
  fetcher.OnFetchPrivacyPolicyDataFailed.Add(this, &ZMBaseLegalAgreementManager::CheckLegalAgreementStatus);
  fetcher.FetchData();
}

// Returns without an answer while the request runs or the popup is open; the event that ends
// either one leads on to Answer.
void ZMBaseLegalAgreementManager::CheckLegalAgreementStatus() {
  if (ZMPrivacyPolicyDataFetcher::Instance().IsFetching() || privacyPolicyController.IsShowing()) return;
  if (isOutsideChina) return Answer(Status::NoNeeded);

  if (ZMPrivacyPolicyDataHelper::GetStatusOfPrivacyPolicy() == Status::Accepted) {
    // With version 2 agreed and version 3 in use, this fails and the popup follows; with 3 agreed,
    // no popup is needed.
    if (ZMPrivacyPolicy::CheckIfAgreedPrivacyPolicyIsLatestVersion()) return Answer(Status::Accepted);
  } else if (!IsChina(ZMPrivacyPolicy::PrivacyPolicyData()) &&
             !ZMBase::Instance().RuntimeCoreData().baseInformationData.privacyPolicyShowPopupInOfflineState) {
    return Answer(Status::NoNeeded);
  }
  privacyPolicyController.ShowPopup();
}

void ZMBaseLegalAgreementManager::HandleAgreed() {
  OnGameAccessAllowed();
  ZMPrivacyPolicyDataHelper::CacheStatusOfPrivacyPolicy(Status::Accepted);
  Answer(Status::Accepted);
}

// The member is emptied before the call, so a callback that starts another check can store a new
// one there.
void ZMBaseLegalAgreementManager::Answer(Status status) { std::exchange(legalCheckComplete, {})(status); }

}  // namespace ZM::Base
