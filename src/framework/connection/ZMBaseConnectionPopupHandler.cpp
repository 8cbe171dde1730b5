/*
 * Builds the connection's popups and hands them to the popup proxy. Initialize reads the two flags
 * that shape the try again popup, so it must run before one is requested. The ids of those popups
 * are kept by requester until ClearPendingPopups withdraws them, while the two closing popups
 * aren't tracked.
 */
#include "framework/connection/ZMBaseConnectionPopupHandler.h"

#include "common/text/TextTools.h"
#include "engine/run/Application.h"
#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionLocalizedMessages.h"
#include "framework/connection/ZMBaseConnectionLogger.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"

namespace ZM::Base {
namespace {

using Messages = ZMBaseConnectionLocalizedMessages;
constexpr auto kIcon = "Fenno_Annoyed";

// A text of nothing but blanks counts as missing, so "  " gives the replacement. Other texts are
// returned untrimmed.
std::string OneOf(const std::string& text, const std::string& otherwise) {
  return Inkleaf::Trimmed(text).empty() ? otherwise : text;
}

}  // namespace

void ZMBaseConnectionPopupHandler::Initialize() {
  const BaseInformationData& base = ZMBase::Instance().RuntimeCoreData().baseInformationData;
  showConnectionScreen = base.showConnectionScreen;
  canPlayOffline = base.canPlayOffline;
}

void ZMBaseConnectionPopupHandler::TryShowTryAgainPopup(const std::string& popupRequesterId,
                                                        const TryAgainConnectionPopupConfig& popupConfig) {
  // True stands for "try again". PopupShownCallback isn't called on this path, so the requester
  // doesn't count a popup.
  if (!showConnectionScreen) return popupConfig.TryAgainCallback(true);
  // The left button gets its label only if offline play is allowed: the requester's own text, or
  // "Cancel" if that is blank. Its answer reaches the requester through onClosed.
  const std::int64_t id = ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = OneOf(popupConfig.Message, Messages::GenericTryAgainPopupMessage()),
       .rightButton = Messages::TryAgain(),
       .leftButton = canPlayOffline ? OneOf(popupConfig.CancelButtonText, Messages::Cancel()) : "",
       .icon = kIcon,
       .watermark = popupConfig.Watermark,
       .onClosed = popupConfig.TryAgainCallback,
       .onShown = popupConfig.PopupShownCallback,
       .onLinkTapped = Bind(this, &ZMBaseConnectionPopupHandler::HandleLinkTapped)});
  // A requester can ask repeatedly, so its ids add up in a list.
  popups[popupRequesterId].push_back(id);
}

void ZMBaseConnectionPopupHandler::HandleLinkTapped(const std::string& id) {
  if (id != OpenSettingsHrefId) return;
  ZMBaseConnectionLogger::Log("ZMBaseConnectionPopupHandler", "Open app settings");
  ZMBasePopupsProxyManager::Instance().ShowAppSettings();
}

void ZMBaseConnectionPopupHandler::ClearPendingPopups(const std::string& popupRequesterId) {
  // Takes the whole list out of the map before closing, so a repeated call finds nothing. A
  // requester that never had a popup ends at the next line.
  const auto asked = popups.extract(popupRequesterId);
  if (!asked) return;
  for (const std::int64_t id : asked.mapped()) ZMBasePopupsProxyManager::Instance().ClosePopup(id);
}

void ZMBaseConnectionPopupHandler::ShowAppMustClosePopup() {
  // The answer is ignored: however the popup closes, the application quits.
  ZMBasePopupsProxyManager::Instance().ShowPopup({.message = Messages::AppMustCloseMessage(),
                                                  .rightButton = Messages::OK(),
                                                  .icon = kIcon,
                                                  .onClosed = Bind(this, [](bool) { engine::Application::Quit(); })});
}

void ZMBaseConnectionPopupHandler::ShowPartiallyOnlinePopup(engine::Callback<> onPopupClosedAction) {
  ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = Messages::ServicesPartiallyOnlineMessage(),
       .rightButton = Messages::OK(),
       .icon = kIcon,
       .onClosed = Bind(this, [onPopupClosedAction](bool) { onPopupClosedAction(); })});
}

}  // namespace ZM::Base
