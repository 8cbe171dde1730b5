#include "activities/general/attach/AttachInjecters.h"

#include "activities/general/attach/GeneralAttachActivity.h"
#include "activities/general/parts/QuestionCard.h"
#include "common/collections/ListExtensions.h"
#include "common/objects/CommonLayout.h"
#include "engine/base/Log.h"
#include "lesson/behaviours/SoundBehaviours.h"
#include "lesson/chains/PlayChain.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Lesson::DataInjecterNS {

using namespace Inkleaf::CommonUtils;
using Core::ActivitySoundManager;
using engine::Callback;
using engine::Ref;
using engine::Routine;
using engine::SceneObject;
using engine::Tween;
using Inkleaf::PracticeActivity;

namespace {

GeneralAttachActivity& Attaching(PracticeActivity& activity) { return activity.Object().Need<GeneralAttachActivity>(); }

bool SaysSomething(const engine::Component& part) {
  return part.Object().GetBelow<PlayVOBehaviour>(engine::Include::Inactive);
}

SceneObject& CopyWithIcon(const SceneObject& original, SceneObject& parent,
                          const engine::Asset<engine::VectorPicture>& picture) {
  SceneObject& copy = engine::Duplicate(original, &parent);
  Ref(copy.Find("Icon"))->Need<engine::ShowsPicture>().SetPicture(picture);
  copy.SetActive(true);
  return copy;
}

}  // namespace

void AttachDataInjecter::MatchingUI::ShowQuestion(const std::string& words, const Sound& sound) const {
  if (text) text->SetText(Inkleaf::TextOrWords(words, sound));
  if (voiceButton) voiceButton->SetSoundInfo(sound);
}

std::vector<Ref<LessonAttachArea>> AttachDataInjecter::MatchingUI::MakePairs(
    const std::vector<MatchingVisual>& visuals) const {
  std::vector<Ref<LessonAttachArea>> areas;
  LessonDragItems items;
  matchingArea->SetActive(false);
  matchingItem->SetActive(false);
  for (const MatchingVisual& visual : visuals) {
    SceneObject& area = CopyWithIcon(*matchingArea, *areaParent, visual.areaSvg);
    SceneObject& item = CopyWithIcon(*matchingItem, *itemParent, visual.itemSvg ? visual.itemSvg : visual.areaSvg);
    area.SetName(fmt::format("Area{}", areas.size() + 1));
    item.SetName(fmt::format("Item{}", areas.size() + 1));
    if (SceneObject* label = area.Find("Text")) label->Need<engine::Text>().SetText(visual.description);
    items.emplace_back(&item.Need<LessonDragItem>());
    items.back()->InjectDragStartVO(visual.itemSound, item.NeedAbove<PracticeActivity>());
    areas.emplace_back(&area.Need<LessonAttachArea>())->allowedItems.push_back(items.back());
  }
  LayoutAsLine(areas, borderMinX, borderMaxX, false);
  LayoutAsLine(items, borderMinX, borderMaxX, true);
  return areas;
}

void AttachDataInjecter::Inject(PracticeActivity& practiceActivity) {
  matchingUi.ShowQuestion(matchingData.questionText, matchingData.questionSound);
  Attaching(practiceActivity).areas = matchingUi.MakePairs(matchingData.visuals);
}

// Things in the template.

void CustomAttachInjecter::MatchingVisualCustom::Wire() const {
  dropArea->allowedItems = dragItems;
  if (matchSound && !SaysSomething(*dropArea))
    AddFinishListener<PlayVOBehaviour>("PlayVO", *dropArea).AddVos(matchSound);
}

void CustomAttachInjecter::MatchingDataCustom::Wire(GeneralAttachActivity& activity) const {
  activity.jamItems = jamItems;
  activity.areas.clear();
  for (const MatchingVisualCustom& visual : visualsCustom) {
    visual.Wire();
    activity.areas.push_back(visual.dropArea);
  }
  for (const auto& [item, sound] : itemSoundData) {
    if (!SaysSomething(*item)) item->InjectDragStartVO(sound, activity);
  }
}

void CustomAttachInjecter::Inject(PracticeActivity& practiceActivity) {
  matchingUi.ShowQuestion(matchingDataCustom.questionText, matchingDataCustom.questionSound);
  matchingDataCustom.Wire(Attaching(practiceActivity));
}

void CustomAttachInjecter::OnStartPractice() {
  if (matchingUi.voiceButton) matchingUi.voiceButton->PlaySound();
}

void CustomAttachInjecter::OnFinishLogic(Callback<> callback) {
  if (!matchingDataCustom.rewardSound) return callback();
  CallAfter(ActivitySoundManager::Play(matchingDataCustom.rewardSound), std::move(callback));
}

void CustomAttachPlayCombineInjecter::OnEndPractice(Callback<> callback) {
  if (!combinePoint) return callback();
  Start(Combine(std::move(callback)));
}

Routine CustomAttachPlayCombineInjecter::Combine(Callback<> callback) {
  constexpr double kStep = 0.25;
  for (const MatchingVisualCustom& visual : matchingDataCustom.visualsCustom) {
    for (const auto& item : visual.dragItems) Tween::Move(item->Object(), combinePoint->transform.Position(), kStep);
  }
  co_await engine::Seconds(kStep);

  for (const MatchingVisualCustom& visual : matchingDataCustom.visualsCustom) {
    for (const auto& item : visual.dragItems) {
      item->Object().SetParent(combinePoint.Get());  // otherwise it would move with its shrinking area
      Tween::Scale(item->Object(), 0, kStep);
    }
    Tween::Scale(visual.dropArea->Object(), 0, kStep);
  }
  ActivitySoundManager::Play(appearSound);
  if (appearEffect) {
    appearEffect->Object().SetActive(true);
    appearEffect->Play(0);
  }
  if (matchingBackGround) Tween::Scale(*matchingBackGround, 1, kStep).Ease(engine::Ease::OutBack);
  co_await engine::Seconds(endSound ? ActivitySoundManager::Play(endSound) : kStep);
  callback();
}

// The hat.

void MagicHatInjecter::Inject(PracticeActivity& practiceActivity) {
  GeneralAttachActivity& activity = Attaching(practiceActivity);
  AttachDataInjecter::MatchingUI{voiceButton, text}.ShowQuestion(questionText, questionSound);
  if (onFinish) onFinish->DoInitialize();
  if (itemDataList.size() > itemViewList.size()) {
    engine::log::Error("{} has room for {} things, not for {}", Label(), itemViewList.size(), itemDataList.size());
  }
  activity.areas = {magicHat};
  activity.jamItems.clear();
  magicHat->allowedItems.clear();
  LessonDragItems shown;
  for (const auto& [icon, item] : itemViewList) {
    item->Object().SetActive(shown.size() < itemDataList.size());
    if (!item->Object().IsActive()) continue;
    const ItemData& data = itemDataList[shown.size()];
    icon->SetPicture(data.iconAsset);
    item->InjectDragStartVO(data.sound, activity);
    (data.isCorrect ? magicHat->allowedItems : activity.jamItems).push_back(item);
    shown.push_back(item);
  }
  magicHat->maxItemCount = static_cast<int>(magicHat->allowedItems.size());
  if (shown.empty()) return;

  // If there are fewer things than places, each stands in the middle of an equal part of the row, not at its very ends.
  const auto x = [](const ItemView& view) { return view.dragItem->GetTransform().LocalPosition().x; };
  const float left = x(itemViewList.front()), right = x(itemViewList.back());
  const float margin = shown.size() < itemViewList.size() ? (right - left) / (2 * static_cast<float>(shown.size())) : 0;
  ZM::ListExtensions::Shuffle(shown);  // LayoutAsLine would never shuffle the first to the left
  LayoutAsLine(shown, left + margin, right - margin, false);
}

void MagicHatInjecter::OnStartPractice() {
  if (voiceButton) voiceButton->PlaySound();
}

void MagicHatInjecter::OnFinishLogic(Callback<> callback) { Start(Surprise(std::move(callback))); }

Routine MagicHatInjecter::Surprise(Callback<> callback) {
  const auto shown = Core::PlayChain(onFinish);
  co_await engine::Seconds(ActivitySoundManager::Play(rewardSound));
  co_await shown;
  callback();
}

}  // namespace ZM::LK::Lesson::DataInjecterNS
