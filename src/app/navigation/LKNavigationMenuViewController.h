#pragma once

#include "app/navigation/LKNavigationConfig.h"
#include "app/navigation/LKNavigationUIStandaloneButton.h"

namespace Inkleaf {

/// The graphics of the menu, with places for its buttons.
class LKNavigationMenuView : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> navigationMenuButtonsParent, navigationStantaloneButtonsParent;
  engine::Ref<LKNavigationUIMenuButton> navigationUIMenuButtonTemplate;

  engine::Event<const std::string&> menuButtonPressed;  // passes the button's id

  void CreateNavigationMenuButton(const std::string& menuButtonID, const LKNavigationUIMenuButtonConfig& config);
  void UpdateSelectedNavigationMenuButton(const std::string& selectedMenuButtonID);

 private:
  void OnMenuButtonClick(const std::string& menuButtonID);

  std::vector<engine::Ref<LKNavigationUIMenuButton>> navigationUIMenuButtons;
};
ENGINE_DESCRIBE(LKNavigationMenuView, (engine::Component),
                (navigationMenuButtonsParent, navigationStantaloneButtonsParent, navigationUIMenuButtonTemplate))

/// Fills a menu with a button for each main page, and with the buttons that the pages request by name.
class LKNavigationMenuViewController : public engine::Owner {
 public:
  engine::Event<const std::string&> OnMenuButtonPressed;  // passes the page's class name

  static std::string IdOf(const LKMainPageController& page);
  template <class T>
  static void MoveItemAtIndexToFront(std::vector<T>& list, std::size_t index) {
    T item = std::move(list.at(index));
    list.erase(list.begin() + static_cast<std::ptrdiff_t>(index));
    list.insert(list.begin(), std::move(item));
  }

  void Initialize(const LKNavigationConfig& navigationConfig, LKNavigationMenuView* navigationMenuMenuView);
  /// Marks the page's button, and shows the other buttons of that page.
  void UpdateStateNavigationMenuButtons(const LKMainPageController& page);
  void UpdateStateStandaloneButtons(const LKMainPageController& page);

 private:
  void AddStandaloneButton(const std::string& type);

  engine::Ref<LKNavigationMenuView> view;
  std::vector<engine::Ref<LKNavigationUIStandaloneButton>> standaloneButtons;  // one of each class
};

}  // namespace Inkleaf
