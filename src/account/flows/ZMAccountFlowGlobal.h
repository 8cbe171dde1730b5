#pragma once

#include "account/flows/ZMAccountFlowBase.h"

namespace ZM::Account {

/// Accounts by e-mail address.
class ZMAccountFlowGlobal : public ZMAccountFlowBase {
 public:
  ZMAccountFlowGlobal();
  /// At the first start of each version the welcome page opens automatically.
  void Start() override;
};

}  // namespace ZM::Account
