#include "account/outside/OfficialAccountCode.h"
#include "account/outside/ZMQDSListener.h"
#include "engine/fields/RegisterClass.h"

void RegisterAccountOutside() {
  engine::RegisterClasses<ZM::Account::OfficialAccountCode, ZM::Account::ZMQDSListener>();
}
