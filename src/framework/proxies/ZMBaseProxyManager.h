#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Classes.h"
#include "engine/fields/Describe.h"

#include <memory>
#include <utility>

namespace ZM::Base {

/// Stands between the framework and a part that an application may or may not have. It binds, once, to the first
/// registered class that has the part's interface. Without one it stays unbound and answers neutrally.
template <class IProxy>
class ZMBaseProxyManager : public engine::Owner {
 public:
  void Initialize() {
    if (std::exchange(isInitialized, true)) return;
    auto found = engine::Classes::MakeAll<IProxy>();
    if (found.empty()) return;
    proxy = std::move(found.front());
    HandleBound(found.size());
  }

 protected:
  /// Starts the proxy and hands on what it raises.
  virtual void HandleBound(std::size_t found) = 0;
  std::string ProxyName() const { return std::string(engine::ShortName(proxy->Label())); }

  std::unique_ptr<IProxy> proxy;

 private:
  bool isInitialized = false;
};

}  // namespace ZM::Base
