#include "engine/fields/Classes.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <string>
#include <unordered_map>

namespace engine {
namespace {

struct Registry {
  std::vector<const ClassInfo*> all;
  std::unordered_map<std::string, const ClassInfo*> byName;  // by whole and by short names
};
Registry& TheRegistry() {
  static Registry registry;
  return registry;
}

std::string WithDots(std::string_view name) {
  std::string dotted;
  for (std::size_t i = 0; i < name.size(); ++i) {
    if (name[i] == ':') {
      dotted += '.';
      ++i;
    } else {
      dotted += name[i];
    }
  }
  return dotted;
}

}  // namespace

void Classes::Add(ClassInfo& info) {
  if (info.registered) return;
  info.registered = true;
  Registry& registry = TheRegistry();
  registry.all.push_back(&info);
  registry.byName.emplace(WithDots(info.name), &info);
  const ClassInfo* first = registry.byName.emplace(info.ShortName(), &info).first->second;
  if (first == &info) return;
  log::Message("\"{}\" means {}; write the other one as \"{}\"", info.ShortName(), first->name, WithDots(info.name));
  if (info.name == info.ShortName()) log::Error("{} has no namespace to tell it from {}", info.name, first->name);
}

const ClassInfo* Classes::Find(std::string_view name) {
  const auto& byName = TheRegistry().byName;
  const auto found = byName.find(name.find(':') == std::string_view::npos ? std::string(name) : WithDots(name));
  return found == byName.end() ? nullptr : found->second;
}

const std::vector<const ClassInfo*>& Classes::All() { return TheRegistry().all; }

std::vector<const ClassInfo*> Classes::Implementing(std::type_index type) {
  std::vector<const ClassInfo*> found;
  std::copy_if(All().begin(), All().end(), std::back_inserter(found),
               [type](const ClassInfo* info) { return info->make && info->Is(type); });
  return found;
}

}  // namespace engine
