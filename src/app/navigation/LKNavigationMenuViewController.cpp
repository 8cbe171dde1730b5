#include "app/navigation/LKNavigationMenuViewController.h"

#include "common/log/LKLogger.h"
#include "engine/assets/Template.h"

namespace Inkleaf {

std::string LKNavigationMenuViewController::IdOf(const LKMainPageController& page) {
  return std::string(engine::ShortName(page.Label()));
}

void LKNavigationMenuView::CreateNavigationMenuButton(const std::string& menuButtonID,
                                                      const LKNavigationUIMenuButtonConfig& config) {
  auto& button = engine::Duplicate(navigationUIMenuButtonTemplate->Object(), navigationMenuButtonsParent.Get())
                     .Need<LKNavigationUIMenuButton>();
  button.Object().SetName(menuButtonID);
  button.Object().SetActive(true);
  button.SetupNavigationUIMenuButton(menuButtonID, config);
  button.OnButtonPressed.Add(this, &LKNavigationMenuView::OnMenuButtonClick);
  navigationUIMenuButtons.emplace_back(&button);
}

void LKNavigationMenuView::UpdateSelectedNavigationMenuButton(const std::string& selectedMenuButtonID) {
  for (const auto& button : navigationUIMenuButtons) {
    if (button->ButtonId() == selectedMenuButtonID) {
      button->ShowAsSelected();
    } else {
      button->ShowAsUnselected();
    }
  }
}

void LKNavigationMenuView::OnMenuButtonClick(const std::string& menuButtonID) {
  LKLogger::Log("OnMenuButtonClick: " + menuButtonID);
  menuButtonPressed(menuButtonID);
}

void LKNavigationMenuViewController::Initialize(const LKNavigationConfig& navigationConfig,
                                                LKNavigationMenuView* navigationMenuMenuView) {
  view = navigationMenuMenuView;
  if (!view) return LKLogger::LogError("LKNavigationViewController: _navigationMenuMenuView is null :(");
  view->menuButtonPressed.Add(this, [this](const std::string& id) { OnMenuButtonPressed(id); });
  for (const auto& page : navigationConfig.MainPageControllers) {
    const auto* look = dynamic_cast<const LKNavigableMainPageView*>(&page->MainPageView());
    if (look) view->CreateNavigationMenuButton(IdOf(*page), look->NavigationUIMenuButtonConfig);
    for (const std::string& type : page->NavigationMenuStandaloneButtonsTypes) AddStandaloneButton(type);
  }
}

void LKNavigationMenuViewController::AddStandaloneButton(const std::string& type) {
  if (std::ranges::any_of(standaloneButtons, [&](const auto& one) { return one->Class().ShortName() == type; })) return;
  const auto source = engine::Resources::Load<engine::Template>("NavigationMenuStandaloneButtons/" + type);
  // the button's module isn't part of this application
  if (!source || !source->Prototype().Get<LKNavigationUIStandaloneButton>()) return;
  engine::SceneObject& button = source->Make(view->navigationStantaloneButtonsParent.Get());
  button.SetName(type);
  standaloneButtons.emplace_back(&button.Need<LKNavigationUIStandaloneButton>());
}

void LKNavigationMenuViewController::UpdateStateNavigationMenuButtons(const LKMainPageController& page) {
  view->UpdateSelectedNavigationMenuButton(IdOf(page));
}

void LKNavigationMenuViewController::UpdateStateStandaloneButtons(const LKMainPageController& page) {
  for (const auto& button : standaloneButtons) button->Object().SetActive(false);
  for (const std::string& type : page.NavigationMenuStandaloneButtonsTypes) {
    for (const auto& button : standaloneButtons) {
      if (button->Class().ShortName() != type || !button->CanShowCondition()) continue;
      button->Object().SetActive(true);
      button->Object().SetAsLastSibling();
    }
  }
}

}  // namespace Inkleaf
