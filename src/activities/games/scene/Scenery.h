#pragma once

#include "activities/general/parts/QuestionTargetView.h"
#include "engine/routine/Routine.h"

namespace engine {
class Text;
}

/// Functions for the games that are played in a picture: their choices (parts/SceneChoice), targets (parts/Target) and
/// ends.
namespace ZM::LK::LessonModulize::Scenery {

/// Shows a picture that is a layer of the scene. The choice and its collider move to where the picture is visible.
void PlaceInScene(engine::SceneObject& choice, const Inkleaf::PictureAsset& picture);
/// Shows any picture in the middle of a choice, for a row on the tray. The picture shrinks if it wouldn't fit.
void FitOnTray(engine::SceneObject& choice, const Inkleaf::PictureAsset& picture);
void SetLabel(engine::SceneObject& choice, const std::string& text);
/// An empty label stays hidden.
void ToggleLabel(engine::SceneObject& choice, bool show);

/// Shows the target's pictures and its light. The view gets the size of the outline, or else of the pictures.
void ShowTarget(Inkleaf::QuestionTargetView& view, const Inkleaf::QuestionTargetView::QuestionTarget& target);
/// Lets the target react to taps: it plays its sound, and grows for a moment.
void AnswerTaps(Inkleaf::QuestionTargetView& view);

/// Shows a text instead of the question. An empty text changes nothing. The label's parent is its panel.
void ShowEndText(engine::SceneObject& question, engine::Text& label, const std::string& text);
/// Plays the last sound, and hides the text afterwards.
engine::Routine SayEnd(engine::Ref<engine::Text> label, Inkleaf::SoundAsset sound);

}  // namespace ZM::LK::LessonModulize::Scenery
