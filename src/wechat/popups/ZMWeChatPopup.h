#pragma once

#include "engine/base/Event.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"

namespace ZM::WeChat {

/// Invites parents to follow the official account, with a picture that the backend names.
class ZMWeChatPopup : public engine::Component {
 public:
  engine::Ref<engine::Image> popupRawImage;
  engine::Ref<engine::Button> popupRawImageButton, closeButton;
  engine::Ref<engine::SceneObject> backgroundImage, popupRectTransform;
  engine::Ref<engine::SceneObject> go;  // the decoration that makes the picture look like a button

  engine::Event<> OnCloseButtonTapped, OnOpenWeChatSubscriptionButtonTapped, OnBackButtonTapped;

  /// Call it once, while the popup is hidden.
  void Initialize();
  /// Takes a PNG or JPEG file. Throws for anything else, and keeps the previous picture.
  void SetImage(const std::vector<std::uint8_t>& bytes);
  bool HasImage() const { return popupImage != nullptr; }
  /// Sets whether the picture can be tapped.
  void ToggleRawImageButtonInteraction(bool on) { isRawImageButtonInteractable = on; }
  void AnimateIn();
  void AnimateOut();

 private:
  void ToggleButtonsInput(bool on);

  std::shared_ptr<engine::Texture> popupImage;
  bool isRawImageButtonInteractable = true;
  bool isShown = false;  // also true while it is being animated in
};
ENGINE_DESCRIBE(ZMWeChatPopup, (engine::Component),
                (popupRawImage, popupRawImageButton, closeButton, backgroundImage, popupRectTransform, go))

/// Shows the popup, or waits for its picture.
class ZMWeChatPopupManager : public engine::Owner {
 public:
  engine::Event<> OnPopupClosed, OnPopupTapped;

  void Initialize();
  bool TryAnimateInPopup();
  bool TryAnimateOutPopup();
  void UpdatePopupImage(const std::vector<std::uint8_t>& bytes) { popup->SetImage(bytes); }
  void ToggleRawImageButtonInteraction(bool on) { popup->ToggleRawImageButtonInteraction(on); }
  void SetPopupWaitingToShow() { isWaitingToShow = true; }

  bool IsWaitingToShow() const { return isWaitingToShow; }
  bool IsShowing() const { return isShowing; }

 private:
  void Close();

  engine::Ref<ZMWeChatPopup> popup;
  bool isWaitingToShow = false, isShowing = false;
};

}  // namespace ZM::WeChat
