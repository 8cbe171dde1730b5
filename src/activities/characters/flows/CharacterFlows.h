/*
 * Declares the lessons as components that combine a common practice base with Reads for one type
 * of module. The private Read overrides are reached through that Reads base and fill the steps
 * held as references. Each ENGINE_DESCRIBE names the direct component base and the class's own
 * fields, so a new step belongs in three places: the field, that list and the code that reads the
 * module.
 */
#pragma once

#include "activities/characters/flows/CharacterPracticeBase.h"
#include "activities/characters/steps/CombinePinYinActivity.h"
#include "activities/characters/steps/CombineWordActivity.h"
#include "activities/characters/steps/FillSentenceActivity.h"
#include "activities/characters/steps/FindCharacterActivity.h"
#include "activities/characters/steps/TeachCharacterActivitiy.h"
#include "activities/characters/writing/LKWriteCharacterLesson.h"
#include "activities/characters/writing/NewWriteCharacterLesson.h"
#include "activities/games/balloons/TapBalloonActivity.h"
#include "activities/speaking/base/ReadCharacterActivity.h"

// The lessons about one character. Each field is a step of the template that is named like the class.

namespace ZM::LK::LessonModulize {

/// "认识汉字"
class CharacterPractice : public CharacterPracticeBase, public Inkleaf::Reads<Inkleaf::CharacterPracticeLessonModule> {
 public:
  // Its skipActivity also decides about the two steps below, so it must be present.
  engine::Ref<DragChoiceActivity> selectGame;
  // Alternatives to each other: teaching goes with selectGame, and the card stands in when
  // selectGame is skipped. The card may be missing from a template; teaching may not.
  engine::Ref<Core::TriggerBehaviorActivity> teachCharacterActivity, showCardWithoutSelectGame;
  // Gets the module's teaching sound added to its list.
  engine::Ref<Lesson::PlayVOBehaviour> characterExplainVO;
  engine::Ref<Inkleaf::ReadCharacterActivity> readCharacterActivity;
  // This and the newer writing step are both optional. Read fills whichever the template contains.
  engine::Ref<Inkleaf::LKWriteCharacterLesson> writeCharacterActivity;
  engine::Ref<Inkleaf::NewWriteCharacterLesson> newWriteCharacterActivity;
  engine::Ref<CombineWordActivity> combineWordActivity;
  engine::Ref<FillSentenceActivity> fillSentenceGame;
  // Skipped when the module has no background strokes. It is a separate step from the game, so its
  // flag is set separately.
  engine::Ref<Core::TriggerBehaviorActivity> combineCharacterStart;
  engine::Ref<DragChoiceActivity> combineCharacter;

 private:
  void Read(const Inkleaf::CharacterPracticeLessonModule& module) override;
};
// Reads isn't named as a base here, only the component base is. The same holds for the other
// lessons.
ENGINE_DESCRIBE(CharacterPractice, (CharacterPracticeBase),
                (selectGame, teachCharacterActivity, showCardWithoutSelectGame, characterExplainVO,
                 readCharacterActivity, writeCharacterActivity, newWriteCharacterActivity, combineWordActivity,
                 fillSentenceGame, combineCharacterStart, combineCharacter))

/// "L3识字"
class CharacterPractice_L3 : public CharacterPracticeMultiS1,
                             public Inkleaf::Reads<Inkleaf::CharacterPractice_L3LessonModule> {
 public:
  engine::Ref<TeachCharacterActivitiy> teachCharacterActvivity;
  engine::Ref<CombineWordActivity> s2Game;
  // Two readings of the same character, one after s2Game and one after s3Game. The second has its
  // question sound replaced.
  engine::Ref<Inkleaf::ReadCharacterActivity> readCharacterActivity, readCharacterActivity2;
  engine::Ref<FillSentenceActivity> s3Game;

 private:
  // Relies on the steps being present: unlike CharacterPractice, it checks none of them for null.
  void Read(const Inkleaf::CharacterPractice_L3LessonModule& module) override;
};
ENGINE_DESCRIBE(CharacterPractice_L3, (CharacterPracticeMultiS1),
                (teachCharacterActvivity, s2Game, readCharacterActivity, readCharacterActivity2, s3Game))

/// "L4识字"
class CharacterPractice_L4 : public CharacterPracticeMultiS1,
                             public Inkleaf::Reads<Inkleaf::CharacterPractice_L4LessonModule> {
 public:
  engine::Ref<TeachCharacterActivitiy> teachCharacterActvivity;
  engine::Ref<CombineWordActivity> s2Game;
  // The second one gives no reward, which Read sets itself instead of passing it through Quiet
  // like the first.
  engine::Ref<Inkleaf::ReadCharacterActivity> readCharacterActivity, readCharacterActivity2;
  // s3_2Game is an optional second sentence game: a module without s5_2QuestionSound skips it, but
  // the reference is still needed to set the flag.
  engine::Ref<FillSentenceActivity> s3Game, s3_2Game;
  // Comes after both readings and is the last game before the closing sound.
  engine::Ref<TapBalloonActivity> tapBalloonActivity;

 private:
  void Read(const Inkleaf::CharacterPractice_L4LessonModule& module) override;
};
ENGINE_DESCRIBE(CharacterPractice_L4, (CharacterPracticeMultiS1),
                (teachCharacterActvivity, s2Game, readCharacterActivity, readCharacterActivity2, s3Game, s3_2Game,
                 tapBalloonActivity))

/// "L7识字"
class CharacterPractice_L7 : public CharacterPracticeMultiS1,
                             public Inkleaf::Reads<Inkleaf::CharacterPractice_L7LessonModule> {
 public:
  engine::Ref<TeachCharacterActivitiy> teachCharacterActvivity;
  // Stands between teaching and reading, where levels 3 and 4 have the word game.
  engine::Ref<FindCharacterActivity> findCharacterActivity;
  engine::Ref<Inkleaf::ReadCharacterActivity> readCharacterActivity;
  engine::Ref<CombinePinYinActivity> combinePinYinActivity;

 private:
  void Read(const Inkleaf::CharacterPractice_L7LessonModule& module) override;
};
ENGINE_DESCRIBE(CharacterPractice_L7, (CharacterPracticeMultiS1),
                (teachCharacterActvivity, findCharacterActivity, readCharacterActivity, combinePinYinActivity))

/// "汉字练习"
class CharacterReview : public CharacterPracticeBase, public Inkleaf::Reads<Inkleaf::CharacterPracticeLessonModule> {
 public:
  // Gets its data in the same way as the step of this name in CharacterPractice, but without the
  // teaching, reading and writing around it.
  engine::Ref<CombineWordActivity> combineWordActivity;
  engine::Ref<FillSentenceActivity> fillSentenceGame;

 private:
  void Read(const Inkleaf::CharacterPracticeLessonModule& module) override;
};
ENGINE_DESCRIBE(CharacterReview, (CharacterPracticeBase), (combineWordActivity, fillSentenceGame))

/// The reviews of levels 3 and 4 differ only in the module that they read.
class WordAndStrokesReview : public CharacterPracticeBase {
 public:
  engine::Ref<CombineWordActivity> combineWord;
  // Skipped on the same condition as in CharacterPractice: no background strokes in the module.
  engine::Ref<Core::TriggerBehaviorActivity> combineCharacterStart;
  engine::Ref<DragChoiceActivity> combineCharacter;

 protected:
  // Takes the base type of both levels' modules, so one body serves both. It isn't an override;
  // the derived classes call it from their own Read, because Reads needs the exact module type.
  void Review(const Inkleaf::WordAndSentenceModule& module);
};
ENGINE_DESCRIBE(WordAndStrokesReview, (CharacterPracticeBase), (combineWord, combineCharacterStart, combineCharacter))

/// "L3练字"
class CharacterReview_L3 : public WordAndStrokesReview,
                           public Inkleaf::Reads<Inkleaf::CharacterPractice_L3LessonModule> {
 private:
  // The module is passed on as its WordAndSentenceModule part, so data that just level 3 has can't
  // be used in Review.
  void Read(const Inkleaf::CharacterPractice_L3LessonModule& module) override { Review(module); }
};
// The own list is empty because the steps are declared and described in WordAndStrokesReview.
ENGINE_DESCRIBE(CharacterReview_L3, (WordAndStrokesReview), ())

/// "L4练字"
class CharacterReview_L4 : public WordAndStrokesReview,
                           public Inkleaf::Reads<Inkleaf::CharacterPractice_L4LessonModule> {
 private:
  void Read(const Inkleaf::CharacterPractice_L4LessonModule& module) override { Review(module); }
};
ENGINE_DESCRIBE(CharacterReview_L4, (WordAndStrokesReview), ())

/// "L7练字"
class CharacterReview_L7 : public CharacterPracticeBase,
                           public Inkleaf::Reads<Inkleaf::CharacterPractice_L7LessonModule> {
 public:
  // This step and the next repeat the last two steps of CharacterPractice_L7 from the same type of
  // module.
  engine::Ref<Inkleaf::ReadCharacterActivity> readCharacterActivity;
  engine::Ref<CombinePinYinActivity> combinePinYinActivity;

 private:
  void Read(const Inkleaf::CharacterPractice_L7LessonModule& module) override;
};
ENGINE_DESCRIBE(CharacterReview_L7, (CharacterPracticeBase), (readCharacterActivity, combinePinYinActivity))

}  // namespace ZM::LK::LessonModulize
