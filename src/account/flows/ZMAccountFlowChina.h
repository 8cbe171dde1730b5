#pragma once

#include "account/flows/ZMAccountFlowBase.h"

namespace ZM::Account {

/// Accounts by phone number.
class ZMAccountFlowChina : public ZMAccountFlowBase {
 public:
  ZMAccountFlowChina();
  void Start() override;

 private:
  bool isFirstRun = true;
};

}  // namespace ZM::Account
