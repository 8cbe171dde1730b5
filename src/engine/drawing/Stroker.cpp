#include "engine/drawing/Stroker.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>
#include <numeric>

namespace engine {
namespace {

using glm::dvec2;
using Points = std::vector<dvec2>;

constexpr std::size_t kMostDashes = 20'000;  // of one stroke

dvec2 Left(dvec2 direction) { return {-direction.y, direction.x}; }
double Cross(dvec2 a, dvec2 b) { return a.x * b.y - a.y * b.x; }

class Pen {
 public:
  Pen(const StrokeStyle& style, double tolerance) : style(style), half(style.width / 2) {
    step = tolerance < half ? 2 * std::acos(1 - tolerance / half) : 1;
    step = std::clamp(step, 0.02, 1.0);
  }

  void Trace(Outline line, Outlines& out) {
    Points& points = line.points;
    points.erase(std::unique(points.begin(), points.end()), points.end());
    while (line.closed && points.size() > 1 && points.front() == points.back()) points.pop_back();
    if (points.size() < 2) return Dot(points.front(), out);
    if (points.size() < 3) line.closed = false;

    if (line.closed) {
      out.push_back({LeftSide(points, true), true});
      std::ranges::reverse(points);
      out.push_back({LeftSide(points, true), true});
      return;
    }
    Points edge = LeftSide(points, false);
    AddCap(edge, points.back(), glm::normalize(points.back() - points[points.size() - 2]));
    std::ranges::reverse(points);
    const Points back = LeftSide(points, false);
    edge.insert(edge.end(), back.begin(), back.end());
    AddCap(edge, points.back(), glm::normalize(points.back() - points[points.size() - 2]));
    out.push_back({std::move(edge), true});
  }

 private:
  // The edge on the left of a walk along the points.
  Points LeftSide(const Points& points, bool closed) const {
    Points edge;
    edge.reserve(points.size() * 2);
    const std::size_t count = points.size();
    auto way = [&](std::size_t i) { return points[(i + 1) % count] - points[i % count]; };
    dvec2 last = closed ? way(count - 1) : way(0);
    double lastLength = glm::length(last);
    last /= lastLength;
    if (!closed) edge.push_back(points[0] + half * Left(last));
    for (std::size_t i = closed ? 0 : 1; i + (closed ? 0 : 1) < count; ++i) {
      dvec2 next = way(i);
      const double length = glm::length(next);
      next /= length;
      AddCorner(edge, points[i], last, next, std::min(lastLength, length));
      last = next, lastLength = length;
    }
    if (!closed) edge.push_back(points.back() + half * Left(last));
    return edge;
  }

  void AddCorner(Points& edge, dvec2 at, dvec2 from, dvec2 to, double room) const {
    const double turn = Cross(from, to), along = glm::dot(from, to);
    const dvec2 a = half * Left(from), b = half * Left(to);
    const dvec2 meeting = along > -0.999 ? (a + b) / (1 + along) : a;  // where both edges cross
    if (turn >= 0 && along > 0.999999) {
      edge.push_back(at + b);
    } else if (turn > 0) {  // the inner side
      if (along > -0.999 && glm::distance(meeting, a) < room / 2) {
        edge.push_back(at + meeting);
      } else {
        // The edge passes through the corner itself, so that no part of it runs backwards and cuts a hole.
        edge.insert(edge.end(), {at + a, at, at + b});
      }
    } else if (std::acos(std::clamp(along, -1.0, 1.0)) <= step) {
      edge.push_back(at + meeting);  // a smooth curve
    } else if (style.join == StrokeStyle::Join::Round) {
      AddArc(edge, at, a, b);
    } else if (style.join == StrokeStyle::Join::Miter && 2 <= style.miterLimit * style.miterLimit * (1 + along)) {
      edge.push_back(at + meeting);
    } else {
      edge.insert(edge.end(), {at + a, at + b});
    }
  }

  // Clockwise, as seen with y up: the outer side of a turn to the right.
  void AddArc(Points& edge, dvec2 center, dvec2 from, dvec2 to) const {
    double angle = std::atan2(Cross(from, to), glm::dot(from, to));
    if (angle > 0) angle -= 2 * std::numbers::pi;
    const int parts = std::max(1, static_cast<int>(std::ceil(-angle / step)));
    edge.push_back(center + from);
    for (int i = 1; i < parts; ++i) {
      const double c = std::cos(angle * i / parts), s = std::sin(angle * i / parts);
      edge.push_back(center + dvec2(c * from.x - s * from.y, s * from.x + c * from.y));
    }
    edge.push_back(center + to);
  }

  void AddCap(Points& edge, dvec2 at, dvec2 direction) const {
    const dvec2 side = half * Left(direction), ahead = half * direction;
    if (style.cap == StrokeStyle::Cap::Round) {
      AddArc(edge, at, side, ahead);
      AddArc(edge, at, ahead, -side);
    } else if (style.cap == StrokeStyle::Cap::Square) {
      edge.insert(edge.end(), {at + side + ahead, at - side + ahead});
    }
  }

  // Adds the dot that a line without length leaves.
  void Dot(dvec2 at, Outlines& out) const {
    if (style.cap == StrokeStyle::Cap::Butt) return;
    Points edge;
    AddCap(edge, at, {1, 0});
    AddCap(edge, at, {-1, 0});
    out.push_back({std::move(edge), true});
  }

  const StrokeStyle& style;
  double half;
  double step;  // the largest angle that still looks smooth
};

Outlines Dashed(const Outline& line, const std::vector<double>& dashes, double offset) {
  Points points = line.points;
  if (line.closed) points.push_back(points.front());
  std::size_t dash = 0;
  while (offset >= dashes[dash % dashes.size()]) offset -= dashes[dash++ % dashes.size()];
  double left = dashes[dash % dashes.size()] - offset;

  Outlines pieces;
  const bool startsDrawn = dash % 2 == 0;
  if (startsDrawn) pieces.push_back({{points[0]}, false});
  for (std::size_t i = 1; i < points.size(); ++i) {
    const double length = glm::distance(points[i - 1], points[i]);
    double done = 0;
    while (length - done > left) {
      done += left;
      const dvec2 cut = glm::mix(points[i - 1], points[i], done / length);
      if (dash % 2 == 0) {
        pieces.back().points.push_back(cut);
      } else {
        pieces.push_back({{cut}, false});
      }
      left = dashes[++dash % dashes.size()];
    }
    left -= length - done;
    if (dash % 2 == 0) pieces.back().points.push_back(points[i]);
  }
  // On a closed line a dash may run across the start.
  if (line.closed && startsDrawn && dash % 2 == 0 && pieces.size() > 1) {
    Points& last = pieces.back().points;
    last.insert(last.end(), pieces[0].points.begin() + 1, pieces[0].points.end());
    pieces.erase(pieces.begin());
  }
  return pieces;
}

}  // namespace

Outlines Stroke(const Outlines& lines, const StrokeStyle& style, double tolerance) {
  Outlines out;
  if (!(style.width > 0)) return out;
  Pen pen(style, tolerance);

  std::vector<double> dashes = style.dashes;
  if (dashes.size() % 2 == 1) dashes.insert(dashes.end(), style.dashes.begin(), style.dashes.end());
  const double pattern = std::accumulate(dashes.begin(), dashes.end(), 0.0);
  double length = 0;
  for (const Outline& line : lines) {
    for (std::size_t i = 1; i < line.points.size(); ++i) length += glm::distance(line.points[i - 1], line.points[i]);
  }
  const bool dashed = pattern > 0 && std::ranges::none_of(dashes, [](double dash) { return dash < 0; }) &&
                      length / pattern * dashes.size() < kMostDashes;
  double offset = dashed ? std::fmod(style.dashOffset, pattern) : 0;
  if (offset < 0) offset += pattern;

  for (const Outline& line : lines) {
    if (line.points.empty()) continue;
    if (!dashed || line.points.size() < 2) {
      pen.Trace(line, out);
    } else {
      for (Outline& piece : Dashed(line, dashes, offset)) pen.Trace(std::move(piece), out);
    }
  }
  return out;
}

}  // namespace engine
