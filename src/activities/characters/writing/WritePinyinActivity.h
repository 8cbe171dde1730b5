#pragma once

#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"
#include "lesson/runner/modules/CharacterModules.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/strokes/CharacterWriting.h"

namespace Inkleaf {

/// A syllable is shown and said, the hosts explain it, and then each letter is written automatically and traced by
/// the child.
class WritePinyinActivity : public PracticeActivity, public Reads<WritePinyinLessonModule> {
 public:
  using Letters = std::vector<engine::Ref<CharacterWriting>>;

  static constexpr engine::Color writeRedColor{0xF4 / 255.f, 0x58 / 255.f, 0x72 / 255.f, 1};

  engine::Ref<ContentInOut> pinyinShowPart, teachPart;
  engine::Ref<engine::SceneObject> showPinyinTemplateParent;
  engine::Ref<engine::Text> teachPinyinText;
  engine::Ref<engine::Picture> teachPinyinPic;
  engine::Ref<engine::SceneObject> writePart, writingBG, writingTemplateParent;
  SoundAsset startWritingSound;                       // when the writing sheet is visible
  SoundAsset watchWritingSound, youTurnWritingSound;  // for each letter
  float pauseToRepeat = 0;  // seconds for the child to repeat the syllable, which is said three times
  bool saysItOnceWritten = false;

  /// Lays the letters of a syllable like "mā" in a row, and centres `parent` on it; a long row makes it smaller. The
  /// tone mark comes last.
  static Letters CreatePinyinTemplate(const std::string& pinyin, engine::SceneObject& parent);

  void Initialize() override;
  void CheckRewardAndFinish() override;

 protected:
  void Read(const WritePinyinLessonModule& module) override;
  void StartPractice() override;

 private:
  engine::Routine PracticeFlow();
  engine::Routine Teach();
  /// `firstStroke` is the number of strokes in the letters before this one.
  engine::Routine Write(engine::Ref<CharacterWriting> letter, int firstStroke);
  SoundAsset GetSound(int strockIndex, bool isPreWriting) const;

  Letters writingList;
  engine::RoutineHandle practising;
};
ENGINE_DESCRIBE(WritePinyinActivity, (PracticeActivity),
                (pinyinShowPart, teachPart, showPinyinTemplateParent, teachPinyinText, teachPinyinPic, writePart,
                 writingBG, writingTemplateParent, startWritingSound, watchWritingSound, youTurnWritingSound,
                 pauseToRepeat, saysItOnceWritten))

}  // namespace Inkleaf
