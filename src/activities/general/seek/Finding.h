#pragma once

#include "activities/general/tap/GeneralTapActivity.h"
#include "lesson/runner/modules/SceneModules.h"

namespace Inkleaf {
class CheckPoint;
class EffectPlayer;
}  // namespace Inkleaf

/// Shared by all games in which things are found in a scene: parts/Seek.
namespace ZM::LK::Lesson::Finding {

using Things = std::vector<engine::Ref<GeneralTapObject>>;

/// Each thing's picture is a layer of the scene: the thing moves to where that is drawn, and is touched there.
void PlaceByPictures(const Things& things);
/// A point for each right thing. For one alone the row stays hidden.
void SetupCheckPoints(Inkleaf::CheckPoint& row, const Things& things);
/// The thing shakes and shows the option's other picture. Returns the copy of the mark, which is fitted around it.
engine::SceneObject& MarkAsFound(GeneralTapObject& thing, const Inkleaf::SeekOption& option,
                                 const engine::SceneObject& markTemplate);
/// One after the other, within a second.
engine::Routine PuffWrongOnes(Things things);
/// Returns the length of its sound in seconds.
float Celebrate(Inkleaf::EffectPlayer& effect, int stars);
/// Three without a wrong thing, two with one, else one.
int Stars(const TapMarks& marks);

}  // namespace ZM::LK::Lesson::Finding
