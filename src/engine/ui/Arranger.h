#pragma once

#include "engine/ui/Rectangle.h"

namespace engine {

/// Puts the children of its object in their places. While it is switched off they stay where they are.
class Arranger : public Component, public Measured {
 public:
  /// Calls Take for each child that it looks after.
  virtual void Arrange(const Rectangle& own) const = 0;
  /// Of which children there are. An arranger adds its settings.
  std::uint64_t Fingerprint() const override;

 protected:
  /// Those that are active and not loose, in their order.
  std::vector<Rectangle*> Arranged() const;
};
ENGINE_DESCRIBE(Arranger, (Component), ())

}  // namespace engine
