#include "account/outside/ZMQDSListener.h"
#include "engine/fields/RegisterClass.h"

void RegisterAccountOutside() { engine::RegisterClasses<ZM::Account::ZMQDSListener>(); }
