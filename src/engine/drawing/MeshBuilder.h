#pragma once

#include "engine/base/Color.h"
#include "engine/drawing/Mesh.h"
#include "engine/drawing/Stroker.h"

#include <cstdint>
#include <span>

namespace engine {

/// How much of a picture is shown, and in which direction it grows: for progress bars and clocks.
struct FillAmount {
  enum class Way : std::uint8_t { Right, Left, Up, Down, Clockwise, CounterClockwise };

  Way way = Way::Right;
  float amount = 1;  // from 0 to 1
  float start = 90;  // where a clockwise or counter-clockwise fill begins, in degrees: 0 is right, 90 is up
};

/// The borders of a picture that keep their size when the rest is stretched, in the picture's own units.
struct SliceBorders {
  float left = 0, bottom = 0, right = 0, top = 0;
};

/// Makes meshes for a user interface. Plain shapes have smooth edges at every size.
namespace MeshBuilder {

Mesh RoundedBox(const Box& box, float radius, const Color& color = {});
/// An even line along the inner side of a rounded box.
Mesh Frame(const Box& box, float radius, float width, const Color& color = {});
Mesh Circle(glm::vec2 center, float radius, const Color& color = {});
/// A part of a ring, from one angle to another, in degrees: 0 is right, 90 is up.
Mesh RingSector(glm::vec2 center, float innerRadius, float outerRadius, float from, float to, const Color& color = {});
Mesh Line(std::span<const glm::vec2> points, const StrokeStyle& style, const Color& color = {}, bool closed = false);

/// A box that shows a whole texture, with vertices at the borders.
Mesh Quad(const Box& box, const Color& color = {}, const SliceBorders& borders = {});

// The functions below make new meshes from existing ones: drawings, or boxes with a texture.

/// Fits a mesh from the box `from` into the box `to`: corners keep their size times `scale`, edges are stretched along,
/// and the middle both ways. Borders shrink when there is no room for them. A picture made of pixels needs vertices
/// where the borders are: see Quad.
Mesh Slice(const Mesh& mesh, const Box& from, const Box& to, const SliceBorders& borders, float scale = 1);
/// `whole` is the box that an amount of 1 fills.
Mesh Fill(const Mesh& mesh, const Box& whole, const FillAmount& fill);
/// The part of a mesh where x * line.x + y * line.y + line.z is positive.
Mesh Cut(const Mesh& mesh, glm::vec3 line);
void Append(Mesh& mesh, const Mesh& other);

}  // namespace MeshBuilder
}  // namespace engine
