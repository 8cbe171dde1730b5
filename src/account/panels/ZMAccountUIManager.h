#pragma once

#include "account/panels/ZMAccountUIPanel.h"

#include <typeindex>

namespace ZM::Account {

/// Makes the account's panels from "Panels/CLASS" and keeps one of each class until it is destroyed.
class ZMAccountUIManager : public engine::Component {
 public:
  static ZMAccountUIManager& Instance();

  void Initialize();
  /// Throws where there is no such template, after logging it.
  template <class Panel>
  Panel& GetPanel() {
    return dynamic_cast<Panel&>(Get(typeid(Panel), engine::TypeName<Panel>(), false));
  }
  /// One beside those that are there.
  template <class Panel>
  Panel& GetNewPanelInstance() {
    return dynamic_cast<Panel&>(Get(typeid(Panel), engine::TypeName<Panel>(), true));
  }
  template <class Panel>
  bool IsLoadedPanel() const {
    return Find(typeid(Panel));
  }
  /// Shows and hides all that lies on the account's pages.
  void ToggleCamera(bool isOn);

 private:
  ZMAccountUIPanel* Find(std::type_index type) const;
  ZMAccountUIPanel& Get(std::type_index type, std::string_view name, bool anew);

  std::vector<engine::Ref<ZMAccountUIPanel>> panels;
};
ENGINE_DESCRIBE(ZMAccountUIManager, (engine::Component), ())

}  // namespace ZM::Account
