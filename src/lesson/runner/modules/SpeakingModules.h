#pragma once

#include "common/collections/CommonCollections.h"
#include "lesson/runner/modules/PoemAsset.h"
#include "lesson/runner/modules/SceneModules.h"

// Steps in which the child speaks. `keyword` describes the right answer: "苹果/果,吃" asks for one of the first two
// words and for the third. A shortest time, as in "吃,time3", is read, but no step asks for it (CommonUtils::KeyWords).

namespace Inkleaf {

struct PictureQuestion {
  SoundAsset questionSound;
  std::string questionText;
  PictureAsset pic;
};
ENGINE_DESCRIBE(PictureQuestion, (), (questionSound, questionText, pic))

struct PictureFeedback {
  SoundAsset feedbackSound;
  std::string feedbackText;
  PictureAsset pic;
};
ENGINE_DESCRIBE(PictureFeedback, (), (feedbackSound, feedbackText, pic))

/// The common part of the three steps that ask one question about one picture.
class PictureTalkModule : public LessonModule {
 public:
  using QuestionData = PictureQuestion;
  using FeedbackData = PictureFeedback;

  QuestionData questionData;
  FeedbackData feedbackData;
  SoundAsset promptSound;  // helps a child who says nothing
  std::string keyword;

  CommonUtils::KeyWords ParseKeywordData() const { return CommonUtils::ParseKeyWordData(keyword); }
};
ENGINE_DESCRIBE(PictureTalkModule, (LessonModule), (questionData, feedbackData, promptSound, keyword))

/// The child answers a question in a few words.
class KeyWordTalkLessonModule : public PictureTalkModule {
 public:
  KeyWordTalkLessonModule() { activityType = "简单表达"; }
  Flags GetFlags() const override {
    return {.doReward = true, .uploadData = true, .uploadVoiceData = true, .airPlaneViewIndex = 2};
  }
};
ENGINE_DESCRIBE(KeyWordTalkLessonModule, (PictureTalkModule), ())

/// The child answers a question about a scene.
class SceneRecordLessonModule : public PictureTalkModule {
 public:
  SceneRecordLessonModule() { activityType = "场景表达"; }
  Flags GetFlags() const override {
    return {.doReward = true, .uploadData = true, .uploadVoiceData = true, .videoTransitionType = TransitionType::Fast};
  }
};
ENGINE_DESCRIBE(SceneRecordLessonModule, (PictureTalkModule), ())

/// The child says anything about a scene.
class SceneZJBDLessonModule : public PictureTalkModule {
 public:
  SceneZJBDLessonModule() { activityType = "场景说说"; }
  Flags GetFlags() const override {
    return {.uploadData = true, .uploadVoiceData = true, .videoTransitionType = TransitionType::Fast};
  }
};
ENGINE_DESCRIBE(SceneZJBDLessonModule, (PictureTalkModule), ())

/// The child finds objects, then talks about them.
class SeekAndTalkLessonModule : public LessonModule {
 public:
  using Option = SeekOption;

  PictureAsset backgroundPic;
  std::string seekQuestionText;
  SoundAsset seekQuestionSound;
  std::string talkQuestionText;
  SoundAsset talkQuestionSound;
  SoundAsset finalFeedbackSound;
  std::string feedbackString;
  PictureAsset feedbackPic;  // a whole scene
  SoundAsset hintSound;
  std::string keyword;
  std::vector<Option> optionList;

  SeekAndTalkLessonModule() { activityType = "找图表达"; }
  Flags GetFlags() const override {
    return {.doReward = true, .uploadData = true, .uploadVoiceData = true, .airPlaneViewIndex = 1};
  }
  CommonUtils::KeyWords ParseKeywordData() const { return CommonUtils::ParseKeyWordData(keyword); }
};
ENGINE_DESCRIBE(SeekAndTalkLessonModule, (LessonModule),
                (backgroundPic, seekQuestionText, seekQuestionSound, talkQuestionText, talkQuestionSound,
                 finalFeedbackSound, feedbackString, feedbackPic, hintSound, keyword, optionList))

/// The child sticks pictures on a scene, then talks about them.
class StickAndTalkLessonModule : public LessonModule {
 public:
  struct Option {
    PictureAsset icon;
    SoundAsset sound;  // played when the picture is picked up
  };

  std::string questionText;
  SoundAsset questionSound;
  PictureAsset backgroundPic;
  std::string openVoiceQuestionText;
  SoundAsset openVoiceQuestionSound;
  SoundAsset feedbackSound;
  std::string feedbackText;  // unused
  PictureAsset feedbackPic;  // unused
  std::vector<Option> optionList;

  StickAndTalkLessonModule() { activityType = "贴图表达"; }
  Flags GetFlags() const override { return {.uploadData = true, .uploadVoiceData = true, .airPlaneViewIndex = 2}; }
};
ENGINE_DESCRIBE(StickAndTalkLessonModule::Option, (), (icon, sound))
ENGINE_DESCRIBE(StickAndTalkLessonModule, (LessonModule),
                (questionText, questionSound, backgroundPic, openVoiceQuestionText, openVoiceQuestionSound,
                 feedbackSound, feedbackText, feedbackPic, optionList))

/// An open question, with pictures that help ("提示表达") or without ("直接表达").
class OpenVoiceLessonModule : public LessonModule {
 public:
  struct Option {
    SoundAsset sound;
    PictureAsset icon;
    std::string keyword;
  };

  std::string questionText;
  SoundAsset questionSound;
  PictureAsset backgroundPic;
  SoundAsset feedbackSound;
  PictureAsset feedbackPic;
  std::string feedbackText;
  std::vector<Option> optionList;
  SoundAsset promptSound;

  Flags GetFlags() const override {
    const bool anyAnswer = activityType == "直接表达";
    return {.doReward = !anyAnswer, .uploadData = anyAnswer, .uploadVoiceData = true, .airPlaneViewIndex = 2};
  }
};
ENGINE_DESCRIBE(OpenVoiceLessonModule::Option, (), (sound, icon, keyword))
ENGINE_DESCRIBE(OpenVoiceLessonModule, (LessonModule),
                (questionText, questionSound, backgroundPic, feedbackSound, feedbackPic, feedbackText, optionList,
                 promptSound))

/// The child repeats sentences ("语音跟读", "句型跟读").
class FollowReadLessonModule : public LessonModule {
 public:
  struct Question {
    SoundAsset questionSound;
    PictureAsset pic;
    std::string text;
  };

  SoundAsset questionSound;  // the introduction
  std::vector<Question> questionList;
  bool isHintVisualOpen = false;  // in a task, LessonModuleInjecter sets it

  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .uploadVoiceData = true}; }
};
ENGINE_DESCRIBE(FollowReadLessonModule::Question, (), (questionSound, pic, text))
ENGINE_DESCRIBE(FollowReadLessonModule, (LessonModule), (questionSound, questionList, isHintVisualOpen))

/// The child reads sentences about a scene.
class SceneFollowReadLessonModule : public LessonModule {
 public:
  struct Question {
    SoundAsset questionSound;
    std::string questionText;
    PictureAsset pic;
    bool showCharacterText = false;
    bool showPinYinText = false;  // the pinyin in place of the characters, which have theirs above them
  };
  struct FollowRead {
    Question question;
    std::string readString;
    std::string pinyinText;
  };

  std::vector<FollowRead> followReadList;

  SceneFollowReadLessonModule() { activityType = "场景跟读"; }
  Flags GetFlags() const override {
    return {.doReward = true, .uploadData = true, .uploadVoiceData = true, .videoTransitionType = TransitionType::Fast};
  }
};
ENGINE_DESCRIBE(SceneFollowReadLessonModule::Question, (),
                (questionSound, questionText, pic, showCharacterText, showPinYinText))
ENGINE_DESCRIBE(SceneFollowReadLessonModule::FollowRead, (), (question, readString, pinyinText))
ENGINE_DESCRIBE(SceneFollowReadLessonModule, (LessonModule), (followReadList))

/// The child says a poem, and each character that it says blows a bubble.
class PoemLessonModule : public LessonModule {
 public:
  struct PoemData {
    std::string poemString;
    SoundAsset soundInfo;
  };

  std::vector<PoemData> poemDataList;  // used if there is no poemAsset
  engine::Asset<PoemAsset> poemAsset;

  PoemLessonModule() { activityType = "妙语如珠"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = 3}; }
};
ENGINE_DESCRIBE(PoemLessonModule::PoemData, (), (poemString, soundInfo))
ENGINE_DESCRIBE(PoemLessonModule, (LessonModule), (poemDataList, poemAsset))

/// The child repeats a poem. Each such module has its own template.
class PoemReadLessonModule : public LessonModule {
 public:
  struct PoemData {
    std::string poemText;
    SoundAsset poemSound;
  };

  PictureAsset backgroundPic;  // unused; the template has the scene
  std::vector<PoemData> poemDataList;

  PoemReadLessonModule() { activityType = "动画跟读"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .uploadVoiceData = true}; }
};
ENGINE_DESCRIBE(PoemReadLessonModule::PoemData, (), (poemText, poemSound))
ENGINE_DESCRIBE(PoemReadLessonModule, (LessonModule), (backgroundPic, poemDataList))

/// The child spins a wheel, and says what it stops at.
class TurnTableLessonModule : public LessonModule {
 public:
  struct GameOption {
    SoundAsset sound;
    std::string soundText;  // pinyin
    std::string characterText;
    bool isCharacter = false;  // shows characterText, otherwise soundText
    std::string keyword;
    bool isEmpty = false;  // shows a smile instead
  };
  struct TurnTableGame {
    int totalOptionCount = 0;
    std::vector<GameOption> options;
  };

  std::vector<TurnTableGame> turnTableGames;

  TurnTableLessonModule() { activityType = "转盘游戏"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = -1}; }
};
ENGINE_DESCRIBE(TurnTableLessonModule::GameOption, (), (sound, soundText, characterText, isCharacter, keyword, isEmpty))
ENGINE_DESCRIBE(TurnTableLessonModule::TurnTableGame, (), (totalOptionCount, options))
ENGINE_DESCRIBE(TurnTableLessonModule, (LessonModule), (turnTableGames))

/// A race in which a word, said in time, makes the runner jump.
class HurdlesRaceLessonMoudle : public LessonModule {
 public:
  struct RaceTrack {
    int blockNum = 4;
    float firstPhaseDistance = 30;  // to the first hurdle
    float phaseDistance = 20;       // between two hurdles
    float lastPhaseDistance = 30;   // from the last one to the finish
    float JumpPosX = 6;             // the jump succeeds if it begins at most this far from the hurdle
    float JumpPosY = 2;             // and further from it than this
  };
  struct Runner {
    float minSpeed = 5;
    float maxSpeed = 10;
    float maxChargeSpeed = 15;
    float chargeAccelerate = 2;
    int playerFailTimes = 0;
    std::vector<int> npcFailTime;  // number of falls on a track of 3, 4, 5 … hurdles
  };
  struct JumpQuestion {
    std::string soundText;
    std::string keyword;
    std::string showCharacter;
    SoundAsset sound;  // if set, the card is shown and said once before the race
  };

  RaceTrack raceTrack;
  std::vector<Runner> runnerList;  // the first is the child's
  std::vector<JumpQuestion> jumpQuestionList;

  HurdlesRaceLessonMoudle() { activityType = "跨栏游戏"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true}; }
};
ENGINE_DESCRIBE(HurdlesRaceLessonMoudle::RaceTrack, (),
                (blockNum, firstPhaseDistance, phaseDistance, lastPhaseDistance, JumpPosX, JumpPosY))
ENGINE_DESCRIBE(HurdlesRaceLessonMoudle::Runner, (),
                (minSpeed, maxSpeed, maxChargeSpeed, chargeAccelerate, playerFailTimes, npcFailTime))
ENGINE_DESCRIBE(HurdlesRaceLessonMoudle::JumpQuestion, (), (soundText, keyword, showCharacter, sound))
ENGINE_DESCRIBE(HurdlesRaceLessonMoudle, (LessonModule), (raceTrack, runnerList, jumpQuestionList))

/// The child sings along with a film.
class KaraokeLessonModule : public LessonModule {
 public:
  std::string videoUrlKey;
  float finishStopTime = -1;  // the second whose picture stays after the song; the default depends on the semester

  /// Set by LessonModuleInjecter inside a video task. The activity passes it the function to call when that film ends.
  engine::Callback<engine::Callback<engine::Callback<>>> setupVideoFinishCallback;

  KaraokeLessonModule() { activityType = "卡拉OK"; }
  Flags GetFlags() const override { return {.uploadData = true, .airPlaneViewIndex = -1}; }
};
ENGINE_DESCRIBE(KaraokeLessonModule, (LessonModule), (videoUrlKey, finishStopTime))

}  // namespace Inkleaf
