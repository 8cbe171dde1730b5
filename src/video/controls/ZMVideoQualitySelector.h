#pragma once

#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"
#include "video/controls/ZMVideoWidgets.h"

namespace Inkleaf {

/// On the same object as a Button, which opens a list of a stream's qualities.
class ZMVideoQualitySelector : public engine::Component {
 public:
  static constexpr const char* DefaultOptionName = "智能";

  engine::Ref<engine::Text> label;
  engine::Ref<engine::Rectangle> dropDownTemplate, dropDownTemplateItem;  // the list, and a row to copy

  engine::Event<const std::string&> OnQualitySelected;  // raised only if the quality changes

  void Initialize();
  /// Fills the list. The first entry is automatic quality, which is selected.
  void SetQualityOptions(const std::vector<std::string>& qualities);
  void OnResolutionSelected(std::size_t index);
  void Hide() { dropDownTemplate->Object().SetActive(false); }

 private:
  std::vector<engine::Ref<engine::SceneObject>> rows;  // each has the name of its quality
  std::size_t selected = 0;
};
ENGINE_DESCRIBE(ZMVideoQualitySelector, (engine::Component), (label, dropDownTemplate, dropDownTemplateItem))

/// On the same object as the selector. Also closes its list when it fades out.
class ZMVideoQualitySelectorFadeable : public ZMVideoFadeable {
 public:
  void Fade(bool fadeOut, bool immediate) override;
};
ENGINE_DESCRIBE(ZMVideoQualitySelectorFadeable, (ZMVideoFadeable), ())

}  // namespace Inkleaf
