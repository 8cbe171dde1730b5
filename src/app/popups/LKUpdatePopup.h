#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// Tells the user that there is a newer version.
class LKUpdatePopup : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Text>> lines;
  engine::Ref<engine::SceneObject> btnOK, btnCancel;  // in a row, so that a single button is centred

  /// The message's lines are separated by "/n". If the text for cancel is empty, there is only one button.
  static void ShowPopup(const std::string& message, const std::string& ok, const std::string& cancel,
                        engine::Callback<bool> callback, std::string accessPoint);
  /// Raised for the answer to any of these popups.
  static engine::Event<bool>& OnPopupButtonTap();
  void UpdateContent(const std::string& message, const std::string& ok, const std::string& cancel);

  void OnCreated() override;
  void OnLateFrame() override;  // makes buttons with long texts smaller, so that both stay on the card
};
ENGINE_DESCRIBE(LKUpdatePopup, (engine::Component), (lines, btnOK, btnCancel))

}  // namespace Inkleaf
