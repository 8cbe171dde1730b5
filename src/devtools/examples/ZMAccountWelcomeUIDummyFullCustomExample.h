#pragma once

#include "engine/scene/Component.h"

namespace ZM::Account {

/// For the root of a custom welcome page: hides the custom buttons that the page doesn't use for the current login
/// type.
class ZMAccountWelcomeUIDummyFullCustomExample : public engine::Component {
 public:
  void OnEnabled() override;
};
ENGINE_DESCRIBE(ZMAccountWelcomeUIDummyFullCustomExample, (engine::Component), ())

}  // namespace ZM::Account
