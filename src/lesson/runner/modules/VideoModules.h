#pragma once

#include "lesson/runner/modules/SpeakingModules.h"

// A film, and the steps that are played over it while it is paused.

namespace Inkleaf {

class VideoLessonModule : public LessonModule {
 public:
  std::string videoUrlKey;  // in the backend's custom game data

  VideoLessonModule() { activityType = "播放视频"; }
};
ENGINE_DESCRIBE(VideoLessonModule, (LessonModule), (videoUrlKey))

/// The child answers a question about the film aloud.
class VideoRecordLessonModule : public LessonModule {
 public:
  struct QuestionData : PictureQuestion {
    bool useTransparentPic = false;  // draws the picture over the film; otherwise it isn't shown
  };
  struct FeedbackData : PictureFeedback {
    bool useTransparentPic = false;
  };

  QuestionData questionData;
  FeedbackData feedbackData;  // Fenno is shown saying it
  SoundAsset promptSound;
  std::string keyword;  // only "/" separates alternatives here

  VideoRecordLessonModule() { activityType = "剧情表达"; }
  Flags GetFlags() const override {
    return {.doReward = true, .uploadData = true, .uploadVoiceData = true, .airPlaneViewIndex = -1};
  }
  CommonUtils::KeyWords ParseKeywordData() const {
    return CommonUtils::ParseKeyWordData(keyword, {"/"}, "VideoRecordLessonModule！" + name);
  }
};
ENGINE_DESCRIBE(VideoRecordLessonModule::QuestionData, (PictureQuestion), (useTransparentPic))
ENGINE_DESCRIBE(VideoRecordLessonModule::FeedbackData, (PictureFeedback), (useTransparentPic))
ENGINE_DESCRIBE(VideoRecordLessonModule, (LessonModule), (questionData, feedbackData, promptSound, keyword))

/// The child talks about the film, with a hint.
class VideoExpressionLessonModule : public LessonModule {
 public:
  using QuestionData = PictureQuestion;
  using FeedbackData = PictureFeedback;
  struct HintData {
    SoundAsset hintSound;
    PictureAsset pic;
  };

  bool isQuestionSoundAutoPlay = false;
  QuestionData questionData;
  FeedbackData feedbackData;
  HintData hintData;
  std::string keyword;

  VideoExpressionLessonModule() { activityType = "视频表达"; }
  Flags GetFlags() const override {
    return {.doReward = true, .uploadData = true, .uploadVoiceData = true, .airPlaneViewIndex = -1};
  }
  CommonUtils::KeyWords ParseKeywordData() const { return CommonUtils::ParseKeyWordData(keyword); }
};
ENGINE_DESCRIBE(VideoExpressionLessonModule::HintData, (), (hintSound, pic))
ENGINE_DESCRIBE(VideoExpressionLessonModule, (LessonModule),
                (isQuestionSoundAutoPlay, questionData, feedbackData, hintData, keyword))

/// The child finds objects in the film's picture.
class VideoSeekLessonModule : public LessonModule {
 public:
  using QuestionData = SceneSeekLessonModule::QuestionData;
  using FeedbackData = PictureFeedback;
  using GameOption = SeekOption;

  QuestionData questionData;
  PictureAsset backgroundPic;  // unused; the film is the background
  FeedbackData feedbackData;
  std::vector<GameOption> optionList;
  bool isAllOptionDisappear = false;  // they all disappear when the game is solved, before its feedback is said

  VideoSeekLessonModule() { activityType = "剧情找找"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = -1}; }
};
ENGINE_DESCRIBE(VideoSeekLessonModule, (LessonModule),
                (questionData, backgroundPic, feedbackData, optionList, isAllOptionDisappear))

/// The child drags the right option into the film's picture.
class VideoAttachGameLessonModule : public LessonModule {
 public:
  struct GameOption {
    SoundAsset dragSound;
    PictureAsset icon;
    std::string text;
    bool isCorrect = false;
    bool disappearAfterDrop = false;
  };

  std::string questionText;
  SoundAsset questionSound;
  SceneActivityLessonModule::QuestionTarget questionTarget;
  bool useTransparentPic = false;  // uses questionTarget, otherwise the template's own target
  SoundAsset feedbackSound;
  PictureAsset feedbackSvg;
  std::string feedbackText;
  std::vector<GameOption> gameOptionList;
  HintMode hintMode = HintMode::Jump;
  bool isOptionTextBelow = false;
  bool isChoiceItemPosFixed = false;  // puts the options in a shuffled row, otherwise the template places them

  VideoAttachGameLessonModule() { activityType = "剧情单选"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = -1}; }
};
ENGINE_DESCRIBE(VideoAttachGameLessonModule::GameOption, (), (dragSound, icon, text, isCorrect, disappearAfterDrop))
ENGINE_DESCRIBE(VideoAttachGameLessonModule, (LessonModule),
                (questionText, questionSound, questionTarget, useTransparentPic, feedbackSound, feedbackSvg,
                 feedbackText, gameOptionList, hintMode, isOptionTextBelow, isChoiceItemPosFixed))

/// The child taps the right options.
class VideoChoiceModule : public LessonModule {
 public:
  std::string questionText;
  SoundAsset questionSound;
  PictureAsset backgroundSvg;
  PictureAsset feedbackBackgroundSvg;
  SoundAsset finalFeedbackSound;
  PictureAsset finalFeedbackSvg;
  std::string finalFeedbackText;
  std::vector<GameOption> gameOptionList;
  int correctOptionCount = 0;
  bool isQuestionSoundAutoPlay = false;

  VideoChoiceModule() { activityType = "视频单选"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = -1}; }
};
ENGINE_DESCRIBE(VideoChoiceModule, (LessonModule),
                (questionText, questionSound, backgroundSvg, feedbackBackgroundSvg, finalFeedbackSound,
                 finalFeedbackSvg, finalFeedbackText, gameOptionList, correctOptionCount, isQuestionSoundAutoPlay))

}  // namespace Inkleaf
