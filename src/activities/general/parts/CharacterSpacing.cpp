#include "activities/general/parts/CharacterSpacing.h"

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Text.h"

#include <algorithm>

namespace Inkleaf {

namespace utf8 = engine::utf8;

const std::vector<CharacterSpacingData>& CharacterSpacing::SetText(const std::string& originText,
                                                                   const std::vector<std::string>& insertStrArr,
                                                                   bool isCharacterSpacing) {
  constexpr char cutOut = '\0';
  std::string rest = originText;
  std::vector<CharacterSpacingData> blanks;
  for (const std::string& piece : insertStrArr) {
    const std::size_t at = rest.find(piece);
    if (piece.empty() || at == std::string::npos) {
      engine::log::Error("CharacterSpacing: \"{}\" is not in \"{}\"", piece, originText);
      continue;
    }
    rest.replace(at, piece.size(), piece.size(), cutOut);
    blanks.push_back({.originIndex = utf8::CharacterAt(originText, at), .text = piece});
  }
  std::ranges::sort(blanks, {}, &CharacterSpacingData::originIndex);
  int gone = 0;
  for (CharacterSpacingData& blank : blanks) {
    blank.index = blank.originIndex - gone;
    gone += utf8::Count(blank.text);
  }
  std::erase(rest, cutOut);
  SetData(std::move(rest), std::move(blanks), isCharacterSpacing);
  return dataList;
}

void CharacterSpacing::SetData(std::string text, std::vector<CharacterSpacingData> blanks, bool isCharacterSpacing) {
  if (!textMesh) textMesh = &Object().Need<engine::Text>();
  dataList = std::move(blanks);
  std::ranges::stable_sort(dataList, {}, &CharacterSpacingData::index);
  const double each = isCharacterSpacing ? 1.1 : 0.6;  // of the text's size
  for (auto blank = dataList.rbegin(); blank != dataList.rend(); ++blank) {
    text.insert(utf8::ByteAt(text, blank->index),
                fmt::format("<quad size=100% width={:.1f}/>", each * utf8::Count(blank->text)));
  }
  textMesh->SetText(std::move(text));
  int before = 0;
  for (CharacterSpacingData& blank : dataList) {
    const engine::Box box = textMesh->CharacterBox(blank.index + before++);
    blank.center = {box.Center(), 0};
    blank.size = {box.Size(), 0};
  }
}

}  // namespace Inkleaf
