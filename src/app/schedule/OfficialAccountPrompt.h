#pragma once

#include <string>

namespace Inkleaf {

/// Invites parents to follow the official account on WeChat, unless they do already.
void ShowWechatPopup(const std::string& accessPoint);

}  // namespace Inkleaf
