#include "engine/drawing/ShapeMesher.h"

#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>
#include <numeric>
#include <stdexcept>

namespace engine {
namespace {

using glm::dvec2, glm::dvec3;

constexpr std::uint32_t kNone = ~0u;
constexpr int kMostRepeats = 300;    // of a gradient across one shape
constexpr int kMostParts = 200'000;  // of all gradients

double Cross(dvec2 a, dvec2 b) { return a.x * b.y - a.y * b.x; }
double Along(dvec3 line, dvec2 place) { return line.x * place.x + line.y * place.y + line.z; }

/// The direction across an edge, away from the filled side.
dvec2 Across(dvec2 from, dvec2 to) {
  const dvec2 way = to - from;
  const double length = glm::length(way);
  return length > 0 ? dvec2(way.y, -way.x) / length : dvec2(0);
}

float Contrast(const std::vector<Paint::Stop>& stops) {
  glm::vec4 least(1), most(0);
  for (const Paint::Stop& stop : stops) {
    least = glm::min(least, stop.color.Vector()), most = glm::max(most, stop.color.Vector());
  }
  const glm::vec4 range = most - least;
  return std::max({range.r, range.g, range.b, range.a, 0.f});
}

}  // namespace

struct ShapeMesher::Point {
  dvec2 place;
  dvec2 before, after;  // the ways out across both edges that meet here
  bool rim;             // whether the edge to the next point belongs to the rim of the whole shape
};

/// A colour gradient that changes linearly from one line to another.
struct ShapeMesher::Ramp {
  Color start, end;
  dvec3 position{0};
  double from = 0, to = 1;
  std::uint32_t plain = start.Packed();

  std::uint32_t At(dvec2 place) const {
    if (start == end) return plain;
    return Mix(start, end, std::clamp((Along(position, place) - from) / (to - from), 0.0, 1.0)).Packed();
  }
};

void ShapeMesher::Add(const PaintedShape& shape) {
  const Paint& paint = shape.paint;
  const Ramp plain{paint.color, paint.color};
  shape.FillWith(tessellator);
  if (paint.kind == Paint::Kind::Plain && shape.covered) return AddFilled(plain);

  // Shapes fade out around their edge, so that neighbours meet without a gap, but lines across it. Moving a line's
  // inner edge folds some triangles over each other, which shows in a translucent one.
  const float half = static_cast<float>(shape.lineWidth / 2);
  const bool opaque = paint.Opaque(), across = half > 0 && opaque;
  inward = across ? 0.5f : 0;
  outward = opaque && !across ? 0.75f : 0.5f;
  if (across) mesh.inset = mesh.inset > 0 ? std::min(mesh.inset, half) : half;

  const std::vector<dvec2>& points = tessellator.Last().points;
  const auto rim = tessellator.Rim();
  Part whole;
  for (const auto& line : rim) {
    std::vector<Point>& out = whole.emplace_back();
    out.reserve(line.size());
    for (std::size_t i = 0; i < line.size(); ++i) {
      const dvec2 at = points[line[i]], next = points[line[i + 1 == line.size() ? 0 : i + 1]];
      out.push_back({at, {}, Across(at, next), !shape.covered});
    }
    for (std::size_t i = 0; i < out.size(); ++i) out[i].before = out[i == 0 ? out.size() - 1 : i - 1].after;
  }
  if (whole.empty()) return;

  if (paint.kind == Paint::Kind::Plain) {
    if (mesh.vertices.empty())
      mesh.vertices.reserve(2 * points.size() + 8), mesh.indices.reserve(9 * points.size() + 24);
    AddFilled(plain);
    for (std::size_t i = 0; i < rim.size(); ++i) AddSoftRim(whole[i], rim[i], plain);
  } else if (paint.kind == Paint::Kind::Linear) {
    const glm::dmat3 toGradient = glm::inverse(paint.place);
    AddLinear(std::move(whole), {toGradient[0].x, toGradient[1].x, toGradient[2].x}, paint);
  } else {
    AddRadial(whole, paint);
  }
}

/// Keeps the part of a shape where `line` is positive. The outlines of the result neither cross nor overlap.
ShapeMesher::Part ShapeMesher::Cut(const Part& shape, dvec3 line) {
  const auto inside = [&](const Point& point) { return Along(line, point.place) >= 0; };
  const auto onLine = [&](const Point& a, const Point& b, bool rim) {
    const double from = Along(line, a.place), to = Along(line, b.place);
    return Point{glm::mix(a.place, b.place, from / (from - to)), a.after, a.after, rim};
  };
  Part kept, pieces;  // each piece enters over the line and leaves again
  for (const std::vector<Point>& outline : shape) {
    const std::size_t count = outline.size();
    std::size_t start = 0;
    while (start < count && !(inside(outline[start]) && !inside(outline[(start + count - 1) % count]))) ++start;
    if (start == count) {
      if (inside(outline[0])) kept.push_back(outline);
      continue;
    }
    for (std::size_t i = 0; i < count; ++i) {
      const Point &before = outline[(start + i + count - 1) % count], &point = outline[(start + i) % count];
      if (inside(point)) {
        if (!inside(before)) pieces.push_back({onLine(before, point, before.rim)});
        pieces.back().push_back(point);
      } else if (inside(before)) {
        pieces.back().push_back(onLine(before, point, false));
      }
    }
  }

  // Along the line, exits and entries alternate: each exit is connected to the next entry.
  const dvec2 along(line.y, -line.x);
  std::vector<std::size_t> out(pieces.size()), in(pieces.size()), next(pieces.size());
  std::iota(out.begin(), out.end(), 0);
  in = out;
  std::ranges::sort(out, {}, [&](std::size_t i) { return glm::dot(along, pieces[i].back().place); });
  std::ranges::sort(in, {}, [&](std::size_t i) { return glm::dot(along, pieces[i].front().place); });
  for (std::size_t i = 0; i < out.size(); ++i) next[out[i]] = in[i];
  for (std::size_t first = 0; first < pieces.size(); ++first) {
    if (pieces[first].empty()) continue;
    std::vector<Point>& joined = kept.emplace_back();
    for (std::size_t i = first; !pieces[i].empty(); i = next[i]) {
      joined.insert(joined.end(), pieces[i].begin(), pieces[i].end());
      pieces[i].clear();
    }
  }
  return kept;
}

/// Cuts the shape where the colours change their course, so that they run evenly between the corners of each part.
void ShapeMesher::AddLinear(Part shape, dvec3 position, const Paint& paint) {
  double least = std::numeric_limits<double>::max(), most = -least;
  for (const auto& outline : shape) {
    for (const Point& point : outline) {
      const double at = Along(position, point.place);
      least = std::min(least, at), most = std::max(most, at);
    }
  }
  const std::vector<Paint::Stop>& stops = paint.stops;
  // Adds the part below `to` and goes on with the rest.
  const auto addStripe = [&](double from, double to, Color start, Color end) {
    if (to <= least || from >= most || from >= to || shape.empty()) return;
    if (to >= most) {
      AddPart(shape, {start, end, position, from, to});
      shape.clear();
    } else {
      AddPart(Cut(shape, {-position.x, -position.y, to - position.z}), {start, end, position, from, to});
      shape = Cut(shape, {position.x, position.y, position.z - to});
    }
  };

  // Between corners, the renderer blends colours that are already multiplied by their alpha. That comes out right
  // only where not both change much at once.
  const auto add = [&](double from, double to, Color start, Color end) {
    const int stripes = start.a == end.a || start.WithAlpha(end.a) == end ? 1 : 6;
    for (int i = 0; i < stripes; ++i) {
      const double a = double(i) / stripes, b = double(i + 1) / stripes;
      addStripe(i == 0 ? from : glm::mix(from, to, a), i + 1 == stripes ? to : glm::mix(from, to, b),
                Mix(start, end, a), Mix(start, end, b));
    }
  };

  constexpr double kFar = std::numeric_limits<double>::infinity();
  if (paint.spread == Paint::Spread::Pad) {
    add(-kFar, stops.front().offset, stops.front().color, stops.front().color);
    for (std::size_t i = 1; i < stops.size(); ++i) {
      add(stops[i - 1].offset, stops[i].offset, stops[i - 1].color, stops[i].color);
    }
    add(stops.back().offset, kFar, stops.back().color, stops.back().color);
    return;
  }
  if (!(most - least < kMostRepeats)) {
    const Color between = Mix(stops.front().color, stops.back().color, 0.5);
    return AddPart(shape, {between, between});
  }
  for (double turn = std::floor(least); turn < most; ++turn) {
    const bool back = paint.spread == Paint::Spread::Reflect && std::fmod(turn, 2) != 0;
    double last = 0;
    Color color = back ? stops.back().color : stops.front().color;
    auto addTo = [&](double offset, Color next) {
      add(turn + last, turn + offset, color, next);
      last = offset, color = next;
    };
    for (std::size_t i = 0; i < stops.size(); ++i) {
      const Paint::Stop& stop = stops[back ? stops.size() - 1 - i : i];
      addTo(back ? 1 - stop.offset : stop.offset, stop.color);
    }
    addTo(1, color);
  }
}

/// Cuts the shape into wedges around the focus, narrow enough that each looks as if its colours ran straight.
void ShapeMesher::AddRadial(const Part& shape, const Paint& paint) {
  const double flaw = 1.5 / 255 / std::max(Contrast(paint.stops), 0.02f);
  const int wedges =
      std::clamp(static_cast<int>(std::ceil(std::numbers::pi / std::acos(1 - std::min(flaw, 0.3)))), 8, 32);
  const dvec2 focus = Transformed(paint.place, paint.focus);
  const double side = glm::determinant(paint.place) < 0 ? -1 : 1;
  auto onCircle = [&](int i) {
    const double angle = 2 * std::numbers::pi * (i % wedges) / wedges;
    return Transformed(paint.place, {std::cos(angle), std::sin(angle)}) - focus;
  };
  auto leftOf = [&](dvec2 ray) { return side * dvec3(-ray.y, ray.x, ray.y * focus.x - ray.x * focus.y); };
  dvec2 from = onCircle(0);
  for (int i = 1; i <= wedges; ++i) {
    const dvec2 to = onCircle(i);
    Part wedge = Cut(Cut(shape, leftOf(from)), -leftOf(to));
    if (!wedge.empty()) {
      const dvec2 chord = to - from;
      const double reach = Cross(from, chord);
      AddLinear(std::move(wedge), dvec3(chord.y, -chord.x, -Cross(focus, chord)) / reach, paint);
    }
    from = to;
  }
}

void ShapeMesher::AddPart(const Part& part, const Ramp& ramp) {
  if (++parts > kMostParts) throw std::runtime_error("its gradients have more stripes than can be shown");
  Outlines outlines;
  std::vector<std::vector<std::uint32_t>> numbers;
  std::uint32_t number = 0;
  for (const auto& line : part) {
    Outline& outline = outlines.emplace_back(Outline{{}, true});
    auto& ofLine = numbers.emplace_back();
    for (const Point& point : line) {
      outline.points.push_back(point.place);
      ofLine.push_back(number++);
    }
  }
  tessellator.Fill(outlines, Tessellator::Rule::NonZero);
  AddFilled(ramp);
  for (std::size_t i = 0; i < part.size(); ++i) AddSoftRim(part[i], numbers[i], ramp);
}

void ShapeMesher::AddFilled(const Ramp& ramp) {
  const Tessellator::Result& filled = tessellator.Last();
  vertexOf.assign(filled.points.size(), kNone);
  for (std::uint32_t point : filled.triangles) mesh.indices.push_back(VertexOf(point, ramp));
}

std::uint32_t ShapeMesher::VertexOf(std::uint32_t point, const Ramp& ramp) {
  std::uint32_t& vertex = vertexOf[point];
  if (vertex == kNone) {
    const dvec2 place = tessellator.Last().points[point];
    vertex = mesh.vertices.size();
    mesh.vertices.push_back({{place, 0}, {}, ramp.At(place)});
  }
  return vertex;
}

/// A band without width on which the colour fades out: the renderer widens it to about a pixel.
void ShapeMesher::AddSoftRim(const std::vector<Point>& line, const std::vector<std::uint32_t>& numbers,
                             const Ramp& ramp) {
  const auto outer = [&](std::uint32_t inner, dvec2 way) {
    Vertex vertex = mesh.vertices[inner];
    vertex.uv = way * double(outward);
    vertex.color &= 0x00FFFFFFu;
    mesh.vertices.push_back(vertex);
    return static_cast<std::uint32_t>(mesh.vertices.size() - 1);
  };
  struct Corner {
    std::uint32_t inner, before, after;
  };
  const auto corner = [&](std::size_t i) {
    const Point& point = line[i];
    const std::uint32_t inner = VertexOf(numbers[i], ramp);
    const double along = glm::dot(point.before, point.after);
    const dvec2 both = point.before + point.after;
    mesh.vertices[inner].uv = both * (-inward / std::max(1 + along, 0.5));
    if (along > -0.3) {
      const std::uint32_t one = outer(inner, both / (1 + along));
      return Corner{inner, one, one};
    }
    // Around a sharp corner, the band has one of its own.
    const std::uint32_t before = outer(inner, point.before), after = outer(inner, point.after);
    mesh.indices.insert(mesh.indices.end(), {inner, before, after});
    return Corner{inner, before, after};
  };

  constexpr Corner kNoCorner{kNone, kNone, kNone};
  Corner first = kNoCorner, last = kNoCorner;
  for (std::size_t i = 0; i < line.size(); ++i) {
    if (!line[i].rim) {
      last = kNoCorner;
      continue;
    }
    if (last.inner == kNone) last = corner(i);
    if (i == 0) first = last;
    const bool closes = i + 1 == line.size();
    const Corner next = closes && first.inner != kNone ? first : corner(closes ? 0 : i + 1);
    mesh.indices.insert(mesh.indices.end(), {last.inner, last.after, next.before, last.inner, next.before, next.inner});
    last = next;
  }
}

}  // namespace engine
