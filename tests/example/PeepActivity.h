#pragma once

#include "activities/general/parts/QuestionCard.h"
#include "activities/general/tap/GeneralTapObject.h"
#include "engine/tween/Tween.h"
#include "lesson/runner/modules/SceneModules.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using ZM::LK::Core::ActivitySoundManager;
using ZM::LK::Core::KnowsNextMove;
using ZM::LK::Core::NextMove;
using ZM::LK::Lesson::GeneralTapObject;

/// Things peep out by turns. The child taps the right one while it shows.
class PeepActivity : public PracticeActivity, public Reads<FindThemOutLessonModule>, public KnowsNextMove {
 public:
  engine::Ref<QuestionCard> question;  // left out in the template: the object named like the field
  engine::Ref<GeneralTapObject> peeper;
  std::vector<engine::Ref<engine::SceneObject>> holes;
  float seconds = 2;

  /// Lets the finger help a child who hesitates. The move is empty while the right thing is hidden.
  std::optional<NextMove> FindNextMove() const override {
    return GeneralTapObject::NextOf(things).value_or(NextMove{});
  }

 protected:
  void Read(const FindThemOutLessonModule& module) override {
    question->SetQuestion(module.questionText, module.questionSound);
    for (const SeekOption& option : module.optionList) {
      GeneralTapObject& thing = peeper->CopyTo(*holes.at(things.size()), option.icon, option.isCorrect);
      thing.Setup(engine::Bind(this, [this, option](GeneralTapObject& tapped) { Start(Answer(&tapped, option)); }));
      thing.ToggleTapCount(true);
      thing.Object().SetActive(false);
      things.emplace_back(&thing);
    }
  }
  void StartPractice() override {
    PracticeActivity::StartPractice();
    peeping = Start(Peep());
  }
  float GetScore() override { return 1.f / (1 + mistakes); }  // 1 gives three stars, 0.5 two, less one

 private:
  engine::Routine Peep() {
    co_await engine::Seconds(question->PlayQuestionSound());
    for (std::size_t turn = 0;; ++turn) {
      GeneralTapObject& thing = *things.at(turn % things.size());
      thing.ResetDefaults();
      thing.ToggleEnable(true);
      thing.Object().SetActive(true);
      co_await engine::Tween::MoveLocal(thing.Object(), {0, 1, 0}, 0.3);
      co_await engine::Seconds(seconds);
      thing.ToggleEnable(false);
      co_await engine::Tween::MoveLocal(thing.Object(), {0, 0, 0}, 0.3);
      thing.Object().SetActive(false);
    }
  }
  engine::Routine Answer(engine::Ref<GeneralTapObject> thing, SeekOption option) {
    thing->ToggleEnable(false);  // children tap twice
    const float spoken = ActivitySoundManager::Play(option.feedbackSound);
    if (!option.isCorrect) {
      ++mistakes;
      co_return thing->PlayWrongEffect(false);
    }
    peeping.Stop();
    co_await engine::Seconds(spoken);
    CheckRewardAndFinish();  // stores the result, gives the stars, and goes on to the next step
  }

  std::vector<engine::Ref<GeneralTapObject>> things;
  engine::RoutineHandle peeping;
  float mistakes = 0;
};
ENGINE_DESCRIBE(PeepActivity, (PracticeActivity), (question, peeper, holes, seconds))

}  // namespace Inkleaf
