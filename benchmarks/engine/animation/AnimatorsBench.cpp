/*
 * Fills a world with things that move by themselves, and times plain world frames with nothing
 * drawn. Clip and pages are built once and handed to 30 objects, so the frames measure playing
 * them and not making them.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/FlipBook.h"
#include "engine/drawing/VectorPicture.h"
#include "engine/scene/World.h"
#include "engine/stage/Picture.h"

#include <benchmark/benchmark.h>

namespace engine {
namespace {

/// A frame with 30 characters of 10 parts, each of which turns, stretches and fades.
void Characters(benchmark::State& state) {
  World world;
  const auto clip = std::make_shared<AnimationClip>();
  clip->loop = true;
  for (int i = 0; i < 10; ++i) {
    PartMotion& part = clip->parts["Part" + std::to_string(i)];
    for (int key = 0; key < 5; ++key) {
      // The keys lie at 0, 0.25, 0.5, 0.75 and 1, with values 0, 1, 0, 1, 0. So a part turns to 90
      // and back twice, and the loop closes without a jump.
      const float time = static_cast<float>(key) / 4, value = static_cast<float>(key % 2);
      part.turn.push_back({time, 90 * value});
      part.scale.push_back({time, glm::vec2(1 + value)});
      part.tint.push_back({time, {1, 1, 1, value}});
    }
  }
  for (int i = 0; i < 30; ++i) {
    SceneObject& character = SceneObject::Make("Character");
    // The children bear the names of the clip's parts, which is how a motion is matched to its
    // object.
    for (const auto& [name, part] : clip->parts) SceneObject::Make(name, &character).Add<Picture>();
    character.Add<Animator>().states.push_back({clip, "Idle"});
  }
  for (auto _ : state) world.Frame(1 / 60.);
}
BENCHMARK(Characters)->Unit(benchmark::kMicrosecond);

/// A frame with 30 flip-books at 18 pictures a second.
void FlipBooks(benchmark::State& state) {
  World world;
  // 24 pages at 18 a second last 1.33 seconds. With 60 frames a second, a book turns its page in
  // about three frames of ten.
  std::vector<FlipPage> pages(24);
  for (FlipPage& page : pages) page.picture = std::make_shared<VectorPicture>();
  for (int i = 0; i < 30; ++i) {
    SceneObject& object = SceneObject::Make("Balloon");
    object.Add<Picture>();
    object.Add<FlipBook>([&](FlipBook& book) { book.pages = pages, book.rate = 18; });
  }
  for (auto _ : state) world.Frame(1 / 60.);
}
BENCHMARK(FlipBooks)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
