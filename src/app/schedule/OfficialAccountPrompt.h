#pragma once

#include <string>

namespace Inkleaf {

/// Invites parents to follow the official account on WeChat, unless they already do. Outside China, where few people
/// use WeChat, the invitation is shown only once.
void ShowWechatPopup(const std::string& accessPoint);

}  // namespace Inkleaf
