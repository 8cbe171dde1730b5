#include "account/RegisterAccount.h"

#include "account/TestFamily.h"
#include "account/ZMBaseAccountProxy.h"
#include "engine/fields/RegisterClass.h"

namespace ZM::Account {

void RegisterAccount() {
  engine::RegisterClasses<ZMBaseAccountProxy>();
  AddAccountWords();
}

}  // namespace ZM::Account
