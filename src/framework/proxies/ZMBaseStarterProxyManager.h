#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

namespace ZM::Base {

/// The starter scene, as the framework sees it.
class IStarterProxy : public engine::Owner {
 public:
  engine::Event<> OnIntroComplete;
  engine::Event<> OnReleaseStart;  // the application's first page comes into view

  virtual void Initialize() = 0;
  virtual bool IsShowingIntro() const = 0;
};
ENGINE_DESCRIBE(IStarterProxy, (engine::Owner), ())

class ZMBaseStarterProxyManager : public ZMBaseProxyManager<IStarterProxy> {
 public:
  static ZMBaseStarterProxyManager& Instance();

  engine::Event<> OnIntroComplete;
  engine::Event<> OnReleaseStart;
  bool IsShowingIntro() const { return proxy && proxy->IsShowingIntro(); }

 private:
  void HandleBound(std::size_t found) override;
};

}  // namespace ZM::Base
