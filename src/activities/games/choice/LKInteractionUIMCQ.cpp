#include "activities/games/choice/LKInteractionUIMCQ.h"

#include "activities/general/parts/QuestionCard.h"
#include "common/log/ZMLogger.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Bind;
using engine::Callback;
using ZM::LK::Core::ActivitySoundManager;
using ZM::LK::Lesson::GeneralTapActivity;
using ZM::LK::Lesson::GeneralTapObject;

void LKInteractionUIMCQ::Initialize(Callback<> allQuestionsFinished, GeneralTapActivity& activity) {
  allQuestionsFinishedCallback = std::move(allQuestionsFinished);
  tapActivity = &activity;
  Object().SetActive(true);
}

void LKInteractionUIMCQ::SetNewQuestion() {
  ZMLogger::Log("Set new question called");
  if (currentQuestionIndex >= listOfQuestions.size()) return std::exchange(allQuestionsFinishedCallback, {})();
  if (currentQuestionIndex > 0) return ChangeQuestion();
  LoadQuestionVisuals();
}

bool LKInteractionUIMCQ::LoadQuestionVisuals() {
  if (currentQuestionIndex >= listOfQuestions.size()) return false;
  ZMLogger::Log(fmt::format("Question number CURRENT index is {}", currentQuestionIndex));
  const QuestionData& data = listOfQuestions[currentQuestionIndex++];
  questionText->SetText(TextOrWords(data.question, data.sound));
  tapActivity->tapObjects.clear();
  for (std::size_t i = 0; i < options.size(); ++i) {
    auto& container = *dynamic_cast<Component&>(*options[i]).Object().GetAbove<GeneralTapObject>();
    container.Object().SetActive(i < data.Options.size());
    if (i >= data.Options.size()) continue;
    options[i]->SetPicture(data.Options[i].svgImage);
    container.ResetDefaults();
    if (const auto& card = container.hintVisual) {  // a wrong card of the last question has shrunk
      engine::Tween::KillAll(*card);
      card->transform.SetLocalScale(glm::vec3(1));
      card->SetActive(true);
    }
    container.correct = data.Options[i].isCorrectOption;
    tapActivity->tapObjects.emplace_back(&container);
  }
  if (const auto& shown = tapActivity->tapObjects; !shown.empty()) {  // fewer options have the same middle
    const auto x = [](const auto& one) { return one->GetTransform().LocalPosition().x; };
    engine::Transform& row = shown.front()->Object().Parent()->transform;
    glm::vec3 place = row.LocalPosition();
    place.x = optionsMiddle - (x(shown.front()) + x(shown.back())) / 2;
    row.SetLocalPosition(place);
  }
  onQuestion(data);
  return true;
}

void LKInteractionUIMCQ::Trigger(const char* name) { Object().Need<engine::Animator>().Trigger(name); }

void LKInteractionUIMCQFullScreen::Initialize(Callback<> allQuestionsFinished, GeneralTapActivity& activity) {
  LKInteractionUIMCQ::Initialize(std::move(allQuestionsFinished), activity);
  Trigger("LoadRainbow");
}

void LKInteractionUIMCQPartialScreen::Initialize(Callback<> allQuestionsFinished, GeneralTapActivity& activity) {
  LKInteractionUIMCQ::Initialize(std::move(allQuestionsFinished), activity);
  AnimEventSetNextQuestionData();
}

void LKInteractionUIMCQPartialScreen::SetNewQuestion() {
  ChangeQuestion();  // also hides the last question
  LKInteractionUIMCQ::SetNewQuestion();
}

void LKInteractionUIMCQPartialScreen::AnimEventSetNextQuestionData() {
  if (LoadQuestionVisuals()) Trigger("EnterScreen");
}

void QuizActivity::StartPractice() {
  GeneralInteractActivity::StartPractice();  // not the tap activity's: there is nothing to tap yet
  if (quiz->listOfQuestions.empty()) return CheckRewardAndFinish();
  quiz->onQuestion.Add(this, &QuizActivity::Ask);
  quiz->Initialize(Bind(this, &QuizActivity::FinishLogicThenReward), *this);
}

void QuizActivity::Ask(const LKInteractionUIMCQ::QuestionData& question) {
  remainingCorrectTapCount = 0;
  for (const auto& thing : tapObjects) {
    thing->Setup(Bind(this, &QuizActivity::OnObjectTap));
    thing->ToggleTapCount(true);
    remainingCorrectTapCount += thing->correct;
  }
  ToggleInteracts(true);
  BeginQuestion();
  isActivityFinish = false;
  hintSoundInfo = question.sound;
  asked = question;
  voiceButton->SetSoundInfo(question.sound);
  voiceButton->PlaySound();
  ToggleInteractHint(true);
}

float QuizActivity::OnWrongObjectTapped(GeneralTapObject& tapObject) {
  return ActivitySoundManager::Play(asked.Options.at(IndexOf(tapObject)).sound);
}

void QuizActivity::OnCorrectObjectTapped(GeneralTapObject& tapObject) {
  tapObject.ShowBounce(0);
  if (!IsFinished() || correctMarkDic.empty()) return;
  for (const auto& [place, right] : std::exchange(correctMarkDic, {})) allMarks.emplace(allMarks.size(), right);
  SendCompEvent(CompEvent::StopSoundPlay);
  CallAfter(std::max(0.8f, ActivitySoundManager::Play(asked.answerSound)),
            Bind(quiz.Get(), &LKInteractionUIMCQ::SetNewQuestion));
}

float QuizActivity::GetScore() {
  correctMarkDic = allMarks;
  return GeneralTapActivity::GetScore();
}

}  // namespace Inkleaf
