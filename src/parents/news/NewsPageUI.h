#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "parents/centre/PoppingEntry.h"

namespace Inkleaf {

/// Animates the news button.
class NewsPageAnimationManager : public PoppingEntry {};
ENGINE_DESCRIBE(NewsPageAnimationManager, (PoppingEntry), ())

/// The news button beside the parents' centre's button: a picture with a sticker and a speech bubble.
class NewsPageUI : public engine::Component {
 public:
  engine::Ref<NewsPageAnimationManager> animationManager;
  engine::Ref<engine::Button> newsPageButton, speechBubbleCloseButton;
  engine::Ref<engine::Image> newsPageButtonIconRawImage, promptIconRawImage;
  engine::Ref<engine::SceneObject> sticker, speechBubble;
  engine::Ref<engine::Text> promptText, speechBubbleText;

  engine::Event<> OnNewsPageEnter;

  /// If the icon isn't loaded yet, the button is shown when it is.
  void TryShowNewsPageUI(bool instantly);
  void TryHideNewsPageUI(bool instantly);
  void SendToBackground();
  void ReturnToForeground();

  void SetNewsPageButtonIcon(std::shared_ptr<engine::Texture> icon);
  /// Hides the sticker if the picture is null.
  void SetUpSticker(std::shared_ptr<engine::Texture> picture, const std::string& title);
  void SetUpSpeechBubble(const std::string& text);

  void OnCreated() override;

 private:
  bool hasIcon = false, isWaitingToShow = false, isShowing = false, isInBackground = false;
};
ENGINE_DESCRIBE(NewsPageUI, (engine::Component),
                (animationManager, newsPageButton, speechBubbleCloseButton, newsPageButtonIconRawImage,
                 promptIconRawImage, sticker, speechBubble, promptText, speechBubbleText))

}  // namespace Inkleaf
