#pragma once

#include "engine/ui/Text.h"

namespace Inkleaf {

struct GlossaryEntry {
  std::string chinese, english, reading;
};
ENGINE_DESCRIBE(GlossaryEntry, (), (chinese, english, reading))

/// On the same object as a Text: shows the English translation of another text. Without a translation it is empty and
/// takes no space. On a device in Chinese, it only shows the reading, if there is one. Numbers and dots around the
/// Chinese don't count: "1.小耳朵". Names that are joined by "·" are looked up one by one.
class Gloss : public engine::Component {
 public:
  engine::Ref<engine::Text> of;  // null if the own text already has both: "rén · person"
  bool withReading = false;      // shows "huā · flower" instead of "flower"

  /// Adds the course's words to those of assets/glossary.json.
  static void Learn(const std::vector<GlossaryEntry>& entries);

  void OnEnabled() override;
  void OnLateFrame() override { Follow(); }
  void OnRectChanged() override { Follow(); }  // before it is first drawn: late updates begin a frame later

 private:
  void Follow();

  std::optional<std::string> glossed;
};
ENGINE_DESCRIBE(Gloss, (engine::Component), (of, withReading))

}  // namespace Inkleaf
