#pragma once

#include "engine/native/Desktop.h"
#include "framework/proxies/ZMBaseProxyManager.h"

namespace Inkleaf {

/// Shows the web pages that opting out leads to. The web view registers a class for it.
class IPrivacyPages : public engine::Owner {
 public:
  /// False where it went to the person's browser: then nobody tells when it is closed.
  virtual bool Open(const std::string& url, engine::Callback<> /*onClosed*/) {
    engine::Desktop::OpenAddress(url);
    return false;
  }
};
ENGINE_DESCRIBE(IPrivacyPages, (engine::Owner), ())

struct PrivacyPages : ZM::Base::ZMBaseProxyManager<PrivacyPages, IPrivacyPages> {};

}  // namespace Inkleaf
