/*
 * Walks the elements of an SVG document and turns its shapes into triangles in one common mesh,
 * which is dealt out to the parts at the end. Each element works on a copy of its parent's State,
 * so that its transform, clip and viewport end with it. Shapes are flattened in their own units,
 * moved to mesh units, given their clip, and passed to the mesher in turn, or held back while a
 * translucent element around them is read. A feature that triangles can't show doesn't stop the
 * reading; its name is left in `beyondMesh`.
 */
#include "engine/drawing/SvgReader.h"

#include "engine/drawing/NumberScanner.h"
#include "engine/drawing/ShapeMesher.h"
#include "engine/drawing/SvgDocument.h"
#include "engine/drawing/SvgGeometry.h"
#include "engine/drawing/SvgGradient.h"
#include "engine/drawing/VectorPicture.h"

#include <fmt/format.h>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>

#include <algorithm>
#include <cmath>
#include <iterator>
#include <memory>
#include <optional>
#include <stdexcept>
#include <utility>

namespace engine {
namespace {

using glm::dmat3, glm::dvec2;
using pugi::xml_node;
using namespace SvgGeometry;

// Far above what a drawing needs: they keep a broken or hostile file from taking all memory and time.
constexpr int kMostElements = 200'000;
// Checked after a shape has been added, so that the last one can go past it. The limit of points
// is checked before the shape reaches the mesher.
constexpr std::size_t kMostVertices = 1'000'000;
constexpr std::size_t kMostPoints = 2'000'000;

// A page that fills a large screen shows no corners at this share of its size.
constexpr double kFinestShare = 1.0 / 5000;

constexpr double kScale = 1 / VectorPicture::kUnitsPerWorldUnit;

/// Limits drawing to the inside of some outlines.
struct Clip {
  // In mesh units, like the bounds, so that a clip stays valid while inner elements change the
  // transform.
  Outlines outlines;
  SvgBox bounds;
  bool box = false;  // one upright rectangle
};

// What an element passes on to its content. Copies share the clip, which is constant: a narrower
// one replaces the pointer and leaves the outer elements as they were.
struct State {
  dmat3 transform{1};  // to the mesh
  SvgStyle style;
  std::shared_ptr<const Clip> clip;
  // What percentages refer to: the size of the page or of the nearest inner window, in units of
  // its content.
  dvec2 viewport{100};
  // Only the page and separate parts multiply into this. Other translucent elements go through
  // `fading`.
  float opacity = 1;

  double PercentOf() const { return SvgBox{{}, viewport}.Diagonal(); }
};

bool IsBlank(const xml_node& node) {
  return std::ranges::all_of(node.children(), [](const xml_node& child) {
    if (child.type() == pugi::node_element) return IsBlank(child);
    return std::string_view(child.value()).find_first_not_of(" \t\r\n") == std::string_view::npos;
  });
}

// Good for a single call of Read: the counters, the starts of the parts and the way to an element
// aren't reset.
class Reader {
 public:
  /// `mesh` takes the triangles of all parts while they are made.
  Reader(const SvgDocument& document, SvgParts parts, SvgDrawing& out, Mesh& mesh)
      : document(document), separate(parts == SvgParts::Groups), out(out), mesh(mesh), mesher(mesh) {}

  // Sets up the page, draws all elements into the common mesh, and then deals it out. FitPage has
  // to come before PlaceParts, because it moves the vertices and pivots that PlaceParts copies.
  void Read(std::string_view id) {
    const xml_node root = document.Root();
    State state;
    state.style = document.StyleOf(root, {}, 100);
    const std::optional<SvgBox> view = ParseViewBox(root);
    const bool hasPage = view || (root.attribute("width") && root.attribute("height"));
    const dvec2 assumed = view ? view->size : dvec2(300, 150);
    const SvgBox page{{}, {Length(root, "width", assumed.x, assumed.x), Length(root, "height", assumed.y, assumed.y)}};
    // Written as a negation so that a size that isn't a number is refused too.
    if (!(page.size.x > 0 && page.size.y > 0 && page.size.x < 1e6 && page.size.y < 1e6)) {
      throw std::runtime_error(fmt::format("a page of {} by {} can't be shown", page.size.x, page.size.y));
    }

    // In mesh units. At 100 units to a world unit, a page of 500 by 300 gives 500 / 100 / 5000 =
    // 0.001.
    tolerance = std::max(page.size.x, page.size.y) * kScale * kFinestShare;
    out.size = page.size * kScale;
    // Moves the page's centre to the origin and turns y up: the upper left corner of a 200 by 100
    // page goes to (-100, -50), and then to (-1, 0.5).
    state.transform = Scaled({kScale, -kScale}) * Moved(page.size * -0.5);
    // The edge of the page cuts only a whole drawing with a known size. Separate parts and a
    // single element keep what reaches beyond it.
    if (!id.empty()) {
      FindWay(id);
    } else if (!separate && hasPage && state.style.clipped) {
      // Must come before FitView changes the transform, because `page` isn't in units of the view
      // box.
      state.clip = ClipTo(page, state);
    }
    state.viewport = view ? view->size : page.size;
    state.transform *= FitView(view.value_or(page), page, root.attribute("preserveAspectRatio").value());
    state.opacity = state.style.opacity;
    // Made even if nothing is drawn, so that a whole drawing has its one part.
    if (!separate) target = AddPart(std::string(id), true, std::nullopt);
    DrawChildren(root, state, 0);
    if (!hasPage) FitPage(page.size);
    PlaceParts();
  }

 private:
  // ---- parts ----

  void FindWay(std::string_view id) {
    only = document.Find(id);
    if (!only) throw std::runtime_error(fmt::format("it has no part \"{}\"", id));
    // For a path in a group under the root, this holds the path and then the group, and
    // DrawChildren takes the group first. It stays empty if the root itself is asked for, and then
    // everything is drawn.
    for (xml_node node = only; node && node != document.Root(); node = node.parent()) way.push_back(node);
  }

  // A part begins at the current end of the common mesh and reaches to where the next one begins,
  // so a part can't grow any more once another has been added. Returns an index, because a
  // reference into the vector wouldn't survive the next part.
  int AddPart(std::string id, bool shown, std::optional<dvec2> pivot) {
    SvgDrawing::Part& part = out.parts.emplace_back();
    part.id = std::move(id);
    part.parent = owner;
    part.shown = shown;
    starts.push_back({mesh.vertices.size(), mesh.indices.size(), pivot});
    return static_cast<int>(out.parts.size()) - 1;
  }

  /// If the file sets no page size, the page is as large as the drawing.
  void FitPage(dvec2 assumed) {
    mesh.UpdateBounds();
    if (mesh.bounds.Empty()) return;
    const glm::vec2 center = mesh.bounds.Center();
    for (Vertex& vertex : mesh.vertices) vertex.position -= glm::vec3(center, 0);
    for (Start& start : starts) {
      if (start.pivot) *start.pivot -= center;
    }
    // At least 0.01, so that a drawing of one horizontal line still has a page with a height.
    out.size = glm::max(mesh.bounds.Size(), 0.01f);
    // `bounds` still describes the mesh before the move. With an assumed page of 300 by 150 and
    // content from x = -1 and y = 0.5 at the top, the corner is (150 - 100, 75 - 50) = (50, 25).
    out.corner = assumed * 0.5 + dvec2(mesh.bounds.min.x, -mesh.bounds.max.y) / kScale;
  }

  /// Gives each part its triangles, around its pivot.
  void PlaceParts() {
    // One more entry as the end of the last part, so that the loop can read i + 1 for each of
    // them.
    starts.push_back({mesh.vertices.size(), mesh.indices.size(), {}});
    std::vector<Box> whole;  // with the inner parts
    for (std::size_t i = 0; i < out.parts.size(); ++i) {
      Mesh& own = out.parts[i].mesh;
      const Start &from = starts[i], &to = starts[i + 1];
      own.vertices.assign(mesh.vertices.begin() + from.vertex, mesh.vertices.begin() + to.vertex);
      own.indices.assign(mesh.indices.begin() + from.index, mesh.indices.begin() + to.index);
      // Indices count from the part's own first vertex: if it begins at vertex 40, index 42
      // becomes 2.
      for (std::uint32_t& index : own.indices) index -= from.vertex;
      own.inset = mesh.inset;
      own.UpdateBounds();
      whole.push_back(own.bounds);
    }
    // Backwards, because a part comes after the one around it: its box is complete before it is
    // added to its parent's.
    for (std::size_t i = out.parts.size(); i-- > 0;) {
      if (out.parts[i].parent >= 0) whole[out.parts[i].parent].Add(whole[i]);
    }
    // Forwards, for the opposite reason: a nameless part copies the pivot of its parent, which
    // must be settled by then.
    for (std::size_t i = 0; i < out.parts.size(); ++i) {
      SvgDrawing::Part& part = out.parts[i];
      if (part.id.empty()) {
        if (part.parent >= 0) part.pivot = out.parts[part.parent].pivot;
      } else {
        // A group without shapes of its own turns around the middle of its inner parts.
        const Box& around = part.mesh.bounds.Empty() ? whole[i] : part.mesh.bounds;
        part.pivot = starts[i].pivot ? glm::vec2(*starts[i].pivot) : around.Center();
      }
      if (part.pivot == glm::vec2(0)) continue;
      for (Vertex& vertex : part.mesh.vertices) vertex.position -= glm::vec3(part.pivot, 0);
      part.mesh.UpdateBounds();
    }
  }

  // ---- elements ----

  void DrawChildren(const xml_node& parent, const State& state, int depth) {
    // On the way to a single element, its siblings are passed over, but the styles, transforms and
    // clips of the elements around it still apply. When the way is used up, children are drawn as
    // usual.
    if (!way.empty()) {
      const xml_node next = way.back();
      way.pop_back();
      return Draw(next, state, depth + 1);
    }
    for (const xml_node& child : parent.children()) {
      if (child.type() == pugi::node_element) Draw(child, state, depth + 1);
    }
  }

  // Draws one element with its content. The transform has to be applied before the clip, since a
  // clip path is given in the element's own units.
  void Draw(const xml_node& node, const State& parent, int depth) {
    const std::string_view name = document.NameOf(node);
    // The element asked for and those around it. They are drawn even if they are hidden or of a
    // kind that is passed over otherwise, such as <defs>.
    const bool asked = !way.empty() || node == only;
    const bool group = name == "g" || name == "a" || name == "switch" || name == "svg" || name == "use";
    const bool beyondMesh = name == "text" || name == "image" || name == "foreignObject";
    if (!group && !IsShape(name) && !beyondMesh && !asked) return;
    if (++elements > kMostElements)
      throw std::runtime_error(fmt::format("it draws more than {} elements", kMostElements));
    // Ends only this branch, while too many elements end the whole reading.
    if (depth > SvgDocument::kDeepest) return;

    State state = parent;
    state.style = document.StyleOf(node, parent.style, parent.PercentOf());
    const bool part = separate && name == "g" && node.attribute("id");
    // A hidden part is read all the same and marked as not shown. Without any opacity, even a part
    // or the element asked for is left out.
    if ((!state.style.displayed && !asked && !part) || state.style.opacity == 0) return;
    const std::optional<dvec2> pivot = ApplyTransform(node, state);
    // Also keeps LargestScale from being 0 where the tolerance is divided by it.
    if (!Usable(state.transform)) return;
    if (node == only) starts[0].pivot = pivot;
    // The element is still drawn, without its mask or filter.
    if (document.Find(state.style.mask)) out.beyondMesh = "mask";
    if (document.Find(state.style.filter)) out.beyondMesh = "filter";
    if (!state.style.clipPath.empty() && !ApplyClip(node, state, depth)) return;

    if (part) {
      state.opacity *= state.style.opacity;
      // The target is cleared afterwards, so that a shape that follows an inner group opens a new
      // nameless part. It then lies over the group, where adding it to the part from before would
      // put it underneath.
      const int outer = owner;
      owner = target = AddPart(node.attribute("id").value(), state.style.displayed, pivot);
      DrawChildren(node, state, depth);
      owner = outer, target = kNone;
    } else if (beyondMesh) {
      if (state.style.visible && (name != "text" || !IsBlank(node))) out.beyondMesh = name;
    } else if (state.style.opacity == 1) {
      DrawContent(node, name, state, depth);
    } else {
      // Collects the shapes, so that the element fades as a whole and not shape by shape, which
      // would show them through each other where they overlap.
      fading.emplace_back();
      DrawContent(node, name, state, depth);
      std::vector<PaintedShape> shapes = std::move(fading.back());
      // Must come before the shapes are added, as Add would put them back into this list. Now they
      // go to the next translucent element around, or to the mesh.
      fading.pop_back();
      FadeTogether(shapes, state.style.opacity, 4 * tolerance, tessellator);
      for (PaintedShape& shape : shapes) Add(std::move(shape));
    }
  }

  /// Applies the element's transform. Returns its `transform-origin`, if the author has set one.
  static std::optional<dvec2> ApplyTransform(const xml_node& node, State& state) {
    const dmat3 own = ParseTransform(node.attribute("transform").value());
    dvec2 origin;
    if (!NumberScanner(node.attribute("transform-origin").value()).Read(origin.x, origin.y)) {
      state.transform *= own;
      return std::nullopt;
    }
    // In mesh units, and taken before the element's own transform, which leaves this point in
    // place: rotate(90) around (10, 10) maps (10, 10) to itself.
    const dvec2 pivot = Transformed(state.transform, origin);
    state.transform *= Moved(origin) * own * Moved(-origin);
    return pivot;
  }

  void DrawContent(const xml_node& node, std::string_view name, State& state, int depth) {
    if (IsShape(name)) {
      DrawShape(node, state);
    } else if (name == "svg") {
      DrawWindow(node, node, state, depth);
    } else if (name == "use") {
      DrawUse(node, state, depth);
    } else if (name == "switch" && way.empty()) {
      for (const xml_node& child : node.children()) {
        const bool fits = !child.attribute("requiredExtensions") && document.NameOf(child) != "foreignObject";
        if (child.type() == pugi::node_element && fits) return Draw(child, state, depth + 1);
      }
    } else {
      DrawChildren(node, state, depth);
    }
  }

  void DrawUse(const xml_node& node, State& state, int depth) {
    const xml_node shown = document.Linked(node);
    // A <use> inside the very thing that it shows ends here.
    if (!shown || std::ranges::find(used, shown) != used.end()) return;
    state.transform *= Moved({Length(node, "x", state.viewport.x), Length(node, "y", state.viewport.y)});
    used.push_back(shown);
    const std::string_view name = document.NameOf(shown);
    // Draw would pass over a <symbol>, and DrawWindow needs the <use> for its size.
    if (name == "symbol" || name == "svg") {
      state.style = document.StyleOf(shown, state.style, state.PercentOf());
      if (state.style.displayed) DrawWindow(shown, node, state, depth + 1);
    } else {
      Draw(shown, state, depth + 1);
    }
    used.pop_back();
  }

  /// A page inside the page. `placed` has its size: the element itself or the <use> that shows it.
  void DrawWindow(const xml_node& node, const xml_node& placed, State& state, int depth) {
    const auto length = [&](const char* name, double whole) {
      // The size is that of the <use>, or else the element's own, or else all of the viewport.
      return Length(placed, name, whole, Length(node, name, whole, whole));
    };
    const dvec2 whole = state.viewport;
    SvgBox window{{}, {length("width", whole.x), length("height", whole.y)}};
    // For a <use>, DrawUse has already moved the transform by x and y.
    if (node == placed) window.corner = {Length(node, "x", whole.x), Length(node, "y", whole.y)};
    if (!(window.size.x > 0 && window.size.y > 0)) return;
    // Before the transform changes: the window is in units of its surroundings.
    if (state.style.clipped) state.clip = ClipTo(window, state);
    const std::optional<SvgBox> view = ParseViewBox(node);
    state.transform *=
        view ? FitView(*view, window, node.attribute("preserveAspectRatio").value()) : Moved(window.corner);
    state.viewport = view ? view->size : window.size;
    if (Usable(state.transform)) DrawChildren(node, state, depth);
  }

  // ---- shapes ----

  void DrawShape(const xml_node& node, const State& state) {
    const SvgStyle& style = state.style;
    if (!style.visible) return;
    if (document.Find(style.marker)) out.beyondMesh = "marker";
    const VectorPath path = PathOf(node, state.viewport);
    if (path.Empty()) return;

    // The tolerance in the shape's own units: 0.001 in the mesh at a scale of 0.01 allows 0.1
    // here.
    const double fine = tolerance / LargestScale(state.transform);
    PaintedShape fill{.outlines = path.Flatten(fine), .rule = style.fillRule};
    // Taken before PlaceShape moves the outlines, because gradients refer to the box in the
    // shape's own units.
    const SvgBox box = SvgBox::Around(fill.outlines);
    // Passes over shapes that are too far away or too large, and those whose box isn't a number.
    if (!(glm::length(box.corner) + glm::length(box.size) < 1e9)) return;

    PaintedShape line;
    // Read before the fill is placed, as the fill has to know whether an opaque, unbroken line
    // will cover its edge.
    const bool stroked = style.pen.width > 0 && ReadPaint(style.stroke, style.strokeOpacity, state, box, line.paint);
    fill.covered = stroked && style.pen.dashes.empty() && line.paint.Opaque();
    if (ReadPaint(style.fill, style.fillOpacity, state, box, fill.paint)) PlaceShape(std::move(fill), state);
    if (stroked) {
      // Made before the transform is applied, so that an uneven scale also makes the line unevenly
      // wide.
      line.outlines = Stroke(path.Flatten(fine, style.pen.width), style.pen, fine);
      line.lineWidth = style.pen.width * LargestScale(state.transform);
      PlaceShape(std::move(line), state);
    }
  }

  void PlaceShape(PaintedShape shape, const State& state) {
    Place(state.transform, shape.outlines);
    if (state.clip) {
      const SvgBox own = SvgBox::Around(shape.outlines), &clip = state.clip->bounds;
      const dvec2 max = own.corner + own.size, clipMax = clip.corner + clip.size;
      // A shape that only touches the edge of the clip shows nothing either.
      if (glm::any(glm::greaterThanEqual(own.corner, clipMax)) || glm::any(glm::lessThanEqual(max, clip.corner)))
        return;
      const bool inside =
          glm::all(glm::greaterThanEqual(own.corner, clip.corner)) && glm::all(glm::lessThanEqual(max, clipMax));
      // An upright rectangle that holds the whole shape cuts nothing, so the clipping is saved.
      // For other clips, the bounds don't tell whether the shape is inside.
      if (!state.clip->box || !inside) shape.clip = {state.clip, &state.clip->outlines};
    }
    for (const Outline& outline : shape.outlines) points += outline.points.size();
    if (points > kMostPoints) throw std::runtime_error("it has more details than can be shown");
    Add(std::move(shape));
  }

  // The innermost translucent element takes the shape first; a part is opened only when a shape
  // really reaches the mesh.
  void Add(PaintedShape shape) {
    if (!fading.empty()) return fading.back().push_back(std::move(shape));
    if (target == kNone) target = AddPart({}, true, std::nullopt);
    mesher.Add(shape);
    if (mesh.vertices.size() > kMostVertices) throw std::runtime_error("it has more details than can be shown");
  }

  bool ReadPaint(const SvgStyle::Fill& fill, float opacity, const State& state, const SvgBox& box, Paint& paint) {
    paint.color = fill.color;
    switch (fill.kind) {
      case SvgStyle::Fill::Kind::None: return false;
      case SvgStyle::Fill::Kind::Plain: break;
      case SvgStyle::Fill::Kind::Current: paint.color = state.style.color; break;
      case SvgStyle::Fill::Kind::Link: {
        const xml_node link = document.Find(fill.link);
        const std::string_view name = document.NameOf(link);
        if (name.ends_with("Gradient")) {
          // A gradient replaces the plain colour; if it shows nothing, the fallback isn't used
          // either.
          if (!ReadSvgGradient(document, link, state.style, state.viewport, box, state.transform, paint)) return false;
        } else {
          if (name == "pattern") out.beyondMesh = "pattern";
          // For other links, `color` already holds the fallback.
          if (!fill.hasFallback) return false;
        }
        break;
      }
    }
    paint.Fade(opacity * state.opacity);
    return paint.kind != Paint::Kind::Plain || paint.color.a > 0;
  }

  // ---- clips ----

  std::shared_ptr<const Clip> ClipTo(const SvgBox& box, const State& state) {
    VectorPath path;
    path.AddBox(box.corner, box.size);
    Outlines outlines = path.Flatten(1);
    Place(state.transform, outlines);
    tessellator.Fill(outlines, Tessellator::Rule::NonZero);  // for its rim, which turns the right way
    // Only a transform without rotation or skew counts. A quarter turn would keep the rectangle
    // upright too, but is merely clipped without the shortcut.
    return Intersect(tessellator.RimOutlines(), state.clip.get(),
                     state.transform[0].y == 0 && state.transform[1].x == 0);
  }

  std::shared_ptr<const Clip> Intersect(Outlines outlines, const Clip* outer, bool box) {
    if (outer) {
      // Both rims are filled together, and the rule keeps the area that they share.
      outlines.insert(outlines.end(), outer->outlines.begin(), outer->outlines.end());
      tessellator.Fill(outlines, Tessellator::Rule::Overlap);
      outlines = tessellator.RimOutlines();
    }
    const SvgBox bounds = SvgBox::Around(outlines);
    return std::make_shared<Clip>(Clip{std::move(outlines), bounds, box && (!outer || outer->box)});
  }

  /// Narrows the state to the element's clip-path. False when nothing is left.
  bool ApplyClip(const xml_node& node, State& state, int depth) {
    const xml_node clip = document.Find(state.style.clipPath);
    // A link that leads to no <clipPath> clips nothing.
    if (document.NameOf(clip) != "clipPath" || std::ranges::find(used, clip) != used.end()) return true;
    State inner = state;
    if (std::string_view(clip.attribute("clipPathUnits").value()) == "objectBoundingBox") {
      if (!IsShape(document.NameOf(node))) {
        out.beyondMesh = "clip by the box of a group";
        return true;
      }
      const SvgBox box =
          SvgBox::Around(PathOf(node, state.viewport).Flatten(tolerance / LargestScale(state.transform)));
      // Units of the box: (1, 1) in the clip path is the lower right corner of the shape's box.
      inner.transform *= Moved(box.corner) * Scaled(box.size);
    }
    inner.transform *= ParseTransform(clip.attribute("transform").value());
    if (!Usable(inner.transform)) return false;
    used.push_back(clip);
    Outlines all;
    for (const xml_node& child : clip.children()) AddToClip(child, inner, all, depth + 1);
    used.pop_back();
    tessellator.Fill(all, Tessellator::Rule::NonZero);
    // The clip of the surroundings stays in force, so a clip can only get narrower.
    state.clip = Intersect(tessellator.RimOutlines(), state.clip.get(), false);
    return !state.clip->outlines.empty();
  }

  void AddToClip(const xml_node& child, const State& parent, Outlines& all, int depth) {
    // Past the limits, shapes are left out of the clip; Draw throws when it next counts an
    // element.
    if (depth > SvgDocument::kDeepest || ++elements > kMostElements) return;
    State state = parent;
    state.style = document.StyleOf(child, parent.style, parent.PercentOf());
    ApplyTransform(child, state);
    if (!state.style.displayed || !state.style.visible || !Usable(state.transform)) return;
    const std::string_view name = document.NameOf(child);
    if (name == "use") {
      const xml_node shown = document.Linked(child);
      state.transform *= Moved({Length(child, "x", state.viewport.x), Length(child, "y", state.viewport.y)});
      // Only a link straight to a shape adds to the clip; a linked group adds nothing.
      if (IsShape(document.NameOf(shown))) AddToClip(shown, state, all, depth + 1);
    } else if (name == "text") {
      out.beyondMesh = "clip by text";
    } else if (IsShape(name)) {
      PaintedShape shape{.outlines = PathOf(child, state.viewport).Flatten(tolerance / LargestScale(state.transform)),
                         .rule = state.style.clipRule};
      Place(state.transform, shape.outlines);
      // Fills each shape by its own rule first and collects the rim. The holes of an "evenodd"
      // shape survive this way when ApplyClip joins all rims by another rule.
      shape.FillWith(tessellator);
      Outlines rim = tessellator.RimOutlines();
      std::ranges::move(rim, std::back_inserter(all));
    }
  }

  static constexpr int kNone = -1;

  struct Start {
    std::size_t vertex, index;  // where the part begins in the common mesh
    std::optional<dvec2> pivot;
  };

  const SvgDocument& document;
  bool separate;
  SvgDrawing& out;
  std::vector<Start> starts;   // of the parts
  int owner = kNone;           // the part that is being read
  int target = kNone;          // the one that the next shape belongs to
  xml_node only;               // the only element to draw, if there is one,
  std::vector<xml_node> way;   // and those that lead there, the next one last
  std::vector<xml_node> used;  // elements that are being drawn through a link: they must not contain themselves

  Mesh& mesh;
  ShapeMesher mesher;
  Tessellator tessellator;
  std::vector<std::vector<PaintedShape>> fading;  // for each translucent element around
  double tolerance = 0;                           // how far a drawn line may stray from its curve
  // Counts each time an element is drawn: one that ten <use> elements show counts ten times, which
  // bounds links nested in links.
  int elements = 0;
  std::size_t points = 0;
};

}  // namespace

SvgDrawing ReadSvg(std::string_view text, SvgParts parts, std::string_view id) {
  const SvgDocument document(text);
  // Kept for the next drawing, because filling newly allocated memory takes longer than the computation.
  thread_local Mesh mesh;
  // Cleared here and not at the end, because a reading that throws leaves its triangles behind.
  // Clearing keeps the memory.
  mesh.vertices.clear(), mesh.indices.clear(), mesh.inset = 0;
  SvgDrawing drawing;
  Reader(document, parts, drawing, mesh).Read(id);
  // One large drawing shouldn't hold its memory for as long as the thread lives.
  if (mesh.vertices.size() > 50'000) mesh = {};
  return drawing;
}

}  // namespace engine
