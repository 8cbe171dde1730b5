#pragma once

#include "framework/connection/IConnectionInterface.h"

#include <cstdint>
#include <map>
#include <vector>

namespace ZM::Base {

/// Shows the popups about the connection.
class ZMBaseConnectionPopupHandler : public engine::Owner {
 public:
  static constexpr std::string_view OpenSettingsHrefId = "opensettings";

  void Initialize();
  /// Without the connection screen there is no popup: the request is repeated at once.
  void TryShowTryAgainPopup(const std::string& popupRequesterId, const TryAgainConnectionPopupConfig& popupConfig);
  /// Closes a requester's popups without calling back.
  void ClearPendingPopups(const std::string& popupRequesterId);
  /// Closing it ends the application.
  void ShowAppMustClosePopup();
  void ShowPartiallyOnlinePopup(engine::Callback<> onPopupClosedAction);

 private:
  void HandleLinkTapped(const std::string& id);

  bool showConnectionScreen = false, canPlayOffline = false;
  std::map<std::string, std::vector<std::int64_t>> popups;  // by requester; closed ones do no harm
};

}  // namespace ZM::Base
