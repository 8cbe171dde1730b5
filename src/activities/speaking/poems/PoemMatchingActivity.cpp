#include "activities/speaking/poems/PoemMatchingActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "activities/speaking/follow/LineReading.h"
#include "common/log/LKLogger.h"
#include "engine/scene/Time.h"
#include "engine/tween/Tween.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using namespace engine;
using ZM::LK::Core::ActivitySoundManager;

void PoemMatchingActivity::Initialize() {
  if (!poemAsset || !FillFromAsset()) wholePoem = nullptr;
  GeneralAttachActivity::Initialize();
  for (std::size_t i = 0; i < poemItems.size(); ++i) {
    PoemItem& item = poemItems[i];
    if (!item.drag2D) item.drag2D = &item.transform->Need<ZMDrag2D>();
    item.drag2D->OnDragStart.Add(this, [this, i](ZMDrag&) { PlaySound(poemItems.at(i)); });
  }
  if (appearEffect) appearEffect->Object().SetActive(false);
}

bool PoemMatchingActivity::FillFromAsset() {
  const PoemAsset::PoemData& poem = poemAsset->poemData;
  if (poem.PoemLines.size() != poemItems.size()) {
    LKLogger::LogError(fmt::format("诗歌数据行数与选项行数不同！{}-{}", poem.PoemLines.size(), poemItems.size()));
    return false;
  }
  std::vector<std::string> texts;
  for (std::size_t i = 0; i < poemItems.size(); ++i) {
    const PoemAsset::PoemLine& line = poem.PoemLines[i];
    texts.push_back(TextOrWords(line.text, line.sound));
    poemItems[i].poemSound = line.sound;
    poemItems[i].poemQueueSound = {};
    Ref(poemItems[i].transform->GetBelow<Text>(Include::Inactive))->SetText(texts.back());
  }
  if (titleText) titleText->SetText(poem.title);
  if (authorText) authorText->SetText(poem.author);
  if (wholePoem) wholePoem->AddPoemLines(texts, PinyinOf(poem.PoemLines));
  return true;
}

void PoemMatchingActivity::StartPractice() {
  GeneralAttachActivity::StartPractice();
  AskAgain();
}

float PoemMatchingActivity::PlaySound(const PoemItem& poemItem) {
  currentPlay.StopSound();
  currentPlay.SoundInfoList = poemItem.poemQueueSound.SoundInfoList;
  if (currentPlay.SoundInfoList.empty() && poemItem.poemSound) currentPlay.SoundInfoList = {poemItem.poemSound};
  return currentPlay.PlaySound(*this);
}

Routine PoemMatchingActivity::CorFinishLogic() {
  co_await Until([&] { return !currentPlay.IsSoundPlaying(); }, 20);
  for (const PoemItem& item : poemItems) Tween::Move(*item.transform, combinePoint->transform.Position(), 0.25);
  co_await Seconds(0.25);

  ActivitySoundManager::Play(appearSound);
  if (appearEffect) {
    appearEffect->Object().SetActive(true);
    appearEffect->Play(0);
  }
  for (int line = 0; wholePoem && line < std::ssize(poemItems); ++line) wholePoem->ShowPoemLine(line, 0.5f);
  co_await Tween::Scale(*poemBackground, 1.f, 0.5).Ease(Ease::OutBack);
  co_await Seconds(2);
  currentPlay.StopSound();
  CheckRewardAndFinish();
}

}  // namespace Inkleaf
