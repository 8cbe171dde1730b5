#pragma once

#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"
#include "video/controls/ZMVideoWidgets.h"

namespace Inkleaf {

/// Beside a Button, which opens a list of a stream's qualities.
class ZMVideoQualitySelector : public engine::Component {
 public:
  static constexpr const char* DefaultOptionName = "智能";

  engine::Ref<engine::Text> label;
  engine::Ref<engine::Rectangle> dropDownTemplate, dropDownTemplateItem;  // the list, and a row to copy

  engine::Event<const std::string&> OnQualitySelected;  // only for another one

  void Initialize();
  /// The automatic one comes before them, and is chosen.
  void SetQualityOptions(const std::vector<std::string>& qualities);
  void OnResolutionSelected(std::size_t index);
  void Hide() { dropDownTemplate->Object().SetActive(false); }

 private:
  std::vector<engine::Ref<engine::SceneObject>> rows;  // named like their qualities
  std::size_t selected = 0;
};
ENGINE_DESCRIBE(ZMVideoQualitySelector, (engine::Component), (label, dropDownTemplate, dropDownTemplateItem))

/// Beside the selector, whose list it closes.
class ZMVideoQualitySelectorFadeable : public ZMVideoFadeable {
 public:
  void Fade(bool fadeOut, bool immediate) override;
};
ENGINE_DESCRIBE(ZMVideoQualitySelectorFadeable, (ZMVideoFadeable), ())

}  // namespace Inkleaf
