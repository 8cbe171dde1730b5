#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// Says that there is a newer version.
class LKUpdatePopup : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Text>> lines;
  engine::Ref<engine::SceneObject> btnOK, btnCancel;  // in a row, which centres the one that is left

  /// Lines are parted by "/n". Without a text for cancel there is one button.
  static void ShowPopup(const std::string& message, const std::string& ok, const std::string& cancel,
                        engine::Callback<bool> callback, std::string accessPoint);
  /// Each answer, whoever asked.
  static engine::Event<bool>& OnPopupButtonTap();
  void UpdateContent(const std::string& message, const std::string& ok, const std::string& cancel);

  void OnCreated() override;
};
ENGINE_DESCRIBE(LKUpdatePopup, (engine::Component), (lines, btnOK, btnCancel))

}  // namespace Inkleaf
