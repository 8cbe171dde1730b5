#pragma once

#include "engine/native/Desktop.h"
#include "framework/proxies/ZMBaseProxyManager.h"

namespace Inkleaf {

/// Shows the web pages for opting out. The web view, which is in a higher layer, registers its implementation.
class IPrivacyPages : public engine::Owner {
 public:
  enum class Place { Nowhere, WebView, Browser };

  /// Opens the user's browser. Then onClosed is never called.
  virtual Place Open(const std::string& url, engine::Callback<> /*onClosed*/) {
    return engine::Desktop::OpenAddress(url) ? Place::Browser : Place::Nowhere;
  }
};
ENGINE_DESCRIBE(IPrivacyPages, (engine::Owner), ())

struct PrivacyPages : ZM::Base::ZMBaseProxyManager<PrivacyPages, IPrivacyPages> {};

}  // namespace Inkleaf
