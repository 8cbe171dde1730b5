/*
 * Compares two ways to fill and empty a page of list items: taking them from an ObjectPool, or
 * making them from the template and destroying them. Both go through Pages with the same item, and
 * differ only in the two functions they hand it.
 */
#include "common/objects/ObjectPool.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

namespace Inkleaf {
namespace {

/// A week of a list: a card with a picture and two texts.
std::shared_ptr<engine::Template> Item() {
  RegisterAllClasses();
  return engine::Template::Parse(R"({ "size": [300, 80], "Panel": {}, "Row": {}, "children": [
    { "name": "Icon", "size": 40, "Image": {} }, { "name": "Title", "Text": { "text": "第一周" } }, { "name": "Hint", "Text": { "text": "5" } } ] })",
                                 "Item");
}

/// A page of 20 items comes and goes.
template <class Spawn, class Drop>
void Pages(benchmark::State& state, engine::World& world, Spawn spawn, Drop drop) {
  engine::SceneObject& list = engine::SceneObject::Make("List");
  engine::SceneObject* items[20];
  for (auto _ : state) {
    // A reference to the slot, so the pointer is kept in the array for the second loop to drop.
    for (auto*& item : items) item = &spawn(list);
    for (auto* item : items) drop(*item);
    // Inside the timing on purpose: work that dropping an item puts off until the frame is paid
    // for here.
    world.Frame(1 / 60.);
  }
  state.SetItemsProcessed(state.iterations() * 20);
}

void PageFromThePool(benchmark::State& state) {
  engine::World world;
  const auto item = Item();
  // As many as a page holds, and filled before the clock starts, so that even the first page finds
  // its items waiting.
  ObjectPool::CreatePool(item->Prototype(), 20);
  Pages(
      state, world,
      [&](engine::SceneObject& list) -> engine::SceneObject& { return ObjectPool::Spawn(item->Prototype(), &list); },
      [](engine::SceneObject& one) { ObjectPool::Recycle(one); });
}
BENCHMARK(PageFromThePool)->Unit(benchmark::kMicrosecond);

void PageMadeAnew(benchmark::State& state) {
  engine::World world;
  const auto item = Item();
  Pages(
      state, world, [&](engine::SceneObject& list) -> engine::SceneObject& { return item->Make(&list); },
      [](engine::SceneObject& one) { one.Destroy(); });
}
BENCHMARK(PageMadeAnew)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Inkleaf
