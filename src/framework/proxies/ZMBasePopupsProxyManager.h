#pragma once

#include "framework/proxies/ZMBaseProxyManager.h"

#include <cstdint>

namespace ZM::Base {

/// A question or a piece of news. Without a text for the left button it has one button.
struct ZMBasePopupRequest {
  std::string message;  // links in it can be tapped
  std::string rightButton;
  std::string leftButton{};
  std::string icon = "None";  // the mascot on top, by its name among the popups' header icons
  std::string watermark{};    // a small text for customer support: "BaseCDF-1"
  bool isScalable = false;

  engine::Callback<bool> onClosed{};  // true: by the right button
  engine::Callback<> onShown{};       // other popups may be shown first
  engine::Callback<const std::string&> onLinkTapped{};
};

/// The framework's popups and loading signs. Without the module nothing is shown, and nothing calls back.
class IZMBasePopupsProxy : public engine::Owner {
 public:
  virtual void Initialize() {}
  /// Returns the number for ClosePopup, after which none of the callbacks is called. Numbers are never reused.
  virtual std::int64_t ShowPopup(const ZMBasePopupRequest&) { return 0; }
  virtual void ClosePopup(std::int64_t /*id*/) {}
  /// Also true for a popup that isn't the framework's.
  virtual bool IsPopupShown() const { return false; }

  /// A loading sign, shown until every access point that has requested it has released it.
  virtual void ShowLoadingPopup(const std::string& /*accessPoint*/) {}
  virtual void CloseLoadingPopup(const std::string& /*accessPoint*/) {}

  /// Opens the application's page in the device's settings.
  virtual void ShowAppSettings() {}
};
ENGINE_DESCRIBE(IZMBasePopupsProxy, (engine::Owner), ())

struct ZMBasePopupsProxyManager : ZMBaseProxyManager<ZMBasePopupsProxyManager, IZMBasePopupsProxy> {};

}  // namespace ZM::Base
