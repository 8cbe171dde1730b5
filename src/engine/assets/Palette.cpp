#include "engine/assets/Palette.h"

#include "engine/assets/JsonFile.h"
#include "engine/assets/Resources.h"
#include "engine/base/Color.h"
#include "engine/base/Log.h"

#include <boost/json.hpp>

namespace engine {

void ReadPalette() {
  const auto file = Resources::File("colors.json");
  const auto document = file ? ParseJsonFile(*file, "colors.json") : nullptr;
  const boost::json::object* names = document ? document->if_object() : nullptr;
  if (!names) return;
  for (const auto& [name, value] : *names) {
    const auto color = value.is_string() ? Color::Parse(std::string_view(value.get_string())) : std::nullopt;
    if (color) {
      NameColor(name, *color);
    } else {
      log::Error("colors.json: expected a colour such as \"#2B3A42\" for {}", std::string_view(name));
    }
  }
}

}  // namespace engine
