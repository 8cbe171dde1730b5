#pragma once

#include "engine/drawing/Damage.h"
#include "engine/drawing/DrawList.h"
#include "engine/drawing/MeshCutter.h"
#include "engine/drawing/TriangleStream.h"

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>

#include <array>
#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

/// Converts a DrawList to a small number of calls for the graphics card.
///
/// The content of a mask and its shape are first drawn to a separate texture, called a page. Then the content is drawn
/// over the picture where the shape covers it. This makes the edges of masks as smooth as all others.
class FramePlan {
 public:
  struct View {
    glm::mat4 matrix;
    PixelBox area;
  };

  /// A mask with what it masks.
  struct Layer {
    PixelBox box;                     // the pixels of the target that it covers
    glm::ivec2 content{0}, shape{0};  // the positions of both on the page
    int page = 0;
    bool outside = false;
  };
  static constexpr std::uint32_t kNoLayer = ~0u;

  struct Call {
    enum class Kind : std::uint8_t { Triangles, Masked, Clear, KeepBackdrop, Backdrop };
    /// Triangles can share one call only if all of this is the same.
    struct Look {
      Kind kind = Kind::Triangles;
      bool multiply = false;
      bool shape = false;               // goes to the layer's shape, not to its content
      std::uint32_t layer = kNoLayer;   // the layer that it is drawn to
      std::uint32_t masked = kNoLayer;  // for Masked: the layer that is drawn over the picture
      std::uint32_t view = 0;
      PixelBox clip;  // in pixels of the target
      std::shared_ptr<const Texture> texture;
      friend bool operator==(const Look&, const Look&) = default;
    };
    Look look;
    Color color{};                     // for Clear
    std::size_t first = 0, count = 0;  // indices
  };

  /// The calls for one target, in order. Nested masks use the two pages alternately.
  struct Sheet {
    std::shared_ptr<const RenderTarget> target;  // null: the screen, or a page
    int page = -1;
    std::vector<Call> calls;
  };

  /// Plans everything. The picture of the items before `front` is kept as the backdrop, unless that is 0.
  void Build(const DrawList& list, glm::ivec2 screen, std::uint32_t front = 0);
  /// The same, but only for these parts of the screen. A backdrop that is `ready` is copied instead of drawn.
  void Build(const DrawList& list, glm::ivec2 screen, std::span<const PixelBox> parts, std::uint32_t front, bool ready);
  /// Returns where each item of a list would be drawn, without making a plan.
  Footprints Survey(const DrawList& list, glm::ivec2 screen, std::uint32_t front);

  const std::vector<Sheet>& Sheets() const { return sheets; }
  const std::vector<Layer>& Layers() const { return layers; }
  const std::vector<View>& Views() const { return views; }
  const TriangleStream& Triangles() const { return triangles; }
  /// Zero when no mask needs the page.
  glm::ivec2 PageSize(int page) const { return pageSizes[page]; }
  /// The offset from a call's pixels to their position on its page, and the pixels that it may draw to there.
  glm::ivec2 Shift(const Call::Look& look) const;
  PixelBox Clip(const Call::Look& look) const;
  /// Whether the plan starts by clearing this part of the screen, or with the backdrop.
  bool Clears(const PixelBox& box) const;

 private:
  struct Mask {
    std::uint32_t layer;
    std::uint32_t start;  // its first item
    bool shaping = true;
    PixelBox shape, content;                   // the pixels that they cover
    std::size_t firstPrint = 0, endPrint = 0;  // the footprints of its shape
  };
  struct OpenClip {
    PixelBox outer;
    bool masked;
  };
  /// The free space on a page, which is filled in rows.
  struct Shelf {
    glm::ivec2 next{0};
    int height = 0;
  };

  void Clear();
  void Walk(const DrawList& list, glm::ivec2 screen);
  void BeginTarget(const std::shared_ptr<const RenderTarget>& next, glm::ivec2 extent);
  void EndTarget();
  void BeginPass(const DrawPass& pass);
  void AddItem(const DrawItem& item);
  void AddBackdrop();
  void BeginMask(bool outside);
  void BeginMasked();
  void EndMask();
  void PushClip(const DrawList::Clip& next);
  void PopClip();

  /// The pixels that a mesh may touch.
  PixelBox Reach(const Box& bounds, const glm::mat4& matrix) const;
  PixelBox Pixels(glm::vec2 least, glm::vec2 most) const;
  /// The part of a mesh that may be visible inside the clip.
  const Mesh& Needed(const DrawItem& item);
  void Reached(const PixelBox& reach);
  void AddCall(Call::Look look, const PixelBox& reach, std::size_t firstIndex);
  /// The calls of the innermost mask, or of the target itself.
  std::vector<Call>& Calls() { return depths[masks.size()]; }
  glm::ivec2 PlaceOnPage(glm::ivec2 size);

  std::vector<Sheet> sheets;
  std::vector<Layer> layers;
  std::vector<View> views;  // the current pass uses the last one
  TriangleStream triangles;
  std::array<glm::ivec2, 2> pageSizes{};
  std::optional<PixelBox> part;      // the part of the screen that is being planned; empty: everything
  std::optional<Footprints> survey;  // set while Survey runs
  std::uint32_t firstInFront = 0;    // the first item that isn't on the backdrop
  bool copiesBackdrop = false;       // otherwise it is drawn, and kept
  MeshCutter cutter;

  // The state of the target that is being planned.
  glm::ivec2 size{0};
  std::shared_ptr<const RenderTarget> target;
  std::uint32_t pixelView = 0;            // the view in which one unit is one pixel
  std::vector<std::vector<Call>> depths;  // the calls by the number of masks around them
  std::vector<Shelf> shelves;             // the same
  float pixel = 1;                        // the width of a pixel in the world
  PixelBox clip;
  std::vector<OpenClip> clips;
  std::vector<Mask> masks;
  std::uint32_t next = 0;  // the next item of the list
};

}  // namespace engine
