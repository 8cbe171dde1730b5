#include "engine/input/TextInput.h"

#include "engine/scene/World.h"

namespace engine {
namespace {

struct TextInputState {
  Event<const Box&> onBegun;
  Event<> onEnded;
  Event<std::string&> onClipboardAsked;
  Event<const std::string&> onClipboardSet;
  std::string clipboard;
};
TextInputState& Current() { return World::Get().Part<TextInputState>(); }

}  // namespace

void TextInput::Begin(const Box& field) { Current().onBegun(field); }
void TextInput::End() { Current().onEnded(); }
Event<const Box&>& TextInput::OnBegun() { return Current().onBegun; }
Event<>& TextInput::OnEnded() { return Current().onEnded; }
Event<std::string&>& TextInput::OnClipboardAsked() { return Current().onClipboardAsked; }
Event<const std::string&>& TextInput::OnClipboardSet() { return Current().onClipboardSet; }

std::string TextInput::Clipboard() {
  std::string text = Current().clipboard;
  Current().onClipboardAsked(text);
  return text;
}
void TextInput::SetClipboard(std::string text) {
  Current().clipboard = std::move(text);
  Current().onClipboardSet(Current().clipboard);
}

}  // namespace engine
