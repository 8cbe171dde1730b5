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

/// Turns a DrawList into few calls for the graphics card.
///
/// What is inside a mask is drawn apart from the rest, on a page, and so is the mask's shape. Then the one is laid
/// over the picture as far as the other covers it. So the edges of masks are as smooth as those of everything else.
class FramePlan {
 public:
  struct View {
    glm::mat4 matrix;
    PixelBox area;
  };

  /// A mask with what it masks.
  struct Layer {
    PixelBox box;                     // the pixels of the target that it covers
    glm::ivec2 content{0}, shape{0};  // the corners of both on the page
    int page = 0;
    bool outside = false;
  };
  static constexpr std::uint32_t kNoLayer = ~0u;

  struct Call {
    enum class Kind : std::uint8_t { Triangles, Masked, Clear };
    /// What has to be the same for triangles to be drawn by one call.
    struct Look {
      Kind kind = Kind::Triangles;
      bool multiply = false;
      bool shape = false;               // goes to the layer's shape, not to its content
      std::uint32_t layer = kNoLayer;   // into which it is drawn
      std::uint32_t masked = kNoLayer;  // which is laid over the picture
      std::uint32_t view = 0;
      PixelBox clip;  // in pixels of the target
      std::shared_ptr<const Texture> texture;
      friend bool operator==(const Look&, const Look&) = default;
    };
    Look look;
    Color color{};                     // for Clear
    std::size_t first = 0, count = 0;  // indices
  };

  /// Calls for one target, in order. Masks inside masks take the two pages in turn.
  struct Sheet {
    std::shared_ptr<const RenderTarget> target;  // none: the screen, or a page
    int page = -1;
    std::vector<Call> calls;
  };

  void Build(const DrawList& list, glm::ivec2 screen);
  /// Only for these parts of the screen.
  void Build(const DrawList& list, glm::ivec2 screen, std::span<const PixelBox> parts);
  /// Where each item of a list would be drawn. Nothing is planned.
  Footprints Survey(const DrawList& list, glm::ivec2 screen);

  const std::vector<Sheet>& Sheets() const { return sheets; }
  const std::vector<Layer>& Layers() const { return layers; }
  const std::vector<View>& Views() const { return views; }
  const TriangleStream& Triangles() const { return triangles; }
  /// Zero when no mask needs the page.
  glm::ivec2 PageSize(int page) const { return pageSizes[page]; }
  /// How far the pixels of a call are moved to lie on its page, and those that it may touch there.
  glm::ivec2 Shift(const Call::Look& look) const;
  PixelBox Clip(const Call::Look& look) const;
  /// Whether it begins by clearing this part of the screen.
  bool Clears(const PixelBox& box) const;

 private:
  struct Mask {
    std::uint32_t layer;
    bool shaping = true;
    PixelBox shape, content;                   // what they reach
    std::size_t firstPrint = 0, endPrint = 0;  // of its shape
  };
  struct OpenClip {
    PixelBox outer;
    bool masked;
  };
  /// Where the next boxes go on a page: in rows.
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
  void BeginMask(bool outside);
  void BeginMasked();
  void EndMask();
  void PushClip(const DrawList::Clip& next);
  void PopClip();

  /// The pixels that a mesh may touch.
  PixelBox Reach(const Box& bounds, const glm::mat4& matrix) const;
  PixelBox Pixels(glm::vec2 least, glm::vec2 most) const;
  /// What of a mesh may reach into the clip.
  const Mesh& Needed(const DrawItem& item);
  void Reached(const PixelBox& reach);
  void AddCall(Call::Look look, const PixelBox& reach, std::size_t firstIndex);
  /// The calls of the innermost mask, or of the target itself.
  std::vector<Call>& Calls() { return depths[masks.size()]; }
  glm::ivec2 PlaceOnPage(glm::ivec2 size);

  std::vector<Sheet> sheets;
  std::vector<Layer> layers;
  std::vector<View> views;  // that of the current pass is the last one
  TriangleStream triangles;
  std::array<glm::ivec2, 2> pageSizes{};
  std::optional<PixelBox> part;      // that is being planned; none: everything
  std::optional<Footprints> survey;  // while one is made
  MeshCutter cutter;

  // Of the target that is being planned.
  glm::ivec2 size{0};
  std::shared_ptr<const RenderTarget> target;
  std::uint32_t pixelView = 0;            // in which a unit is a pixel
  std::vector<std::vector<Call>> depths;  // by how many masks are around them
  std::vector<Shelf> shelves;             // the same
  float pixel = 1;                        // its width in the world
  PixelBox clip;
  std::vector<OpenClip> clips;
  std::vector<Mask> masks;
};

}  // namespace engine
