#pragma once

#include "engine/ui/Text.h"

namespace ZM::Account {

/// The account's button in the parents' centre. While nobody is signed in it invites the user to sign in, with a
/// mark.
class ZMAccountMyCenterButton : public engine::Component {
 public:
  engine::Ref<engine::Text> label;
  engine::Ref<engine::SceneObject> exclamation;

  void Initialize();
  void OnStarted() override;  // when the centre is first opened

 private:
  void Show(bool isSignedIn);
};
ENGINE_DESCRIBE(ZMAccountMyCenterButton, (engine::Component), (label, exclamation))

}  // namespace ZM::Account
