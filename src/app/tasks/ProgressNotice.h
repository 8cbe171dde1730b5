#pragma once

#include "account/family/ZMAccountManager.h"
#include "ui-services/general/LKGeneralPopup.h"

namespace Inkleaf {

/// The note at the top of a page while a child's progress is on its way: one at a time.
namespace ProgressNotice {

inline void Close() {
  LKGeneralPopup::ClosePopup(LKPopupType::LKRequestRetryNotice);
  LKGeneralPopup::ClosePopup(LKPopupType::LKRequestRetryAgainNotice);
}

inline void Show(LKPopupType notice, std::string accessPoint) {
  Close();
  if (ZM::Account::ZMAccountManager::Instance().IsTokenMissing()) return;  // the connection isn't to blame
  LKGeneralPopup::ShowPopup(notice, {}, std::move(accessPoint));
}

}  // namespace ProgressNotice

}  // namespace Inkleaf
