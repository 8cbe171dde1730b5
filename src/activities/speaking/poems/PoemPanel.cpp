#include "activities/speaking/poems/PoemPanel.h"

#include "engine/tween/Tween.h"
#include "lesson/sound/GeneralSoundPlayer.h"

#include <ranges>

namespace Inkleaf {

using namespace engine;

namespace {
constexpr double kSlideTime = 0.3;
}

void PoemPanel::Read(const PoemReadLessonModule& module) {
  poemAsset = {};
  std::vector<Line> source;
  for (const auto& line : module.poemDataList) source.push_back({line.poemText, line.poemSound});
  Merge(source);
}

void PoemPanel::Merge(const std::vector<Line>& source) {
  poemDataList.resize(source.size());
  for (std::size_t i = 0; i < source.size(); ++i) {
    poemDataList[i].Poem = source[i].text;
    poemDataList[i].PoemSound = source[i].sound;
  }
}

auto PoemPanel::CollectLines() -> std::vector<Line> {
  if (poemAsset) Merge(poemAsset->poemData.PoemLines);
  std::vector<Line> all;
  for (PoemData& line : poemDataList) {
    all.push_back({line.Poem, line.PoemSound});
    std::erase_if(line.CallbackList, [](const PoemCallback& reaction) { return !reaction.Callback; });
  }
  for (const PoemData& line : poemDataList | std::views::reverse) {
    for (const PoemCallback& reaction : line.CallbackList | std::views::reverse) reaction.Callback->DoInitialize();
  }
  return all;
}

Routine PoemPanel::PresentLine() {
  if (currentLineIndex > 0) co_await Seconds(pace.betweenLines);
  if (pinyin) pinyin->RefreshPinyinPart(CurrentLine().text, PinyinOf(CurrentLine()));
  RefreshTextColorByHitArr();
  if (pace.modelReading) {
    voiceButton->SetSoundInfo(CurrentLine().sound);
    ChangePoemTextPanelView(true);
  }
  co_await Tween::MoveLocal(*poemTextPanel, poemTextPanelShowPos->transform.LocalPosition(), kSlideTime);
  if (!pace.modelReading) co_return;
  co_await Seconds(voiceButton->PlaySound() + pace.afterModel);
  ChangePoemTextPanelView(false);
}

void PoemPanel::ChangePoemTextPanelView(bool isFollowRead) {
  Ref(poemTextPanel->Find("Bg/YellowBg"))->SetActive(isFollowRead);
  Ref(poemTextPanel->Find("Bg/GrayBg"))->SetActive(!isFollowRead);
  Ref(poemTextPanel->Find("VoiceSoundButton"))->SetActive(isFollowRead);
}

void PoemPanel::ShowHit(int index, int, std::optional<int>) {
  for (const PoemCallback& reaction : poemDataList.at(currentLineIndex).CallbackList) {
    if (reaction.CharacterIndex != index) continue;
    ZM::LK::Core::GeneralSoundPlayer::PlaySound("LK_SFX_MagicAppear02");
    reaction.Callback->StartInteract({});
  }
  RefreshTextColorByHitArr();
}

Routine PoemPanel::ConcludeLine() {
  co_await Seconds(pace.beforePanelOut);
  Tween::MoveLocal(*poemTextPanel, poemTextPanelHidePos->transform.LocalPosition(), kSlideTime);
  co_await Seconds(pace.afterPanelOut);

  int playing = 0;
  Owner listener;
  for (const PoemCallback& reaction : poemDataList.at(currentLineIndex).CallbackList) {
    const int index = reaction.CharacterIndex;
    if (index < 0 || index >= std::ssize(lineHits) || lineHits[index]) continue;
    ++playing;
    reaction.Callback->StartInteract(Bind(&listener, [&playing](auto&) { --playing; }));
  }
  if (pace.waitsForReactions) co_await Until([&] { return playing <= 0; });
  co_await Seconds(pace.afterReactions);
}

}  // namespace Inkleaf
