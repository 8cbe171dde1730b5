#include "activities/general/tap/ChoiceInjecter.h"

#include "activities/general/parts/AutoResizeChoiceItem.h"
#include "activities/general/parts/LayoutManager.h"
#include "activities/general/parts/QuestionCard.h"
#include "common/effects/EffectPlayer.h"
#include "common/objects/CommonLayout.h"
#include "engine/assets/Template.h"
#include "engine/stage/Collider.h"
#include "engine/ui/Text.h"

namespace ZM::LK::Lesson::DataInjecterNS {

using engine::Include;
using engine::Picture;
using engine::SceneObject;

namespace {

template <class T>
T* PartOf(const SceneObject& card, std::string_view path) {
  const SceneObject* part = card.Find(path);
  return part ? part->Get<T>() : nullptr;
}

void TintAll(const SceneObject* below, engine::Color color) {
  if (!below) return;
  for (Picture* picture : below->GetAllBelow<Picture>(Include::Inactive)) picture->tint = color;
}

void ShowOnlyChild(const SceneObject* of, std::size_t index) {
  if (!of) return;
  for (SceneObject* child : of->Children()) child->SetActive(child->SiblingIndex() == index);
}

void ShowLetter(const SceneObject& card, std::size_t index, engine::Color color) {
  const SceneObject* letters = card.Find("Visual/ChoiceIndex/LetterIndex");
  ShowOnlyChild(letters ? letters : card.Find("Visual/ChoiceIndex"), index);
  ShowOnlyChild(letters ? card.Find("Visual/ChoiceIndex/IndexOutline") : nullptr, index);
  TintAll(letters, color);
}

/// Places the first and the last card at the borders. If there are too many cards, they shrink to fit into the same
/// width, and their upper edges stay at the same height.
void LayoutAsRow(const std::vector<engine::Ref<GeneralTapObject>>& cards, float minX, float maxX) {
  const auto* face = cards.empty() ? nullptr : cards.front()->Object().Get<engine::BoxCollider>();
  const glm::vec2 size = face ? face->size * glm::vec2(face->GetTransform().LocalScale()) : glm::vec2(0);
  const float room = maxX - minX + size.x, needed = static_cast<float>(cards.size()) * size.x;
  const float scale = needed > room ? 0.95f * room / needed : 1;
  const glm::vec2 freed = (1 - scale) * size / 2.f;
  Inkleaf::CommonUtils::LayoutAsLine(cards, minX - freed.x, maxX + freed.x, false);
  for (const auto& card : cards) {
    engine::Transform& place = card->GetTransform();
    place.SetLocalScale(place.LocalScale() * scale);
    place.SetLocalPosition(place.LocalPosition() + glm::vec3(0, freed.y, 0));
  }
}

}  // namespace

void ChoiceInjecter::Ask(Inkleaf::PracticeActivity& activity, const std::string& text, const SoundAsset& sound) {
  tapActivity = &activity.Object().Need<GeneralTapActivity>();
  if (mcqUi.text) mcqUi.text->SetText(Inkleaf::TextOrWords(text, sound));
  if (mcqUi.voiceButton) mcqUi.voiceButton->SetSoundInfo(sound);
  mcqUi.choiceItem->SetActive(false);
}

GeneralTapObject& ChoiceInjecter::AddCard(const Face& face, bool correct) {
  const std::size_t index = cards.size();
  GeneralTapObject& thing = mcqUi.choiceItem->Need<GeneralTapObject>().CopyTo(*mcqUi.itemParent, face.icon, correct);
  cards.emplace_back(&thing);
  tapActivity->tapObjects.emplace_back(&thing);

  const SceneObject& card = thing.Object();
  if (auto* view = card.Get<AutoResizeChoiceItem>()) {
    view->SetData(face.icon, face.text, face.ground, static_cast<int>(index), face.letter, face.sound);
    return thing;
  }
  if (auto* ground = PartOf<Picture>(card, "Visual/BG/In")) ground->tint = face.ground;
  if (auto* label = PartOf<engine::Text>(card, "Visual/Text")) label->SetText(face.text);
  if (auto* key = card.GetBelow<Inkleaf::SoundPlayButton>(Include::Inactive)) key->SetSoundInfo(face.sound);
  ShowLetter(card, index, face.letter);
  return thing;
}

void ChoiceInjecter::LayoutItems() {
  if (!layoutParent) return LayoutAsRow(cards, mcqUi.borderMinX, mcqUi.borderMaxX);
  if (const auto* manager = layoutParent->Get<Inkleaf::LayoutManager>()) return manager->DoLayout(cards, false);
  Inkleaf::CommonUtils::LayoutAsChildTransform(cards, *layoutParent, false);
}

void ChoiceInjecter::OnStartPractice() {
  // An exercise without a right card has ended already.
  if (mcqUi.voiceButton && !tapActivity->IsFinished()) mcqUi.voiceButton->PlaySound();
}

void ChoiceInjecter::MarkAsSelected(GeneralTapObject& card, engine::Color frame) const {
  card.ShowBounce(0);
  if (auto* sparkles = PartOf<Inkleaf::EffectPlayer>(card.Object(), "Sparkles")) sparkles->Play(0);
  if (auto* view = card.Object().Get<AutoResizeChoiceItem>()) return view->MarkAsSelected(frame);
  TintAll(card.Object().Find("Visual/BG/Out"), frame);
}

std::optional<std::size_t> ChoiceInjecter::IndexOf(const GeneralTapObject& card) const {
  const auto found = std::find(cards.begin(), cards.end(), &card);
  if (found == cards.end()) return {};
  return static_cast<std::size_t>(found - cards.begin());
}

}  // namespace ZM::LK::Lesson::DataInjecterNS
