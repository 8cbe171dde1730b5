#pragma once

#include "engine/base/Box.h"
#include "engine/base/Color.h"
#include "engine/drawing/Mesh.h"
#include "engine/drawing/RenderTarget.h"
#include "engine/drawing/Texture.h"

#include <glm/mat4x4.hpp>

#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace engine {

enum class Blend : std::uint8_t { Normal, Add, Multiply };

/// A mesh to draw, with its position. Many items may share one mesh. To fill a mesh with several textures (a picture
/// and the painting on it), add an item for each.
struct DrawItem {
  std::shared_ptr<const Mesh> mesh{};
  glm::mat4 matrix{1};
  Color tint{};
  std::shared_ptr<const Texture> texture{};  // null: the mesh's own colours
  Blend blend = Blend::Normal;

  std::uint64_t Hash() const;
};

/// The view of one camera, and the area that it is drawn to.
struct DrawPass {
  glm::mat4 viewProjection{1};
  std::shared_ptr<const RenderTarget> target{};  // null: the screen
  Box viewport{};                                // in pixels, y up; empty: all of the target
  std::optional<Color> clear{};                  // empty: draws over the existing picture

  /// The size of its viewport.
  glm::vec2 Size(glm::ivec2 screen) const;
  std::uint64_t Hash() const;
};

/// Everything that is drawn in a frame, in order.
///
///     list.BeginPass({.viewProjection = camera, .clear = paper});
///     list.Draw({.mesh = leaf, .matrix = place});
///     list.BeginMask();             // the next items are the mask's shape,
///     list.Draw({.mesh = circle});
///     list.BeginMasked();           // and those from here on are seen only inside it.
///     list.Draw({.mesh = photo, .texture = pixels});
///     list.EndMask();
class DrawList {
 public:
  enum class Visible : std::uint8_t { Inside, Outside };

  void Clear();
  void BeginPass(DrawPass pass);
  void Draw(DrawItem item);
  /// Adds all of another list. What that draws on the screen goes to `target`.
  void Add(const DrawList& other, const std::shared_ptr<const RenderTarget>& target);

  /// Nested masks intersect. Half-transparent parts of the shape show the masked items half-transparent.
  void BeginMask(Visible visible = Visible::Inside);
  void BeginMasked();
  void EndMask();

  /// Shows only what lies inside a box, until PopClip. Much faster than a mask.
  void PushClip(const Box& box, const glm::mat4& matrix = glm::mat4(1));
  void PopClip();

  /// Lists that look the same have the same hash. Meshes and textures are compared by their revision.
  std::uint64_t Hash() const;

  struct Clip {
    Box box;
    glm::mat4 matrix;
  };
  struct Step {
    enum class Kind : std::uint8_t { Pass, Item, BeginMask, BeginMaskOutside, BeginMasked, EndMask, PushClip, PopClip };
    Kind kind;
    std::uint32_t index;  // into the list of its kind
  };
  const std::vector<Step>& Steps() const { return steps; }
  const std::vector<DrawPass>& Passes() const { return passes; }
  const std::vector<DrawItem>& Items() const { return items; }
  std::vector<DrawItem>& Items() { return items; }
  const std::vector<Clip>& Clips() const { return clips; }
  /// Calls back with each item's index and its pass.
  template <class Call>
  void ForEachItem(Call call) const {
    const DrawPass* pass = nullptr;
    for (const Step& step : steps) {
      if (step.kind == Step::Kind::Pass) pass = &passes[step.index];
      if (step.kind == Step::Kind::Item && pass) call(step.index, *pass);
    }
  }

 private:
  std::vector<Step> steps;
  std::vector<DrawPass> passes;
  std::vector<DrawItem> items;
  std::vector<Clip> clips;
};

}  // namespace engine
