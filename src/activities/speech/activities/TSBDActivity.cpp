#include "activities/speech/activities/TSBDActivity.h"

#include "activities/general/parts/AutoResizeChoiceItem.h"
#include "activities/general/parts/LayoutManager.h"
#include "engine/assets/Template.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

using namespace engine;

void TSBDActivity::Read(const OpenVoiceLessonModule& module) {
  OpenQuestionActivity::Read(module);
  std::vector<Ref<SceneObject>> row;
  for (const OpenVoiceLessonModule::Option& option : module.optionList) {
    SceneObject& card = Duplicate(*tapItemTemplate, &tapItemLayout->Object());
    card.SetName(fmt::format("Card{}", row.size() + 1));
    card.SetActive(true);
    const Color white{1, 1, 1, 1};
    card.Need<ZM::LK::Lesson::DataInjecterNS::AutoResizeChoiceItem>().SetData(option.icon, "", white, -1, white,
                                                                              option.sound);
    cards.push_back({ParseKeywordData(option.keyword), card.Find("Visual/Mark")});
    row.emplace_back(&card);
  }
  tapItemLayout->DoLayout(row, false);
}

std::vector<std::string> TSBDActivity::GetAllKeywordArr() const {
  std::vector<std::string> all;
  for (const Card& card : cards) {
    for (const auto& group : card.groups) all.insert(all.end(), group.begin(), group.end());
  }
  return all;
}

void TSBDActivity::OnScoreCallback(const KeywordHits&, float) {
  for (Card& card : cards) {
    if (card.named || CountHitGroups(card.groups) < std::ssize(card.groups)) continue;
    card.named = true;
    card.mark->SetActive(true);
  }
  if (CountUnnamed() == 0) recordManager->RecordEnd();
}

int TSBDActivity::GetStarNum() { return std::max(3 - CountUnnamed(), 1); }

Routine TSBDActivity::ChangeVisualForFeedback() {
  if (CountUnnamed() < std::ssize(cards)) co_await Seconds(0.8);  // the last mark is seen
  tapItemLayout->Object().SetActive(false);
  co_await Tween::MoveLocal(*content, Axis::X, -0.44f, 0.3);
  questionTitle->SetActive(false);
  feedbackZumoIcon->SetActive(true);
  co_await Tween::Scale(*feedbackZumoIcon, Axis::Y, 1, 0.3);
  feedbackText->Object().SetActive(true);
  ShowFeedbackPicture();
}

void TSBDActivity::ResetVisualForRestartGame() {
  OpenQuestionActivity::ResetVisualForRestartGame();
  Tween::MoveLocal(*content, Axis::X, -1.85f, 0.3);
  feedbackZumoIcon->SetActive(false);
  feedbackZumoIcon->transform.SetLocalScale({1, 0, 1});
  feedbackText->Object().SetActive(false);
  questionTitle->SetActive(true);
  background->SetPicture(lessonModule->backgroundPic);
  tapItemLayout->Object().SetActive(true);
  for (Card& card : cards) {
    card.named = false;
    card.mark->SetActive(false);
  }
}

}  // namespace Inkleaf
