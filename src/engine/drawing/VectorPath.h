#pragma once

#include "engine/drawing/Outline.h"

#include <string_view>
#include <vector>

namespace engine {

/// Lines and curves, as the `d` of an SVG path writes them.
class VectorPath {
 public:
  /// Reads all path commands. What follows a mistake is left out, as browsers do it.
  static VectorPath Parse(std::string_view data);

  void MoveTo(glm::dvec2 to);
  void LineTo(glm::dvec2 to);
  void QuadTo(glm::dvec2 control, glm::dvec2 to);
  void CubicTo(glm::dvec2 control1, glm::dvec2 control2, glm::dvec2 to);
  /// `turn` is the angle of the ellipse's first radius, in degrees.
  void ArcTo(glm::dvec2 radii, double turn, bool large, bool sweep, glm::dvec2 to);
  void Close();
  void AddEllipse(glm::dvec2 center, glm::dvec2 radii);
  void AddBox(glm::dvec2 corner, glm::dvec2 size, glm::dvec2 radii = glm::dvec2(0));

  bool Empty() const { return steps.empty(); }
  glm::dvec2 End() const { return end; }

  /// Turns curves into lines that stray from them by at most `tolerance`. `penWidth` is the width of the line that will
  /// be drawn along them, because its edge has to look smooth too.
  Outlines Flatten(double tolerance, double penWidth = 0) const;

 private:
  enum class Step : char { Move, Line, Curve, Close };
  void Add(Step step) { steps.push_back(step); }
  void Continue();

  std::vector<Step> steps;
  std::vector<glm::dvec2> points;
  glm::dvec2 start{0}, end{0};
};

}  // namespace engine
