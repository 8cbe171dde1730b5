#pragma once

#include "engine/base/Box.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/ui/Anchor.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include <array>
#include <cstdint>
#include <optional>

namespace engine {

class Layouts;

/// A component that has a size of its own: a text, a picture, a row.
struct Measured {
  virtual ~Measured() = default;
  virtual float WantedWidth() const = 0;
  virtual float WantedHeight(float width) const = 0;
  /// Must change when the results of these functions may have changed. Called every frame.
  virtual std::uint64_t Fingerprint() const;
};

/// The place and size of an object in the interface. Authors write its fields as properties of the object:
///
///     { "name": "Title", "anchor": "top", "offset": [0, -20], "size": [400, 80], … }
///
/// The getters always return current values, also on hidden objects and before any callback. A field that code changes
/// takes effect in the frame's layout, a Set… method at once.
class Rectangle final : public Component {
 public:
  Anchor anchor;
  std::optional<glm::vec2> pivot;  // its own point that is put at the anchor; default: the matching one
  Extent size;
  glm::vec2 offset{0};              // from the anchor to the pivot
  std::optional<glm::vec4> margin;  // in place of an offset: distance to the left, bottom, right and top
  glm::vec2 least{0};               // the smallest size
  float aspect = 0;                 // width by height, kept within the size; 0: any
  float grow = 0;                   // its share of the room that is left in a row or column
  bool loose = false;               // rows, columns and grids leave it alone
  /// Not for authors: the position from the last layout; a copy takes it over. Moving the object's transform away from
  /// it changes the offset.
  mutable glm::vec2 placed{0};

  /// The rectangle of an object. Every object on a canvas has one; it is created if it is missing.
  static Rectangle& Of(SceneObject& object);
  static Rectangle& Of(const Component& component) { return Of(component.Object()); }

  glm::vec2 Size() const;
  /// The rectangle in its own space, where 0, 0 is the pivot.
  Box LocalBox() const;
  /// The upright box around it in the world. On a canvas over everything a unit of the world is a pixel.
  Box WorldBox() const;
  /// Lower left, upper left, upper right, lower right, in the world.
  std::array<glm::vec3, 4> Corners() const;
  glm::vec2 Pivot() const;
  glm::vec2 Offset() const;
  /// The rectangle of its parent; null at the top.
  Rectangle* Outer() const;

  void SetSize(Extent value);
  void SetWidth(std::optional<float> value) { SetSize({value, size.height}); }
  void SetHeight(std::optional<float> value) { SetSize({size.width, value}); }
  void SetOffset(glm::vec2 value);
  void SetAnchor(const Anchor& value);
  void SetPivot(glm::vec2 value);
  /// Distances to the left, bottom, right and top of its parent; meant for an anchor that stretches.
  void SetMargin(glm::vec4 value);

  /// The size that it would have with enough space.
  float WantedWidth() const;
  float WantedHeight(float width) const;

  /// For components that arrange their children: sets the position in the parent's space for this layout.
  void Take(const Box& box) const;
  /// The space given to it in the last layout; null if nothing arranges it.
  const Box* Cell() const { return arranged ? &taken : nullptr; }
  /// Calculates its position and size, the parent's first. Does nothing if that was done since the last change.
  void Settle() const;

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Layouts;

  glm::vec2 AnchorPoint(const Box& outer) const;
  void FindPlace(const Box& around, bool isTaken) const;
  /// Changes with everything on its own object that influences the layout, except the offset.
  std::uint64_t Fingerprint() const;
  void NoticeChanges() const;
  void FoldMove() const;
  void FoldMargin() const;
  void KeepAspect() const;

  mutable std::uint64_t settledIn = 0;  // the round of Layouts
  mutable std::uint64_t laidIn = 0;     // the last round in which its layout was calculated
  mutable bool stale = true;
  Layouts* keeper = nullptr;  // null while this component is disabled
  mutable bool watched = false;
  // The values from which the last layout was calculated.
  mutable std::uint64_t fingerprint = 0;
  mutable glm::vec2 laidOffset{0};
  mutable Box laidAround;
  mutable std::uint64_t takenIn = 0;  // the laidIn of the rectangle that arranges it
  mutable const Rectangle* takenBy = nullptr;
  mutable Box taken;  // the space given to it by the rectangle that arranges it
  mutable bool arranged = false;
  mutable bool held = false;  // it keeps the size that it was given before
  mutable glm::vec2 actual{0};
  mutable const SceneObject* placedIn = nullptr;
  mutable bool everPlaced = false;
  glm::vec2 told{-1};  // the size that the object's components were last notified of
};
ENGINE_DESCRIBE(Rectangle, (Component), (anchor, pivot, size, offset, margin, least, aspect, grow, loose, placed))

}  // namespace engine
