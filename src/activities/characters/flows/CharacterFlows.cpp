/*
 * Hands the content of a lesson module to the steps of its template. Each lesson starts with the
 * module's character, then passes the matching parts to its games and reading steps, and marks
 * steps as skipped where the module or an earlier step calls for it. The practices end with their
 * closing sound, which the reviews don't have.
 */
#include "activities/characters/flows/CharacterFlows.h"

#include "activities/characters/flows/GameModules.h"

// A line for each step, in the order in which the child meets them.

namespace ZM::LK::LessonModulize {

using namespace GameModules;

void CharacterPractice::Read(const Inkleaf::CharacterPracticeLessonModule& module) {
  Present(module.character);
  Play(selectGame, DragChoice(module));
  // Teaching shares the fate of selectGame, while the card does the opposite: if selectGame is
  // skipped, teaching is skipped too and the card is shown. Both lines read the flag after Play
  // has received selectGame, so keep them below it.
  teachCharacterActivity->skipActivity = selectGame->skipActivity;
  if (showCardWithoutSelectGame) showCardWithoutSelectGame->skipActivity = !selectGame->skipActivity;
  characterExplainVO->AddVos(module.characterTeachSound);
  Quiet(readCharacterActivity).character = module.character;
  // A template may lack either writing step, so both are checked; if it has both, both get the
  // character.
  if (writeCharacterActivity) Quiet(writeCharacterActivity).SetCharacterNameID(module.character);
  if (newWriteCharacterActivity) Quiet(newWriteCharacterActivity).SetCharaterNameID(module.character);
  Quiet(combineWordActivity).SetData(module);
  Quiet(fillSentenceGame).SetData(module);
  // Without background strokes there is nothing to complete, so the step that leads into the game
  // is left out.
  combineCharacterStart->skipActivity = module.combineBGCharacterStrokes.empty();
  Play(combineCharacter,
       MissingStrokes(module, module.combineBGCharacterStrokes, module.combineCharacterOption, "拼拼汉字"));
  finishVO->AddVos(module.finishSound);
}

void CharacterPractice_L3::Read(const Inkleaf::CharacterPractice_L3LessonModule& module) {
  Present(module.character);
  PlaySceneGame(module);
  teachCharacterActvivity->SetData(module);
  Quiet(s2Game).SetData(module);
  Quiet(readCharacterActivity).character = module.character;
  Quiet(s3Game).SetData(module);
  Quiet(readCharacterActivity2).character = module.character;
  // The second reading repeats the character of the first but asks with a sound of its own.
  readCharacterActivity2->SetOverrideSoundInfo(module.s6QuestionSound);
  finishVO->AddVos(module.s5QuestionSound);
}

void CharacterPractice_L4::Read(const Inkleaf::CharacterPractice_L4LessonModule& module) {
  Present(module.character);
  PlaySceneGame(module);
  teachCharacterActvivity->SetData(module);
  Quiet(s2Game).SetData(module);
  Quiet(readCharacterActivity).character = module.character;
  Quiet(s3Game).SetData(module);
  // The flag is set in both cases, so the step must exist in the template even when the module has
  // no second question.
  Quiet(s3_2Game).skipActivity = !module.s5_2QuestionSound;
  // The sound alone decides: without it, a second text or picture in the module isn't used.
  if (module.s5_2QuestionSound) {
    s3_2Game->SetData({module.s5GameOptionList, module.s5_2QuestionText, module.character, module.s5_2QuestionSound,
                       module.s5_2QuestionPic});
  }
  readCharacterActivity2->character = module.character;
  readCharacterActivity2->doReward = false;  // the template decides whether its recording is uploaded
  Play(tapBalloonActivity, Balloons(module));
  finishVO->AddVos(module.s5QuestionSound);
}

void CharacterPractice_L7::Read(const Inkleaf::CharacterPractice_L7LessonModule& module) {
  Present(module.character);
  PlaySceneGame(module);
  teachCharacterActvivity->SetData(module);
  Quiet(findCharacterActivity).SetData(module);
  Quiet(readCharacterActivity).character = module.character;
  Quiet(combinePinYinActivity).SetData(module);
  finishVO->AddVos(module.s5QuestionSound);
}

void CharacterReview::Read(const Inkleaf::CharacterPracticeLessonModule& module) {
  Present(module.character);
  // These two steps read the same module as in CharacterPractice, so a change to its data affects
  // the practice and the review.
  Quiet(combineWordActivity).SetData(module);
  Quiet(fillSentenceGame).SetData(module);
}

void WordAndStrokesReview::Review(const Inkleaf::WordAndSentenceModule& module) {
  Present(module.character);
  Quiet(combineWord).SetData(module);
  combineCharacterStart->skipActivity = module.combineBGCharacterStrokes.empty();
  Play(combineCharacter, MissingStrokes(module, module.combineBGCharacterStrokes, module.s7GameOptionList));
}

void CharacterReview_L7::Read(const Inkleaf::CharacterPractice_L7LessonModule& module) {
  Present(module.character);
  Quiet(readCharacterActivity).character = module.character;
  Quiet(combinePinYinActivity).SetData(module);
}

}  // namespace ZM::LK::LessonModulize
