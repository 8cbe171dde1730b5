#include "app/popups/LKUpdatePopup.h"

#include "engine/scene/World.h"
#include "engine/ui/Line.h"
#include "ui-services/general/LKGeneralPopup.h"

#include <algorithm>

namespace Inkleaf {

void LKUpdatePopup::ShowPopup(const std::string& message, const std::string& ok, const std::string& cancel,
                              engine::Callback<bool> callback, std::string accessPoint) {
  auto& popup = LKGeneralPopup::ShowPopup(LKPopupType::LKUpdatePopup, std::move(callback), std::move(accessPoint));
  popup.Need<LKUpdatePopup>().UpdateContent(message, ok, cancel);
}

void LKUpdatePopup::OnCreated() {
  Object().Need<LKGeneralPopup>().OnPopupButtonTap.Add(+[](bool ok) { OnPopupButtonTap()(ok); });
}

engine::Event<bool>& LKUpdatePopup::OnPopupButtonTap() {
  struct Answered : engine::Event<bool> {};
  return engine::World::Get().Part<Answered>();
}

void LKUpdatePopup::UpdateContent(const std::string& message, const std::string& ok, const std::string& cancel) {
  constexpr std::string_view kSeparator = "/n";
  std::string_view rest = message;
  for (const auto& line : lines) {
    while (rest.starts_with(kSeparator)) rest.remove_prefix(kSeparator.size());
    const std::string_view piece = rest.substr(0, rest.find(kSeparator));
    rest.remove_prefix(piece.size());
    line->Object().SetActive(!piece.empty());
    line->SetText(std::string(piece));
  }
  btnOK->NeedBelow<engine::Text>().SetText(ok);
  btnCancel->NeedBelow<engine::Text>().SetText(cancel);
  btnCancel->SetActive(!cancel.empty());
}

void LKUpdatePopup::OnLateFrame() {
  const auto& row = btnOK->Parent()->Need<engine::Row>();
  const float room = engine::Rectangle::Of(row).Size().x;
  row.GetTransform().SetLocalScale(glm::vec3(std::min(room / row.WantedWidth(), 1.f)));
}

}  // namespace Inkleaf
