#include "engine/drawing/SvgDocument.h"

#include <fmt/format.h>

#include <stdexcept>
#include <string>

namespace engine {
namespace {

constexpr std::size_t kMostBytes = 32 << 20;

}  // namespace

SvgDocument::SvgDocument(std::string_view text) {
  if (text.size() > kMostBytes) {
    throw std::runtime_error(fmt::format("it has {} bytes, and {} are the most", text.size(), kMostBytes));
  }
  const pugi::xml_parse_result parsed = document.load_buffer(text.data(), text.size());
  for (const pugi::xml_node& node : document.children()) {
    if (NameOf(node) == "svg") root = node;
  }
  if (!root) {
    throw std::runtime_error(parsed ? "it has no <svg> element"
                                    : fmt::format("it isn't XML: {} at byte {}", parsed.description(), parsed.offset));
  }
  Gather(root, 0);
}

void SvgDocument::Gather(const pugi::xml_node& parent, int depth) {
  if (depth > kDeepest) throw std::runtime_error(fmt::format("elements are nested more than {} deep", kDeepest));
  for (const pugi::xml_node& child : parent.children()) {
    if (const char* id = child.attribute("id").value(); *id) ids.emplace(id, child);
    if (NameOf(child) == "style") {
      std::string css;
      for (const pugi::xml_node& text : child.children()) css += text.value();
      sheet.Add(css);
    }
    Gather(child, depth + 1);
  }
}

pugi::xml_node SvgDocument::Find(std::string_view id) const {
  auto found = ids.find(id);
  return found == ids.end() ? pugi::xml_node() : found->second;
}

pugi::xml_node SvgDocument::Linked(const pugi::xml_node& element) const {
  const pugi::xml_attribute href = element.attribute("href");
  return Find(ParseSvgLink(href ? href.value() : element.attribute("xlink:href").value()));
}

std::string_view SvgDocument::NameOf(const pugi::xml_node& element) {
  std::string_view name = element.name();
  if (name.starts_with("svg:")) name.remove_prefix(4);
  return name;
}

}  // namespace engine
