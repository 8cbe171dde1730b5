#pragma once

#include "account/flows/ZMAccountFlowBase.h"

namespace ZM::Account {

/// Accounts by e-mail address.
class ZMAccountFlowGlobal : public ZMAccountFlowBase {
 public:
  ZMAccountFlowGlobal();
  /// The first start of each version opens the welcome page by itself.
  void Start() override;
};

}  // namespace ZM::Account
