#pragma once

// What the application offers of WeChat.
#include "wechat/services/LKMyCenterWeChatBindingService.h"
#include "wechat/services/LKWeChatTeacherUtils.h"
