#pragma once

#include "account/family/ZMAccountManager.h"
#include "ui-services/general/LKGeneralPopup.h"

namespace Inkleaf {

/// The notice at the top of a page while a child's progress is downloaded. There is only one at a time.
namespace ProgressNotice {

inline void Close() {
  LKGeneralPopup::ClosePopup(LKPopupType::LKRequestRetryNotice);
  LKGeneralPopup::ClosePopup(LKPopupType::LKRequestRetryAgainNotice);
}

inline void Show(LKPopupType notice, std::string accessPoint) {
  Close();
  // the family must sign in again, so the connection isn't the problem
  if (ZM::Account::ZMAccountManager::Instance().IsTokenMissing()) return;
  LKGeneralPopup::ShowPopup(notice, {}, std::move(accessPoint));
}

}  // namespace ProgressNotice

}  // namespace Inkleaf
