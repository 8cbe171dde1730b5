#pragma once

#include "analytics/privacy/ZMAnalyticsPrivacyOverlay.h"
#include "common/scrolling/ZMInfiniteScrollPositioner.h"
#include "framework/language/ZMBaseLanguageTextSnippet.h"

// Widgets that the account's templates name, and that are those of other modules.

namespace ZM::Account {

class ZMBaseLanguageTextSnippetAccount : public Base::ZMBaseLanguageTextSnippet {
 public:
  std::string GetModuleKey() const override { return "ZMAccount"; }
};
ENGINE_DESCRIBE(ZMBaseLanguageTextSnippetAccount, (Base::ZMBaseLanguageTextSnippet), ())

class ZMAccountInfiniteScrollView : public ZMCommon::ZMInfiniteScrollPositioner {};
ENGINE_DESCRIBE(ZMAccountInfiniteScrollView, (ZMCommon::ZMInfiniteScrollPositioner), ())

class ZMAccountLoadingCircle : public Inkleaf::ZMAnalyticsLoadingCircle {
 public:
  bool autoPlay = true;

  void Play() { Object().SetActive(true); }
  void Stop() { Object().SetActive(false); }
  bool IsPlaying() const { return Object().IsActive(); }

  void OnCreated() override {
    if (!autoPlay) Stop();
  }
};
ENGINE_DESCRIBE(ZMAccountLoadingCircle, (Inkleaf::ZMAnalyticsLoadingCircle), (autoPlay, Play, Stop))

/// Sets the letter spacing of the Text on the same object. Every Text has such a field itself; this component is for
/// older layouts.
class ZMAccountTextLetterSpacing : public engine::Component {
 public:
  float spacing = 0;  // in hundredths of the letters' size

  void SetSpacing(float value) {
    spacing = value;
    Object().Need<engine::Text>().letterSpacing = value;
  }
  void OnCreated() override { SetSpacing(spacing); }
};
ENGINE_DESCRIBE(ZMAccountTextLetterSpacing, (engine::Component), (spacing, SetSpacing))

}  // namespace ZM::Account
