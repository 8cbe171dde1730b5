#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

namespace ZM::Base {

/// The starter scene with its intro.
class IStarterProxy : public engine::Owner {
 public:
  engine::Event<> OnIntroComplete;
  engine::Event<> OnReleaseStart;  // the application's first page becomes visible

  virtual void Initialize() {}
  virtual bool IsShowingIntro() const { return false; }
};
ENGINE_DESCRIBE(IStarterProxy, (engine::Owner), ())

struct ZMBaseStarterProxyManager : ZMBaseProxyManager<ZMBaseStarterProxyManager, IStarterProxy> {
  static constexpr std::string_view selected = "Selected Starter Proxy: ";
};

}  // namespace ZM::Base
