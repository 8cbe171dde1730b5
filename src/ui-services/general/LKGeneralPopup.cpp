/*
 * Shows popups built from templates, holds them in a list that belongs to the world, and passes
 * the answer on. ShowPopup creates and records a popup; a tap or either ClosePopup ends in
 * OnPopupTapped, which logs the answer, destroys the object and raises the event. No step removes
 * a closed popup from the list, because Showing drops destroyed entries whenever it is called.
 */
#include "ui-services/general/LKGeneralPopup.h"

#include "analytics/LKAnalytics.h"
#include "common/log/LKLogger.h"
#include "engine/assets/Template.h"
#include "engine/fields/Enum.h"
#include "engine/scene/World.h"

namespace Inkleaf {
namespace {

/// Returns all open popups, the oldest first.
std::vector<engine::Ref<LKGeneralPopup>>& Showing() {
  struct List {
    std::vector<engine::Ref<LKGeneralPopup>> popups;
  };
  auto& popups = engine::World::Get().Part<List>().popups;
  std::erase_if(popups, [](const auto& popup) { return !popup || popup->IsDestroyed(); });
  return popups;
}

}  // namespace

engine::SceneObject& LKGeneralPopup::ShowPopup(LKPopupType popupType, engine::Callback<bool> callback,
                                               std::string accessPoint) {
  const std::string name = engine::EnumName(popupType);
  LKLogger::Log("Show popup: " + name);
  for (const auto& shown : Showing()) {
    if (shown->popupType != popupType) continue;
    LKLogger::LogError(name + " already showed");
    // The new callback and access point are dropped here, so this caller gets no answer through
    // its own callback.
    return shown->Object();
  }
  auto& popup = engine::Make<LKGeneralPopup>(name);
  popup.Object().SetName(name);
  popup.popupType = popupType;
  popup.OnPopupButtonTap.Add(std::move(callback));
  popup.accessPoint = std::move(accessPoint);
  engine::World::Get().scenes.Keep(popup.Object());
  Showing().emplace_back(&popup);
  LKAnalytics::LogShowPopup(name, popup.accessPoint);
  return popup.Object();
}

bool LKGeneralPopup::IsPopupShowing() { return !Showing().empty(); }

void LKGeneralPopup::ClosePopup() {
  if (IsPopupShowing()) Showing().back()->OnPopupTapped(false);
}

void LKGeneralPopup::ClosePopup(LKPopupType popupType) {
  for (const auto& shown : Showing()) {
    // The loop must end here, because the callback may show another popup and so change the list
    // that is being walked.
    if (shown->popupType == popupType) return shown->OnPopupTapped(false);
  }
}

void LKGeneralPopup::OnPopupTapped(bool isOKButtonTapped) {
  // A second tap on a destroyed popup would otherwise be logged and answered twice.
  if (IsDestroyed()) return;
  LKLogger::Log(isOKButtonTapped ? "OnPopupTapped: True" : "OnPopupTapped: False");
  LKAnalytics::LogClickPopup(engine::EnumName(popupType), isOKButtonTapped ? "OK" : "Close", accessPoint);
  Object().Destroy();  // before the callback, which may show the same kind again
  OnPopupButtonTap(isOKButtonTapped);
}

}  // namespace Inkleaf
