#pragma once

#include "account/panels/ZMAccountUIPanel.h"
#include "engine/assets/Template.h"
#include "engine/routine/Task.h"

namespace ZM::Account {

/// Templates of other products for some of the pages, in assets/ZMAccount/ZMAccountCustomUIPanelPaths.json.
struct ZMAccountCustomUIPanelPaths {
  std::string uiPanelMobileAuthenticationPath, uiPanelOneClickLoginPath, uiPanelOneClickLoginMicroPath;
};
ENGINE_DESCRIBE(ZMAccountCustomUIPanelPaths, (),
                (uiPanelMobileAuthenticationPath, uiPanelOneClickLoginPath, uiPanelOneClickLoginMicroPath))

/// Creates the account's panels from the templates "Panels/CLASS", and keeps one panel of each class until it is
/// destroyed.
class ZMAccountUIManager : public engine::Component {
 public:
  static ZMAccountUIManager& Instance();

  /// Called once when the account starts. Reads which templates other products replace.
  void Initialize();
  /// Logs an error and throws if the template doesn't exist.
  template <class Panel>
  Panel& GetPanel() {
    return dynamic_cast<Panel&>(GetPanel(NameOf<Panel>()));
  }
  ZMAccountUIPanel& GetPanel(const std::string& className);
  /// Adds a panel without closing others.
  template <class Panel>
  Panel& GetNewPanelInstance() {
    return dynamic_cast<Panel&>(Load(NameOf<Panel>(), "Panels/" + NameOf<Panel>()));
  }
  template <class Panel>
  bool IsLoadedPanel() const {
    return Find(NameOf<Panel>());
  }
  /// Reads the panels' templates in the background, so that no frame takes long when a panel opens. Call this wherever
  /// a button for the account appears.
  void ReadAhead();
  /// Shows or hides everything on the account's pages.
  void ToggleCamera(bool isOn) { Object().SetActive(isOn); }

  engine::Event<ZMAccountUIPanel&> OnPageShown;  // not for popups
  engine::Event<> OnPageLeft;
  /// Whether a page that opens now follows another one.
  bool HasJustLeftAPage() const;
  void NotePageLeft();

 private:
  template <class Panel>
  static std::string NameOf() {
    return std::string(engine::ShortName(engine::TypeName<Panel>()));
  }
  ZMAccountUIPanel* Find(const std::string& name) const;
  ZMAccountUIPanel& Load(const std::string& name, const std::string& path);
  std::string PathOf(const std::string& name) const;

  std::vector<engine::Ref<ZMAccountUIPanel>> panels;
  engine::Task<std::vector<engine::Asset<engine::Template>>> ahead;
  ZMAccountCustomUIPanelPaths customPaths;
  std::int64_t pageLeftIn = -1;  // the frame
};
ENGINE_DESCRIBE(ZMAccountUIManager, (engine::Component), ())

}  // namespace ZM::Account
