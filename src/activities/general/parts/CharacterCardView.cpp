#include "activities/general/parts/CharacterCardView.h"

#include "engine/ui/Text.h"

namespace ZM::LK::Lesson::DataInjecterNS {

engine::Task<> CharacterCardView::SetData(Core::Character shown) {
  character = std::move(shown);
  if (pinyinText) pinyinText->SetText(character.PinyinWithTone());
  if (svgCharacter) (void)co_await svgCharacter->Setup(character.CharacterName, "", false);
}

}  // namespace ZM::LK::Lesson::DataInjecterNS
