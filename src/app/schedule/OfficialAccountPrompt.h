#pragma once

#include <string>

namespace Inkleaf {

/// Invites parents to follow the official account on WeChat, unless they do already. Outside China, where few use it,
/// it asks only once.
void ShowWechatPopup(const std::string& accessPoint);

}  // namespace Inkleaf
