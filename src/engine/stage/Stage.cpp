#include "engine/stage/Stage.h"

#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <algorithm>

namespace engine {
namespace {

/// The list is updated when scenes change, so that a frame allocates no memory for it.
struct ShownScenes : Owner {
  ShownScenes() {
    World::Get().scenes.onLoaded.Add(this, &ShownScenes::List);
    World::Get().scenes.onUnloaded.Add(this, &ShownScenes::List);
    List();
  }
  void List() { all = World::Get().scenes.All(); }

  std::vector<Scene*> all;
};

}  // namespace

void Stage::Add(StagePass& pass) {
  if (std::find(passes.begin(), passes.end(), &pass) == passes.end()) passes.push_back(&pass);
}
void Stage::Remove(StagePass& pass) { std::erase(passes, &pass); }

std::span<StagePass* const> Stage::Passes() {
  const auto isBefore = [](const StagePass* a, const StagePass* b) {
    return a->PassDepth() != b->PassDepth() ? a->PassDepth() < b->PassDepth() : a->PassOrder() < b->PassOrder();
  };
  if (!std::ranges::is_sorted(passes, isBefore)) std::ranges::stable_sort(passes, isBefore);  // sorting needs memory
  return passes;
}

const DrawList& Stage::Build() {
  static thread_local std::vector<SceneObject*> tops;
  tops.clear();
  for (const Scene* scene : World::Get().Part<ShownScenes>().all)
    tops.insert(tops.end(), scene->Objects().begin(), scene->Objects().end());
  world.Collect(tops);
  list.Clear();
  for (const StagePass* pass : Passes()) pass->DrawPass(list, world);
  builtIn = Time::Frame();
  return list;
}

const DrawList* Stage::LastFrame() const { return Time::Frame() - builtIn <= 1 ? &list : nullptr; }

}  // namespace engine
