#pragma once

#include "engine/assets/Asset.h"
#include "engine/base/Color.h"

namespace engine {

class VectorPicture;

/// A component whose looks are multiplied by a colour. Tweens and clips tint and fade through it.
struct Tinted {
  virtual ~Tinted() = default;
  virtual Color Tint() const = 0;
  virtual void SetTint(Color color) = 0;
};

/// A component that shows one vector picture. Clips and flip-books swap it.
struct ShowsPicture {
  virtual ~ShowsPicture() = default;
  virtual Asset<VectorPicture> ShownPicture() const = 0;
  virtual void SetPicture(Asset<VectorPicture> picture) = 0;
};

}  // namespace engine
