#include "engine/sound/SpokenLine.h"

#include "engine/base/Digest.h"

namespace engine {

std::optional<SpokenLine> SpokenLine::Read(std::string_view name) {
  const std::size_t colon = name.find(": "), bracket = name.rfind('[');
  if (bracket == name.npos || colon > bracket || !name.ends_with(']')) return std::nullopt;
  std::string_view text = name.substr(colon + 2, bracket - colon - 2);
  while (text.ends_with(' ')) text.remove_suffix(1);
  return SpokenLine{std::string(name.substr(0, colon)), std::string(text),
                    std::string(name.substr(bracket + 1, name.size() - bracket - 2))};
}

std::string SpokenLine::FileOf(const std::string& name) {
  return Read(name) ? "said/" + Digest::Of(name).substr(0, 16) : name;
}

}  // namespace engine
