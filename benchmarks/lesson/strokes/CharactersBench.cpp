// The yardstick for these is benchmarks/lesson/strokes/in-node.

#include "engine/animation/Tube.h"
#include "engine/assets/Template.h"
#include "engine/drawing/DrawList.h"
#include "engine/fields/Classes.h"
#include "engine/scene/World.h"
#include "lesson/strokes/CharacterRenderUtility.h"
#include "lesson/strokes/SVGCharacterCreator.h"

#include <benchmark/benchmark.h>

namespace ZM::LK::SVGCharacter {
namespace {

using engine::Resources;

const std::vector<std::string> kSentence = {"小", "鸟", "在", "哪", "里", "妈", "妈", "和", "孩", "子",
                                            "真", "好", "天", "上", "有", "什", "么", "山", "很", "高"};

struct Desk {
  engine::World world;
  Desk() {
    Resources::AddFolder("assets");
    Resources::AddFolder("content/strokes");
    RegisterAllClasses();
  }
  ~Desk() {
    Resources::RemoveFolder("assets");
    Resources::RemoveFolder("content/strokes");
  }
};

CharacterStrokes Read(const std::string& character) {
  const std::string path = "Inkleaf/Lessons/SVGCharacterAssets/CharacterSVGData_" + character;
  return engine::AssetKind<SVGCharacterData>::Read("content/strokes/data/" + path + ".json", path);
}

/// From the file to objects with their triangles. Nothing is kept from one round to the next.
void BuildCharacters(benchmark::State& state, std::vector<std::string> characters) {
  Desk desk;
  for (auto _ : state) {
    engine::SceneObject& line = engine::SceneObject::Make("Line");
    for (const std::string& character : characters) {
      auto& creator = engine::SceneObject::Make("Character", &line).Add<SVGCharacterCreator>();
      creator.Setup(Read(character));
      benchmark::DoNotOptimize(creator.GetRendererBounds());
    }
    line.Destroy();
    desk.world.Frame(0.02);
  }
  state.SetItemsProcessed(state.iterations() * std::ssize(characters));
}
BENCHMARK_CAPTURE(BuildCharacters, one, std::vector<std::string>{"永"})->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(BuildCharacters, sentence, kSentence)->Unit(benchmark::kMicrosecond);

/// What one move of a finger costs: where it is on the stroke, and the ink up to there.
void FollowFinger(benchmark::State& state) {
  Desk desk;
  auto& spline = engine::SceneObject::Make("Stroke").Add<engine::Spline>();
  spline.kind = engine::SplineKind::BSpline;
  spline.points = CharacterRenderUtility::MedianPoints(Read("永")->Medians[1], 0);
  auto& ink = spline.Object().Add<engine::Tube>();
  engine::DrawList list;
  for (auto _ : state) {
    const float last = ink.clipTo < 0.95f ? ink.clipTo : 0;
    ink.clipTo = spline.Project(spline.At(last + 0.02f), last - 0.05f, last + 0.05f);
    list.Clear();
    list.BeginPass({});
    ink.Draw(list, {});
  }
}
BENCHMARK(FollowFinger)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace ZM::LK::SVGCharacter
