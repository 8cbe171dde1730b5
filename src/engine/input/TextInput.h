#pragma once

#include "engine/base/Box.h"
#include "engine/base/Event.h"

#include <string>

namespace engine {

/// The keyboard as a source of texts, and the clipboard. Whoever has a window listens here and serves both;
/// without one the clipboard is the program's own.
struct TextInput {
  /// From now on keys arrive as text too (WindowEvent::TextTyped). An input method puts its suggestions beside
  /// the field, given in pixels.
  static void Begin(const Box& field);
  static void End();
  static Event<const Box&>& OnBegun();
  static Event<>& OnEnded();

  static std::string Clipboard();
  static void SetClipboard(std::string text);
  /// To be answered from the system's clipboard.
  static Event<std::string&>& OnClipboardAsked();
  static Event<const std::string&>& OnClipboardSet();
};

}  // namespace engine
