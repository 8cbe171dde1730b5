#include "engine/scene/World.h"

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/routine/Background.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <chrono>
#include <map>
#include <mutex>
#include <stdexcept>
#include <thread>

namespace engine {
namespace {

World* current = nullptr;

struct PendingList {
  std::mutex mutex;
  std::map<std::uint64_t, std::string> entries;
  std::uint64_t last = 0;
};
PendingList& Pendings() {
  static PendingList list;
  return list;
}

}  // namespace

World::World() {
  if (current) throw std::logic_error("a World is running already");
  current = this;
  MainThread::Begin();
}

World::~World() {
  if (!quitting) Quit();
  ClearScenes();  // objects that were created while quitting
  detail::FinishWork();
  while (!partOrder.empty()) {
    // A part may still use parts that were created before it.
    std::shared_ptr<void> last = std::move(partOrder.back());
    partOrder.pop_back();
    std::erase_if(slots, [&last](const auto& slot) { return slot.second == last; });
  }
  MainThread::End();
  current = nullptr;
}

World& World::Get() {
  if (!current) throw std::logic_error("no World is running");
  return *current;
}

bool World::IsRunning() { return current && !current->quitting; }

void World::AddToPhase(Phase phase, const Owner* part, std::function<void()> work) {
  phases[static_cast<int>(phase)].push_back({part ? part->SharedLife() : LifeHold(), std::move(work)});
}

void World::RunPhase(Phase phase) {
  auto& all = phases[static_cast<int>(phase)];
  for (std::size_t i = 0; i < all.size(); ++i) {
    if (all[i].part && !all[i].part.Alive()) continue;
    try {
      const auto work = all[i].work;  // the list may grow under it
      work();
    } catch (...) {
      ReportError(all[i].part.Alive());
    }
  }
}

void World::DeliverAnswers() {
  log::Deliver();
  MainThread::Run();
  RunPhase(Phase::Answers);
}

void World::Frame(double seconds) {
  seconds = std::max(seconds, 0.0);
  DeliverAnswers();

  clock.unscaledDelta = static_cast<float>(seconds);
  clock.unscaled += seconds;
  clock.delta = static_cast<float>(seconds * clock.scale);
  clock.now += seconds * clock.scale;
  clock.smooth = clock.frame == 0 ? clock.delta : clock.smooth * 0.8f + clock.delta * 0.2f;
  ++clock.frame;
  routines.BeginFrame();

  RunPhase(Phase::Input);
  scenes.Step();
  StartNew();

  // After a long pause the missed steps are skipped; otherwise they would cause the next pause.
  clock.stepRest = std::min(clock.stepRest + clock.delta, 0.34);
  while (clock.stepRest >= Time::FixedDelta) {
    clock.stepRest -= Time::FixedDelta;
    clock.inFixedStep = true;
    CallAll(fixedSteppers, &Component::OnFixedStep);
    RunPhase(Phase::Physics);
    clock.inFixedStep = false;
  }

  CallAll(framers, &Component::OnFrame);
  RunPhase(Phase::Tweens);
  routines.RunFrame();
  RunPhase(Phase::Animations);
  RunPhase(Phase::Timelines);
  CallAll(lateFramers, &Component::OnLateFrame);
  RunPhase(Phase::Layout);
  RunPhase(Phase::Draw);
  routines.RunEndOfFrame();
  Reap();
}

void World::SetLive(bool live) { clock.liveSince = live ? Time::Steady() - clock.unscaled : 0; }

void World::Run(double seconds, double frame) {
  for (double left = seconds; left > 1e-9; left -= frame) {
    Settle();
    Frame(std::min(left, frame));
  }
}

void World::Step(double patience) {
  Settle(patience);
  Frame(1.0 / clock.targetRate);
}

void World::Settle(double patience) {
  const double start = Time::Steady();
  for (;;) {
    DeliverAnswers();
    // The order matters: work on another thread posts its result before it stops being pending.
    const std::vector<std::string> pending = PendingWork();
    if (pending.empty() && !MainThread::HasWork()) return;
    if (Time::Steady() - start > patience) {
      throw StalledRun(fmt::format("waited {} s for: {}", patience, fmt::join(pending, ", ")));
    }
    std::this_thread::sleep_for(std::chrono::microseconds(100));
  }
}

void World::Joined(Component& component) {
  const Calls calls = component.info->calls;
  if (Has(calls, Calls::FixedStep)) fixedSteppers.push_back(&component);
  if (Has(calls, Calls::Frame)) framers.push_back(&component);
  if (Has(calls, Calls::LateFrame)) lateFramers.push_back(&component);
  if (Has(calls, Calls::Application)) appListeners.push_back(&component);
}

void World::NeedsStart(Component& component) {
  if (component.started) return;
  if (Has(component.info->calls, Calls::Started | Calls::FixedStep | Calls::Frame | Calls::LateFrame)) {
    toStart.push_back(&component);
  } else {
    component.started = true;
  }
}

void World::StartNew() {
  // Starting a component may create others, which start in the same frame.
  for (std::size_t i = 0; i < toStart.size(); ++i) {
    Component& component = *toStart[i];
    if (component.started || !component.running || component.destroyed) continue;
    component.started = true;
    if (Has(component.info->calls, Calls::Started)) Guarded(&component, [&] { component.OnStarted(); });
  }
  toStart.clear();
}

void World::CallAll(std::vector<Component*>& list, Method method) {
  const std::size_t count = list.size();
  std::size_t at = 0;
  while (at < count) {
    // One try block for the whole loop. After an error it continues with the next component.
    try {
      for (; at < count; ++at) {
        Component& component = *list[at];
        if (component.running && component.started && !component.destroyed) (component.*method)();
      }
    } catch (...) {
      ReportError(list[at]);
      ++at;
    }
  }
}

void World::TellListeners(const std::function<void(Component&)>& call) {
  for (std::size_t i = 0; i < appListeners.size(); ++i) {
    Component& component = *appListeners[i];
    if (component.destroyed || !component.object->IsActiveInScene()) continue;
    Guarded(&component, [&] { call(component); });
  }
}

void World::RaisePause(bool on) {
  if (paused == on) return;
  paused = on;
  TellListeners([on](Component& component) { component.OnPause(on); });
  onPause(on);
}

void World::RaiseFocus(bool on) {
  if (focused == on) return;
  focused = on;
  TellListeners([on](Component& component) { component.OnFocus(on); });
  onFocus(on);
}

void World::Quit() {
  if (quitting) return;
  RaisePause(true);
  TellListeners([](Component& component) { component.OnQuit(); });
  onQuit();
  quitting = true;
  ClearScenes();
}

void World::ClearScenes() {
  for (Scene* scene : scenes.Loaded()) scenes.Clear(*scene);
  scenes.Clear(scenes.Kept());
  Reap();
}

void World::Bury(SceneObject& object) {
  std::vector<Component*> components;
  object.Unlink();
  const auto mark = [&components](auto& self, SceneObject& at) -> void {
    at.destroyed = true;
    at.activeInScene = false;
    for (Component* component : at.components) {
      component->destroyed = true;
      components.push_back(component);
    }
    for (SceneObject* child : at.children) self(self, *child);
  };
  mark(mark, object);
  dyingObjects.push_back(&object);
  for (Component* component : components) {
    routines.StopAllOf(*component, true);
  }
}

void World::Bury(Component& component) {
  component.destroyed = true;
  std::erase(component.object->components, &component);
  dyingComponents.push_back(&component);
  routines.StopAllOf(component, true);
}

void World::End(SceneObject& object) {
  for (std::size_t i = 0; i < object.components.size(); ++i) object.components[i]->End();
  for (std::size_t i = 0; i < object.children.size(); ++i) End(*object.children[i]);
  object.EndLife();
}

void World::Reap() {
  // Objects that are destroyed by these callbacks are removed in the same pass.
  while (!dyingObjects.empty() || !dyingComponents.empty()) {
    for (Component* component : std::exchange(dyingComponents, {})) {
      component->End();
      deadComponents.push_back(component);
    }
    for (SceneObject* object : std::exchange(dyingObjects, {})) {
      End(*object);
      deadObjects.push_back(object);
    }
  }
  if (deadObjects.empty() && deadComponents.empty()) return;
  const auto forget = [](std::vector<Component*>& list) {
    std::erase_if(list, [](const Component* component) { return component->destroyed; });
  };
  for (auto* list : {&fixedSteppers, &framers, &lateFramers, &appListeners, &toStart}) forget(*list);
  for (Component* component : std::exchange(deadComponents, {})) delete component;
  for (SceneObject* object : std::exchange(deadObjects, {})) delete object;
}

World::Pending::Pending(std::string what) {
  PendingList& list = Pendings();
  std::lock_guard lock(list.mutex);
  entry = ++list.last;
  list.entries.emplace(entry, std::move(what));
}

World::Pending::~Pending() {
  if (!entry) return;
  PendingList& list = Pendings();
  std::lock_guard lock(list.mutex);
  list.entries.erase(entry);
}

std::vector<std::string> World::PendingWork() {
  PendingList& list = Pendings();
  std::lock_guard lock(list.mutex);
  std::vector<std::string> names;
  for (const auto& [id, name] : list.entries) names.push_back(name);
  return names;
}

}  // namespace engine
