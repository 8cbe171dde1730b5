#pragma once

#include "activities/general/parts/QuestionTargetView.h"
#include "engine/routine/Routine.h"

namespace engine {
class Text;
}

/// What the games share that play in a picture: their choices (parts/SceneChoice), targets (parts/Target) and ends.
namespace ZM::LK::LessonModulize::Scenery {

/// The picture is a layer of the scene: the choice moves to where that is drawn, and is touched there.
void PlaceInScene(engine::SceneObject& choice, const Inkleaf::PictureAsset& picture);
/// For a row on the tray: any picture, around the choice's middle, and smaller where it wouldn't fit.
void FitOnTray(engine::SceneObject& choice, const Inkleaf::PictureAsset& picture);
void SetLabel(engine::SceneObject& choice, const std::string& text);
/// An empty one stays hidden.
void ToggleLabel(engine::SceneObject& choice, bool show);

/// It is as large as its outline, or without one as its picture, and stands in its light.
void ShowTarget(Inkleaf::QuestionTargetView& view, const Inkleaf::QuestionTargetView::QuestionTarget& target);
/// At a tap it says what it is, and grows for a moment.
void AnswerTaps(Inkleaf::QuestionTargetView& view);

/// In place of the question; nothing changes for an empty text. The label's parent is its panel.
void ShowEndText(engine::SceneObject& question, engine::Text& label, const std::string& text);
/// Plays the last sound, and removes the text at the end.
engine::Routine SayEnd(engine::Ref<engine::Text> label, Inkleaf::SoundAsset sound);

}  // namespace ZM::LK::LessonModulize::Scenery
