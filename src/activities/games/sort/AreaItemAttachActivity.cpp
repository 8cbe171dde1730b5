#include "activities/games/sort/AreaItemAttachActivity.h"

#include "activities/general/parts/AutoResizeChoiceItem.h"
#include "activities/general/parts/LayoutManager.h"
#include "activities/general/parts/QuestionCard.h"
#include "common/effects/EffectPlayer.h"
#include "common/objects/CommonLayout.h"
#include "engine/assets/Template.h"
#include "engine/stage/Groups.h"
#include "engine/ui/Text.h"
#include "lesson/chains/PlayChain.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace ZM::LK::LessonModulize {

using Core::ActivitySoundManager;
using engine::Component;
using engine::Include;
using engine::Picture;
using engine::Ref;
using engine::Routine;
using engine::SceneObject;
using Inkleaf::TextOrWords;
using Lesson::DataInjecterNS::AutoResizeChoiceItem;
namespace CommonUtils = Inkleaf::CommonUtils;

struct AreaItemAttachActivity::Kind {
  std::string_view activityType;
  void (AreaItemAttachActivity::*build)(const SortModule&);
  const char* firstTimeName;
  const char* label = nullptr;       // the path to an item's label, which is hidden while the item is dragged
  int threeStars = 0, twoStars = 1;  // the highest number of wrong drops for each
  bool areasAnswer = false;          // the areas react with their feedback sound and picture
  bool gathers = false;              // the areas hop instead of the items, swallow them, and are hidden at the end
  bool wrongOnesLeave = false;
};

namespace {

template <class T>
T& PartOf(const Component& whole, std::string_view path) {
  SceneObject* part = whole.Object().Find(path);
  if (!part) throw std::runtime_error(fmt::format("{} has no {}", whole.Object().Path(), path));
  return part->Need<T>();
}

const Inkleaf::LayoutManager& RowOf(Inkleaf::AnyObject member) {
  return member->Parent()->Need<Inkleaf::LayoutManager>();
}

/// Shows a thing to drag. Throws if there is no picture of it: nobody could see it, and so the step is left out.
Picture& Show(const AttachItem& thing, const PictureAsset& picture) {
  auto& icon = PartOf<Picture>(thing, "icon");
  icon.SetPicture(picture);
  if (icon.IsMissing()) throw std::runtime_error("there is no picture of what a child has to drag");
  return icon;
}

/// The drawing order from a picture's name: "tree_3" is above "garden_1". A name without a number has order 0.
int OrderOf(const PictureAsset& layer) {
  return layer.Path().find('_') == std::string::npos ? 0 : CommonUtils::GetSortingOrderForSvg(layer.Path());
}

}  // namespace

// Setup.

void AreaItemAttachActivity::Read(const SortModule& module) {
  using Me = AreaItemAttachActivity;
  // clang-format off
  static constexpr Kind kinds[] = {
      {.activityType = "听句填句", .build = &Me::BuildSentence, .firstTimeName = "TJTJActivity", .label = "Visual/Text",
       .wrongOnesLeave = true},
      {.activityType = "一一匹配", .build = &Me::BuildPairs, .firstTimeName = "YYPPActivity", .label = "Text",
       .areasAnswer = true},
      {.activityType = "抠图分类", .build = &Me::BuildCategories, .firstTimeName = "YYPPActivity", .gathers = true},
      {.activityType = "排列顺序", .build = &Me::BuildOrder, .firstTimeName = "PLSXActivity", .label = "TextBorder",
       .threeStars = 3, .twoStars = 6}};
  // clang-format on
  questionText->SetText(TextOrWords(module.questionText, module.questionSound));
  voiceButton->SetSoundInfo(module.questionSound);
  feedbackText->SetText(TextOrWords(module.feedbackText, module.feedbackSound));
  feedbackSvg->SetPicture(module.feedbackPic);
  const Kind* found = std::ranges::find(kinds, module.activityType, &Kind::activityType);
  if (found == std::end(kinds)) return;
  kind = found;
  (this->*kind->build)(module);
}

void AreaItemAttachActivity::Initialize() {
  DragGameActivity::Initialize();
  if (feedbackBehavior) feedbackBehavior->DoInitialize();
}

void AreaItemAttachActivity::BuildSentence(const SortModule& module) {
  for (const SortModule::Area& part : module.areaList) {
    const SceneObject& place = AddArea(*choiceArea, part.icon, part.attachKey).Object();
    const Ref card = place.GetBelow<AutoResizeChoiceItem>(Include::Inactive);
    card->SetData(part.icon, "", {}, -1, {}, part.isArea ? SoundAsset() : part.sound);
    card->Object().SetActive(!part.isArea);
  }
  for (const SortModule::Item& word : module.itemList) {
    auto& card = AddItem(*choiceItem, word.icon, word.attachKeys).Object().Need<AutoResizeChoiceItem>();
    card.SetData(word.icon, TextOrWords(word.text, word.sound), {}, -1, {}, {});
  }
  RowOf(choiceArea).ShrinkToFit(Game().areas);
  RowOf(choiceArea).LayoutByGap(Game().areas);
  RowOf(choiceItem).ShrinkToFit(Game().allItems);
  RowOf(choiceItem).LayoutByGap(Game().allItems);
}

void AreaItemAttachActivity::AddPots(const SortModule& module) {
  for (const SortModule::Area& pot : module.areaList) {
    AttachArea& area = AddArea(*choiceArea, pot.icon, pot.attachKey);
    if (kind->gathers) area.maxItemCount = pot.maxItemCount;
    PartOf<Picture>(area, "icon").SetPicture(pot.icon);
    const Ref key = area.Object().GetBelow<Inkleaf::SoundPlayButton>(Include::Inactive);
    key->SetSoundInfo(pot.sound);
    key->Object().SetActive(static_cast<bool>(pot.sound));
  }
  RowOf(choiceArea).Deal(Game().areas);
}

void AreaItemAttachActivity::BuildPairs(const SortModule& module) {
  AddPots(module);
  for (const SortModule::Item& thing : module.itemList) {
    const AttachItem& item = AddItem(*choiceItem, thing.icon, thing.attachKeys);
    PartOf<Picture>(item, "icon").SetPicture(thing.icon);
    PartOf<engine::Text>(item, "Text").SetText(TextOrWords(thing.text, thing.sound));
  }
  RowOf(choiceItem).Deal(Game().allItems);
}

void AreaItemAttachActivity::BuildCategories(const SortModule& module) {
  for (const PictureAsset& picture : module.backgroundPicList) {
    Picture& layer = engine::Duplicate(*templateSvg);
    layer.SetPicture(picture);
    layer.order = OrderOf(picture);
  }
  AddPots(module);
  for (const SortModule::Item& thing : module.itemList) {
    const AttachItem& item = AddItem(*choiceItem, thing.icon, thing.attachKeys);
    const Picture& icon = Show(item, thing.icon);
    item.Object().Need<engine::SortingGroup>().order = OrderOf(thing.icon);
    CommonUtils::LayoutByChildBounds(item.Object(), icon.Object(), item.Object().Get<engine::BoxCollider>(),
                                     CommonUtils::MinColliderSize);
  }
}

void AreaItemAttachActivity::BuildOrder(const SortModule& module) {
  auto& areas = Game().areas;
  auto& items = Game().allItems;
  const std::size_t count = module.itemList.size();
  if (count == 0 || count > items.size() || module.areaList.size() != count) {
    throw std::runtime_error(fmt::format("a row needs 1 to {} items and as many areas, not {} and {}", items.size(),
                                         count, module.areaList.size()));
  }
  for (; items.size() > count; items.pop_back()) items.back()->Object().SetActive(false);
  for (; areas.size() > count; areas.pop_back()) areas.back()->Object().SetActive(false);
  for (std::size_t i = 0; i < count; ++i) {
    const SortModule::Item& thing = module.itemList[i];
    areas.at(i)->attachKey = module.areaList[i].attachKey;
    PartOf<Picture>(*areas[i], "icon").SetPicture(module.areaList[i].icon);
    items[i]->attachKeys = thing.attachKeys;
    Show(*items[i], thing.icon);
    PartOf<engine::Text>(*items[i], "TextBorder/Text").SetText(thing.text);
  }
  RowOf(areas.front()).DoLayout(areas, false);
  RowOf(items.front()).DoLayout(items, true);
}

// The game.

std::string AreaItemAttachActivity::FirstTimeKey() const { return lessonModule->activityType + kind->firstTimeName; }

void AreaItemAttachActivity::SetAlreadyDoActivity() {
  if (kind) DragGameActivity::SetAlreadyDoActivity();
}

void AreaItemAttachActivity::AskQuestion() {
  ToggleStarSpot(showsStarSpot);
  DragGameActivity::AskQuestion();
}

void AreaItemAttachActivity::StartIdleHint() {
  if (!kind->gathers) return DragGameActivity::StartIdleHint();
  hintBehavior->StartHint(AttachGame::GetOrderHintItemList(theGame->areas));
}

void AreaItemAttachActivity::ToggleLabel(AttachItem& item, bool show) const {
  if (SceneObject* label = kind->label ? item.Object().Find(kind->label) : nullptr) label->SetActive(show);
}

void AreaItemAttachActivity::OnDragStart(AttachItem& item) {
  ActivitySoundManager::Play(lessonModule->itemList.at(IndexOf(item)).sound);
  ToggleLabel(item, false);
}

Routine AreaItemAttachActivity::OnSuccess(Ref<AttachArea> area, Ref<AttachItem> item) {
  const SortModule::Area& place = lessonModule->areaList.at(IndexOf(*area));
  Core::GeneralSoundPlayer::PlaySound("LK_SFX_Right02");
  PartOf<Inkleaf::EffectPlayer>(*area, "FinishEffectPlayer").Play(0);
  ToggleLabel(*item, true);
  if (kind->areasAnswer) {
    ActivitySoundManager::Play(place.feedbackSound);
    if (place.feedbackIcon) PartOf<Picture>(*area, "icon").SetPicture(place.feedbackIcon);
  }
  if (kind->gathers) {
    ShrinkAway(*item);
    if (hintBehavior && area->IsFull()) hintBehavior->SetItemState(&area->Object(), Core::HintItemState::Froze);
  }
  const SoundAsset& sound = kind->areasAnswer ? place.feedbackSound : place.sound;
  co_await engine::Seconds(LengthOf(sound ? sound : lessonModule->itemList.at(IndexOf(*item)).sound));
}

Routine AreaItemAttachActivity::OnGameEnd() {
  if (kind->wrongOnesLeave) HideItems(true);
  if (lessonModule->feedbackPic) {
    co_await UnrollEndScroll(originVisual, feedbackVisual);  // the areas with the result stay visible until then
  } else {
    version = 0;  // the reward must praise the child, because there was no scroll
  }
  if (kind->gathers) {
    for (const auto& area : theGame->areas) area->Object().SetActive(false);
  }
  co_await engine::Seconds(ActivitySoundManager::Play(lessonModule->feedbackSound));
  co_await Core::PlayChain(feedbackBehavior);
}

int AreaItemAttachActivity::GetStarNum() {
  if (!kind) return DragGameActivity::GetStarNum();
  return theGame->wrongCount <= kind->threeStars ? 3 : theGame->wrongCount <= kind->twoStars ? 2 : 1;
}

}  // namespace ZM::LK::LessonModulize
