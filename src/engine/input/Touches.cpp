#include "engine/input/Touches.h"

#include "engine/input/TouchReader.h"

#include <algorithm>

namespace engine {

std::span<const Touch> Touches::All() { return TouchReader::Instance().touches; }
const Touch* Touches::Find(int id) {
  const auto found = std::ranges::find(All(), id, &Touch::id);
  return found == All().end() ? nullptr : &*found;
}
bool Touches::IsMultiTouch() { return TouchReader::Instance().multiTouch; }
void Touches::SetMultiTouch(bool on) { TouchReader::Instance().multiTouch = on; }
Event<glm::vec2, bool&>& Touches::OnTargetAsked() { return TouchReader::Instance().onTargetAsked; }
glm::vec2 Touches::LastPosition() { return TouchReader::Instance().lastPosition; }

}  // namespace engine
