#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Surface.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"

namespace Inkleaf {

/// The page on which parents switch analytics off: the question, the progress and the result.
class ZMAnalyticsPrivacyOverlay : public engine::Component {
 public:
  engine::Ref<engine::Button> optOutButton, closeButton;
  engine::Ref<engine::SceneObject> optOutScreen, optOutSuccessfulScreen, processingOverlay;

  engine::Event<> OnOptOutButtonPressed, OnCloseButtonPressed, OnPrivacyPolicyTextClicked;

  void ShowOptOutScreen() { Show(false, false); }
  void ShowOptOutProcessingScreen() { Show(true, false); }
  void ShowOptOutSuccessfulScreen() { Show(false, true); }
  void CloseOverlay();
  void HandleBackKey();

  void OnCreated() override;

 private:
  void Show(bool isProcessing, bool isDone);
};
ENGINE_DESCRIBE(ZMAnalyticsPrivacyOverlay, (engine::Component),
                (optOutButton, closeButton, optOutScreen, optOutSuccessfulScreen, processingOverlay, HandleBackKey))

/// A loading ring. Its children are dots, and each step passes the alpha value of every dot on to the next.
class ZMAnalyticsLoadingCircle : public engine::Component {
 public:
  float Framerate = 0.1f;  // seconds for each step
  engine::Color Color;

  void OnEnabled() override { Start(Turn()); }

 private:
  engine::Routine Turn();
};
ENGINE_DESCRIBE(ZMAnalyticsLoadingCircle, (engine::Component), (Framerate, Color))

class ZMAnalyticsLanguageTextSnippet : public ZM::Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMAnalytics"; }
};
ENGINE_DESCRIBE(ZMAnalyticsLanguageTextSnippet, (ZM::Base::ZMBaseLanguageTextSnippet), ())

}  // namespace Inkleaf
