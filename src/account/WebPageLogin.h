#pragma once

#include "engine/base/Owner.h"

namespace ZM::Account {

/// Signs in whom a page of our own servers has signed in: the page goes to "pagora://weblogin?ruvotoken=…".
struct WebPageLogin : engine::Owner {
  void Initialize();
};

}  // namespace ZM::Account
