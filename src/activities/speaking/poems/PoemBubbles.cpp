#include "activities/speaking/poems/PoemBubbles.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/assets/Template.h"
#include "engine/base/Random.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

using namespace engine;

void PoemContent::SetPoemData(const LineReading::Line& line) {
  poemString = GetReadTextDict(line.text);
  text->SetText(line.text);
  if (pinyin) pinyin->RefreshPinyinPart(line.text, PinyinOf(line));
  soundPlayButton->SetSoundInfo(line.sound);
}

void PoemBubbles::Read(const PoemLessonModule& module) {
  poemAsset = module.poemAsset;
  poemDataList = module.poemDataList;
  if (CollectLines().empty()) throw std::runtime_error("expected a poemAsset or a poemDataList with a line");
}

auto PoemBubbles::CollectLines() -> std::vector<Line> {
  if (poemAsset) return poemAsset->poemData.PoemLines;
  std::vector<Line> all;
  for (const auto& line : poemDataList) all.push_back({line.poemString, line.soundInfo});
  return all;
}

void PoemBubbles::MakeCards() {
  SceneObject& pattern = poemContentTemplate->Object();
  for (std::size_t line = 1, count = CollectLines().size(); line <= count; ++line) {
    SceneObject& card = Duplicate(pattern, pattern.Parent());
    card.SetName(fmt::format("Line{}", line));
    poemContents.emplace_back(&card.Need<PoemContent>());
  }
  pattern.SetActive(false);
}

void PoemBubbles::ShowNothingSaid() {
  for (std::size_t i = 0; i < lines.size(); ++i) {
    poemContents.at(i)->SetPoemData(lines[i]);
    poemContents.at(i)->GetTransform().SetPosition(contentStandByPos->transform.Position());
  }
  if (!fennoPlace) fennoPlace = fenno->GetTransform().LocalPosition();
  fenno->GetTransform().SetLocalPosition(*fennoPlace);
  fenno->LoadAnimal();
  if (!bubble_Tool) bubble_Tool = Ref(fenno->Animal())->Object().Find("Bubble_Tool");
  bubble_Tool->SetActive(true);
}

Routine PoemBubbles::Ask(SoundAsset question) {
  fenno->PlayAnimalAnimation("Wave", 0);
  return LineReading::Ask(question);
}

Routine PoemBubbles::PresentLine() {
  co_await Tween::Move(Card().Object(), contentDisplayPos->transform.Position(), contentMovingTime).Ease(Ease::OutBack);
  co_await Seconds(Card().soundPlayButton->PlaySound());
}

void PoemBubbles::ShowHit(int, int score, std::optional<int> volume) {
  fenno->PlayAnimalAnimation("BubbleOnce", 0);
  bubbleManager->CreateBubbleByScore(score, volume.value_or(Random::Int(5, 100)), currentLineIndex);
  Card().SetCharacterHit(lineHits);
}

Routine PoemBubbles::ConcludeLine() {
  co_await Seconds(1);
  fenno->PlayAnimalAnimation("Bubble_Idle", 0);
  co_await Tween::Move(Card().Object(), contentGoOutPos->transform.Position(), 0.5).Ease(Ease::OutBack);
}

Routine PoemBubbles::ConcludeAll() {
  co_await bubbleManager->CorPlayRewardBubble();
  fenno->PlayAnimalAnimation("Happy", 0);
  co_await Seconds(3);
  bubble_Tool->SetActive(false);
  bubbleManager->BreakAllBubble();
  co_await Seconds(1.5);
  co_await Tween::Move(fenno->Object(), Axis::Y, -15, 0.5);
}

}  // namespace Inkleaf
