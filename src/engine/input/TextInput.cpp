#include "engine/input/TextInput.h"

#include "engine/scene/World.h"

namespace engine {
namespace {

struct TextInputState {
  Event<const Box&> onBegun;
  Event<> onEnded;
};
TextInputState& Current() { return World::Get().Part<TextInputState>(); }

}  // namespace

void TextInput::Begin(const Box& field) { Current().onBegun(field); }
void TextInput::End() { Current().onEnded(); }
Event<const Box&>& TextInput::OnBegun() { return Current().onBegun; }
Event<>& TextInput::OnEnded() { return Current().onEnded; }

}  // namespace engine
