#include "engine/stage/SortingLayers.h"

#include "engine/assets/JsonFile.h"
#include "engine/assets/Resources.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>

#include <algorithm>
#include <vector>

namespace engine {
namespace {

struct Names {
  std::vector<std::string> all;
  std::ptrdiff_t zero = 0;  // where "Default" stands

  Names() {
    const auto file = Resources::File("layers.json");
    const auto list = file ? ParseJsonFile(*file, "layers.json") : nullptr;
    if (const boost::json::array* names = list ? list->if_array() : nullptr) {
      for (const auto& name : *names) {
        if (name.is_string()) all.emplace_back(name.get_string());
      }
    }
    const auto found = std::find(all.begin(), all.end(), "Default");
    zero = found - all.begin();
    if (found == all.end()) all.emplace_back("Default");
  }
};

}  // namespace

int SortingLayers::Number(std::string_view name) {
  if (name.empty()) return 0;
  Names& names = World::Get().Part<Names>();
  auto found = std::find(names.all.begin(), names.all.end(), name);
  if (found == names.all.end()) {
    log::Warning("the sorting layer \"{}\" is not listed in layers.json", name);
    names.all.emplace_back(name);
    found = names.all.end() - 1;
  }
  return static_cast<int>(found - names.all.begin() - names.zero);
}

}  // namespace engine
