#pragma once

#include "app/navigation/LKNavigationConfig.h"

namespace Inkleaf {

/// Changes between the pages of a configuration, and rotates the screen first if necessary. It remembers one previous
/// page.
class LKNavigationFlowManager : public engine::Owner {
 public:
  engine::Event<> OnPageStarting;

  void Initialize(std::unique_ptr<LKNavigationConfig> navigationConfig) { config = std::move(navigationConfig); }
  /// Null before Initialize.
  const LKNavigationConfig* Config() const { return config.get(); }
  LKMainPageController* Current() const { return current.Get(); }

  void MoveToMainPageController(LKMainPageController* target);
  template <class T>
  void MoveToMainPageController() {
    if (config) MoveToMainPageController(config->Find<T>());
  }
  void MoveToPreviousMainPageController() { MoveToMainPageController(previous.Get()); }

 private:
  void OnOrientationPrepared();

  std::unique_ptr<LKNavigationConfig> config;
  engine::Ref<LKMainPageController> current, previous;
  bool isChangingPage = false;
};

}  // namespace Inkleaf
