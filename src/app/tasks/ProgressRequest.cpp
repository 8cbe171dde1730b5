#include "app/tasks/ProgressRequest.h"

#include "account/family/ZMAccountManager.h"

namespace Inkleaf {

ProgressRequest::ProgressRequest(engine::Component& page, std::string accessPoint, engine::Callback<> download)
    : page(page), accessPoint(std::move(accessPoint)), download(std::move(download)) {}

void ProgressRequest::Begin() {
  failedTimes = 0;
  retry.Cancel();
  if (IsShown() && ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn()) {
    ProgressNotice::Show(LKPopupType::LKRequestRetryNotice, accessPoint);
  }
  download();
}

void ProgressRequest::Ended(bool success) {
  if (IsShown()) ProgressNotice::Close();
  if (success) return;
  // a popup has already told the parent to sign in again
  const bool isLocked = ZM::Account::ZMAccountManager::Instance().IsTokenMissing();
  if (!IsShown() || isLocked) return Again();  // without a notice, because the child may be in a lesson
  if (++failedTimes == 1) return Again(LKPopupType::LKRequestRetryAgainNotice);
  const auto answered = [this](bool isWanted) {
    if (!isWanted) return;
    failedTimes = 0;
    Again(LKPopupType::LKRequestRetryNotice);
  };
  LKGeneralPopup::ShowPopup(LKPopupType::LKRequestRetryPopup, Bind(&page, answered), accessPoint);
}

void ProgressRequest::Again(std::optional<LKPopupType> notice) {
  if (notice) ProgressNotice::Show(*notice, accessPoint);
  retry.Cancel();
  retry = page.CallAfter(1, download);
}

}  // namespace Inkleaf
