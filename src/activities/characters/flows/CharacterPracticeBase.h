#pragma once

#include "activities/characters/writing/CharacterCard.h"
#include "activities/games/choice/DragChoiceActivity.h"
#include "activities/games/scene/SceneActivities.h"
#include "activities/games/scene/SeekActivities.h"
#include "lesson/behaviours/SoundBehaviours.h"
#include "lesson/runner/activity/TriggerActivity.h"
#include "lesson/runner/modules/CharacterModules.h"

#include <optional>

namespace ZM::LK::LessonModulize {

/// The root of a lesson about one character: activities/CharacterFlow. The steps below it are ordinary activities, and
/// run in the order of its template. It fills them from its module, and uploads one result for all of them.
class CharacterPracticeBase : public engine::Component {
 public:
  engine::Ref<Inkleaf::CharacterCardLoader> characterCardLoader;
  engine::Ref<SVGCharacter::SVGCharacterCreator> characterSVG;
  engine::Ref<Lesson::PlayCharacterVOBehavior> characterVOBehavior;
  engine::Ref<Lesson::PlayVOBehaviour> finishVO;

  // The template calls these before the first step and after the last one.
  void OnStartPractice();
  void UploadData();

 protected:
  /// Shows the character on the card and in characterSVG, and sets the voice of characterVOBehavior.
  void Present(const Core::Character& character);
  /// Returns the step, after switching off its stars and upload.
  template <class Step>
  static Step& Quiet(const engine::Ref<Step>& step) {
    step->doReward = step->uploadData = false;
    return *step;
  }
  /// Lets a game play a module, without stars and upload. If the module is null, the game is skipped.
  template <class Game>
  static void Play(const engine::Ref<Game>& game, std::shared_ptr<Inkleaf::LessonModule> module) {
    Quiet(game).skipActivity = !module;
    if (module) game->ReadLessonModule(engine::Asset<Inkleaf::LessonModule>(std::move(module)));
  }

 private:
  std::optional<double> practiceStartTime;
};
ENGINE_DESCRIBE(CharacterPracticeBase, (engine::Component),
                (characterCardLoader, characterSVG, characterVOBehavior, finishVO, OnStartPractice, UploadData))

/// A lesson that opens with one of four games in a scene.
class CharacterPracticeMultiS1 : public CharacterPracticeBase {
 public:
  engine::Ref<SceneSelectActivity> sceneSelectActivity;
  engine::Ref<SceneMultiSelectActivity> sceneMultiSelectActivity;
  engine::Ref<SceneSeekActivity> sceneSeekActivity;
  engine::Ref<SceneMatchActivity> sceneMatchActivity;

 protected:
  void PlaySceneGame(const Inkleaf::CharacterPracticeMultiS1LessonModule& module);
};
ENGINE_DESCRIBE(CharacterPracticeMultiS1, (CharacterPracticeBase),
                (sceneSelectActivity, sceneMultiSelectActivity, sceneSeekActivity, sceneMatchActivity))

}  // namespace ZM::LK::LessonModulize
