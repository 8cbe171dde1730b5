#pragma once

#include "engine/drawing/SvgStyle.h"

#include <pugixml.hpp>

#include <string_view>
#include <unordered_map>

namespace engine {

/// An SVG file as a tree of elements that can be found by their id, each with its style.
class SvgDocument {
 public:
  /// Throws std::runtime_error if the text isn't an SVG document, or is too large.
  explicit SvgDocument(std::string_view text);

  static constexpr int kDeepest = 100;  // levels of elements inside each other

  pugi::xml_node Root() const { return root; }
  /// An empty node when there is none.
  pugi::xml_node Find(std::string_view id) const;
  /// The element that this one's `href` refers to.
  pugi::xml_node Linked(const pugi::xml_node& element) const;
  SvgStyle StyleOf(const pugi::xml_node& element, const SvgStyle& parent, double percentOf) const {
    return sheet.StyleOf(element, parent, percentOf);
  }

  /// The element's name without "svg:".
  static std::string_view NameOf(const pugi::xml_node& element);

 private:
  void Gather(const pugi::xml_node& parent, int depth);

  pugi::xml_document document;
  pugi::xml_node root;
  std::unordered_map<std::string_view, pugi::xml_node> ids;
  SvgStyleSheet sheet;
};

}  // namespace engine
