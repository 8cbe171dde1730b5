#pragma once

#include "lesson/language/Word.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/runner/modules/SceneModules.h"

// Lessons that teach one character in several steps, and the small games with characters and pinyin.

namespace Inkleaf {

using ZM::LK::Core::Word;

// The data that a single step needs, from whichever kind of lesson.

struct ITeachCharacterActivityProvider {
  struct Data {
    std::vector<SoundAsset> teachCharacterSoundList;
    PictureAsset teachCharacterQuestionPic;
    Character teachCharacter;
  };
  virtual ~ITeachCharacterActivityProvider() = default;
  virtual Data TeachCharacterData() const = 0;
};

struct ICombineWordDataProvider {
  struct Data {
    SoundAsset combineWordQuestionSound;
    std::string combineWordQuestionText;
    Character combineWordCharacter;
    Word combineWordWord;
    PictureAsset combineWordSvg;
    std::vector<GameOption> combineWordGameOptionList;
  };
  virtual ~ICombineWordDataProvider() = default;
  virtual Data CombineWordData() const = 0;
};

struct IFillSentenceDataProvider {
  struct Data {
    std::vector<GameOption> dataGameOption;
    std::string dataSentence;
    Character dataCharacter;
    SoundAsset dataQuestionSound;
    PictureAsset dataBackground;
  };
  virtual ~IFillSentenceDataProvider() = default;
  virtual Data FillSentenceData() const = 0;
};

/// The child reads a syllable and puts it together. No activityType uses this module; L7 lessons use its areas and
/// items.
class ReadAndCombinePhoneticLessonModule : public LessonModule {
 public:
  struct Area {
    std::string areaName;
    std::string attachKey;  // one character
    bool isArea = false;    // otherwise a fixed part of the syllable
    SoundAsset sound;
    int maxItemCount = 1;
  };
  struct Item {
    std::string itemName;
    std::string attachKeys;  // the keys of all areas that accept it
    SoundAsset sound;
    bool isJamItem = false;  // unused; without attachKeys an item fits no area
  };

  SoundAsset readSound;
  std::string readText;
  SoundAsset questionSound;
  std::string questionText;
  std::vector<Area> areaList;
  std::vector<Item> itemList;
  SoundAsset feedbackSound;
  std::string feedbackText;
  std::string keyword;

  Flags GetFlags() const override { return {.uploadData = true}; }
};
ENGINE_DESCRIBE(ReadAndCombinePhoneticLessonModule::Area, (), (areaName, attachKey, isArea, sound, maxItemCount))
ENGINE_DESCRIBE(ReadAndCombinePhoneticLessonModule::Item, (), (itemName, attachKeys, sound, isJamItem))
ENGINE_DESCRIBE(ReadAndCombinePhoneticLessonModule, (LessonModule),
                (readSound, readText, questionSound, questionText, areaList, itemList, feedbackSound, feedbackText,
                 keyword))

class CharacterPracticeBaseLessonModule : public LessonModule {
 public:
  Character character;
  Word word;  // a word that contains the character

  Flags GetFlags() const override { return {.uploadData = true}; }
};
ENGINE_DESCRIBE(CharacterPracticeBaseLessonModule, (LessonModule), (character, word))

/// Teaches a character ("认识汉字") or reviews it ("汉字练习").
class CharacterPracticeLessonModule : public CharacterPracticeBaseLessonModule,
                                      public ICombineWordDataProvider,
                                      public IFillSentenceDataProvider {
 public:
  std::vector<int> combineBGCharacterStrokes;  // the missing strokes; if empty, there is no combining step

  // The opening game. Without options, the character's card is shown instead.
  SoundAsset selectGameQuestionSound;
  std::string selectGameQuestionText;
  SoundAsset selectGameFeedbackSound;
  std::string selectGameFeedbackText;
  PictureAsset selectGameBackground;
  PictureAsset selectGameFeedbackPic;
  std::vector<GameOption> selectGameOption;
  SoundAsset characterTeachSound;

  SoundAsset wordTeachSound;
  std::string wordTeachText;
  std::vector<GameOption> wordGameOption;
  PictureAsset wordSvg;

  SoundAsset sentenceQuestionSound;
  std::string sentence;
  PictureAsset sentenceBackground;
  std::vector<GameOption> sentenceGameOption;

  std::vector<GameOption> combineCharacterOption;
  SoundAsset finishSound;

  ICombineWordDataProvider::Data CombineWordData() const override {
    return {wordTeachSound, wordTeachText, character, word, wordSvg, wordGameOption};
  }
  IFillSentenceDataProvider::Data FillSentenceData() const override {
    return {sentenceGameOption, sentence, character, sentenceQuestionSound, sentenceBackground};
  }
};
ENGINE_DESCRIBE(CharacterPracticeLessonModule, (CharacterPracticeBaseLessonModule),
                (combineBGCharacterStrokes, selectGameQuestionSound, selectGameQuestionText, selectGameFeedbackSound,
                 selectGameFeedbackText, selectGameBackground, selectGameFeedbackPic, selectGameOption,
                 characterTeachSound, wordTeachSound, wordTeachText, wordGameOption, wordSvg, sentenceQuestionSound,
                 sentence, sentenceBackground, sentenceGameOption, combineCharacterOption, finishSound))

/// A lesson whose first step is one of four games in a scene.
class CharacterPracticeMultiS1LessonModule : public CharacterPracticeBaseLessonModule {
 public:
  using QuestionTarget = SceneActivityLessonModule::QuestionTarget;
  using Choice = SceneActivityLessonModule::Choice;

  int s1PartType = 0;  // 1 select, 2 multi-select, 3 seek, 4 match; with any other value there is no first step

  // Select.
  SoundAsset s1QuestionSound;
  std::string s1QuestionSoundText;
  PictureAsset s1QuestionPic;
  PictureAsset s1FeedbackSvg;
  SoundAsset s1FeedbackSound;
  std::string s1FeedbackSoundText;
  HintMode s1HintMode = HintMode::Jump;
  bool s1IsOptionTextBelow = false;
  bool wrongOptionsDisappear = false;  // for multi-select too
  QuestionTarget s1QuestionTarget;
  std::vector<Choice> s1ChoiceList;

  // Multi-select and match.
  std::string s1Base_questionText;
  SoundAsset s1Base_questionSound;
  PictureAsset s1Base_questionSvg;
  PictureAsset s1Base_feedbackSvg;
  PictureAsset s1Base_feedbackHintSvg;  // unused
  SoundAsset s1Base_feedbackSound;
  std::string s1Base_feedbackSoundText;
  std::vector<Choice> s1Base_choiceList;

  // Multi-select.
  QuestionTarget s1Cjfx_questionTarget;
  std::vector<SceneMultiSelectLessonModule::QuestionFeedback> s1Cjfx_feedbackList;
  HintMode s1Cjfx_hintMode = HintMode::Jump;
  bool s1Cjfx_isOptionTextBelow = false;
  bool s1Cjfx_wrongOptionsDisappear = false;  // unused; wrongOptionsDisappear applies

  // Seek.
  SceneSeekLessonModule::QuestionData s1Cjzz_questionData;
  PictureAsset s1Cjzz_backgroundPic;
  SceneSeekLessonModule::FeedbackData s1Cjzz_feedbackData;
  std::vector<SeekOption> s1Cjzz_optionList;
  bool s1Cjzz_wrongOptionsDisappear = false;

  // Match.
  std::vector<QuestionTarget> s1Cjpp_questionTargetList;
  HintMode s1Cjpp_hintMode = HintMode::Jump;
  bool s1Cjpp_isOptionTextBelow = false;
};
ENGINE_DESCRIBE(CharacterPracticeMultiS1LessonModule, (CharacterPracticeBaseLessonModule),
                (s1PartType, s1QuestionSound, s1QuestionSoundText, s1QuestionPic, s1FeedbackSvg, s1FeedbackSound,
                 s1FeedbackSoundText, s1HintMode, s1IsOptionTextBelow, wrongOptionsDisappear, s1QuestionTarget,
                 s1ChoiceList, s1Base_questionText, s1Base_questionSound, s1Base_questionSvg, s1Base_feedbackSvg,
                 s1Base_feedbackHintSvg, s1Base_feedbackSound, s1Base_feedbackSoundText, s1Base_choiceList,
                 s1Cjfx_questionTarget, s1Cjfx_feedbackList, s1Cjfx_hintMode, s1Cjfx_isOptionTextBelow,
                 s1Cjfx_wrongOptionsDisappear, s1Cjzz_questionData, s1Cjzz_backgroundPic, s1Cjzz_feedbackData,
                 s1Cjzz_optionList, s1Cjzz_wrongOptionsDisappear, s1Cjpp_questionTargetList, s1Cjpp_hintMode,
                 s1Cjpp_isOptionTextBelow))

/// The common part of the lessons for L3, L4 and L7: the steps after the first.
class LevelledCharacterModule : public CharacterPracticeMultiS1LessonModule, public ITeachCharacterActivityProvider {
 public:
  // Step 2 teaches the character.
  std::vector<SoundAsset> s2SoundList;
  PictureAsset s2QuestionPic;
  // Step 3 builds a word with the character; in L7 the child finds the character among others.
  SoundAsset s3QuestionSound;
  std::string s3QuestionText;
  PictureAsset s3QuestionPic;
  std::vector<GameOption> s3GameOptionList;

  SoundAsset s4QuestionSound;  // unused; the character's own voice is repeated
  // Step 5 fills a gap in a sentence; in L7 in its pinyin.
  SoundAsset s5QuestionSound;
  std::string s5QuestionText;

  ITeachCharacterActivityProvider::Data TeachCharacterData() const override {
    return {s2SoundList, s2QuestionPic, character};
  }
};
ENGINE_DESCRIBE(LevelledCharacterModule, (CharacterPracticeMultiS1LessonModule),
                (s2SoundList, s2QuestionPic, s3QuestionSound, s3QuestionText, s3QuestionPic, s3GameOptionList,
                 s4QuestionSound, s5QuestionSound, s5QuestionText))

/// The common part of L3 and L4: a word, a sentence, and finally the character from its parts.
class WordAndSentenceModule : public LevelledCharacterModule,
                              public ICombineWordDataProvider,
                              public IFillSentenceDataProvider {
 public:
  PictureAsset s5QuestionPic;
  std::vector<GameOption> s5GameOptionList;

  std::vector<int> combineBGCharacterStrokes;  // the missing strokes; if empty, there is no combining step
  std::vector<GameOption> s7GameOptionList;
  PictureAsset s7QuestionPic;  // unused

  ICombineWordDataProvider::Data CombineWordData() const override {
    return {s3QuestionSound, s3QuestionText, character, word, s3QuestionPic, s3GameOptionList};
  }
  IFillSentenceDataProvider::Data FillSentenceData() const override {
    return {s5GameOptionList, s5QuestionText, character, s5QuestionSound, s5QuestionPic};
  }
};
ENGINE_DESCRIBE(WordAndSentenceModule, (LevelledCharacterModule),
                (s5QuestionPic, s5GameOptionList, combineBGCharacterStrokes, s7GameOptionList, s7QuestionPic))

/// The lessons "L3识字" and "L3练字".
class CharacterPractice_L3LessonModule : public WordAndSentenceModule {
 public:
  SoundAsset s6QuestionSound;
};
ENGINE_DESCRIBE(CharacterPractice_L3LessonModule, (WordAndSentenceModule), (s6QuestionSound))

/// The lessons "L4识字" and "L4练字", with a second sentence and balloons.
class CharacterPractice_L4LessonModule : public WordAndSentenceModule {
 public:
  // Unused.
  SoundAsset s3_2QuestionSound;
  std::string s3_2QuestionText;
  PictureAsset s3_2QuestionPic;

  SoundAsset s5_2QuestionSound;  // without it there is no second sentence
  std::string s5_2QuestionText;
  PictureAsset s5_2QuestionPic;
  std::vector<TapBalloonLessonModule::BalloonGame> s6BalloonGameList;
};
ENGINE_DESCRIBE(CharacterPractice_L4LessonModule, (WordAndSentenceModule),
                (s3_2QuestionSound, s3_2QuestionText, s3_2QuestionPic, s5_2QuestionSound, s5_2QuestionText,
                 s5_2QuestionPic, s6BalloonGameList))

/// The lessons "L7识字" and "L7练字".
class CharacterPractice_L7LessonModule : public LevelledCharacterModule {
 public:
  std::string s5Pinyin;
  std::vector<ReadAndCombinePhoneticLessonModule::Area> s5AreaList;
  std::vector<ReadAndCombinePhoneticLessonModule::Item> s5ItemList;
  SoundAsset s5FeedbackSound;
  std::string s5FeedbackText;
};
ENGINE_DESCRIBE(CharacterPractice_L7LessonModule, (LevelledCharacterModule),
                (s5Pinyin, s5AreaList, s5ItemList, s5FeedbackSound, s5FeedbackText))

/// The child hears a character and picks it among others, in several rounds.
class SelectCharacterLessonModule : public LessonModule {
 public:
  struct Round {
    SoundAsset questionSound;
    std::string questionText;
    Character correctCharacter;
    std::vector<Character> wrongCharacterList;
    PictureAsset itemBackground;
  };

  SoundAsset questionSound;
  std::string questionText;
  PictureAsset itemBackground;
  std::vector<Round> roundList;

  SelectCharacterLessonModule() { activityType = "听音选字"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true}; }
};
ENGINE_DESCRIBE(SelectCharacterLessonModule::Round, (),
                (questionSound, questionText, correctCharacter, wrongCharacterList, itemBackground))
ENGINE_DESCRIBE(SelectCharacterLessonModule, (LessonModule), (questionSound, questionText, itemBackground, roundList))

/// The child writes a syllable in pinyin.
class WritePinyinLessonModule : public LessonModule {
 public:
  std::string pinyinCode;
  SoundAsset pinyinSound;
  PictureAsset teachSvg;
  std::vector<SoundAsset> teachSoundList;
  std::vector<SoundAsset> preWriteSoundList;
  std::vector<SoundAsset> writeSoundList;
  std::vector<SoundAsset> feedbackSoundList;  // unused

  WritePinyinLessonModule() { activityType = "写写拼音"; }
};
ENGINE_DESCRIBE(WritePinyinLessonModule, (LessonModule),
                (pinyinCode, pinyinSound, teachSvg, teachSoundList, preWriteSoundList, writeSoundList,
                 feedbackSoundList))

}  // namespace Inkleaf
