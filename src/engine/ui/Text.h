#pragma once

#include "engine/drawing/PictureAsset.h"
#include "engine/fields/WiredEvent.h"
#include "engine/run/ShownText.h"
#include "engine/stage/Graphic.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Rectangle.h"

#include <string>
#include <vector>

namespace engine {

/// Shows a text: { "Text": "你好" }, or with a named style { "Text": { "text": "你好", "style": "title" } }. In the
/// interface it fills its rectangle, and without a size it is as large as its lines. In the world it is centred on its
/// object, and 100 units of its style are one unit of the world, as with pictures. Characters are counted as they are
/// shown: tags don't count.
class Text : public Graphic, public TextStyle, public Measured, public ShownText, public TakesPresses {
 public:
  Text();

  std::string text;
  glm::vec2 area{0};                      // in the world: the room for its lines, in the style's units
  WiredEvent<const std::string&> onLink;  // gets the id of the link that was tapped

  void SetText(std::string value);
  int Length() const { return Layout().Length(); }

  /// For text that is shown gradually; a new text or style starts again.
  void SetColors(int first, int count, Color color) { Layout().SetColors(first, count, color); }
  void SetAlpha(int first, int count, float alpha) { Layout().SetAlpha(first, count, alpha); }

  /// The box around a character, in the object's own space.
  Box CharacterBox(int character) const;
  std::vector<Box> Boxes(int first, int count) const;
  const TextLink* LinkAt(glm::vec2 localPoint) const;
  /// Everything else about the text as it is laid out, in the style's units.
  TextLayout& Layout() const;

  Box LocalBounds() const override;
  float WantedWidth() const override;
  float WantedHeight(float width) const override;
  std::uint64_t Fingerprint() const override;
  void Draw(DrawList& list, const Place& place) const override;
  bool TakesTouch(glm::vec2 localPoint) const override { return LinkAt(localPoint) != nullptr; }
  bool WantsPresses() const override { return !Layout().Links().empty(); }
  void OnClicked(const Pointer& pointer) override;
  std::string TextOnScreen() const override { return Layout().Shown(); }

  void OnCreated() override;

 protected:
  /// The triangles of what it shows, in the style's units.
  virtual std::shared_ptr<const Mesh> Letters(float pixelsPerUnit) const { return Layout().Triangles(pixelsPerUnit); }

 private:
  /// How many units of the object's space one unit of the style is.
  float Scale() const;
  void Sync() const;

  mutable TextLayout layout;
  mutable std::string spritesOf;  // the text that `sprites` belong to
  mutable std::vector<Asset<VectorPicture>> sprites;
};
ENGINE_DESCRIBE(Text, (Graphic, TextStyle, ShownText), (text, area, onLink, SetText))

}  // namespace engine
