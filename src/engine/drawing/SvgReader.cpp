#include "engine/drawing/SvgReader.h"

#include "engine/drawing/NumberScanner.h"
#include "engine/drawing/ShapeMesher.h"
#include "engine/drawing/SvgStyle.h"
#include "engine/drawing/VectorPath.h"
#include "engine/drawing/VectorPicture.h"

#include <fmt/format.h>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>
#include <pugixml.hpp>

#include <algorithm>
#include <cmath>
#include <memory>
#include <numbers>
#include <optional>
#include <stdexcept>
#include <unordered_map>

namespace engine {
namespace {

using glm::dmat3, glm::dvec2, glm::dvec3;
using pugi::xml_node;

// Far above what a drawing needs: they keep a broken or hostile file from taking all memory and time.
constexpr std::size_t kMostBytes = 32 << 20;
constexpr int kMostElements = 200'000;
constexpr std::size_t kMostVertices = 2'000'000;
constexpr int kDeepest = 100;

// A page that fills a large screen shows no corners at this share of its size.
constexpr double kFinestShare = 1.0 / 5000;

struct Area {
  dvec2 corner{0}, size{0};
};

/// What is painted only inside some outlines.
struct Clip {
  Outlines outlines;
  dvec2 min, max;
  bool box = false;  // one upright rectangle
};

struct State {
  dmat3 transform{1};
  SvgStyle style;
  std::shared_ptr<const Clip> clip;
  dvec2 viewport{100};
  double opacity = 1;
};

std::string_view NameOf(const xml_node& node) {
  std::string_view name = node.name();
  if (name.starts_with("svg:")) name.remove_prefix(4);
  return name;
}

dmat3 Moved(dvec2 by) { return {1, 0, 0, 0, 1, 0, by.x, by.y, 1}; }
dmat3 Scaled(dvec2 by) { return {by.x, 0, 0, 0, by.y, 0, 0, 0, 1}; }

double LargestScale(const dmat3& m) { return std::max(glm::length(dvec2(m[0])), glm::length(dvec2(m[1]))); }
bool Usable(const dmat3& m) {
  const double determinant = m[0].x * m[1].y - m[0].y * m[1].x;
  return std::isfinite(determinant) && determinant != 0 && std::isfinite(m[2].x) && std::isfinite(m[2].y);
}

dmat3 ParseTransform(std::string_view text) {
  dmat3 all(1);
  while (true) {
    const std::size_t open = text.find('('), close = text.find(')');
    if (open == std::string_view::npos || close == std::string_view::npos || close < open) return all;
    std::string_view name = text.substr(0, open);
    NumberScanner in(text.substr(open + 1, close - open - 1));
    text.remove_prefix(close + 1);
    double n[6] = {};
    int count = 0;
    while (count < 6 && in.Read(n[count])) ++count;
    auto is = [&](std::string_view word) { return name.find(word) != std::string_view::npos; };
    const double radians = n[0] * std::numbers::pi / 180;
    if (is("matrix") && count == 6) {
      all *= dmat3(n[0], n[1], 0, n[2], n[3], 0, n[4], n[5], 1);
    } else if (is("translate")) {
      all *= Moved({n[0], n[1]});
    } else if (is("scale")) {
      all *= Scaled({n[0], count > 1 ? n[1] : n[0]});
    } else if (is("rotate")) {
      const double c = std::cos(radians), s = std::sin(radians);
      all *= Moved({n[1], n[2]}) * dmat3(c, s, 0, -s, c, 0, 0, 0, 1) * Moved({-n[1], -n[2]});
    } else if (is("skewX")) {
      all *= dmat3(1, 0, 0, std::tan(radians), 1, 0, 0, 0, 1);
    } else if (is("skewY")) {
      all *= dmat3(1, std::tan(radians), 0, 0, 1, 0, 0, 0, 1);
    }
  }
}

bool ParseViewBox(const xml_node& node, Area& area) {
  NumberScanner in(node.attribute("viewBox").value());
  return in.Read(area.corner.x, area.corner.y, area.size.x, area.size.y) && area.size.x > 0 && area.size.y > 0;
}

/// Fits a view box into a window as `preserveAspectRatio` says.
dmat3 FitView(const Area& view, const Area& window, std::string_view aspect) {
  dvec2 scale = window.size / view.size;
  auto has = [&](std::string_view word) { return aspect.find(word) != std::string_view::npos; };
  if (!has("none")) scale = dvec2(has("slice") ? std::max(scale.x, scale.y) : std::min(scale.x, scale.y));
  const dvec2 room = window.size - view.size * scale;
  const dvec2 share(has("xMin") ? 0 : has("xMax") ? 1 : 0.5, has("YMin") ? 0 : has("YMax") ? 1 : 0.5);
  return Moved(window.corner + (has("none") ? dvec2(0) : room * share)) * Scaled(scale) * Moved(-view.corner);
}

void Grow(const Outlines& outlines, dvec2& min, dvec2& max) {
  min = dvec2(std::numeric_limits<double>::max()), max = -min;
  for (const Outline& outline : outlines) {
    for (dvec2 point : outline.points) min = glm::min(min, point), max = glm::max(max, point);
  }
}

class Reader {
 public:
  /// `buffer` takes the triangles while they are made.
  Reader(const xml_node& root, SvgParts parts, SvgDrawing& out, Mesh& buffer)
      : root(root), separate(parts == SvgParts::Groups), out(out), all(buffer), mesher(buffer) {
    Gather(root, 0);
  }

  void Read(std::string_view id) {
    State state;
    state.style = sheet.StyleOf(root, {}, 100);
    Area view;
    const bool hasView = ParseViewBox(root, view);
    const bool hasPage = hasView || (root.attribute("width") && root.attribute("height"));
    if (!hasView) view.size = {300, 150};
    const dvec2 page(ParseSvgLength(root.attribute("width").value(), view.size.x, view.size.x),
                     ParseSvgLength(root.attribute("height").value(), view.size.y, view.size.y));
    if (!(page.x > 0 && page.y > 0 && page.x < 1e6 && page.y < 1e6)) {
      throw std::runtime_error(fmt::format("a page of {} by {} can't be shown", page.x, page.y));
    }
    if (!hasView) view.size = page;

    constexpr double scale = 1 / VectorPicture::kUnitsPerWorldUnit;
    tolerance = std::max(page.x, page.y) * scale * kFinestShare;
    out.size = page * scale;
    state.transform = Scaled({scale, -scale}) * Moved(page * -0.5);
    if (!id.empty()) {
      FindWay(id);
    } else if (!separate && hasPage && state.style.clipped) {
      state.clip = ClipTo({{0, 0}, page}, state);
    }
    state.transform *= FitView(view, {{0, 0}, page}, root.attribute("preserveAspectRatio").value());
    state.viewport = view.size;
    state.opacity = state.style.opacity;
    if (!separate) target = AddPart(std::string(id), true);
    DrawChildren(root, state, 0);
    if (!hasPage) FitPage(page);
    PlaceParts();
  }

 private:
  void Gather(const xml_node& node, int depth) {
    if (depth > kDeepest) throw std::runtime_error(fmt::format("elements are nested more than {} deep", kDeepest));
    for (const xml_node& child : node.children()) {
      if (const char* id = child.attribute("id").value(); *id) ids.emplace(id, child);
      if (NameOf(child) == "style") {
        std::string css;
        for (const xml_node& text : child.children()) css += text.value();
        sheet.Add(css);
      }
      Gather(child, depth + 1);
    }
  }

  xml_node Linked(std::string_view id) const {
    auto found = ids.find(id);
    return found == ids.end() ? xml_node() : found->second;
  }
  static std::string_view LinkOf(const xml_node& node) {
    const pugi::xml_attribute href = node.attribute("href");
    return ParseSvgLink(href ? href.value() : node.attribute("xlink:href").value());
  }

  void FindWay(std::string_view id) {
    only = Linked(id);
    if (!only) throw std::runtime_error(fmt::format("it has no part \"{}\"", id));
    for (xml_node node = only; node && node != root; node = node.parent()) way.push_back(node);
  }

  int AddPart(std::string id, bool shown, const dvec2* pivot = nullptr) {
    SvgDrawing::Part& part = out.parts.emplace_back();
    part.id = std::move(id);
    part.parent = owner;
    part.shown = shown;
    starts.push_back({all.vertices.size(), all.indices.size()});
    pivots.push_back(pivot ? std::optional(*pivot) : std::nullopt);
    return static_cast<int>(out.parts.size()) - 1;
  }

  /// Where the author sets no page, it is just as large as the drawing.
  void FitPage(dvec2 assumed) {
    all.UpdateBounds();
    if (all.bounds.Empty()) return;
    const glm::vec2 center = all.bounds.Center();
    for (Vertex& vertex : all.vertices) vertex.position -= glm::vec3(center, 0);
    for (auto& pivot : pivots) {
      if (pivot) *pivot -= center;
    }
    out.size = glm::max(all.bounds.Size(), 0.01f);
    const dvec2 corner(all.bounds.min.x, -all.bounds.max.y);
    out.corner = assumed * 0.5 + corner * VectorPicture::kUnitsPerWorldUnit;
  }

  /// Gives each part its triangles, around its pivot.
  void PlaceParts() {
    starts.push_back({all.vertices.size(), all.indices.size()});
    std::vector<Box> whole;  // with the inner parts
    for (std::size_t i = 0; i < out.parts.size(); ++i) {
      Mesh& mesh = out.parts[i].mesh;
      const Start from = starts[i], to = starts[i + 1];
      mesh.vertices.assign(all.vertices.begin() + from.vertex, all.vertices.begin() + to.vertex);
      mesh.indices.assign(all.indices.begin() + from.index, all.indices.begin() + to.index);
      for (std::uint32_t& index : mesh.indices) index -= from.vertex;
      mesh.inset = all.inset;
      mesh.UpdateBounds();
      whole.push_back(mesh.bounds);
    }
    for (std::size_t i = out.parts.size(); i-- > 0;) {
      if (out.parts[i].parent >= 0) whole[out.parts[i].parent].Add(whole[i]);
    }
    for (std::size_t i = 0; i < out.parts.size(); ++i) {
      SvgDrawing::Part& part = out.parts[i];
      if (part.id.empty()) {
        if (part.parent >= 0) part.pivot = out.parts[part.parent].pivot;
      } else {
        const Box& around = part.mesh.bounds.Empty() ? whole[i] : part.mesh.bounds;
        part.pivot = pivots[i] ? glm::vec2(*pivots[i]) : around.Center();
      }
      if (part.pivot == glm::vec2(0)) continue;
      for (Vertex& vertex : part.mesh.vertices) vertex.position -= glm::vec3(part.pivot, 0);
      part.mesh.UpdateBounds();
    }
  }

  void DrawChildren(const xml_node& parent, const State& state, int depth) {
    if (!way.empty()) {
      const xml_node next = way.back();
      way.pop_back();
      return Draw(next, state, depth + 1);
    }
    for (const xml_node& child : parent.children()) {
      if (child.type() == pugi::node_element) Draw(child, state, depth + 1);
    }
  }

  void Draw(const xml_node& node, const State& parent, int depth) {
    const std::string_view name = NameOf(node);
    const bool asked = !way.empty() || node == only;
    const bool group = name == "g" || name == "a" || name == "switch" || !way.empty();
    const bool window = name == "svg" || name == "use";
    const bool shape = IsShape(name);
    const bool pixels = name == "text" || name == "image" || name == "foreignObject";
    if (!group && !window && !shape && !pixels) return;
    if (++elements > kMostElements)
      throw std::runtime_error(fmt::format("more than {} elements are drawn", kMostElements));
    if (depth > kDeepest) return;

    State state = parent;
    state.style = sheet.StyleOf(node, parent.style, PercentOf(parent));
    const bool part = separate && name == "g" && node.attribute("id");
    if (!state.style.displayed && !asked && !part) return;
    const std::optional<dvec2> origin = ApplyTransform(node, state);
    if (!Usable(state.transform)) return;
    state.opacity *= state.style.opacity;
    if (state.opacity == 0) return;
    if (!state.style.mask.empty() && Linked(state.style.mask)) out.beyondMesh = "mask";
    if (!state.style.filter.empty() && Linked(state.style.filter)) out.beyondMesh = "filter";
    if (!state.style.clipPath.empty() && !ApplyClip(node, state, depth)) return;

    if (node == only) pivots[0] = origin;
    if (part) {
      const int outer = owner;
      owner = target = AddPart(node.attribute("id").value(), state.style.displayed, origin ? &*origin : nullptr);
      DrawChildren(node, state, depth);
      owner = outer, target = kNone;
    } else if (shape) {
      DrawShape(node, name, state);
    } else if (name == "switch" && way.empty()) {
      for (const xml_node& child : node.children()) {
        if (child.type() == pugi::node_element && !child.attribute("requiredExtensions") &&
            NameOf(child) != "foreignObject") {
          return Draw(child, state, depth + 1);
        }
      }
    } else if (name == "svg") {
      DrawWindow(node, node, state, depth);
    } else if (name == "use") {
      DrawUse(node, state, depth);
    } else if (group) {
      DrawChildren(node, state, depth);
    } else if (state.style.visible && (name != "text" || !Blank(node))) {
      out.beyondMesh = name;
    }
  }

  /// Gives the place around which the element turns, where its author has set it.
  static std::optional<dvec2> ApplyTransform(const xml_node& node, State& state) {
    const dmat3 own = ParseTransform(node.attribute("transform").value());
    dvec2 origin;
    if (!NumberScanner(node.attribute("transform-origin").value()).Read(origin.x, origin.y)) {
      state.transform *= own;
      return std::nullopt;
    }
    const dvec2 pivot = Transformed(state.transform, origin);
    state.transform *= Moved(origin) * own * Moved(-origin);
    return pivot;
  }

  static bool Blank(const xml_node& node) {
    for (const xml_node& child : node.children()) {
      if (child.type() == pugi::node_element
              ? !Blank(child)
              : std::string_view(child.value()).find_first_not_of(" \t\r\n") != std::string_view::npos) {
        return false;
      }
    }
    return true;
  }

  static double PercentOf(const State& state) { return glm::length(state.viewport) / std::numbers::sqrt2; }

  void DrawUse(const xml_node& node, State& state, int depth) {
    const xml_node target = Linked(LinkOf(node));
    if (!target || std::ranges::find(used, target) != used.end()) return;
    state.transform *= Moved({Length(node, "x", state.viewport.x), Length(node, "y", state.viewport.y)});
    used.push_back(target);
    if (NameOf(target) == "symbol" || NameOf(target) == "svg") {
      State inner = state;
      inner.style = sheet.StyleOf(target, state.style, PercentOf(state));
      inner.opacity *= inner.style.opacity;
      if (inner.style.displayed) DrawWindow(target, node, inner, depth + 1);
    } else {
      Draw(target, state, depth + 1);
    }
    used.pop_back();
  }

  /// A nested page. `placed` has its size: the element itself or the <use> that shows it.
  void DrawWindow(const xml_node& node, const xml_node& placed, State& state, int depth) {
    auto size = [&](const char* name, double whole) {
      const double own = ParseSvgLength(node.attribute(name).value(), whole, whole);
      return ParseSvgLength(placed.attribute(name).value(), whole, own);
    };
    const Area window{
        node == placed ? dvec2(Length(node, "x", state.viewport.x), Length(node, "y", state.viewport.y)) : dvec2(0),
        {size("width", state.viewport.x), size("height", state.viewport.y)}};
    if (!(window.size.x > 0 && window.size.y > 0)) return;
    if (state.style.clipped) state.clip = ClipTo(window, state);
    Area view;
    if (ParseViewBox(node, view)) {
      state.transform *= FitView(view, window, node.attribute("preserveAspectRatio").value());
    } else {
      view.size = window.size;
      state.transform *= Moved(window.corner);
    }
    if (!Usable(state.transform)) return;
    state.viewport = view.size;
    DrawChildren(node, state, depth);
  }

  static double Length(const xml_node& node, const char* name, double whole, double otherwise = 0) {
    return ParseSvgLength(node.attribute(name).value(), whole, otherwise);
  }

  static bool IsShape(std::string_view name) {
    return name == "path" || name == "rect" || name == "circle" || name == "ellipse" || name == "line" ||
           name == "polyline" || name == "polygon";
  }

  static VectorPath PathOf(const xml_node& node, std::string_view name, const State& state) {
    if (name == "path") return VectorPath::Parse(node.attribute("d").value());
    const double w = state.viewport.x, h = state.viewport.y, both = PercentOf(state);
    VectorPath path;
    if (name == "rect") {
      const dvec2 size(Length(node, "width", w), Length(node, "height", h));
      double rx = Length(node, "rx", w, -1), ry = Length(node, "ry", h, -1);
      if (rx < 0) rx = std::max(ry, 0.0);
      if (ry < 0) ry = rx;
      if (size.x > 0 && size.y > 0) path.AddBox({Length(node, "x", w), Length(node, "y", h)}, size, {rx, ry});
    } else if (name == "circle" || name == "ellipse") {
      const dvec2 radii =
          name == "circle" ? dvec2(Length(node, "r", both)) : dvec2(Length(node, "rx", w), Length(node, "ry", h));
      if (radii.x > 0 && radii.y > 0) path.AddEllipse({Length(node, "cx", w), Length(node, "cy", h)}, radii);
    } else if (name == "line") {
      path.MoveTo({Length(node, "x1", w), Length(node, "y1", h)});
      path.LineTo({Length(node, "x2", w), Length(node, "y2", h)});
    } else {
      NumberScanner in(node.attribute("points").value());
      dvec2 point;
      while (in.Read(point.x, point.y)) path.Empty() ? path.MoveTo(point) : path.LineTo(point);
      if (name == "polygon") path.Close();
    }
    return path;
  }

  void DrawShape(const xml_node& node, std::string_view name, const State& state) {
    const SvgStyle& style = state.style;
    using Kind = SvgStyle::Fill::Kind;
    if (!style.visible || (style.fill.kind == Kind::None && style.stroke.kind == Kind::None)) return;
    if (!style.marker.empty() && Linked(style.marker)) out.beyondMesh = "marker";
    const VectorPath path = PathOf(node, name, state);
    if (path.Empty()) return;

    const double fine = tolerance / LargestScale(state.transform);
    Outlines outlines = path.Flatten(fine);
    for (const Outline& outline : outlines) {
      for (dvec2 point : outline.points) {
        if (!(std::abs(point.x) < 1e9 && std::abs(point.y) < 1e9)) return;
      }
    }
    Area box;
    Grow(outlines, box.corner, box.size);
    box.size -= box.corner;
    Paint paint;
    if (style.stroke.kind != Kind::None && style.pen.width > 0 &&
        MakePaint(style.stroke, style.strokeOpacity, state, box, paint)) {
      Outlines trace = Stroke(path.Flatten(fine, style.pen.width), style.pen, fine);
      Paint fill;
      if (MakePaint(style.fill, style.fillOpacity, state, box, fill)) {
        const bool covered = paint.kind == Paint::Kind::Plain && paint.color.a == 1 && style.pen.dashes.empty();
        Add(std::move(outlines), style.fillRule, fill, state, {.covered = covered});
      }
      Add(std::move(trace), FillRule::NonZero, paint, state,
          {.lineWidth = style.pen.width * LargestScale(state.transform)});
    } else if (MakePaint(style.fill, style.fillOpacity, state, box, paint)) {
      Add(std::move(outlines), style.fillRule, paint, state);
    }
  }

  void Add(Outlines outlines, FillRule rule, const Paint& paint, const State& state, ShapeOptions options = {}) {
    Place(state.transform, outlines);
    if (state.clip) {
      dvec2 min, max;
      Grow(outlines, min, max);
      const Clip& c = *state.clip;
      if (min.x >= c.max.x || min.y >= c.max.y || max.x <= c.min.x || max.y <= c.min.y) return;
      const bool inside = min.x >= c.min.x && min.y >= c.min.y && max.x <= c.max.x && max.y <= c.max.y;
      if (!c.box || !inside) options.clip = &c.outlines;
    }
    if (target == kNone) target = AddPart({}, true);
    mesher.Add(outlines, rule, paint, options);
    if (all.vertices.size() > kMostVertices) throw std::runtime_error("it has more details than can be shown");
  }

  bool MakePaint(const SvgStyle::Fill& fill, double ownOpacity, const State& state, const Area& box, Paint& paint) {
    const float opacity = static_cast<float>(ownOpacity * state.opacity);
    paint = {};
    paint.color = fill.color;
    switch (fill.kind) {
      case SvgStyle::Fill::Kind::None: return false;
      case SvgStyle::Fill::Kind::Plain: break;
      case SvgStyle::Fill::Kind::Current: paint.color = state.style.color; break;
      case SvgStyle::Fill::Kind::Link: {
        const xml_node target = Linked(fill.link);
        const std::string_view name = NameOf(target);
        if (name == "linearGradient" || name == "radialGradient") {
          if (MakeGradient(target, state, box, paint)) break;
          return false;
        }
        if (name == "pattern") out.beyondMesh = "pattern";
        if (!fill.hasFallback) return false;
        break;
      }
    }
    paint.color.a *= opacity;
    for (Paint::Stop& stop : paint.stops) stop.color.a *= opacity;
    return paint.kind != Paint::Kind::Plain || paint.color.a > 0;
  }

  bool MakeGradient(const xml_node& node, const State& state, const Area& box, Paint& paint) {
    // Gradients inherit from the one that they link to.
    std::vector<xml_node> chain{node};
    while (chain.size() < 16) {
      const xml_node next = Linked(LinkOf(chain.back()));
      if (!next || !NameOf(next).ends_with("Gradient")) break;
      chain.push_back(next);
    }
    auto attribute = [&](const char* name) -> std::string_view {
      for (const xml_node& one : chain) {
        if (auto found = one.attribute(name)) return found.value();
      }
      return {};
    };
    for (const xml_node& one : chain) {
      for (const xml_node& child : one.children()) {
        if (NameOf(child) != "stop") continue;
        const SvgStyle style = sheet.StyleOf(child, state.style, 1);
        double offset = 0;
        NumberScanner in(child.attribute("offset").value());
        in.Read(offset);
        if (in.Peek() == '%') offset /= 100;
        offset = std::clamp(offset, paint.stops.empty() ? 0.0 : paint.stops.back().offset, 1.0);
        Color color = style.stopColor;
        color.a *= style.stopOpacity;
        paint.stops.push_back({offset, color});
      }
      if (!paint.stops.empty()) break;
    }
    if (paint.stops.empty()) return false;
    paint.color = paint.stops.back().color;
    if (paint.stops.size() == 1) return true;

    const std::string_view spread = attribute("spreadMethod");
    paint.spread = spread == "reflect"  ? Paint::Spread::Reflect
                   : spread == "repeat" ? Paint::Spread::Repeat
                                        : Paint::Spread::Pad;
    const bool ofBox = attribute("gradientUnits") != "userSpaceOnUse";
    if (ofBox && (box.size.x <= 0 || box.size.y <= 0)) return false;
    const dvec2 whole = ofBox ? dvec2(1) : state.viewport;
    auto length = [&](const char* name, double percentOf, double otherwise) {
      return ParseSvgLength(attribute(name), percentOf, otherwise);
    };
    dmat3 place = state.transform;
    if (ofBox) place *= Moved(box.corner) * Scaled(box.size);
    place *= ParseTransform(attribute("gradientTransform"));

    if (NameOf(node) == "linearGradient") {
      const dvec2 from(length("x1", whole.x, 0), length("y1", whole.y, 0)),
          to(length("x2", whole.x, whole.x), length("y2", whole.y, 0)), way = to - from;
      place *= dmat3(way.x, way.y, 0, -way.y, way.x, 0, from.x, from.y, 1);
      paint.kind = Paint::Kind::Linear;
    } else {
      const double both = glm::length(whole) / std::numbers::sqrt2;
      const dvec2 center(length("cx", whole.x, whole.x / 2), length("cy", whole.y, whole.y / 2));
      const double radius = length("r", both, both / 2);
      const dvec2 focus(length("fx", whole.x, center.x), length("fy", whole.y, center.y));
      place *= Moved(center) * Scaled(dvec2(radius));
      paint.kind = Paint::Kind::Radial;
      paint.focus = (focus - center) / radius;
      // On the rim itself there would be no way from the focus to it.
      if (const double away = glm::length(paint.focus); away > 0.99) paint.focus *= 0.99 / away;
    }
    if (!Usable(place)) {
      paint.kind = Paint::Kind::Plain;  // a gradient without length shows its last colour
      paint.stops.clear();
    }
    paint.place = place;
    return true;
  }

  std::shared_ptr<const Clip> ClipTo(const Area& area, const State& state) {
    VectorPath path;
    path.AddBox(area.corner, area.size);
    Outlines outlines = path.Flatten(1);
    Place(state.transform, outlines);
    tessellator.Fill(outlines, Tessellator::Rule::NonZero);  // for its rim, which turns the right way
    outlines = tessellator.RimOutlines();
    const bool upright = state.transform[0].y == 0 && state.transform[1].x == 0;
    return Intersect(std::move(outlines), state.clip.get(), upright);
  }

  std::shared_ptr<const Clip> Intersect(Outlines outlines, const Clip* outer, bool box) {
    auto clip = std::make_shared<Clip>();
    clip->box = box && (!outer || outer->box);
    if (outer) {
      outlines.insert(outlines.end(), outer->outlines.begin(), outer->outlines.end());
      tessellator.Fill(outlines, Tessellator::Rule::Overlap);
      outlines = tessellator.RimOutlines();
    }
    clip->outlines = std::move(outlines);
    Grow(clip->outlines, clip->min, clip->max);
    return clip;
  }

  /// Narrows the state to an element's clip-path. False when nothing is left.
  bool ApplyClip(const xml_node& node, State& state, int depth) {
    const xml_node clip = Linked(state.style.clipPath);
    if (NameOf(clip) != "clipPath" || std::ranges::find(used, clip) != used.end()) return true;
    State inner = state;
    if (std::string_view(clip.attribute("clipPathUnits").value()) == "objectBoundingBox") {
      if (!IsShape(NameOf(node))) {
        out.beyondMesh = "clip by the box of a group";
        return true;
      }
      Area box;
      Grow(PathOf(node, NameOf(node), state).Flatten(tolerance / LargestScale(state.transform)), box.corner, box.size);
      inner.transform *= Moved(box.corner) * Scaled(box.size - box.corner);
    }
    inner.transform *= ParseTransform(clip.attribute("transform").value());
    if (!Usable(inner.transform)) return false;
    used.push_back(clip);
    Outlines all;
    GatherClip(clip, inner, all, depth);
    used.pop_back();
    tessellator.Fill(all, Tessellator::Rule::NonZero);
    state.clip = Intersect(tessellator.RimOutlines(), state.clip.get(), false);
    return !state.clip->outlines.empty();
  }

  void GatherClip(const xml_node& parent, const State& state, Outlines& all, int depth) {
    for (const xml_node& child : parent.children()) AddToClip(child, state, all, depth + 1);
  }

  void AddToClip(const xml_node& child, const State& parent, Outlines& all, int depth) {
    if (depth > kDeepest || ++elements > kMostElements) return;
    State state = parent;
    state.style = sheet.StyleOf(child, parent.style, PercentOf(parent));
    state.transform *= ParseTransform(child.attribute("transform").value());
    if (!state.style.displayed || !state.style.visible || !Usable(state.transform)) return;
    const std::string_view name = NameOf(child);
    if (name == "use") {
      const xml_node target = Linked(LinkOf(child));
      state.transform *= Moved({Length(child, "x", state.viewport.x), Length(child, "y", state.viewport.y)});
      if (target && IsShape(NameOf(target))) AddToClip(target, state, all, depth + 1);
    } else if (name == "text") {
      out.beyondMesh = "clip by text";
    } else if (IsShape(name)) {
      Outlines outlines = PathOf(child, name, state).Flatten(tolerance / LargestScale(state.transform));
      Place(state.transform, outlines);
      tessellator.Fill(outlines, state.style.clipRule == FillRule::EvenOdd ? Tessellator::Rule::EvenOdd
                                                                           : Tessellator::Rule::NonZero);
      outlines = tessellator.RimOutlines();
      all.insert(all.end(), outlines.begin(), outlines.end());
    }
  }

  static constexpr int kNone = -1;

  xml_node root;
  bool separate;
  SvgDrawing& out;
  int owner = kNone;   // the part that is being read
  int target = kNone;  // the one that the next shape belongs to
  struct Start {
    std::size_t vertex, index;
  };
  std::vector<Start> starts;  // of each part in the common mesh
  std::vector<std::optional<dvec2>> pivots;
  xml_node only;              // the only element to draw, if there is one,
  std::vector<xml_node> way;  // and those that lead there, the next one last
  Mesh& all;
  ShapeMesher mesher;
  Tessellator tessellator;
  SvgStyleSheet sheet;
  std::unordered_map<std::string_view, xml_node> ids;
  std::vector<xml_node> used;  // what is being drawn through a link: it can't show itself
  double tolerance = 0;        // how far a drawn line may stray from its curve
  int elements = 0;
};

}  // namespace

SvgDrawing ReadSvg(std::string_view text, SvgParts parts, std::string_view id) {
  if (text.size() > kMostBytes) {
    throw std::runtime_error(fmt::format("it has {} bytes, and {} are the most", text.size(), kMostBytes));
  }
  pugi::xml_document document;
  const pugi::xml_parse_result parsed = document.load_buffer(text.data(), text.size());
  xml_node root;
  for (const xml_node& node : document.children()) {
    if (NameOf(node) == "svg") root = node;
  }
  if (!root) {
    throw std::runtime_error(parsed ? "it has no <svg> element"
                                    : fmt::format("it isn't XML: {} at byte {}", parsed.description(), parsed.offset));
  }
  // Kept for the next drawing, as memory that is new to the program takes longer to fill than to compute.
  thread_local Mesh buffer;
  buffer.vertices.clear(), buffer.indices.clear(), buffer.inset = 0;
  SvgDrawing drawing;
  Reader(root, parts, drawing, buffer).Read(id);
  if (buffer.vertices.size() > 50'000) buffer = {};
  return drawing;
}

}  // namespace engine
