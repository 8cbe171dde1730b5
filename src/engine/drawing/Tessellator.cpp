/*
 * Turns outlines into counterclockwise triangles and the edges of their rim, and joins those edges
 * into closed lines on request. Fill tries two quick ways for a lone outline, then leaves the rest
 * to GLU, after checks on the time spent and the crossings. GLU answers through callbacks that
 * write into the Machine, whose result Fill returns and the next call overwrites. Rim and
 * RimOutlines read that stored result, so they come after a Fill.
 */
#include "engine/drawing/Tessellator.h"

#include "engine/drawing/SimpleOutline.h"

#include <GL/glu.h>
#include <time.h>

#include <algorithm>
#include <cstdint>
#include <stdexcept>
#include <utility>

namespace engine {
namespace {

/// 1 for an outline that only turns to the left, once around, -1 to the right, and 0 for all others.
int ConvexTurn(const std::vector<glm::dvec2>& points) {
  // One sign for all turns isn't enough: a pentagram turns left at each corner but goes around
  // twice. So changes between leftward and rightward sides are counted too: a convex shape has at
  // most 2, a pentagram 4.
  bool left = false, right = false;
  int turnsBack = 0;
  glm::dvec2 last(0);
  const std::size_t count = points.size();
  // One step more than there are sides: the first has no previous side to compare with, and the
  // extra one checks the corner at point 0.
  for (std::size_t i = 0; i < count + 1; ++i) {
    const glm::dvec2 way = points[(i + 1) % count] - points[i % count];
    const double turn = last.x * way.y - last.y * way.x;
    left |= turn > 0, right |= turn < 0;
    if (left && right) return 0;
    turnsBack += (way.x < 0) != (last.x < 0) && i > 0;
    last = way;
  }
  return turnsBack > 2 ? 0 : int(left) - int(right);
}

// GLU's time grows with the crossings: a few thousand scribbled lines would keep it busy for minutes.
constexpr std::size_t kFewPoints = 300;
constexpr int kMostCrossings = 60'000;
constexpr std::int64_t kMostComparisons = 200'000'000;
constexpr double kMostSeconds = 4;  // of work for one tessellator, however busy the machine is

double SecondsWorked() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

/// Throws for outlines that cross themselves more often than a drawing does.
void CheckCrossings(const Outlines& outlines) {
  struct Edge {
    glm::dvec2 low, high;
  };
  std::vector<Edge> edges;
  for (const Outline& outline : outlines) {
    for (std::size_t i = 0; i < outline.points.size(); ++i) {
      const glm::dvec2 a = outline.points[i], b = outline.points[i + 1 == outline.points.size() ? 0 : i + 1];
      edges.push_back(a.y < b.y ? Edge{a, b} : Edge{b, a});
    }
  }
  // At most 299 edges make 299 * 298 / 2 = 44,551 pairs, too few to reach kMostCrossings.
  if (edges.size() < kFewPoints) return;
  // Sorted by their lower ends, the edges can be swept upwards: one that ends at or below the
  // current start can't meet later edges either and leaves `open` for good.
  std::ranges::sort(edges, {}, [](const Edge& edge) { return edge.low.y; });

  const auto side = [](const Edge& edge, glm::dvec2 p) {
    const glm::dvec2 way = edge.high - edge.low, to = p - edge.low;
    return way.x * to.y - way.y * to.x > 0;
  };
  int crossings = 0;
  std::int64_t comparisons = 0;
  std::vector<Edge> open;  // edges that reach the current position
  for (const Edge& edge : edges) {
    std::size_t kept = 0;
    const double left = std::min(edge.low.x, edge.high.x), right = std::max(edge.low.x, edge.high.x);
    for (const Edge& other : open) {
      if (other.high.y <= edge.low.y) continue;
      open[kept++] = other;
      if (std::max(other.low.x, other.high.x) <= left || std::min(other.low.x, other.high.x) >= right) continue;
      crossings += side(edge, other.low) != side(edge, other.high) && side(other, edge.low) != side(other, edge.high);
    }
    // Long edges side by side are slow to compare even if none cross, so the work is limited as
    // well.
    comparisons += open.size();
    if (crossings > kMostCrossings || comparisons > kMostComparisons) {
      throw std::runtime_error("its lines cross each other too often");
    }
    open.resize(kept);
    open.push_back(edge);
  }
}

}  // namespace

struct Tessellator::Machine {
  GLUtesselator* tess = gluNewTess();
  Result result;
  bool onRim = true;
  double started = SecondsWorked();

  Machine() {
    using Function = void (*)();
    gluTessCallback(tess, GLU_TESS_BEGIN_DATA, reinterpret_cast<Function>(+[](GLenum, void*) {}));
    // With an edge flag callback GLU sends separate triangles, no fans or strips, so the begin
    // callback can ignore its argument and corners can be read in threes. The flag is sent only
    // when it changes, so onRim keeps it for the corners that follow.
    gluTessCallback(tess, GLU_TESS_EDGE_FLAG_DATA,
                    reinterpret_cast<Function>(+[](GLboolean flag, void* self) { Self(self).onRim = flag; }));
    gluTessCallback(tess, GLU_TESS_VERTEX_DATA,
                    reinterpret_cast<Function>(+[](void* point, void* self) { Self(self).AddCorner(Index(point)); }));
    gluTessCallback(tess, GLU_TESS_COMBINE_DATA,
                    reinterpret_cast<Function>(+[](GLdouble place[3], void* [4], GLfloat[4], void** point, void* self) {
                      *point = Pointer(Self(self).result.points.size());
                      Self(self).result.points.emplace_back(place[0], place[1]);
                    }));
    gluTessNormal(tess, 0, 0, 1);
  }
  ~Machine() { gluDeleteTess(tess); }

  // Points travel through GLU as their index; it takes a null pointer for none.
  static void* Pointer(std::size_t index) { return reinterpret_cast<void*>(index + 1); }
  static std::uint32_t Index(void* pointer) { return reinterpret_cast<std::size_t>(pointer) - 1; }
  static Machine& Self(void* self) { return *static_cast<Machine*>(self); }

  std::vector<bool> rims;  // whether the edge that starts at this corner is one of the rim

  void AddCorner(std::uint32_t point) {
    result.triangles.push_back(point);
    rims.push_back(onRim);
  }

  // Spreads a fan from point 0. Four points that turn left give 0 1 2 and 0 2 3; if they turn
  // right, 0 2 1 and 0 3 2, which is counterclockwise again.
  void FillConvex(const std::vector<glm::dvec2>& points, bool left) {
    const auto last = static_cast<std::uint32_t>(points.size() - 1);
    for (std::uint32_t i = 1; i < last; ++i) {
      result.triangles.insert(result.triangles.end(), {0, left ? i : i + 1, left ? i + 1 : i});
    }
    TakeAsRim(points, left);
  }

  void TakeAsRim(const std::vector<glm::dvec2>& points, bool left) {
    result.points = points;
    const auto last = static_cast<std::uint32_t>(points.size() - 1);
    for (std::uint32_t i = 0; i <= last; ++i) {
      const std::uint32_t next = i == last ? 0 : i + 1;
      result.edges.insert(result.edges.end(), {left ? i : next, left ? next : i});
    }
  }

  // Corners 5, 6, 7 with the flags true, false, true give the edges 5-6 and 7-5. This relies on
  // `rims` having one entry for each corner, which AddCorner ensures.
  void FindEdges() {
    const auto& corners = result.triangles;
    for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
      for (std::size_t k = 0; k < 3; ++k) {
        if (rims[i + k]) result.edges.insert(result.edges.end(), {corners[i + k], corners[i + (k + 1) % 3]});
      }
    }
  }
};

Tessellator::Tessellator() : machine(std::make_unique<Machine>()) {}
Tessellator::~Tessellator() = default;

const Tessellator::Result& Tessellator::Fill(const Outlines& outlines, Rule rule) {
  Machine& m = *machine;
  m.result.points.clear();
  m.result.triangles.clear();
  m.result.edges.clear();
  m.rims.clear();
  // A lone outline without crossings winds around its inside once, in either direction, and both
  // of these rules fill that. Overlap needs two windings, and Positive leaves out an outline that
  // turns right.
  if ((rule == Rule::NonZero || rule == Rule::EvenOdd) && outlines.size() == 1) {
    if (const int turn = ConvexTurn(outlines[0].points)) {
      m.FillConvex(outlines[0].points, turn > 0);
      return m.result;
    }
    if (const int turn = FillSimpleOutline(outlines[0].points, m.result.triangles)) {
      m.TakeAsRim(outlines[0].points, turn > 0);
      return m.result;
    }
  }
  // Checked after the shortcuts, so convex outlines are still filled when the time is used up.
  if (SecondsWorked() > m.started + kMostSeconds) throw std::runtime_error("it has more details than can be shown");
  CheckCrossings(outlines);
  // Must keep the order of the enum Rule, whose value is the index.
  const double rules[] = {GLU_TESS_WINDING_NONZERO, GLU_TESS_WINDING_ODD, GLU_TESS_WINDING_ABS_GEQ_TWO,
                          GLU_TESS_WINDING_POSITIVE};
  gluTessProperty(m.tess, GLU_TESS_WINDING_RULE, rules[static_cast<int>(rule)]);
  gluTessBeginPolygon(m.tess, &m);
  for (const Outline& outline : outlines) {
    if (outline.points.size() < 3) continue;
    gluTessBeginContour(m.tess);
    for (glm::dvec2 point : outline.points) {
      double place[3] = {point.x, point.y, 0};
      gluTessVertex(m.tess, place, Machine::Pointer(m.result.points.size()));
      m.result.points.push_back(point);
    }
    gluTessEndContour(m.tess);
  }
  gluTessEndPolygon(m.tess);
  m.FindEdges();
  return m.result;
}

const Tessellator::Result& Tessellator::Last() const { return machine->result; }

std::vector<std::vector<std::uint32_t>> Tessellator::Rim() const {
  const Result& result = machine->result;
  constexpr std::uint32_t kNone = ~0u;
  // Where rims touch, several edges start at one point: they are chained.
  std::vector<std::uint32_t> first(result.points.size(), kNone), following(result.edges.size() / 2, kNone);
  // If edges 4 and 9 both start at point 2, first[2] is 9, following[9] is 4 and following[4] is
  // kNone.
  for (std::uint32_t i = 0; i < following.size(); ++i) {
    following[i] = std::exchange(first[result.edges[2 * i]], i);
  }
  std::vector<std::vector<std::uint32_t>> rim;
  for (std::uint32_t start = 0; start < first.size(); ++start) {
    while (first[start] != kNone) {
      std::vector<std::uint32_t> line;
      for (std::uint32_t at = start; first[at] != kNone;) {
        line.push_back(at);
        // Takes the edge out of its point's chain, so each edge is walked once and the loops end.
        // A line that returns to a point with edges left goes on through it.
        const std::uint32_t edge = std::exchange(first[at], following[first[at]]);
        at = result.edges[2 * edge + 1];
      }
      if (line.size() > 2) rim.push_back(std::move(line));
    }
  }
  return rim;
}

// Copies the coordinates, so these outlines outlast the next Fill.
Outlines Tessellator::RimOutlines() const {
  Outlines outlines;
  for (const auto& line : Rim()) {
    Outline& outline = outlines.emplace_back(Outline{{}, true});
    for (std::uint32_t point : line) outline.points.push_back(machine->result.points[point]);
  }
  return outlines;
}

}  // namespace engine
