#include "app/popups/LKAgeSelectPopup.h"

#include "analytics/LKAnalytics.h"
#include "app/navigation/LKNavigationController.h"
#include "app/schedule/S1LessonMainPageController.h"
#include "common/timing/Later.h"
#include "content/settings/LKGlobalHelper.h"
#include "engine/fields/Enum.h"
#include "engine/scene/World.h"
#include "engine/ui/Toggle.h"
#include "ui-services/general/LKGeneralPopup.h"

namespace Inkleaf {
namespace {

void GoToLessons() {
  LKAnalytics::EnterLessonSchedulePage("AgeSelectPopup");
  LKNavigationController::Instance()->ChangeMainPage<S1LessonMainPageController>();
}

void OnAnswer(bool ok) {
  LKGlobalHelper::SetAgeSelectPopupShowed();
  if (ok) InvokeHelper::InvokeFrame(GoToLessons, 3);
  LKAgeSelectPopup::OnPopupButtonTap()(ok);
}

}  // namespace

void LKAgeSelectPopup::ShowPopup(std::string accessPoint) {
  LKGeneralPopup::ShowPopup(LKPopupType::LKAgeSelectPopup, OnAnswer, std::move(accessPoint));
}

engine::Event<bool>& LKAgeSelectPopup::OnPopupButtonTap() {
  struct Answered : engine::Event<bool> {};
  return engine::World::Get().Part<Answered>();
}

void LKToggleAgeSelectButton::OnCreated() {
  auto& toggle = Object().Need<engine::Toggle>();
  toggle.onChanged.Add(this, &LKToggleAgeSelectButton::OnValueChanged);
  OnValueChanged(toggle.IsOn());
}

void LKToggleAgeSelectButton::OnValueChanged(bool isOn) {
  using LKGlobalHelper::AgeLevel;
  selected->SetActive(isOn);
  text->SetTint(isOn ? selectedTextColor : unselectedTextColor);
  if (!isOn) return;
  LKGlobalHelper::SetAgeSelectPopupSelectedAgeLevel(engine::EnumFromName<AgeLevel>(ageLevel).value_or(AgeLevel::None));
  nextStepButton->SetInteractable(true);
}

}  // namespace Inkleaf
