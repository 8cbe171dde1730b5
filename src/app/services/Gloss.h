#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

/// Beside a Text: shows in it the English of another one, from the catalogue's glossary, or nothing.
/// Numbers and dots around the Chinese don't count: "1.小耳朵".
class Gloss : public engine::Component {
 public:
  engine::Ref<engine::Text> of;
  bool withReading = false;  // "huā · flower"

  void OnLateFrame() override;

 private:
  std::string glossed;
};
ENGINE_DESCRIBE(Gloss, (engine::Component), (of, withReading))

}  // namespace Inkleaf
