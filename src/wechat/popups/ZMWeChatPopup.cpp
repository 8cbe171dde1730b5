/*
 * Drives the invitation popup with its tappable picture. The manager makes one popup in
 * Initialize, which must run before its other methods, and then hides and shows that same object.
 * Its isShowing flag keeps a repeated call from opening or closing the popup twice. Taps travel
 * through the popup's events to the manager, which sends the analytics and raises its own events.
 */
#include "wechat/popups/ZMWeChatPopup.h"

#include "engine/assets/Template.h"
#include "engine/drawing/ImageFile.h"
#include "engine/run/BackKey.h"
#include "engine/scene/World.h"
#include "ui-services/lock/ZMParentsLockManager.h"
#include "wechat/ZMWeChatAnalyticsHelper.h"
#include "wechat/ZMWeChatLogger.h"
#include "wechat/popups/ZMWeChatPopupAnimator.h"

namespace ZM::WeChat {

void ZMWeChatPopup::Initialize() {
  ZMWeChatLanguageTextSnippet::AddBelow<ZMWeChatLanguageTextSnippet>(Object());
  ZMWeChatPopupAnimator::SwitchColorsOff(Object());
  engine::World::Get().scenes.Keep(Object());
  popupRawImageButton->onClick.Add(this, [this] { OnOpenWeChatSubscriptionButtonTapped(); });
  closeButton->onClick.Add(this, [this] { OnCloseButtonTapped(); });
  // The back key is ignored here while the parents' lock is visible, so the popup stays open.
  Object().Need<engine::BackKey>().onPressed.Add(this, [this] {
    if (!Inkleaf::ZMParentsLockManager::IsActiveAndVisible()) OnBackButtonTapped();
  });
  ToggleButtonsInput(false);
}

void ZMWeChatPopup::SetImage(const std::vector<std::uint8_t>& bytes) {
  popupImage = engine::ImageFile::Open(bytes);
  if (isShown) popupRawImage->SetTexture(popupImage);
}

// Animations run one after another, so when one ends, the popup may already be going to be shown or hidden again.

void ZMWeChatPopup::AnimateIn() {
  isShown = true;
  popupRawImage->SetTexture(popupImage);
  go->SetActive(isRawImageButtonInteractable);
  Object().SetActive(true);
  ZMWeChatPopupAnimator::AnimateInPopup(*backgroundImage, *popupRectTransform,
                                        Bind(this, [this] { ToggleButtonsInput(isShown); }));
}

void ZMWeChatPopup::AnimateOut() {
  isShown = false;
  ToggleButtonsInput(false);
  ZMWeChatPopupAnimator::AnimateOutPopup(*backgroundImage, *popupRectTransform, Bind(this, [this] {
    if (isShown) return;
    Object().SetActive(false);
    // Only the displayed texture is let go; popupImage keeps the picture for the next AnimateIn.
    popupRawImage->SetTexture(nullptr);
  }));
}

void ZMWeChatPopup::ToggleButtonsInput(bool on) {
  // The picture needs both conditions, while the close button needs only the first, so a popup
  // whose picture can't be tapped can still be closed.
  popupRawImageButton->interactable = on && isRawImageButtonInteractable;
  closeButton->interactable = on;
}

void ZMWeChatPopupManager::Initialize() {
  popup = &engine::Make<ZMWeChatPopup>("ZMWeChatPopup");
  popup->Initialize();
  popup->OnCloseButtonTapped.Add(this, &ZMWeChatPopupManager::Close);
  popup->OnBackButtonTapped.Add(this, &ZMWeChatPopupManager::Close);
  popup->OnOpenWeChatSubscriptionButtonTapped.Add(this, [this] {
    ZMWeChatAnalyticsHelper::SendPopupTapEvent();
    OnPopupTapped();
  });
}

bool ZMWeChatPopupManager::TryAnimateInPopup() {
  if (isShowing) return false;
  if (!popup->HasImage()) {
    isWaitingToShow = true;
    return false;
  }
  isShowing = true;
  isWaitingToShow = false;
  popup->AnimateIn();
  ZMWeChatAnalyticsHelper::SendPopupShownEvent();
  return true;
}

bool ZMWeChatPopupManager::TryAnimateOutPopup() {
  // Also withdraws a request that still waits for a picture, although the result is then false.
  isWaitingToShow = false;
  if (!std::exchange(isShowing, false)) return false;
  popup->AnimateOut();
  return true;
}

void ZMWeChatPopupManager::Close() {
  // Analytics and OnPopupClosed follow only if the popup was showing. Calling TryAnimateOutPopup
  // directly hides it without either.
  if (!TryAnimateOutPopup()) return;
  ZMWeChatAnalyticsHelper::SendPopupCancelEvent();
  OnPopupClosed();
}

}  // namespace ZM::WeChat
