/*
 * Keeps a list of the page changes under way in the World, where each PageChange holds one entry
 * by its number from construction to destruction. Moving hands the number on, so an entry is
 * erased once.
 */
#include "engine/run/PageChange.h"

#include "engine/scene/World.h"

#include <map>

namespace engine {
namespace {

struct Changes {
  std::map<int, std::string> running;
  int last = 0;
};

}  // namespace

PageChange::PageChange(std::string what) {
  Changes& changes = World::Get().Part<Changes>();
  id = ++changes.last;
  changes.running.emplace(id, std::move(what));
}

PageChange::~PageChange() {
  // A change may outlive the World, and then there is no list left to erase from.
  if (id && World::IsRunning()) World::Get().Part<Changes>().running.erase(id);
}

PageChange::PageChange(PageChange&& other) noexcept : id(std::exchange(other.id, 0)) {}

PageChange& PageChange::operator=(PageChange&& other) noexcept {
  // The change held so far passes to the other object and ends when that one is destroyed, not
  // here.
  std::swap(id, other.id);
  return *this;
}

std::vector<std::string> PageChange::Running() {
  std::vector<std::string> names;
  for (const auto& [id, name] : World::Get().Part<Changes>().running) names.push_back(name);
  return names;
}

}  // namespace engine
