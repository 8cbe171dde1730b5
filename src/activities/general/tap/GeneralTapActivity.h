#pragma once

#include "activities/general/base/GeneralInteractActivity.h"
#include "activities/general/tap/GeneralTapObject.h"

#include <map>

namespace ZM::LK::Lesson {

/// The things that were tapped, by their index in the list, and whether they were right. Each counts once.
using TapMarks = std::map<std::size_t, bool>;

struct TapCounts {
  int right = 0, wrong = 0;
  /// These also become the activity's numbers in the analytics.
  static TapCounts Report(const TapMarks& marks);
};

/// A data injecter with its own reactions to taps.
struct AnswersTaps {
  virtual ~AnswersTaps() = default;
  /// Called after the thing's own steps. The game continues with the callback.
  virtual void OnCorrectObjectTapped(GeneralTapObject& tapObject, bool isFinish, engine::Callback<> callback) = 0;
  /// Returns for how many seconds the thing speaks.
  virtual float OnWrongObjectTapped(GeneralTapObject&) { return 0; }
  /// Null leaves the reaction to the activity.
  virtual std::optional<int> GetStarNum(const TapMarks&) { return {}; }
};

/// The child taps things until all right ones are found. They are listed in the template or created by a data
/// injecter.
class GeneralTapActivity : public GeneralInteractActivity, public Core::KnowsNextMove {
 public:
  std::vector<engine::Ref<GeneralTapObject>> tapObjects;
  int overrideCorrectTapCount = -1;                               // above 0: this many right ones are enough
  bool tapOneFinish = false;                                      // one right one is enough
  std::vector<engine::Ref<engine::SceneObject>> objectsToActive;  // shown while taps are allowed
  bool disableTapWhileInteracting = false;                        // only one thing at a time plays its steps
  bool isTeachingBoardActivity = false;                           // uses the teaching board's sounds
  bool showUIHint = false;                                        // ripples on everything that isn't tapped yet
  bool puffWrongObject = true;

  bool IsFinished() const { return remainingCorrectTapCount < 1; }
  const TapMarks& CorrectMarkDic() const { return correctMarkDic; }
  std::size_t IndexOf(const GeneralTapObject& tapObject) const;
  void ToggleAllowInteract(bool allow);
  void PlayPuffObject(GeneralTapObject& tapObject);
  std::optional<Core::NextMove> FindNextMove() const override;
  int AsksBeforeShowing() const override;

  void Initialize() override;
  void DoToggleEnable(bool enable) override;
  int GetStarNum() override;
  void AutoFinish() override { Start(AutoFinishFlow()); }

 protected:
  virtual void OnObjectTap(GeneralTapObject& tapObject);
  /// Called at a right tap, with the thing's index in the list.
  virtual void DoOnCorrectTapSpecialLogic(int) {}
  /// Called at a wrong tap. Returns for how many seconds the thing speaks; it stays visible for that time.
  virtual float OnWrongObjectTapped(GeneralTapObject& tapObject);
  /// Called when a right thing has played its own steps.
  virtual void OnCorrectObjectTapped(GeneralTapObject& tapObject);
  /// Called when all reactions to a tap are finished. After the last one the practice ends.
  void OnTapAnswered();

  void StartPractice() override;
  float GetScore() override;
  void ToggleBasicHint(bool on) override;
  void ShowInteractHint() override;
  void ToggleInteracts(bool on) override;
  void DoCorrectInteract() override;
  void DoWrongInteract() override;

  int remainingCorrectTapCount = 0;
  int waitForInteractFinishCount = 0;
  bool allowTap = true;
  TapMarks correctMarkDic;

 private:
  void CountCorrectTap(GeneralTapObject& tapObject);
  void OnInteractFinished(GeneralTapObject& tapObject, float speaks);
  engine::Routine PuffAfter(engine::Ref<GeneralTapObject> tapObject, float seconds);
  engine::Routine AutoFinishFlow();
  AnswersTaps* Answerer() const { return dynamic_cast<AnswersTaps*>(dataInjecter.Get()); }
};
ENGINE_DESCRIBE(GeneralTapActivity, (GeneralInteractActivity),
                (tapObjects, overrideCorrectTapCount, tapOneFinish, objectsToActive, disableTapWhileInteracting,
                 isTeachingBoardActivity, showUIHint, puffWrongObject, ToggleAllowInteract))

}  // namespace ZM::LK::Lesson
