#pragma once

#include "lesson/painting/Painting.h"

namespace ZM::Painting {

/// A second sprite that shows a painting, and that brushes can paint on.
class PaintingAdditionalMesh : public engine::Component {
 public:
  engine::Ref<Painting> painting;
  std::string textureName;  // empty: the painting's

  /// Only the first call has an effect.
  void Initialize(Painting& shown, std::string name);

  void OnCreated() override {
    if (painting) Initialize(*painting, textureName);
  }

 private:
  void Show(const std::shared_ptr<engine::Texture>& texture);

  bool initialized = false;
};
ENGINE_DESCRIBE(PaintingAdditionalMesh, (engine::Component), (painting, textureName))

}  // namespace ZM::Painting
