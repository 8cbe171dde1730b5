/*
 * Builds the same tree of 1,000 leaves twice over, by direct calls and from a parsed template, to
 * show what the template costs on top. Names, values and references have to stay alike in both, or
 * the comparison is worth nothing. Only the building is timed; the tree is cleared away with the
 * clock stopped.
 */
#include "engine/assets/Template.h"
#include "engine/base/Log.h"
#include "engine/fields/RegisterClass.h"
#include "engine/scene/World.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr int kComponents = 1'000;

struct Leaf : Component {
  std::string title;
  float size = 1;
  Ref<Leaf> neighbour;
  std::vector<Ref<Leaf>> friends;
};
// The template text below uses these field names as its keys, so a renamed field has to change
// there too.
ENGINE_DESCRIBE(Leaf, (Component), (title, size, neighbour, friends))

void BuiltByHand(benchmark::State& state) {
  World world;
  for (auto _ : state) {
    SceneObject& tree = SceneObject::Make("tree");
    tree.SetActive(false);  // as a template does: first the tree, then the calls
    std::vector<Leaf*> leaves;
    for (int i = 0; i < kComponents; ++i) {
      SceneObject& object = SceneObject::Make("leaf " + std::to_string(i), &tree);
      Leaf& leaf = object.Add<Leaf>();
      leaf.title = "a leaf on the tree";
      leaf.size = 2;
      leaves.push_back(&leaf);
    }
    // A loop of its own, since a leaf points to the next one, which must exist first. The last
    // wraps round: leaf 999 gets leaf 0.
    for (int i = 0; i < kComponents; ++i) {
      leaves[i]->neighbour = leaves[(i + 1) % kComponents];
      leaves[i]->friends = {leaves[0], leaves[kComponents / 2]};
    }
    tree.SetActive(true);
    state.PauseTiming();
    tree.Destroy();
    // Lets the world finish the destruction, so that trees don't pile up from one iteration to the
    // next.
    world.Frame(0);
    state.ResumeTiming();
  }
}
BENCHMARK(BuiltByHand)->Unit(benchmark::kMicrosecond);

/// At most four times BuiltByHand.
void MadeFromATemplate(benchmark::State& state) {
  World world;
  RegisterClasses<Leaf>();
  std::string text = R"({ "name": "tree", "children": [)";
  for (int i = 0; i < kComponents; ++i) {
    // Wraps as the loop above does: name(1000) gives "leaf 0".
    const auto name = [](int k) { return "\"leaf " + std::to_string(k % kComponents) + "\""; };
    text += R"({ "name": )" + name(i) + R"(, "Leaf": { "title": "a leaf on the tree", "size": 2, "neighbour": )" +
            name(i + 1) + R"(, "friends": [ "leaf 0", )" + name(kComponents / 2) + "] } },";
  }
  // Parsed once, outside the loop, so reading the text is not part of the time.
  const auto tree = Template::Parse(text + "] }", "tree");
  for (auto _ : state) {
    SceneObject& made = tree->Make();
    state.PauseTiming();
    made.Destroy();
    world.Frame(0);
    state.ResumeTiming();
  }
}
BENCHMARK(MadeFromATemplate)->Unit(benchmark::kMicrosecond);

}  // namespace
