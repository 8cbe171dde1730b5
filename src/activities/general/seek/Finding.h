#pragma once

#include "activities/general/tap/GeneralTapActivity.h"
#include "lesson/runner/modules/SceneModules.h"
#include "lesson/stage/hints/TeachHintConfig.h"

namespace Inkleaf {
class CheckPoint;
class EffectPlayer;
}  // namespace Inkleaf

/// What all games share in which things are found in a scene: parts/Seek.
namespace ZM::LK::Lesson::Finding {

using Things = std::vector<engine::Ref<GeneralTapObject>>;

/// Each thing's picture is a layer of the scene: the thing moves to where that is drawn, and is touched there.
void PlaceByPictures(const Things& things);
/// A point for each right thing. For one alone the row stays hidden.
void SetupCheckPoints(Inkleaf::CheckPoint& row, const Things& things);
/// The finger that shows a hesitating child what to tap.
Core::TeachHintConfig FingerOn(const engine::SceneObject& thing);
/// The thing trembles and shows the option's other picture. Answers the copy of the mark, which fits around it.
engine::SceneObject& MarkAsFound(GeneralTapObject& thing, const Inkleaf::SeekOption& option,
                                 const engine::SceneObject& markTemplate);
/// One after the other, within a second.
engine::Routine PuffWrongOnes(Things things);
/// Answers how many seconds its sound takes.
float Celebrate(Inkleaf::EffectPlayer& effect, int stars);
/// Three without a wrong thing, two with one, else one.
int Stars(const TapMarks& marks);

}  // namespace ZM::LK::Lesson::Finding
