#pragma once

#include "activities/general/base/GeneralInteractActivity.h"
#include "activities/general/tap/GeneralTapObject.h"

#include <map>

namespace ZM::LK::Lesson {

/// Which things were tapped, by their place in the list, and whether they were right. Each counts once.
using TapMarks = std::map<std::size_t, bool>;

struct TapCounts {
  int right = 0, wrong = 0;
  /// They become the activity's numbers in the analytics, too.
  static TapCounts Report(const TapMarks& marks);
};

/// A data injecter that has its own answers to taps.
struct AnswersTaps {
  virtual ~AnswersTaps() = default;
  /// After the thing's own steps. The game goes on with the callback.
  virtual void OnCorrectObjectTapped(GeneralTapObject& tapObject, bool isFinish, engine::Callback<> callback) = 0;
  /// Answers for how many seconds the thing speaks.
  virtual float OnWrongObjectTapped(GeneralTapObject&) { return 0; }
  /// None leaves it to the activity.
  virtual std::optional<int> GetStarNum(const TapMarks&) { return {}; }
};

/// The child taps things until it has all the right ones. An author lists them, or a data injecter makes them.
class GeneralTapActivity : public GeneralInteractActivity {
 public:
  std::vector<engine::Ref<GeneralTapObject>> tapObjects;
  int overrideCorrectTapCount = -1;                               // above 0: so many right ones are enough
  bool tapOneFinish = false;                                      // one is
  std::vector<engine::Ref<engine::SceneObject>> objectsToActive;  // shown while it takes touches
  bool disableTapWhileInteracting = false;                        // one thing at a time plays its steps
  bool isTeachingBoardActivity = false;                           // with the board's sounds
  bool showUIHint = false;                                        // ripples on all that wait
  bool puffWrongObject = true;

  bool IsFinished() const { return remainingCorrectTapCount < 1; }
  const TapMarks& CorrectMarkDic() const { return correctMarkDic; }
  std::size_t IndexOf(const GeneralTapObject& tapObject) const;
  void ToggleAllowInteract(bool allow);
  void PlayPuffObject(GeneralTapObject& tapObject);

  void Initialize() override;
  void DoStart() override;
  void DoToggleEnable(bool enable) override;
  int GetStarNum() override;
  void AutoFinish() override { Start(AutoFinishFlow()); }

 protected:
  virtual void OnObjectTap(GeneralTapObject& tapObject);
  /// At the moment of a right tap, with the thing's place in the list.
  virtual void DoOnCorrectTapSpecialLogic(int) {}
  /// At the moment of a wrong tap. Answers for how many seconds the thing speaks: so long it stays to be seen.
  virtual float OnWrongObjectTapped(GeneralTapObject& tapObject);
  /// When a right thing has played its own steps.
  virtual void OnCorrectObjectTapped(GeneralTapObject& tapObject);
  /// A tap has had all its answers. The last one ends the practice.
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
