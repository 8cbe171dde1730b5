#include "activities/characters/steps/CombinePinYinActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Text.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::LessonModulize {

using Core::ActivitySoundManager;

void CombinePinYinActivity::SetData(const Inkleaf::CharacterPractice_L7LessonModule& module) {
  SetQuestion(module.s5QuestionText, module.s5QuestionSound);
  feedbackText->SetText(Inkleaf::TextOrWords(module.s5FeedbackText, module.s5FeedbackSound));
  feedbackSoundInfo = module.s5FeedbackSound;
  characterCardView->SetData(module.character).Forget();
  const std::string pinyin = module.s5Pinyin.empty() ? module.character.PinyinWithTone() : module.s5Pinyin;
  completePinYin->SetText(pinyin);

  auto areas = module.s5AreaList;
  std::erase_if(areas, [](const auto& area) { return !area.isArea; });
  std::vector<std::string> missing;
  for (const auto& area : areas) missing.push_back(area.areaName);
  const auto& gaps = inCompletePinYin->SetText(pinyin, missing, false);
  if (gaps.empty()) throw std::runtime_error(fmt::format("no area of s5AreaList is a part of \"{}\"", pinyin));

  constexpr float kAreaWidth = 2.375f;
  const std::array patterns{areaTemplate_1, areaTemplate_2, areaTemplate_3};
  for (std::size_t i = 0; i < gaps.size(); ++i) {
    AttachArea& blank = AddBlank(*patterns.at(std::min(engine::utf8::Count(gaps[i].text), 3) - 1));
    blank.attachKey = areas[i].attachKey;
    blank.maxItemCount = areas[i].maxItemCount;
    blank.GetTransform().SetLocalPosition(gaps[i].center);
    blank.GetTransform().SetLocalScale({gaps[i].size.x / kAreaWidth, gaps[i].size.x / kAreaWidth, 1});
  }
  for (const auto& item : module.s5ItemList) {
    const auto sayItself = engine::Bind(this, [sound = item.sound] { ActivitySoundManager::Play(sound); });
    AddTile(item.itemName, item.attachKeys, sayItself)
        .Object()
        .GetBelow<engine::Text>(engine::Include::Inactive)
        ->SetText(item.itemName);
  }
  LayOutTiles();
}

engine::Routine CombinePinYinActivity::Play() {
  voiceButton->PlaySound();
  co_await PlayTiles();
  inCompletePinYin->Object().SetActive(false);
  completePinYin->Object().SetActive(true);
  for (const auto& blank : Game().areas) blank->Object().SetActive(false);

  voiceButton->StopSound();
  voiceButton->Object().SetActive(false);
  questionText->Object().SetActive(false);
  feedbackText->Object().SetActive(true);
  co_await engine::Seconds(ActivitySoundManager::Play(feedbackSoundInfo));
}

}  // namespace ZM::LK::LessonModulize
