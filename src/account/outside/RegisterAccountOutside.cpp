#include "account/outside/ZMAccountPhotoSaver.h"
#include "account/outside/ZMQDSListener.h"
#include "engine/fields/RegisterClass.h"

void RegisterAccountOutside() {
  using namespace ZM::Account;
  engine::RegisterClasses<ZMQDSListener, ZMAccountPhotoSavingHelperCallbackHandler>();
}
