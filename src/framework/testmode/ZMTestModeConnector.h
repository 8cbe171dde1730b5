#pragma once

#include "engine/base/Event.h"
#include "framework/testmode/IZMTestModeActionListener.h"

#include <memory>

namespace ZM::Base {

/// The connection to the testers' companion application, which can request actions from this one on the same device.
/// Without the companion's native classes there are no requests.
class ZMTestModeConnector : public engine::Owner {
 public:
  static ZMTestModeConnector& Instance();
  ZMTestModeConnector();

  engine::Event<const std::string&> OnExternalTestModeTriggered;

  void FetchExternalTestModeEvent();

 private:
  std::vector<std::unique_ptr<IZMTestModeActionListener>> listeners;
};

}  // namespace ZM::Base
