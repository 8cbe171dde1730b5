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

/// Makes the account's panels from "Panels/CLASS" and keeps one of each class until it is destroyed.
class ZMAccountUIManager : public engine::Component {
 public:
  static ZMAccountUIManager& Instance();

  /// Once, when the account begins: reads which templates others have.
  void Initialize();
  /// Throws where there is no such template, after logging it.
  template <class Panel>
  Panel& GetPanel() {
    return dynamic_cast<Panel&>(GetPanel(NameOf<Panel>()));
  }
  ZMAccountUIPanel& GetPanel(const std::string& className);
  /// Adds one without closing others.
  template <class Panel>
  Panel& GetNewPanelInstance() {
    return dynamic_cast<Panel&>(Load(NameOf<Panel>(), "Panels/" + NameOf<Panel>()));
  }
  template <class Panel>
  bool IsLoadedPanel() const {
    return Find(NameOf<Panel>());
  }
  /// Reads the panels' templates beside the frames, so that none is long when one opens. Whoever shows a way to the
  /// account calls it.
  void ReadAhead();
  /// Shows or hides everything on the account's pages.
  void ToggleCamera(bool isOn) { Object().SetActive(isOn); }

  engine::Event<ZMAccountUIPanel&> OnPageShown;  // popups are no pages
  engine::Event<> OnPageLeft;
  /// A page that opens now follows another one.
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
