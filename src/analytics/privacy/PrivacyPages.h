#pragma once

#include "engine/native/Desktop.h"
#include "framework/proxies/ZMBaseProxyManager.h"

namespace Inkleaf {

/// Shows the web pages that opting out leads to. The web view registers a class for it.
class IPrivacyPages : public engine::Owner {
 public:
  enum class Place { Nowhere, WebView, Browser };

  /// There is no notification when the user's browser is closed.
  virtual Place Open(const std::string& url, engine::Callback<> /*onClosed*/) {
    return engine::Desktop::OpenAddress(url) ? Place::Browser : Place::Nowhere;
  }
};
ENGINE_DESCRIBE(IPrivacyPages, (engine::Owner), ())

struct PrivacyPages : ZM::Base::ZMBaseProxyManager<PrivacyPages, IPrivacyPages> {};

}  // namespace Inkleaf
