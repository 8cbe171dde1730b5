#pragma once

#include "activities/general/seek/Finding.h"
#include "activities/general/seek/NameTag.h"

namespace ZM::LK::Lesson::TapGame {

/// Finding things in a scene, as a part of a larger activity; its objects are in parts/Seek. The activity sets
/// `choices` and OnGameEnd, calls Init when it is initialised, and StartGame when the practice starts.
class SeekGame : public engine::Component, public Core::KnowsNextMove {
 public:
  using ChoiceData = Inkleaf::SeekOption;

  engine::Ref<Inkleaf::PracticeActivity> theActivity;  // stops speaking at each word; asks again after a mistake
  engine::Ref<engine::SceneObject> choiceItemParent, choiceItem, markTemplate;
  engine::Ref<Inkleaf::CheckPoint> checkPoint;
  engine::Ref<NameTag> nameTag;
  engine::Ref<Inkleaf::EffectPlayer> finishEffect;
  std::vector<ChoiceData> choices;
  Inkleaf::SoundAsset tapCorrectSound;  // for a find without a sound of its own
  bool wrongOptionsDisappear = false;   // when they are tapped, and at the end

  engine::Callback<> OnGameEnd;

  void Init();
  void StartGame();
  bool IsFinished() const { return remainingCorrectTapCount < 1; }
  /// Ends the game, as if the last thing had been found.
  void OnFinishLogic();
  int GetStarNum() const { return Finding::Stars(correctMarkDic); }
  /// Every wrong tap counts here, also on the same thing.
  int WrongCount() const { return wrongCount; }
  const Finding::Things& TapObjects() const { return tapObjects; }
  bool HasCorrectItem() const;
  std::optional<Core::NextMove> FindNextMove() const override { return GeneralTapObject::NextOf(tapObjects); }

  /// Hiding the marks also hides the check points, which aren't shown again.
  void ToggleMark(bool showMark);
  void HideAllItems();
  void HideAllWrongItems();
  void ShowAllItems();

 private:
  void OnObjectTap(GeneralTapObject& tapObject);
  void OnCorrectObjectTapped(GeneralTapObject& tapObject, const ChoiceData& choice);
  /// Says the word and shows it on the name tag. Returns its length in seconds.
  float Say(const GeneralTapObject& thing, const Inkleaf::SoundAsset& word);
  engine::Routine Finish();

  Finding::Things tapObjects;
  TapMarks correctMarkDic;
  std::vector<engine::Ref<engine::SceneObject>> markList;
  int wrongCount = 0;
  int remainingCorrectTapCount = 0;
  int speaking = 0;  // number of found things whose sounds are still playing
  engine::RoutineHandle finishing;
};
ENGINE_DESCRIBE(SeekGame, (engine::Component),
                (theActivity, choiceItemParent, choiceItem, markTemplate, checkPoint, nameTag, finishEffect, choices,
                 tapCorrectSound, wrongOptionsDisappear, Init, StartGame))

}  // namespace ZM::LK::Lesson::TapGame
