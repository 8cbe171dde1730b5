#pragma once

#include "engine/ui/Rectangle.h"

#include <boost/container/small_vector.hpp>

namespace engine {

/// Puts the children of its object in their places. While it is switched off they stay where they are.
class Arranger : public Component, public Measured {
 public:
  /// Calls Take for each child that it looks after.
  virtual void Arrange(const Rectangle& own) const = 0;
  /// Changes with the set of children. Subclasses add their settings.
  std::uint64_t Fingerprint() const override;

 protected:
  /// A list with one entry per child. For most rows and columns it allocates no memory.
  template <class T>
  using List = boost::container::small_vector<T, 32>;
  using Children = List<Rectangle*>;

  /// The children that are active and not loose, in order.
  Children Arranged() const;
};
ENGINE_DESCRIBE(Arranger, (Component), ())

}  // namespace engine
