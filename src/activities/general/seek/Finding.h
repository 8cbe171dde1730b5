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

/// Each thing's picture is a layer of the scene. Moves each thing and its collider to where its picture is visible.
/// Throws if a right thing has none: nobody could find it, and so the step is left out.
void PlaceByPictures(const Things& things);
/// Creates a point for each right thing. The row is hidden if there is only one.
void SetupCheckPoints(Inkleaf::CheckPoint& row, const Things& things);
/// Lets the thing shake and show the option's feedbackIcon, and puts a copy of the mark around it. Returns the copy.
engine::SceneObject& MarkAsFound(GeneralTapObject& thing, const Inkleaf::SeekOption& option,
                                 const engine::SceneObject& markTemplate);
/// Lets the wrong things disappear one after another, within a second.
engine::Routine PuffWrongOnes(Things things);
/// Plays the effect and the sound for the result, and returns the sound's length in seconds.
float Celebrate(Inkleaf::EffectPlayer& effect, int stars);
/// Returns three stars if no wrong thing was tapped, two for one wrong thing, and otherwise one.
int Stars(const TapMarks& marks);

}  // namespace ZM::LK::Lesson::Finding
