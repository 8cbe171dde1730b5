#include "activities/speaking/base/KeywordCards.h"

#include "activities/general/parts/AutoResizeChoiceItem.h"
#include "activities/general/parts/QuestionCard.h"
#include "activities/speaking/base/GeneralRecordKeyWordsActivity.h"
#include "engine/assets/Template.h"
#include "engine/tween/Tween.h"

namespace Inkleaf {

using namespace engine;

void KeywordCards::DealCards(const std::vector<OpenVoiceLessonModule::Option>& options) {
  std::vector<Ref<SceneObject>> row;
  for (const OpenVoiceLessonModule::Option& option : options) {
    SceneObject& card = Duplicate(*tapItemTemplate, &tapItemLayout->Object());
    card.SetName(fmt::format("Card{}", row.size() + 1));
    card.SetActive(true);
    const Color white{1, 1, 1, 1};
    card.Need<ZM::LK::Lesson::DataInjecterNS::AutoResizeChoiceItem>().SetData(option.icon, "", white, -1, white,
                                                                              option.sound);
    cards.push_back({GeneralRecordKeyWordsActivity::ParseKeywordData(TextOrWords(option.keyword, option.sound)),
                     card.Find("Visual/Mark")});
    row.emplace_back(&card);
  }
  tapItemLayout->DoLayout(row, false);
}

std::vector<std::string> KeywordCards::AllKeywords() const {
  std::vector<std::string> all;
  for (const Card& card : cards) {
    for (const auto& group : card.groups) all.insert(all.end(), group.begin(), group.end());
  }
  return all;
}

void KeywordCards::MarkNamedCards(const KeywordHits& hits) {
  const auto wasSaid = [&](const std::string& word) { return hits.contains(word) && hits.at(word) > 0; };
  const auto anyWasSaid = [&](const auto& group) { return std::ranges::any_of(group, wasSaid); };
  for (Card& card : cards) {
    if (card.named || !std::ranges::all_of(card.groups, anyWasSaid)) continue;
    card.named = true;
    card.mark->SetActive(true);
  }
}

int KeywordCards::CountUnnamed() const { return static_cast<int>(std::ranges::count(cards, false, &Card::named)); }

Routine KeywordCards::MakeRoomForAnswer() {
  tapItemLayout->Object().SetActive(false);
  co_await Tween::MoveLocal(*content, Axis::X, -0.44f, 0.3);
  questionTitle->SetActive(false);
  feedbackZumoIcon->SetActive(true);
  co_await Tween::Scale(*feedbackZumoIcon, Axis::Y, 1, 0.3);
}

void KeywordCards::ResetCards() {
  Tween::MoveLocal(*content, Axis::X, -1.85f, 0.3);
  feedbackZumoIcon->SetActive(false);
  feedbackZumoIcon->transform.SetLocalScale({1, 0, 1});
  questionTitle->SetActive(true);
  tapItemLayout->Object().SetActive(true);
  for (Card& card : cards) {
    card.named = false;
    card.mark->SetActive(false);
  }
}

}  // namespace Inkleaf
