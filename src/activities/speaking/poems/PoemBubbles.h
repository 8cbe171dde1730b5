#pragma once

#include "activities/general/parts/ReadAlong.h"
#include "activities/general/parts/SoundPlayButton.h"
#include "activities/speaking/follow/LineReading.h"
#include "activities/speaking/poems/BubbleManager.h"
#include "engine/ui/Text.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "lesson/stage/hosts/LessonAnimalHolder.h"

namespace Inkleaf {

/// A line on a card, with the button that reads it.
class PoemContent : public engine::Component {
 public:
  engine::Ref<SoundPlayButton> soundPlayButton;
  engine::Ref<engine::Text> text;
  engine::Ref<PinyinDisplayer> pinyin;

  void SetPoemData(const LineReading::Line& line);
  /// Needs a flag for each Chinese character. Punctuation takes the colour of the character before it.
  void SetCharacterHit(const std::vector<bool>& hitArr) { text->SetText(poemString.Colored(hitArr, spokenColor)); }

 private:
  ReadingText poemString;
};
ENGINE_DESCRIBE(PoemContent, (engine::Component), (soundPlayButton, text, pinyin))

/// Lines on cards that slide past. For each character that the child says, Fenno blows a bubble.
class PoemBubbles : public LineReading, public Reads<PoemLessonModule> {
 public:
  engine::Asset<PoemAsset> poemAsset;
  std::vector<PoemLessonModule::PoemData> poemDataList;  // used if there is no poemAsset
  engine::Ref<BubbleManager> bubbleManager;
  engine::Ref<PoemContent> poemContentTemplate;
  engine::Ref<engine::SceneObject> contentStandByPos, contentDisplayPos, contentGoOutPos;
  float contentMovingTime = 1;
  engine::Ref<ZM::LK::Core::LessonAnimalHolder> fenno;
  engine::Ref<engine::SceneObject> bubble_Tool;  // default: the one that Fenno carries

 protected:
  /// Called before the activity collects its child components, which include the cards' buttons.
  void MakeCards();

 private:
  void Read(const PoemLessonModule& module) override;
  std::vector<Line> CollectLines() override;
  void ShowNothingSaid() override;
  engine::Routine Ask(SoundAsset question) override;
  engine::Routine PresentLine() override;
  void ShowHit(int index, int score, std::optional<int> volume) override;
  void ShowLineUnsaid() override { Card().SetCharacterHit(lineHits); }
  void ShowSilence(bool silent) override { fenno->PlayAnimalAnimation(silent ? "Bubble_ErrorIdle" : "BubbleIdle", 0); }
  engine::Routine ConcludeLine() override;
  engine::Routine ConcludeAll() override;
  PoemContent& Card() const { return *poemContents.at(currentLineIndex); }

  std::vector<engine::Ref<PoemContent>> poemContents;
  std::optional<glm::vec3> fennoPlace;
};
ENGINE_DESCRIBE(PoemBubbles, (LineReading),
                (poemAsset, poemDataList, bubbleManager, poemContentTemplate, contentStandByPos, contentDisplayPos,
                 contentGoOutPos, contentMovingTime, fenno, bubble_Tool))

}  // namespace Inkleaf
