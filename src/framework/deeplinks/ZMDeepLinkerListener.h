#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace ZM::Base {

/// Notices links that come while the application runs: it loses or gains the focus then.
class ZMDeepLinkerListener : public engine::Component {
 public:
  engine::Event<> OnFindAccessPointParameterData;

  void OnFocus(bool) override;
};

}  // namespace ZM::Base
