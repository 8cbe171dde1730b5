#pragma once

#include "engine/base/Color.h"
#include "engine/drawing/Outline.h"
#include "engine/drawing/Stroker.h"

#include <pugixml.hpp>

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

/// A length as SVG writes it ("12", "3mm", "50%"), in pixels. Percentages are parts of `whole`.
double ParseSvgLength(std::string_view text, double whole, double otherwise = 0);

/// "url(#leaf)" names "leaf".
std::string_view ParseSvgLink(std::string_view text);

/// How an element of an SVG document looks. Views point into the document.
struct SvgStyle {
  struct Fill {
    enum class Kind { None, Plain, Current, Link };
    Kind kind = Kind::None;
    Color color;
    std::string_view link;
    bool hasFallback = false;  // `color` is used if the link's target doesn't exist
  };

  // These properties are inherited by children.
  Fill fill{Fill::Kind::Plain, {0, 0, 0}, {}, false};
  Fill stroke;
  float fillOpacity = 1, strokeOpacity = 1;
  FillRule fillRule = FillRule::NonZero, clipRule = FillRule::NonZero;
  StrokeStyle pen;
  Color color{0, 0, 0};
  bool visible = true;
  std::string_view marker;

  // These properties apply to the element alone.
  float opacity = 1;
  bool displayed = true, clipped = true;
  std::string_view clipPath, mask, filter;
  Color stopColor{0, 0, 0};
  float stopOpacity = 1;

  void Set(std::string_view property, std::string_view value, double percentOf);
};

/// The rules of an SVG document's <style> elements.
class SvgStyleSheet {
 public:
  void Add(std::string_view css);

  /// The style of an element: its attributes, then the rules that fit, then its own `style`. Throws std::runtime_error
  /// if a document has so many elements and rules that this would take minutes.
  SvgStyle StyleOf(const pugi::xml_node& element, const SvgStyle& parent, double percentOf) const;

 private:
  struct Rule {
    std::string element, id;
    std::vector<std::string> classes;
    std::vector<std::pair<std::string, std::string>> declarations;
    int weight = 0;
  };
  bool Fits(const Rule& rule, const pugi::xml_node& element) const;

  std::vector<Rule> rules;
  mutable std::size_t compared = 0;
  std::unordered_multimap<std::string, std::size_t> byKey;  // "#id", ".class", "element" or "*"
};

}  // namespace engine
