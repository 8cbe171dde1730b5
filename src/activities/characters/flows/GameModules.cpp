#include "activities/characters/flows/GameModules.h"

namespace ZM::LK::LessonModulize::GameModules {
namespace {

/// Creates a module without an activityType, so that its first-time flag differs from that of the game outside a
/// lesson.
template <class Game>
std::shared_ptr<Game> PartOfLesson() {
  auto game = std::make_shared<Game>();
  game->activityType.clear();
  return game;
}

/// Fills the fields that multi-select and match have in common.
template <class Game>
std::shared_ptr<Game> SceneGame(const SceneLesson& lesson) {
  auto game = PartOfLesson<Game>();
  game->questionSound = lesson.s1Base_questionSound;
  game->questionText = lesson.s1Base_questionText;
  game->questionSvg = lesson.s1Base_questionSvg;
  game->choiceList = lesson.s1Base_choiceList;
  game->feedbackSvg = lesson.s1Base_feedbackSvg;
  game->feedbackSound = lesson.s1Base_feedbackSound;
  game->feedbackSoundText = lesson.s1Base_feedbackSoundText;
  return game;
}

}  // namespace

Module SceneSelect(const SceneLesson& lesson) {
  auto game = PartOfLesson<Inkleaf::SceneSelectLessonModule>();
  game->activityName = lesson.ActivityName() + "_选择题";
  game->questionText = lesson.s1QuestionSoundText;
  game->questionSound = lesson.s1QuestionSound;
  game->questionSvg = lesson.s1QuestionPic;
  game->feedbackSvg = lesson.s1FeedbackSvg;
  game->feedbackSound = lesson.s1FeedbackSound;
  game->feedbackSoundText = lesson.s1FeedbackSoundText;
  game->choiceList = lesson.s1ChoiceList;
  game->questionTarget = lesson.s1QuestionTarget;
  game->wrongOptionsDisappear = lesson.wrongOptionsDisappear;
  game->hintMode = lesson.s1HintMode;
  game->isOptionTextBelow = lesson.s1IsOptionTextBelow;
  return game;
}

Module SceneMultiSelect(const SceneLesson& lesson) {
  auto game = SceneGame<Inkleaf::SceneMultiSelectLessonModule>(lesson);
  game->activityName = lesson.ActivityName() + "_复选题";
  game->questionTarget = lesson.s1Cjfx_questionTarget;
  game->isOptionTextBelow = lesson.s1Cjfx_isOptionTextBelow;
  game->hintMode = lesson.s1Cjfx_hintMode;
  game->feedbackList = lesson.s1Cjfx_feedbackList;
  game->wrongOptionsDisappear = lesson.wrongOptionsDisappear;
  return game;
}

Module SceneSeek(const SceneLesson& lesson) {
  auto game = PartOfLesson<Inkleaf::SceneSeekLessonModule>();
  game->questionData = lesson.s1Cjzz_questionData;
  game->backgroundPic = lesson.s1Cjzz_backgroundPic;
  game->optionList = lesson.s1Cjzz_optionList;
  game->wrongOptionsDisappear = lesson.s1Cjzz_wrongOptionsDisappear;
  game->feedbackData = lesson.s1Cjzz_feedbackData;
  return game;
}

Module SceneMatch(const SceneLesson& lesson) {
  auto game = SceneGame<Inkleaf::SceneMatchLessonModule>(lesson);
  game->questionTargetList = lesson.s1Cjpp_questionTargetList;
  game->isOptionTextBelow = lesson.s1Cjpp_isOptionTextBelow;
  game->hintMode = lesson.s1Cjpp_hintMode;
  return game;
}

Module DragChoice(const Inkleaf::CharacterPracticeLessonModule& lesson) {
  if (lesson.selectGameOption.empty()) return nullptr;
  auto game = std::make_shared<Inkleaf::AttachGameModule>();
  game->activityName = lesson.ActivityName() + "_选择题";
  game->activityType = "拖图单选";
  game->questionSound = lesson.selectGameQuestionSound;
  game->questionText = lesson.selectGameQuestionText;
  game->correctOptionCount = 1;
  game->gameOptionList = lesson.selectGameOption;
  game->backgroundSvg = lesson.selectGameBackground;
  game->finalFeedbackSvg = lesson.selectGameFeedbackPic;
  game->finalFeedbackSound = lesson.selectGameFeedbackSound;
  game->finalFeedbackText = lesson.selectGameFeedbackText;
  return game;
}

Module Balloons(const Inkleaf::CharacterPractice_L4LessonModule& lesson) {
  if (lesson.s6BalloonGameList.empty()) return nullptr;
  auto game = std::make_shared<Inkleaf::TapBalloonLessonModule>();
  game->balloonGameList = lesson.s6BalloonGameList;
  return game;
}

Module MissingStrokes(const Inkleaf::CharacterPracticeBaseLessonModule& lesson, const std::vector<int>& strokes,
                      const std::vector<Inkleaf::GameOption>& options, std::string activityType) {
  if (strokes.empty()) return nullptr;
  auto game = std::make_shared<Inkleaf::AttachGameModule>();
  game->activityName = lesson.ActivityName() + "_拼字";
  game->activityType = std::move(activityType);
  game->questionSound = engine::Resources::Load<Inkleaf::SoundInfo>("teacher: 把字拼好。[bǎ zì pīn hǎo]");
  game->finalFeedbackSound = lesson.character.voice;
  game->character = lesson.character;
  game->shownStrokes = strokes;
  game->gameOptionList = options;
  game->correctOptionCount = 1;
  return game;
}

}  // namespace ZM::LK::LessonModulize::GameModules
