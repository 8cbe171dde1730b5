/*
 * Works out an element's style from its parent's style, its attributes, the rules of the style
 * sheet, and its own `style` attribute, where each source overrides those before it. All of them
 * end in Set, which turns a name and a text into a member of SvgStyle. Add cuts the style sheet
 * into one rule per selector and files it under an id, a class or an element name, so that StyleOf
 * compares an element only with rules that have a key in common with it.
 */
#include "engine/drawing/SvgStyle.h"

#include "engine/base/Utf8.h"
#include "engine/drawing/NumberScanner.h"

#include <algorithm>
#include <cctype>
#include <map>
#include <optional>
#include <stdexcept>

namespace engine {
namespace {

constexpr std::size_t kMostComparisons = 5'000'000;  // of rules with elements

constexpr std::string_view kSpaces = " \t\r\n\f";

// The result points into `text` and lives no longer than that.
std::string_view Trimmed(std::string_view text) {
  const std::size_t from = text.find_first_not_of(kSpaces);
  return from == std::string_view::npos ? std::string_view()
                                        : text.substr(from, text.find_last_not_of(kSpaces) - from + 1);
}

// "rgb(255, 50%, 0)", "rgba(…)", "hsl(120, 50%, 50%)".
std::optional<Color> ParseColorFunction(std::string_view text) {
  const std::size_t open = text.find('(');
  if (open == std::string_view::npos) return std::nullopt;
  NumberScanner in(text.substr(open + 1));
  // The last one is alpha, which is 1 if the text has only three parts.
  double parts[4] = {0, 0, 0, 1};
  bool percent[4] = {};
  int count = 0;
  while (count < 4 && in.Read(parts[count])) {
    // Remembered for each part, because a number and a percentage have different scales.
    if (in.Peek() == '%') percent[count] = true, in.Skip();
    // The newer notation sets alpha apart with a slash: "rgb(255 0 0 / 50%)".
    if (in.Peek() == '/') in.Skip();
    ++count;
  }
  if (count < 3) return std::nullopt;
  const float alpha = static_cast<float>(std::clamp(percent[3] ? parts[3] / 100 : parts[3], 0.0, 1.0));
  auto part = [](double value) { return static_cast<float>(std::clamp(value, 0.0, 1.0)); };
  if (text.starts_with("rgb")) {
    // "rgb(255, 50%, 0)" gives 255 / 255 = 1, 50 / 100 = 0.5 and 0.
    return Color{part(parts[0] / (percent[0] ? 100 : 255)), part(parts[1] / (percent[1] ? 100 : 255)),
                 part(parts[2] / (percent[2] ? 100 : 255)), alpha};
  }
  if (!text.starts_with("hsl")) return std::nullopt;
  // Strength and light are read as percentages, with or without the sign.
  const double strength = std::clamp(parts[1] / 100, 0.0, 1.0), light = std::clamp(parts[2] / 100, 0.0, 1.0);
  auto channel = [&](double turn) {
    // The place on a colour circle of 12 steps, 30 degrees each. Adding 12 before the second
    // remainder brings negative hues into range: -120 degrees is -4 and becomes 8.
    const double k = std::fmod(std::fmod(turn + parts[0] / 30, 12) + 12, 12);
    return part(light - strength * std::min(light, 1 - light) * std::max(-1.0, std::min({k - 3, 9 - k, 1.0})));
  };
  // For "hsl(120, 50%, 50%)", the steps are 4 for red, 0 for green and 8 for blue. The inner term
  // is then 1, -1 and 1, and the colour 0.25, 0.75, 0.25.
  return Color{channel(0), channel(8), channel(4), alpha};
}

std::optional<Color> ParseColor(std::string_view text) {
  // What follows the first space is ignored.
  if (text.starts_with('#')) return Color::Parse(text.substr(0, text.find_first_of(kSpaces)));
  // Names of colours and functions may be written in capitals.
  const std::string lowered = utf8::Lowered(text);
  if (lowered == "transparent") return Color{0, 0, 0, 0};
  if (auto color = ParseColorFunction(lowered)) return color;
  return Color::Parse(lowered);
}

// A value that can't be read leaves the fill as it was, so that a bad declaration doesn't undo a
// good one.
void SetFill(SvgStyle::Fill& fill, std::string_view value) {
  using Kind = SvgStyle::Fill::Kind;
  if (value == "none") {
    fill = {};
  } else if (value == "currentColor" || value == "currentcolor") {
    fill = {Kind::Current, {}, {}, false};
  } else if (value.starts_with("url(")) {
    // What stands behind the bracket is for a link that can't be used: in "url(#a) red" it is
    // "red".
    const std::string_view rest = Trimmed(value.substr(std::min(value.size(), value.find(')') + 1)));
    const std::optional<Color> color = rest.empty() ? std::nullopt : ParseColor(rest);
    fill = {Kind::Link, color.value_or(Color{}), ParseSvgLink(value), color.has_value() || rest == "none"};
    // "none" counts as a fallback too, as a colour that can't be seen.
    if (rest == "none") fill.color.a = 0;
  } else if (auto color = ParseColor(value)) {
    fill = {Kind::Plain, *color, {}, false};
  }
}

// Reads "50%" and "0.5" alike as 0.5, and "3" as 1. Text without a number gives `otherwise`.
float Share(std::string_view value, float otherwise) {
  double number;
  NumberScanner in(value);
  if (!in.Read(number)) return otherwise;
  return static_cast<float>(std::clamp(in.Peek() == '%' ? number / 100 : number, 0.0, 1.0));
}

enum class Property {
  ClipPath,
  ClipRule,
  Color,
  Display,
  Fill,
  FillOpacity,
  FillRule,
  Filter,
  Marker,
  Mask,
  Opacity,
  Overflow,
  StopColor,
  StopOpacity,
  Stroke,
  StrokeDashes,
  StrokeDashOffset,
  StrokeCap,
  StrokeJoin,
  StrokeMiter,
  StrokeOpacity,
  StrokeWidth,
  Visibility
};

// All names for markers share one property, so the last one that is set decides for the whole
// line. The keys are literals, which live as long as the program, so views of them are enough.
const std::unordered_map<std::string_view, Property> kProperties{
    {"clip-path", Property::ClipPath},
    {"clip-rule", Property::ClipRule},
    {"color", Property::Color},
    {"display", Property::Display},
    {"fill", Property::Fill},
    {"fill-opacity", Property::FillOpacity},
    {"fill-rule", Property::FillRule},
    {"filter", Property::Filter},
    {"marker", Property::Marker},
    {"marker-start", Property::Marker},
    {"marker-mid", Property::Marker},
    {"marker-end", Property::Marker},
    {"mask", Property::Mask},
    {"opacity", Property::Opacity},
    {"overflow", Property::Overflow},
    {"stop-color", Property::StopColor},
    {"stop-opacity", Property::StopOpacity},
    {"stroke", Property::Stroke},
    {"stroke-dasharray", Property::StrokeDashes},
    {"stroke-dashoffset", Property::StrokeDashOffset},
    {"stroke-linecap", Property::StrokeCap},
    {"stroke-linejoin", Property::StrokeJoin},
    {"stroke-miterlimit", Property::StrokeMiter},
    {"stroke-opacity", Property::StrokeOpacity},
    {"stroke-width", Property::StrokeWidth},
    {"visibility", Property::Visibility},
};

// Calls `visit` with each name and value of "fill: red; stroke: none". The last semicolon may be
// missing, and a piece without a colon is passed over. "!important" is cut off and gives no
// priority. The views point into `text`, so a visitor that keeps them has to copy them.
template <class Visitor>
void EachDeclaration(std::string_view text, Visitor visit) {
  while (!text.empty()) {
    const std::size_t end = std::min(text.find(';'), text.size());
    const std::string_view declaration = text.substr(0, end);
    const std::size_t colon = declaration.find(':');
    if (colon != std::string_view::npos) {
      std::string_view value = declaration.substr(colon + 1);
      value = Trimmed(value.substr(0, value.find("!important")));
      visit(Trimmed(declaration.substr(0, colon)), value);
    }
    text.remove_prefix(std::min(end + 1, text.size()));
  }
}

}  // namespace

// `whole` is what 100% stands for: "50%" of 200 is 100. Absolute units count 96 to an inch, so
// "1in" is 96 and "72pt" is 96 as well. An unknown unit gives `otherwise`, like text without a
// number.
double ParseSvgLength(std::string_view text, double whole, double otherwise) {
  double number;
  NumberScanner in(text);
  if (!in.Read(number)) return otherwise;
  const std::string_view unit = Trimmed(in.Rest());
  if (unit.empty() || unit == "px") return number;
  // Units of the font assume a size of 16, whatever the element's font is.
  static const std::map<std::string_view, double> kUnits{{"pt", 96 / 72.0}, {"pc", 16}, {"mm", 96 / 25.4},
                                                         {"cm", 96 / 2.54}, {"in", 96}, {"em", 16},
                                                         {"ex", 8},         {"rem", 16}};
  if (unit == "%") return number * whole / 100;
  auto found = kUnits.find(unit);
  return found == kUnits.end() ? otherwise : number * found->second;
}

// Takes the id out of both forms, "#a" and "url('#a')". Text without a hash, such as "none", gives
// an empty id, which is how Set removes a link.
std::string_view ParseSvgLink(std::string_view text) {
  const std::size_t hash = text.find('#');
  if (hash == std::string_view::npos) return {};
  text.remove_prefix(hash + 1);
  return text.substr(0, text.find_first_of("\"')"));
}

// Sets the member that belongs to a property. The last call wins, so the caller has to go from the
// weakest source to the strongest.
void SvgStyle::Set(std::string_view name, std::string_view value, double percentOf) {
  auto property = kProperties.find(name);
  value = Trimmed(value);
  // StyleOf passes in all attributes of an element, so unknown names are normal here. An empty
  // value or "inherit" leaves what is there, which for an inherited property is the parent's value
  // unless a weaker source has changed it.
  if (property == kProperties.end() || value.empty() || value == "inherit") return;
  auto rule = [&] { return value == "evenodd" ? FillRule::EvenOdd : FillRule::NonZero; };
  switch (property->second) {
    case Property::ClipPath: clipPath = ParseSvgLink(value); break;
    case Property::ClipRule: clipRule = rule(); break;
    case Property::Color: color = ParseColor(value).value_or(color); break;
    case Property::Display: displayed = value != "none"; break;
    case Property::Fill: SetFill(fill, value); break;
    case Property::FillOpacity: fillOpacity = Share(value, fillOpacity); break;
    case Property::FillRule: fillRule = rule(); break;
    case Property::Filter: filter = ParseSvgLink(value); break;
    case Property::Marker: marker = ParseSvgLink(value); break;
    case Property::Mask: mask = ParseSvgLink(value); break;
    case Property::Opacity: opacity = Share(value, opacity); break;
    // "hidden" and "scroll" both clip, since a drawing has nothing to scroll with.
    case Property::Overflow: clipped = value != "visible" && value != "auto"; break;
    case Property::StopColor:
      stopColor = value == "currentColor" ? color : ParseColor(value).value_or(stopColor);
      break;
    case Property::StopOpacity: stopOpacity = Share(value, stopOpacity); break;
    case Property::Stroke: SetFill(stroke, value); break;
    case Property::StrokeDashes: {
      pen.dashes.clear();
      while (!value.empty()) {
        const std::size_t end = std::min(value.find_first_of(", \t\r\n"), value.size());
        // In "5, 3", the piece between the comma and the space is empty and is skipped, so the
        // dashes are 5 and 3.
        if (end > 0) pen.dashes.push_back(ParseSvgLength(value.substr(0, end), percentOf));
        value.remove_prefix(std::min(end + 1, value.size()));
      }
      break;
    }
    case Property::StrokeDashOffset: pen.dashOffset = ParseSvgLength(value, percentOf); break;
    case Property::StrokeCap:
      pen.cap = value == "round"    ? StrokeStyle::Cap::Round
                : value == "square" ? StrokeStyle::Cap::Square
                                    : StrokeStyle::Cap::Butt;
      break;
    case Property::StrokeJoin:
      pen.join = value == "round"   ? StrokeStyle::Join::Round
                 : value == "bevel" ? StrokeStyle::Join::Bevel
                                    : StrokeStyle::Join::Miter;
      break;
    case Property::StrokeMiter: pen.miterLimit = ParseSvgLength(value, 1, 4); break;
    case Property::StrokeOpacity: strokeOpacity = Share(value, strokeOpacity); break;
    // A width that can't be read keeps the one from before.
    case Property::StrokeWidth: pen.width = ParseSvgLength(value, percentOf, pen.width); break;
    case Property::Visibility: visible = value == "visible"; break;
  }
}

void SvgStyleSheet::Add(std::string_view css) {
  std::string text(css);
  // Comments go first, so that braces and semicolons inside them don't count. One that isn't
  // closed takes the rest of the text with it.
  for (std::size_t from; (from = text.find("/*")) != std::string::npos;) {
    const std::size_t end = text.find("*/", from + 2);
    text.erase(from, end == std::string::npos ? end : end + 2 - from);
  }
  std::string_view rest = text;
  for (std::size_t open; (open = rest.find('{')) != std::string_view::npos;) {
    // If the closing brace is missing, the block reaches to the end of the text.
    const std::size_t close = std::min(rest.find('}', open), rest.size());
    std::string_view selectors = rest.substr(0, open);
    Rule rule;
    EachDeclaration(rest.substr(open + 1, close - open - 1), [&](std::string_view name, std::string_view value) {
      // Makes strings of the views, as `text` ends with this call.
      rule.declarations.emplace_back(name, value);
    });
    rest.remove_prefix(std::min(close + 1, rest.size()));

    while (!selectors.empty()) {
      const std::size_t comma = std::min(selectors.find(','), selectors.size());
      std::string_view selector = Trimmed(selectors.substr(0, comma));
      selectors.remove_prefix(std::min(comma + 1, selectors.size()));
      // Only elements, ids and classes, alone or together: "path.leaf".
      if (selector.empty() || selector.find_first_of(" >+~[:@") != std::string_view::npos) continue;
      // Each selector of a list gets its own copy of the declarations, because "path, .leaf"
      // weighs differently for its two halves.
      Rule one = rule;
      while (!selector.empty()) {
        // The search starts at the second character, so that a leading dot or hash stays with its
        // name. "path.leaf" is split into "path" and ".leaf" and weighs 1 + 10 = 11.
        const std::size_t end = std::min(selector.find_first_of(".#", 1), selector.size());
        const std::string_view part = selector.substr(0, end);
        selector.remove_prefix(end);
        if (part[0] == '.') {
          one.classes.emplace_back(part.substr(1)), one.weight += 10;
        } else if (part[0] == '#') {
          one.id = part.substr(1), one.weight += 100;
        } else if (part != "*") {
          one.element = part, one.weight += 1;
        }
      }
      // Filed under a single key: its id, or else its first class, or else its element. Fits
      // checks the remaining conditions. The number is the index that the rule gets in the next
      // statement, so the two must stay in this order.
      byKey.emplace(!one.id.empty()        ? "#" + one.id
                    : !one.classes.empty() ? "." + one.classes[0]
                    : !one.element.empty() ? one.element
                                           : "*",
                    rules.size());
      rules.push_back(std::move(one));
    }
  }
}

// A condition that the rule doesn't have is met by every element, so "*" fits all of them.
bool SvgStyleSheet::Fits(const Rule& rule, const pugi::xml_node& element) const {
  if (!rule.element.empty() && rule.element != element.name()) return false;
  if (!rule.id.empty() && rule.id != element.attribute("id").value()) return false;
  // With spaces around both, "leaf" is found as a whole word and not within "leaflet".
  const std::string classes = " " + std::string(element.attribute("class").value()) + " ";
  return std::ranges::all_of(
      rule.classes, [&](const std::string& name) { return classes.find(" " + name + " ") != std::string::npos; });
}

// Starts with a copy of the parent's style, which is how properties are inherited, and then
// applies the sources in order of rank: attributes, rules, and the `style` attribute.
SvgStyle SvgStyleSheet::StyleOf(const pugi::xml_node& element, const SvgStyle& parent, double percentOf) const {
  SvgStyle style = parent;
  const SvgStyle fresh;
  // These aren't inherited. Otherwise, a group's opacity or clip would be applied again by each
  // element inside it.
  style.opacity = 1, style.displayed = true, style.clipped = true;
  style.clipPath = style.mask = style.filter = {};
  style.stopColor = fresh.stopColor, style.stopOpacity = 1;

  std::string_view own;
  for (const pugi::xml_attribute& attribute : element.attributes()) {
    const std::string_view name = attribute.name();
    if (name == "style") {
      // Kept for the end, wherever it stands among the attributes, because it outranks the rules.
      own = attribute.value();
    } else {
      style.Set(name, attribute.value(), percentOf);
    }
  }
  if (!rules.empty()) {
    std::vector<std::size_t> fitting;
    auto collect = [&](const std::string& key) {
      for (auto [at, end] = byKey.equal_range(key); at != end; ++at) {
        // The count goes on from one element to the next, so it limits the work for all of them
        // together.
        if (++compared > kMostComparisons) throw std::runtime_error("it has too many style rules for its elements");
        if (Fits(rules[at->second], element)) fitting.push_back(at->second);
      }
    };
    collect("*");
    collect(element.name());
    collect("#" + std::string(element.attribute("id").value()));
    std::string_view classes = element.attribute("class").value();
    while (!(classes = Trimmed(classes)).empty()) {
      const std::size_t end = std::min(classes.find_first_of(kSpaces), classes.size());
      collect("." + std::string(classes.substr(0, end)));
      classes.remove_prefix(end);
    }
    // Of two rules with the same weight, the later one in the style sheet is applied last and
    // wins.
    std::ranges::sort(fitting, [&](std::size_t a, std::size_t b) {
      return std::pair(rules[a].weight, a) < std::pair(rules[b].weight, b);
    });
    for (std::size_t rule : fitting) {
      for (const auto& [name, value] : rules[rule].declarations) style.Set(name, value, percentOf);
    }
  }
  EachDeclaration(own, [&](std::string_view name, std::string_view value) { style.Set(name, value, percentOf); });
  return style;
}

}  // namespace engine
