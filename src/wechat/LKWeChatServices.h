#pragma once

// Includes all of the application's services for WeChat.
#include "wechat/services/LKMyCenterWeChatBindingService.h"
#include "wechat/services/LKWeChatTeacherUtils.h"
