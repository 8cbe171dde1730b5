/*
 * Finds objects by the end of their path and explains to a script why one can't be seen. The
 * searches walk through the objects of all scenes anew on each call and keep nothing. Seen takes
 * the first match that is on the screen, and NeedSeen turns its null into a script error with the
 * reason from WhyUnseen.
 */
#include "engine/ui/ObjectSearch.h"

#include "engine/base/SimilarNames.h"
#include "engine/run/Screen.h"
#include "engine/run/Script.h"
#include "engine/scene/World.h"
#include "engine/stage/Graphic.h"
#include "engine/stage/Particles.h"
#include "engine/ui/ScreenPlace.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <set>

namespace engine {
namespace {

void ForEachObject(const std::function<void(SceneObject&)>& call) {
  for (const Scene* scene : World::Get().scenes.All()) {
    for (SceneObject* object : scene->Objects()) object->ForEach(call);
  }
}

/// An object without anything visible, such as an empty container, counts as visible while it is active.
bool IsOnScreen(const SceneObject& object) {
  if (!object.IsActiveInScene()) return false;
  // Playing particles count wherever they are, as their place isn't tested.
  if (const auto* particles = object.Get<Particles>(); particles && particles->IsPlaying()) return true;
  // Inactive graphics are included, so an object whose graphics are all switched off isn't taken
  // for an empty container.
  if (!object.GetBelow<Graphic>(Include::Inactive)) return true;
  return ScreenPlace::Around(object).Overlaps({{0, 0}, Screen::Size()});
}

}  // namespace

std::vector<SceneObject*> ObjectSearch::All(std::string_view pathEnd) {
  std::vector<SceneObject*> all;
  ForEachObject([&](SceneObject& object) {
    if (EndsWithPath(object, pathEnd)) all.push_back(&object);
  });
  return all;
}

std::vector<std::string> ObjectSearch::Similar(std::string_view pathEnd, std::size_t most) {
  // The last part of the path, or all of it if there is no slash, as npos + 1 is 0.
  const std::string_view name = pathEnd.substr(pathEnd.rfind('/') + 1);
  const int farthest = std::max<int>(1, static_cast<int>(name.size()) / 2);
  std::set<std::pair<int, std::string>> near;
  ForEachObject([&](SceneObject& object) {
    // A name that contains the wanted one counts as close however long it is: "Play" finds
    // "PlayButtonLarge". Names of one or two letters would be contained in too many others.
    const bool contains = name.size() > 2 && object.Name().find(name) != std::string::npos;
    const int distance = contains ? 1 : NameDistance(name, object.Name());
    if (distance <= farthest) near.emplace(distance, object.Path());
  });
  std::vector<std::string> paths;
  // The set has sorted them by distance, then by path, so the cut at `most` keeps the nearest.
  for (const auto& [distance, path] : near) {
    if (paths.size() < most) paths.push_back(path);
  }
  return paths;
}

SceneObject* ObjectSearch::Seen(std::string_view pathEnd) {
  const auto all = All(pathEnd);
  const auto seen = std::ranges::find_if(all, [](const SceneObject* object) { return IsOnScreen(*object); });
  return seen == all.end() ? nullptr : *seen;
}

SceneObject& ObjectSearch::NeedSeen(std::string_view pathEnd) {
  if (SceneObject* seen = Seen(pathEnd)) return *seen;
  throw ScriptError(fmt::format("expected {} on the screen: {}", pathEnd, WhyUnseen(pathEnd)));
}

// Meant for when Seen has found nothing: the last case concludes from this that the object is
// outside the screen. Of several matches, the first is explained.
std::string ObjectSearch::WhyUnseen(std::string_view pathEnd) {
  const auto all = All(pathEnd);
  if (all.empty()) {
    const auto similar = Similar(pathEnd);
    return similar.empty() ? "there is none, nor a similar name"
                           : fmt::format("there is none; similar: {}", fmt::join(similar, ", "));
  }
  // Goes upwards from the object itself, so the nearest one that is switched off is named.
  for (const SceneObject* at = all.front(); at; at = at->Parent()) {
    if (!at->IsActive()) return fmt::format("{} is there, but {} is switched off", all.front()->Path(), at->Name());
  }
  const Box place = ScreenPlace::Around(*all.front());
  return fmt::format("{} is there, but {}", all.front()->Path(),
                     place.Empty() ? "shows nothing" : "outside the screen");
}

}  // namespace engine
