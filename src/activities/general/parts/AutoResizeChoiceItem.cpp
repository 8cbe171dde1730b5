#include "activities/general/parts/AutoResizeChoiceItem.h"

#include "engine/ui/Text.h"
#include "lesson/strokes/SVGCharacterCreator.h"

namespace ZM::LK::Lesson::DataInjecterNS {

using engine::Asset;
using engine::Color;
using Inkleaf::SoundInfo;

namespace {

/// Scales a part, and moves it outwards from its designed position by the same factor.
void Spread(engine::SceneObject& part, std::optional<glm::vec3>& designed, glm::vec3 scale) {
  if (!designed) designed = part.transform.LocalPosition();
  part.transform.SetLocalPosition(*designed * scale);
  part.transform.SetLocalScale(scale);
}

}  // namespace

void AutoResizeChoiceItem::SetData(Asset<engine::VectorPicture> iconAsset, std::string str, Color inBGColor,
                                   int choiceIndex, Color choiceIndexColor, Asset<SoundInfo> soundPlayBtnSound) {
  if (icon) icon->SetPicture(std::move(iconAsset));
  if (wordlessPlace && str.empty()) {
    const engine::Transform& place = wordlessPlace->transform;
    if (characterCreator) characterCreator->GetTransform().SetLocalPosition(place.LocalPosition());
    if (icon) icon->GetTransform().SetLocalPosition(place.LocalPosition());
    if (icon) icon->GetTransform().SetLocalScale(place.LocalScale());
  }
  if (text) text->SetText(std::move(str));
  if (inBG) inBG->tint = inBGColor;
  SetChoiceIndex(choiceIndex);
  SetChoiceIndexColor(choiceIndexColor);
  if (soundPlayButton) {
    soundPlayButton->Object().SetActive(static_cast<bool>(soundPlayBtnSound));
    soundPlayButton->SetSoundInfo(std::move(soundPlayBtnSound));
  }
  ResizeView();
}

engine::Task<> AutoResizeChoiceItem::SetData(std::string characterName, std::vector<int> shownStrokes, std::string str,
                                             Color inBGColor, int choiceIndex, Color choiceIndexColor,
                                             Asset<SoundInfo> soundPlayBtnSound) {
  const engine::Ref<AutoResizeChoiceItem> alive = this;
  (void)co_await (shownStrokes.empty() ? characterCreator->Setup(characterName, "", true)
                                       : characterCreator->Setup(characterName, shownStrokes));
  if (!alive) co_return;
  SetData(icon ? icon->picture : Asset<engine::VectorPicture>(), str, inBGColor, choiceIndex, choiceIndexColor,
          soundPlayBtnSound);
}

void AutoResizeChoiceItem::SetChoiceIndex(int index) {
  for (const auto* row : {&indexLetters, &indexOutlines}) {
    for (int place = 0; const auto& picture : *row) picture->Object().SetActive(place++ == index);
  }
}

void AutoResizeChoiceItem::SetChoiceIndexColor(Color color) {
  for (const auto& letter : indexLetters) letter->tint = color;
}

void AutoResizeChoiceItem::SetExtralUI(engine::SceneObject* extralUI) {
  if (!extralUI) return;
  extralUI->SetParent(&icon->Object());
  extralUI->transform.SetLocalPosition({0, 0, 0});
}

void AutoResizeChoiceItem::ResizeView() {
  glm::vec3 scale = autoResize ? glm::vec3(1) : iconScale;
  if (autoResize && icon) {
    const glm::vec2 half = icon->LocalBounds().Size() * glm::vec2(icon->GetTransform().LocalScale()) / 2.f;
    if (half.x > 0) scale.x = half.x / oriExtends.x;
    if (half.y > 0) scale.y = half.y / oriExtends.y;
  }
  if (background) background->transform.SetLocalScale(scale);
  if (indexGroup) Spread(*indexGroup, oriIndexPos, scale);
  if (soundPlayButton) Spread(soundPlayButton->Object(), oriSoundBtnPos, scale);
  if (!text) return;
  Spread(text->Object(), oriTextPos, scale);
  constexpr int longLabel = 7;
  if (text->Length() >= longLabel) text->GetTransform().SetLocalScale(scale * 0.85f);
}

void AutoResizeChoiceItem::MarkAsSelected(Color outBgColor) {
  if (!outBG) return;
  outBG->tint = outBgColor;
  outBG->GetTransform().SetLocalScale({1.05f, 1.05f, 1});
}

}  // namespace ZM::LK::Lesson::DataInjecterNS
