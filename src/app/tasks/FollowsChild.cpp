#include "app/tasks/FollowsChild.h"

#include "account/family/ZMAccountManager.h"
#include "app/tasks/TasksPage.h"
#include "content/progress/LKGameUnlocker.h"
#include "content/progress/LKLocalProgressDataManager.h"
#include "wechat/services/LKWeChatTeacherUtils.h"

namespace Inkleaf {

void FollowsChild::FollowChild(engine::Owner& page) {
  auto& account = ZM::Account::ZMAccountManager::Instance();
  account.OnActiveKidChanged.Add(&page, [this, &page](std::int64_t) { OnActiveKidChanged(page); });
  account.OnUserLoginStateChanged.Add(&page, [this](bool logined) { OnUserLoginStateChanged(logined); });
  account.OnAccountDataRefreshSucceeded.Add(&page, [this](bool) { RefreshChild(); });
}

void FollowsChild::ForgetChild() {
  ::LK::Core::LKGameUnlocker::ClearCachedProgressData();
  TasksPage::ForgetProgress();
}

void FollowsChild::OnActiveKidChanged(engine::Owner& page) {
  ForgetChild();
  ::LK::Core::LKLocalProgressDataManager::UploadLocalData(Bind(&page, [this](bool success) {
    if (success) RefreshChild();
  }));
}

void FollowsChild::OnUserLoginStateChanged(bool logined) {
  if (logined) {
    LKWeChatTeacherUtils::GetWechatTeacherQrCodeUrl();
  } else {
    ForgetChild();
  }
  RefreshChild();
}

}  // namespace Inkleaf
