#pragma once

#include "app/navigation/LKMainPageController.h"

#include <memory>
#include <vector>

namespace Inkleaf {

/// The list of main pages. The first one is the start page.
class LKNavigationConfig {
 public:
  virtual ~LKNavigationConfig() = default;
  std::vector<std::unique_ptr<LKMainPageController>> MainPageControllers;

  virtual void SetupConfig() = 0;

  /// The first page of type T, or null.
  template <class T>
  T* Find() const {
    for (const auto& page : MainPageControllers) {
      if (auto* found = dynamic_cast<T*>(page.get())) return found;
    }
    return nullptr;
  }

 protected:
  template <class... Pages>
  void SetPages() {
    MainPageControllers.clear();
    (MainPageControllers.push_back(std::make_unique<Pages>()), ...);
  }
};

}  // namespace Inkleaf
