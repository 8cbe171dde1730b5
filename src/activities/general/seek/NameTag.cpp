#include "activities/general/seek/NameTag.h"

#include "engine/base/Utf8.h"
#include "engine/stage/Collider.h"
#include "engine/tween/Tween.h"

namespace ZM::LK::Lesson {

using engine::Ease;
using engine::Tween;

namespace {

constexpr int kMostSyllables = 3;
constexpr float kGap = 0.55f;     // from the thing's edge to the tag's middle
constexpr float kLingers = 1.5f;  // seconds after the word

/// A new thing says its word and then a sentence: 花！这是花。 Leaves only the word, with a syllable for each
/// character.
void KeepWord(engine::SpokenLine& line) {
  const std::size_t end = line.text.find("！");
  if (end == line.text.npos) return;
  line.text.resize(end);
  std::size_t read = 0;
  for (int left = engine::utf8::Count(line.text); left > 0 && read < line.reading.size(); --left) {
    read = std::min(line.reading.find(' ', read + 1), line.reading.size());
  }
  line.reading.resize(read);
}

}  // namespace

void NameTag::Show(const engine::SceneObject& thing, const engine::Asset<Inkleaf::SoundInfo>& word, float seconds) {
  StopRoutines();
  Tween::KillAll(*paper);
  Start(Change(&thing, word ? engine::SpokenLine::Read(word->name) : std::nullopt, seconds));
}

engine::Routine NameTag::Change(engine::Ref<const engine::SceneObject> thing, std::optional<engine::SpokenLine> line,
                                float seconds) {
  if (paper->IsActive()) co_await Tween::Scale(*paper, 0, 0.1).Ease(Ease::InQuad);
  if (line) KeepWord(*line);
  paper->SetActive(thing && line && std::ranges::count(line->reading, ' ') < kMostSyllables);
  if (!paper->IsActive()) co_return;
  hanzi->SetText(line->text);
  pinyin->SetText(line->reading);
  PlaceAt(*thing);
  paper->transform.SetLocalScale(glm::vec3(0.4f));
  Tween::Scale(*paper, 1, 0.25).Ease(Ease::OutBack);
  co_await engine::Seconds(seconds + kLingers);
  co_await Tween::Scale(*paper, 0, 0.2).Ease(Ease::InBack);
  paper->SetActive(false);
}

void NameTag::PlaceAt(const engine::SceneObject& thing) {
  paper->transform.SetPosition(thing.transform.Position());
  const glm::vec3 middle = paper->transform.LocalPosition();
  const float away = thing.Need<engine::BoxCollider>().size.y / 2 + kGap;
  const float above = middle.y + away, below = middle.y - away;
  const float height = above > highest && below > lowest ? below : std::min(above, highest);
  paper->transform.SetLocalPosition({middle.x, height, middle.z});
}

}  // namespace ZM::LK::Lesson
