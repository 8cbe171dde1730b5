#include "engine/drawing/VectorPath.h"

#include "engine/drawing/NumberScanner.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cctype>
#include <cmath>
#include <numbers>

namespace engine {
namespace {

using glm::dvec2;

constexpr double kPi = std::numbers::pi;

// Sum of the corners between the control points: a curve never turns by more.
double TurnOf(dvec2 a, dvec2 b, dvec2 c, dvec2 d) {
  const dvec2 sides[] = {b - a, c - b, d - c};
  double turn = 0;
  dvec2 last(0);
  for (dvec2 side : sides) {
    if (side == dvec2(0)) continue;
    if (last != dvec2(0)) turn += std::abs(std::atan2(last.x * side.y - last.y * side.x, glm::dot(last, side)));
    last = side;
  }
  return turn;
}

int LinesFor(dvec2 a, dvec2 b, dvec2 c, dvec2 d, double tolerance, double largestTurn) {
  const double bend = std::max(glm::length(a - 2.0 * b + c), glm::length(b - 2.0 * c + d));
  double lines = std::sqrt(0.75 * bend / tolerance);
  if (largestTurn > 0) lines = std::max(lines, TurnOf(a, b, c, d) / largestTurn);
  return static_cast<int>(std::clamp(std::ceil(lines), 1.0, 400.0));
}

}  // namespace

VectorPath VectorPath::Parse(std::string_view data) {
  VectorPath path;
  NumberScanner in(data);
  char command = 0, last = 0;
  dvec2 control(0);  // the last curve's, which a smooth one mirrors
  while (!in.AtEnd()) {
    const char next = in.Peek();
    if (std::isalpha(static_cast<unsigned char>(next))) {
      command = next;
      in.Skip();
    } else if (command == 'z' || command == 'Z' || command == 0) {
      break;
    }
    if (path.steps.empty() && command != 'm' && command != 'M') break;

    const char kind = static_cast<char>(std::toupper(command));
    const dvec2 base = command == kind ? dvec2(0) : path.end;
    dvec2 a, b, to;
    switch (kind) {
      case 'M':
        if (!in.Read(to.x, to.y)) return path;
        path.MoveTo(base + to);
        command = command == 'M' ? 'L' : 'l';
        break;
      case 'L':
        if (!in.Read(to.x, to.y)) return path;
        path.LineTo(base + to);
        break;
      case 'H':
        if (!in.Read(to.x)) return path;
        path.LineTo({base.x + to.x, path.end.y});
        break;
      case 'V':
        if (!in.Read(to.y)) return path;
        path.LineTo({path.end.x, base.y + to.y});
        break;
      case 'C':
        if (!in.Read(a.x, a.y, b.x, b.y, to.x, to.y)) return path;
        control = base + b;
        path.CubicTo(base + a, control, base + to);
        break;
      case 'S':
        if (!in.Read(b.x, b.y, to.x, to.y)) return path;
        a = last == 'C' || last == 'S' ? 2.0 * path.end - control : path.end;
        control = base + b;
        path.CubicTo(a, control, base + to);
        break;
      case 'Q':
        if (!in.Read(a.x, a.y, to.x, to.y)) return path;
        control = base + a;
        path.QuadTo(control, base + to);
        break;
      case 'T':
        if (!in.Read(to.x, to.y)) return path;
        control = last == 'Q' || last == 'T' ? 2.0 * path.end - control : path.end;
        path.QuadTo(control, base + to);
        break;
      case 'A': {
        double turn = 0;
        bool large = false, sweep = false;
        if (!in.Read(a.x, a.y, turn) || !in.ReadFlag(large) || !in.ReadFlag(sweep) || !in.Read(to.x, to.y)) return path;
        path.ArcTo(a, turn, large, sweep, base + to);
        break;
      }
      case 'Z': path.Close(); break;
      default: return path;
    }
    last = kind;
  }
  return path;
}

// After a closed shape the next line starts a new one at the same place.
void VectorPath::Continue() {
  if (steps.empty() || steps.back() == Step::Close) MoveTo(end);
}

void VectorPath::MoveTo(dvec2 to) {
  Add(Step::Move);
  points.push_back(to);
  start = end = to;
}

void VectorPath::LineTo(dvec2 to) {
  Continue();
  Add(Step::Line);
  points.push_back(to);
  end = to;
}

void VectorPath::QuadTo(dvec2 control, dvec2 to) {
  CubicTo(end + (control - end) * (2 / 3.0), to + (control - to) * (2 / 3.0), to);
}

void VectorPath::CubicTo(dvec2 control1, dvec2 control2, dvec2 to) {
  Continue();
  Add(Step::Curve);
  points.insert(points.end(), {control1, control2, to});
  end = to;
}

void VectorPath::ArcTo(dvec2 radii, double turn, bool large, bool sweep, dvec2 to) {
  radii = glm::abs(radii);
  if (to == end) return;
  if (radii.x == 0 || radii.y == 0) return LineTo(to);

  // In a frame where the ellipse is the unit circle, the centre lies on the middle line of both ends.
  const double angle = turn * kPi / 180, cosine = std::cos(angle), sine = std::sin(angle);
  auto toCircle = [&](dvec2 p) { return dvec2(cosine * p.x + sine * p.y, cosine * p.y - sine * p.x) / radii; };
  auto fromCircle = [&](dvec2 p) {
    p *= radii;
    return dvec2(cosine * p.x - sine * p.y, sine * p.x + cosine * p.y);
  };
  const dvec2 from = toCircle(end), target = toCircle(to), half = (target - from) * 0.5;
  const double distance = glm::length(half);
  if (!(distance > 0) || !std::isfinite(distance)) return LineTo(to);
  const double grow = std::max(1.0, distance);  // enlarges radii that are too small to reach both ends
  const double height = std::sqrt(std::max(0.0, grow * grow - distance * distance)) / distance;
  const dvec2 center = from + half + dvec2(-half.y, half.x) * (large == sweep ? -height : height);
  const double first = std::atan2(from.y - center.y, from.x - center.x);
  double sweepAngle = std::atan2(target.y - center.y, target.x - center.x) - first;
  if (sweep && sweepAngle < 0) sweepAngle += 2 * kPi;
  if (!sweep && sweepAngle > 0) sweepAngle -= 2 * kPi;

  const int parts = std::max(1, static_cast<int>(std::ceil(std::abs(sweepAngle) / (kPi / 2) - 1e-9)));
  const double step = sweepAngle / parts, reach = 4 / 3.0 * std::tan(step / 4);
  for (int i = 0; i < parts; ++i) {
    const double a = first + i * step, b = a + step;
    const dvec2 pa(std::cos(a), std::sin(a)), pb(std::cos(b), std::sin(b));
    CubicTo(fromCircle(center + grow * (pa + reach * dvec2(-pa.y, pa.x))),
            fromCircle(center + grow * (pb - reach * dvec2(-pb.y, pb.x))),
            i + 1 == parts ? to : fromCircle(center + grow * pb));
  }
}

void VectorPath::Close() {
  if (steps.empty() || steps.back() == Step::Close) return;
  Add(Step::Close);
  end = start;
}

void VectorPath::AddEllipse(dvec2 center, dvec2 radii) {
  MoveTo(center + dvec2(radii.x, 0));
  ArcTo(radii, 0, false, true, center - dvec2(radii.x, 0));
  ArcTo(radii, 0, false, true, center + dvec2(radii.x, 0));
  Close();
}

void VectorPath::AddBox(dvec2 corner, dvec2 size, dvec2 radii) {
  const dvec2 far = corner + size, r = glm::min(glm::abs(radii), size * 0.5);
  if (r.x == 0 || r.y == 0) {
    MoveTo(corner);
    LineTo({far.x, corner.y});
    LineTo(far);
    LineTo({corner.x, far.y});
  } else {
    MoveTo({corner.x + r.x, corner.y});
    LineTo({far.x - r.x, corner.y});
    ArcTo(r, 0, false, true, {far.x, corner.y + r.y});
    LineTo({far.x, far.y - r.y});
    ArcTo(r, 0, false, true, {far.x - r.x, far.y});
    LineTo({corner.x + r.x, far.y});
    ArcTo(r, 0, false, true, {corner.x, far.y - r.y});
    LineTo({corner.x, corner.y + r.y});
    ArcTo(r, 0, false, true, {corner.x + r.x, corner.y});
  }
  Close();
}

Outlines VectorPath::Flatten(double tolerance, double penWidth) const {
  // The outer edge of a wide line along a tight curve bends far more than the curve itself.
  const double largestTurn = penWidth > 2 * tolerance ? 2 * std::acos(1 - 2 * tolerance / penWidth) : 0;
  Outlines outlines;
  const dvec2* next = points.data();
  dvec2 at(0);
  // Points that only differ by rounding are skipped: the edge between them would have a random direction.
  const auto apart = [nearest = tolerance * 0.01](dvec2 a, dvec2 b) { return glm::distance(a, b) > nearest; };
  auto add = [&](dvec2 p) {
    std::vector<dvec2>& line = outlines.back().points;
    if (apart(p, line.back())) line.push_back(p);
    at = p;
  };
  for (Step step : steps) {
    switch (step) {
      case Step::Move:
        at = *next++;
        outlines.push_back({{at}, false});
        if (outlines.size() == 1) outlines.back().points.reserve(points.size());
        break;
      case Step::Line: add(*next++); break;
      case Step::Curve: {
        const dvec2 a = at, b = next[0], c = next[1], d = next[2];
        next += 3;
        const int lines = LinesFor(a, b, c, d, tolerance, largestTurn);
        for (int i = 1; i < lines; ++i) {
          const double t = double(i) / lines, u = 1 - t;
          add(u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d);
        }
        add(d);
        break;
      }
      case Step::Close: {
        Outline& outline = outlines.back();
        outline.closed = true;
        if (outline.points.size() > 1 && !apart(outline.points.back(), outline.points.front()))
          outline.points.pop_back();
        at = outline.points.front();
        break;
      }
    }
  }
  return outlines;
}

}  // namespace engine
