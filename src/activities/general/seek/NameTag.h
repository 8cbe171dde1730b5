#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/sound/SpokenLine.h"
#include "engine/ui/Text.h"
#include "sound/SoundInfo.h"

namespace ZM::LK::Lesson {

/// Shows the word that a thing in a scene is saying, with its reading: parts/NameTag.
class NameTag : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> paper;  // the visible tag, hidden while there is no word
  engine::Ref<engine::Text> hanzi, pinyin;
  // The tag's highest and lowest local position. It is placed above its thing, or below if that would be too high. If a
  // large thing leaves no room for either, it covers the thing's upper part.
  float highest = 1.2f, lowest = -3;

  /// Replaces the previous one. A sentence, or a sound that isn't a spoken line, gets no tag.
  void Show(const engine::SceneObject& thing, const engine::Asset<Inkleaf::SoundInfo>& word, float seconds);

 private:
  engine::Routine Change(engine::Ref<const engine::SceneObject> thing, std::optional<engine::SpokenLine> line,
                         float seconds);
  void PlaceAt(const engine::SceneObject& thing);
};
ENGINE_DESCRIBE(NameTag, (engine::Component), (paper, hanzi, pinyin, highest, lowest))

}  // namespace ZM::LK::Lesson
