#include "parents/news/NewsPageUI.h"

#include "engine/scene/World.h"
#include "parents/centre/ZMMyCenterData.h"

namespace Inkleaf {

void NewsPageUI::OnCreated() {
  engine::World::Get().scenes.Keep(Object());
  animationManager->Hide(true);
  newsPageButton->onClick.Add(this, [this] {
    ZMMyCenterAnalytics::Log("NewsPage_Enter");
    OnNewsPageEnter();
  });
  speechBubbleCloseButton->onClick.Add(this, [this] {
    ZMMyCenterAnalytics::Log("NewsPopupClosed");
    speechBubble->SetActive(false);
  });
}

void NewsPageUI::TryShowNewsPageUI(bool instantly) {
  if (isShowing) return;
  isWaitingToShow = !hasIcon;
  isShowing = hasIcon;
  if (isShowing && !isInBackground) animationManager->Show(instantly);
}

void NewsPageUI::TryHideNewsPageUI(bool instantly) {
  isWaitingToShow = false;
  if (std::exchange(isShowing, false)) animationManager->Hide(instantly);
}

void NewsPageUI::SendToBackground() {
  isInBackground = true;
  if (isShowing) animationManager->Hide(true);
}
void NewsPageUI::ReturnToForeground() {
  isInBackground = false;
  if (isShowing) animationManager->Show(true);
}

void NewsPageUI::SetNewsPageButtonIcon(std::shared_ptr<engine::Texture> icon) {
  hasIcon = icon != nullptr;
  newsPageButtonIconRawImage->SetTexture(std::move(icon));
  if (isWaitingToShow) TryShowNewsPageUI(false);
}

void NewsPageUI::SetUpSticker(std::shared_ptr<engine::Texture> picture, const std::string& title) {
  sticker->SetActive(picture != nullptr);
  promptIconRawImage->SetTexture(std::move(picture));
  if (!title.empty()) promptText->SetText(title);
}

void NewsPageUI::SetUpSpeechBubble(const std::string& text) {
  speechBubble->SetActive(!text.empty());
  speechBubbleText->SetText(text);
}

}  // namespace Inkleaf
