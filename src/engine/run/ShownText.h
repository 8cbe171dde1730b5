#pragma once

#include <string>

namespace engine {

/// A component that shows a text: a label, a button, a field.
struct ShownText {
  virtual ~ShownText() = default;
  /// As it is read, without tags.
  virtual std::string TextOnScreen() const = 0;
};

}  // namespace engine
