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

/// A mesh at its place. Many items may share one mesh; one that is filled with several textures
/// (a picture and the painting on it) is an item for each of them.
struct DrawItem {
  std::shared_ptr<const Mesh> mesh{};
  glm::mat4 matrix{1};
  Color tint{};
  std::shared_ptr<const Texture> texture{};  // none: the plain colours of the mesh
  Blend blend = Blend::Normal;

  std::uint64_t Hash() const;
};

/// What one camera sees, and where it is shown.
struct DrawPass {
  glm::mat4 viewProjection{1};
  std::shared_ptr<const RenderTarget> target{};  // none: the screen
  Box viewport{};                                // in pixels, y up; empty: all of the target
  std::optional<Color> clear{};                  // none: draws over what is there

  /// Of its viewport.
  glm::vec2 Size(glm::ivec2 screen) const;
  std::uint64_t Hash() const;
};

/// All that is drawn in a frame, in order.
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

  /// Masks inside masks intersect. What is half transparent in a shape lets half through.
  void BeginMask(Visible visible = Visible::Inside);
  void BeginMasked();
  void EndMask();

  /// Shows only what lies inside a box, until PopClip. Much faster than a mask.
  void PushClip(const Box& box, const glm::mat4& matrix = glm::mat4(1));
  void PopClip();

  /// The same for lists that look the same. Meshes and textures count by their revision.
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
  /// With its number, and the pass that it is in.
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
