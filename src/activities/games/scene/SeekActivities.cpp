#include "activities/games/scene/SeekActivities.h"

#include "activities/games/scene/Scenery.h"
#include "activities/general/parts/QuestionCard.h"
#include "engine/base/Log.h"
#include "engine/ui/Text.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/covers/FinishViewTransition.h"

namespace ZM::LK::LessonModulize {

using engine::Bind;
using engine::Routine;
using Inkleaf::TextOrWords;

void SeekActivity::ReadSearch(const Inkleaf::SceneSeekLessonModule::QuestionData& question,
                              const std::vector<Inkleaf::SeekOption>& options) {
  questionSound = question.questionSound;
  if (voiceButton) voiceButton->SetSoundInfo(questionSound);
  questionText->SetText(TextOrWords(question.questionText, questionSound));
  seekGame->choices = options;
}

void SeekActivity::Initialize() {
  PracticeActivity::Initialize();
  seekGame->theActivity = this;
  seekGame->OnGameEnd = Bind(this, [this] { Start(End()); });
  seekGame->Init();
}

void SeekActivity::StartPractice() {
  PracticeActivity::StartPractice();
  if (!Module() || !seekGame->HasCorrectItem()) {
    engine::log::Error("{} has no right thing to find", Object().Path());
    return CheckRewardAndFinish();
  }
  if (voiceButton) {
    voiceButton->PlaySound();
  } else {
    Core::ActivitySoundManager::Play(questionSound);
  }
  seekGame->StartGame();
}

Routine SeekActivity::End() {
  co_await ShowEnd();
  CheckRewardAndFinish();
}

// In a picture.

void SceneSeekActivity::Read(const Inkleaf::SceneSeekLessonModule& module) {
  ReadSearch(module.questionData, module.optionList);
  backgroundPic->SetPicture(module.backgroundPic);
  seekGame->wrongOptionsDisappear = module.wrongOptionsDisappear;
}

void SceneSeekActivity::StartPractice() {
  SeekActivity::StartPractice();
  if (IsFirstTimeDoActivity()) TeachAfter(25);
}

Routine SceneSeekActivity::ShowEnd() {
  const auto& end = lessonModule->feedbackData;
  const auto change = [this, &end] {
    seekGame->ToggleMark(false);
    Scenery::ShowEndText(*questionGeneral, *feedbackText, TextOrWords(end.feedbackText, end.feedbackSound));
    if (!end.feedbackPic) return;
    questionGeneral->SetActive(false);
    seekGame->HideAllItems();
    backgroundPic->SetPicture(end.feedbackPic);
  };
  if (end.feedbackPic) {
    co_await Core::FinishViewTransition::Around(change);
  } else {
    change();
  }
  co_await Scenery::SayEnd(feedbackText, end.feedbackSound);
}

// In a film.

Routine VideoSeekActivity::ShowEnd() {
  const auto& end = lessonModule->feedbackData;
  if (lessonModule->isAllOptionDisappear) {
    seekGame->HideAllItems();
    seekGame->ToggleMark(false);
  }
  questionGeneral->SetActive(false);
  Scenery::ShowEndText(*questionGeneral, *feedbackText, TextOrWords(end.feedbackText, end.feedbackSound));
  backgroundPic->SetPicture(end.pic);
  co_await Scenery::SayEnd(feedbackText, end.feedbackSound);
}

}  // namespace ZM::LK::LessonModulize
