#include "app/tasks/ProgressRequest.h"

#include "account/family/ZMAccountManager.h"

namespace Inkleaf {

ProgressRequest::ProgressRequest(engine::Component& page, std::string accessPoint, engine::Callback<> download)
    : page(page), accessPoint(std::move(accessPoint)), download(std::move(download)) {}

void ProgressRequest::Begin() {
  failedTimes = 0;
  if (ZM::Account::ZMAccountManager::Instance().IsUserLoggedIn()) {
    ProgressNotice::Show(LKPopupType::LKRequestRetryNotice, accessPoint);
  }
  download();
}

void ProgressRequest::Ended(bool success) {
  ProgressNotice::Close();
  if (success) return;
  if (++failedTimes == 1) return Again(LKPopupType::LKRequestRetryAgainNotice);
  const auto answered = [this](bool retry) {
    if (!retry) return;
    failedTimes = 0;
    Again(LKPopupType::LKRequestRetryNotice);
  };
  LKGeneralPopup::ShowPopup(LKPopupType::LKRequestRetryPopup, Bind(&page, answered), accessPoint);
}

void ProgressRequest::Again(LKPopupType notice) {
  ProgressNotice::Show(notice, accessPoint);
  page.CallAfter(1, download);
}

}  // namespace Inkleaf
