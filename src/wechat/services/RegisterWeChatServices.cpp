#include "engine/fields/RegisterClass.h"
#include "wechat/services/FollowOfficialWeChatAccountPopup.h"
#include "wechat/services/LKMyCenterWeChatBindingService.h"

void RegisterWeChatServices() {
  using namespace Inkleaf;
  engine::RegisterClasses<FollowOfficialWeChatAccountPopup, LKMyCenterWeChatBindingButtonContent,
                          LKMyCenterWechatUnbindingButtonContent>();
}
