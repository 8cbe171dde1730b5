#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"
#include "engine/window/WindowEvents.h"
#include "input/IZMRaycastReceiverSortingProxy.h"
#include "input/ZMInput.h"
#include "input/ZMRaycastCamera.h"
#include "input/ZMRaycastReceiver.h"
#include "support/Allocations.h"

#include <benchmark/benchmark.h>

namespace Inkleaf {
namespace {

struct Order : engine::Component, IZMRaycastReceiverSortingProxy {
  int order = 0;
  int GetSortingLayerValue() const override { return 0; }
  int GetOrderInLayer() const override { return order; }
};

/// A frame in which a finger moves over 500 receivers: at most 50 us, and no memory.
void TouchAFrame(benchmark::State& state, ZMRaycastMode mode) {
  int touched = 0;
  engine::World world;  // its end lifts the finger once more
  engine::SceneObject& eye = engine::SceneObject::Make("Camera");
  eye.Add<engine::Camera>();
  eye.Add<ZMRaycastCamera>().raycastMode = mode;
  for (int i = 0; i < 500; ++i) {
    engine::SceneObject& cell = engine::SceneObject::Make("Cell");
    cell.transform.SetPosition({static_cast<float>(i % 25) * 0.4f - 5, static_cast<float>(i / 25) * 0.3f - 3, 0});
    cell.Add<engine::BoxCollider>().size = {0.8f, 0.6f};
    cell.Add<Order>().order = i;
    auto& receiver = cell.Add<ZMRaycastReceiver>();
    receiver.OnTouching.Add(&receiver, [&touched](const ZMRaycastHit&) { ++touched; });
  }
  auto& window = engine::WindowEvents::Instance();
  const auto frame = [&](engine::WindowEvent::Kind kind, float x) {
    window.Add({.kind = kind, .position = {x, 360}});
    world.Frame(1 / 60.);
  };
  world.Frame(1 / 60.);
  frame(engine::WindowEvent::Kind::TouchDown, 300);
  float x = 300;
  for (int i = 0; i < 100; ++i) frame(engine::WindowEvent::Kind::TouchMove, ++x);
  touched = 0;
  const std::size_t before = allocations;
  for (auto _ : state) frame(engine::WindowEvent::Kind::TouchMove, x = x < 900 ? x + 1 : 300);
  state.counters["allocations"] =
      benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
  state.counters["touched"] = benchmark::Counter(touched, benchmark::Counter::kAvgIterations);
}
BENCHMARK_CAPTURE(TouchAFrame, AsTheEyeSees, ZMRaycastMode::Raycast2D)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(TouchAFrame, Sorted, ZMRaycastMode::Raycast2DSorted)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Inkleaf
