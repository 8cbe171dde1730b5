#include "framework/legal/ZMBaseLegalAgreementManager.h"

#include "engine/files/Preferences.h"

namespace ZM::Base {
namespace {
auto StoredStatus() {
  return static_cast<ZMBaseLegalAgreementStatus>(engine::Preferences::Integer("StatusOfPrivacyPolicyKey"));
}
}  // namespace

void ZMBaseLegalAgreementManager::HandleLegalCheck(engine::Callback<ZMBaseLegalAgreementStatus> legalCheckComplete) {
  legalCheckComplete(StoredStatus());
}
bool ZMBaseLegalAgreementManager::HasDeclinedAgreement() {
  return StoredStatus() == ZMBaseLegalAgreementStatus::Decline;
}

}  // namespace ZM::Base
