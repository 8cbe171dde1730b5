#pragma once

#include "engine/base/Owner.h"

namespace ZM::Account {

/// Signs in the family that has signed in on a page of our own servers, which then opens
/// "pagora://weblogin?ruvotoken=…".
struct WebPageLogin : engine::Owner {
  void Initialize();
};

}  // namespace ZM::Account
