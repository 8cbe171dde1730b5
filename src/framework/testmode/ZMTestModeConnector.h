#pragma once

#include "engine/base/Event.h"
#include "framework/testmode/IZMTestModeActionListener.h"

#include <memory>

namespace ZM::Base {

/// The way to the testers' own application, which may leave a wish for this one on the same device. Where its
/// native classes aren't there, it never does.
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
