#include "account/ZMAccountMyCenterButton.h"
#include "account/ZMAccountWelcomeBackToast.h"
#include "account/ZMBaseAccountProxy.h"
#include "account/desk/PostNote.h"
#include "engine/fields/RegisterClass.h"

void RegisterAccount() {
  using namespace ZM::Account;
  engine::RegisterClasses<ZMBaseAccountProxy, ZMAccountMyCenterButton, ZMAccountWelcomeBackToastUI, PostNote,
                          PostNotesStart>();
}
