#pragma once

#include "lesson/language/Character.h"
#include "lesson/runner/modules/LessonModule.h"
#include "lesson/stage/hints/HintBehavior.h"

// Steps in which the child chooses objects, in a scene or on cards.

namespace Inkleaf {

using ZM::LK::Core::Character;
using ZM::LK::Core::HintMode;

/// One card of a drag game. In a file, a spoken line of a single character is a wrong card with that character.
struct GameOption {
  SoundAsset dragSound;  // played when it is dropped on the answer
  PictureAsset icon;
  PictureAsset feedbackSvg;  // shown after a right answer
  std::string text;
  bool isCorrect = false;
  Character character;
  std::vector<int> shownStrokes;  // of the character, counted from 1
};
ENGINE_DESCRIBE(GameOption, (), (dragSound, icon, feedbackSvg, text, isCorrect, character, shownStrokes))

void ReadField(GameOption& to, const boost::json::value& from, engine::FieldReader& reader);

/// An object in a scene that the child finds by a tap.
struct SeekOption {
  bool isCorrect = false;
  PictureAsset icon;
  PictureAsset feedbackIcon;  // shown when the object is found
  SoundAsset feedbackSound;
};
ENGINE_DESCRIBE(SeekOption, (), (isCorrect, icon, feedbackIcon, feedbackSound))

/// The common part of the four games in which choices are dragged into a scene.
class SceneActivityLessonModule : public LessonModule {
 public:
  /// A place in the scene for choices.
  struct QuestionTarget {
    PictureAsset svg;
    SoundAsset sound;  // if set, a tap plays it
    std::string soundText;
    PictureAsset hintSvg;  // the outline that blinks; it also gives the size
    PictureAsset visualIndicator;
    PictureAsset cover;  // takes choices as well, but has no light
    PictureAsset feedbackSvg;
    SoundAsset feedbackSound;
    std::string feedbackSoundText;
    std::string attachKey;  // one character
    int maxItemCount = 1;
  };
  /// The reaction to a right choice. Only a SceneMultiSelectLessonModule shows it.
  struct ChoiceFeedback {
    PictureAsset svg;
    SoundAsset sound;
    std::string soundText;
    bool disappearAfterNewDrop = false;
  };
  struct Choice {
    PictureAsset svg;
    SoundAsset sound;
    std::string soundText;
    bool disappearAfterDrop = false;
    std::string attachKeys;  // the keys of all targets that accept it
    bool isCorrect = false;
    ChoiceFeedback choiceFeedback;

    bool Fits(const QuestionTarget& target) const {
      return !target.attachKey.empty() && attachKeys.find(target.attachKey) != std::string::npos;
    }
  };

  std::string questionText;
  SoundAsset questionSound;
  PictureAsset questionSvg;      // the scene
  PictureAsset feedbackSvg;      // the scene once it is solved
  PictureAsset feedbackHintSvg;  // unused
  SoundAsset feedbackSound;
  std::string feedbackSoundText;
  std::vector<Choice> choiceList;

  Flags GetFlags() const override {
    return {.doReward = true, .uploadData = true, .videoTransitionType = TransitionType::Fast};
  }
};
ENGINE_DESCRIBE(SceneActivityLessonModule::QuestionTarget, (),
                (svg, sound, soundText, hintSvg, visualIndicator, cover, feedbackSvg, feedbackSound, feedbackSoundText,
                 attachKey, maxItemCount))
ENGINE_DESCRIBE(SceneActivityLessonModule::ChoiceFeedback, (), (svg, sound, soundText, disappearAfterNewDrop))
ENGINE_DESCRIBE(SceneActivityLessonModule::Choice, (),
                (svg, sound, soundText, disappearAfterDrop, attachKeys, isCorrect, choiceFeedback))
ENGINE_DESCRIBE(SceneActivityLessonModule, (LessonModule),
                (questionText, questionSound, questionSvg, feedbackSvg, feedbackHintSvg, feedbackSound,
                 feedbackSoundText, choiceList))

/// One choice goes to one target.
class SceneSelectLessonModule : public SceneActivityLessonModule {
 public:
  QuestionTarget questionTarget;
  HintMode hintMode = HintMode::Jump;
  bool isOptionTextBelow = false;  // the choices are ordinary pictures, in a shuffled row on a tray
  bool wrongOptionsDisappear = false;

  SceneSelectLessonModule() { activityType = "场景单选"; }
};
ENGINE_DESCRIBE(SceneSelectLessonModule, (SceneActivityLessonModule),
                (questionTarget, hintMode, isOptionTextBelow, wrongOptionsDisappear))

/// Several choices go to one target.
class SceneMultiSelectLessonModule : public SceneActivityLessonModule {
 public:
  struct QuestionFeedback {
    PictureAsset feedbackSvg;
    PictureAsset feedbackHintSvg;
    SoundAsset feedbackSound;
  };

  QuestionTarget questionTarget;
  std::vector<QuestionFeedback> feedbackList;  // how the target looks after each right drop
  HintMode hintMode = HintMode::Jump;
  bool isOptionTextBelow = false;
  bool wrongOptionsDisappear = false;

  SceneMultiSelectLessonModule() { activityType = "场景复选"; }
};
ENGINE_DESCRIBE(SceneMultiSelectLessonModule::QuestionFeedback, (), (feedbackSvg, feedbackHintSvg, feedbackSound))
ENGINE_DESCRIBE(SceneMultiSelectLessonModule, (SceneActivityLessonModule),
                (questionTarget, feedbackList, hintMode, isOptionTextBelow, wrongOptionsDisappear))

/// Each choice goes to a target of its own.
class SceneMatchLessonModule : public SceneActivityLessonModule {
 public:
  std::vector<QuestionTarget> questionTargetList;
  HintMode hintMode = HintMode::Jump;
  bool isOptionTextBelow = false;

  SceneMatchLessonModule() { activityType = "场景匹配"; }
};
ENGINE_DESCRIBE(SceneMatchLessonModule, (SceneActivityLessonModule), (questionTargetList, hintMode, isOptionTextBelow))

/// The targets are cut out of the scene.
class ScenePickLessonModule : public SceneActivityLessonModule {
 public:
  std::vector<QuestionTarget> questionTargetList;

  ScenePickLessonModule() { activityType = "场景抠图"; }
};
ENGINE_DESCRIBE(ScenePickLessonModule, (SceneActivityLessonModule), (questionTargetList))

/// The child finds the right objects in a scene.
class SceneSeekLessonModule : public LessonModule {
 public:
  struct QuestionData {
    SoundAsset questionSound;
    std::string questionText;
  };
  struct FeedbackData {
    SoundAsset feedbackSound;
    std::string feedbackText;
    PictureAsset feedbackPic;
  };
  using GameOption = SeekOption;

  QuestionData questionData;
  PictureAsset backgroundPic;
  FeedbackData feedbackData;
  std::vector<GameOption> optionList;
  bool wrongOptionsDisappear = false;

  SceneSeekLessonModule() { activityType = "场景找找"; }
  Flags GetFlags() const override {
    return {.doReward = true, .uploadData = true, .videoTransitionType = TransitionType::Fast};
  }
};
ENGINE_DESCRIBE(SceneSeekLessonModule::QuestionData, (), (questionSound, questionText))
ENGINE_DESCRIBE(SceneSeekLessonModule::FeedbackData, (), (feedbackSound, feedbackText, feedbackPic))
ENGINE_DESCRIBE(SceneSeekLessonModule, (LessonModule),
                (questionData, backgroundPic, feedbackData, optionList, wrongOptionsDisappear))

/// The child finds the one right picture ("找一找单"), or all right ones ("找一找复").
class FindThemOutLessonModule : public LessonModule {
 public:
  std::string questionText;
  SoundAsset questionSound;
  PictureAsset backgroundPic;
  SoundAsset feedbackSound;
  std::string feedbackString;  // unused
  std::vector<SeekOption> optionList;

  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = 1}; }
};
ENGINE_DESCRIBE(FindThemOutLessonModule, (LessonModule),
                (questionText, questionSound, backgroundPic, feedbackSound, feedbackString, optionList))

/// The child drags the one right card onto the answer ("拖图单选"), or several ("拖图复选").
class AttachGameModule : public LessonModule {
 public:
  std::string questionText;
  SoundAsset questionSound;
  PictureAsset backgroundSvg;
  PictureAsset feedbackBackgroundSvg;
  SoundAsset finalFeedbackSound;
  PictureAsset finalFeedbackSvg;
  Character character;            // the incomplete one, only in "拼拼汉字"
  std::vector<int> shownStrokes;  // those that it lacks, counted from 1
  std::string finalFeedbackText;
  std::vector<GameOption> gameOptionList;
  int correctOptionCount = 0;  // the game ends after this many right cards; default: after all

  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = 1}; }
};
ENGINE_DESCRIBE(AttachGameModule, (LessonModule),
                (questionText, questionSound, backgroundSvg, feedbackBackgroundSvg, finalFeedbackSound,
                 finalFeedbackSvg, character, shownStrokes, finalFeedbackText, gameOptionList, correctOptionCount))

/// The child puts the missing part into a character.
class CombineCharacterLessonModule : public AttachGameModule {
 public:
  PictureAsset correctPartSvg;  // unused

  CombineCharacterLessonModule() { activityType = "拼拼汉字"; }
};
ENGINE_DESCRIBE(CombineCharacterLessonModule, (AttachGameModule), (correctPartSvg))

}  // namespace Inkleaf
