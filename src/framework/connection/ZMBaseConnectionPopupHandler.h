#pragma once

#include "framework/connection/IConnectionInterface.h"

#include <cstdint>
#include <map>
#include <vector>

namespace ZM::Base {

/// Asks and tells people what they must know of the connection.
class ZMBaseConnectionPopupHandler : public engine::Owner {
 public:
  static constexpr std::string_view OpenSettingsHrefId = "opensettings";

  void Initialize();
  /// Without the connection screen nobody is asked: it is tried again at once.
  void TryShowTryAgainPopup(const std::string& popupRequesterId, const TryAgainConnectionPopupConfig& popupConfig);
  /// Takes back what a requester still asks. Nobody is called.
  void ClearPendingPopups(const std::string& popupRequesterId);
  /// Closing it ends the application.
  void ShowAppMustClosePopup();
  void ShowPartiallyOnlinePopup(engine::Callback<> onPopupClosedAction);

 private:
  void HandleLinkTapped(const std::string& id);

  bool showConnectionScreen = false, canPlayOffline = false;
  std::map<std::string, std::vector<std::int64_t>> popups;  // by requester; those that are closed do no harm
};

}  // namespace ZM::Base
