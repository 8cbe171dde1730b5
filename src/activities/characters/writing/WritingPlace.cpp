#include "activities/characters/writing/WritingPlace.h"

#include "engine/stage/Groups.h"
#include "lesson/props/tweens/InteractTweener.h"
#include "lesson/strokes/WriteCharacterUtility.h"

namespace Inkleaf {

using engine::SortingGroup;
using namespace ZM::LK::SVGCharacter;

void WritingPlace::ToggleWritingAssets(bool on) const {
  if (!PositionReference) return;
  if (on) return ZM::LK::Utils::InteractTweener::FadeIn(*PositionReference);
  PositionReference->SetActive(false);
}

void WritingPlace::PrepareBackground(engine::SceneObject& background) {
  WriteCharacterUtility::UpdateSvgRendererMaterials(background, WritingConst::maskMaterial);
  if (std::exchange(raised, true)) return;
  if (const auto* own = background.Get<SortingGroup>()) sortingOrderBackup = own->order;
  background.GetOrAdd<SortingGroup>().order = WritingConst::WRITING_MASK_SORTING_ORDER;
}

void WritingPlace::ResetBackground(engine::SceneObject& background) {
  WriteCharacterUtility::UpdateSvgRendererMaterials(background, WritingConst::svgMaterial);
  if (!std::exchange(raised, false)) return;
  SortingGroup& group = background.Need<SortingGroup>();
  if (!sortingOrderBackup) return group.Destroy();
  group.order = *std::exchange(sortingOrderBackup, {});
}

}  // namespace Inkleaf
