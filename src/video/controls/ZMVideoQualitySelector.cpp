/*
 * Builds the list of qualities by copying a template row, and reports the user's choice. Row 0 is
 * the automatic quality, so a row's index is one higher than the quality's index in the given
 * vector.
 */
#include "video/controls/ZMVideoQualitySelector.h"

#include "engine/assets/Template.h"
#include "engine/ui/Button.h"

namespace Inkleaf {

using engine::Button;
using engine::SceneObject;

void ZMVideoQualitySelector::Initialize() {
  Object().Need<Button>().onClick.Add(this, [this] {
    SceneObject& list = dropDownTemplate->Object();
    list.SetActive(!list.IsActive());
  });
  dropDownTemplateItem->Object().SetActive(false);
  SetQualityOptions({});
}

void ZMVideoQualitySelector::SetQualityOptions(const std::vector<std::string>& qualities) {
  for (const auto& row : std::exchange(rows, {})) row->Destroy();
  const float height = dropDownTemplateItem->Size().y;
  // Runs once more than there are qualities: two qualities give three rows, at offsets 0, -height
  // and -2 * height.
  for (std::size_t i = 0; i <= qualities.size(); ++i) {
    SceneObject& row = Duplicate(dropDownTemplateItem->Object());
    row.SetName(i == 0 ? DefaultOptionName : qualities[i - 1]);
    row.SetActive(true);
    row.NeedBelow<engine::Text>().SetText(row.Name());
    row.Need<Button>().onClick.Add(this, [this, i] { OnResolutionSelected(i); });
    engine::Rectangle::Of(row).SetOffset({0, -height * i});
    rows.emplace_back(&row);
  }
  dropDownTemplate->SetHeight(height * rows.size());
  // Resetting the choice doesn't raise OnQualitySelected.
  selected = 0;
  label->SetText(DefaultOptionName);
}

void ZMVideoQualitySelector::OnResolutionSelected(std::size_t index) {
  Hide();
  // A copy, so that the name survives if a handler refills the list and destroys the rows. The
  // index must belong to a row, otherwise at() throws.
  const std::string name = rows.at(index)->Name();
  label->SetText(name);
  if (std::exchange(selected, index) != index) OnQualitySelected(name);
}

void ZMVideoQualitySelectorFadeable::Fade(bool fadeOut, bool immediate) {
  // The list is closed when fading in, too.
  Object().Need<ZMVideoQualitySelector>().Hide();
  ZMVideoFadeable::Fade(fadeOut, immediate);
}

}  // namespace Inkleaf
