#pragma once

#include "engine/base/Event.h"
#include "engine/routine/RoutineScheduler.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"

#include <functional>
#include <memory>
#include <stdexcept>
#include <unordered_map>
#include <vector>

namespace engine {

/// The phases of a frame, in order.
enum class Phase {
  Answers,     // between frames: results of native services, web requests and media
  Input,       // touches, keyboard, window
  Physics,     // in each fixed step
  Tweens,      // after OnFrame; a routine that waits as long as a tween lasts finds it finished
  Animations,  // after routines and delayed calls
  Timelines,
  Layout,  // after late updates
  Draw,
  Count
};

/// Thrown when a headless run or test waits for something that never finishes.
class StalledRun : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// One run of the application: its scenes, clocks, routines and services. There is only one at a time; each test
/// creates a new one.
class World {
 public:
  World();
  ~World();
  World(const World&) = delete;

  /// Throws if there is none.
  static World& Get();
  /// False before the first World and as soon as it starts to shut down: don't create anything then.
  static bool IsRunning();

  /// Runs one frame that is this many seconds long.
  void Frame(double seconds);
  /// In a live run Time::Real follows the system clock; otherwise it advances with the frames.
  void SetLive(bool live);
  /// Runs frames until this much game time has passed. Time stops while something is pending.
  void Run(double seconds, double frame = 1.0 / 60);
  /// Runs one frame of normal length.
  void Step(double patience = 30);
  /// Waits until nothing is pending. Throws a StalledRun with the names of what is left after so many seconds of real
  /// time.
  void Settle(double patience = 30);
  /// Raises onPause and onQuit, and destroys everything. The destructor calls it if nobody else has.
  void Quit();

  /// Adds a call to a phase of every frame.
  void AddToPhase(Phase phase, const Owner* part, std::function<void()> work);

  /// Returns the T of this run, which is created at the first call and destroyed with the run. For services that
  /// aren't components, and instead of global variables.
  template <class T>
  T& Part() {
    std::shared_ptr<void>& slot = Slot(&key<T>);
    if (!slot) {
      auto made = std::make_shared<T>();
      Slot(&key<T>) = made;
      partOrder.push_back(made);
      return *made;
    }
    return *static_cast<T*>(slot.get());
  }

  /// Returns the component T of this run, on an object of its own that survives scene changes. It can already be
  /// reached from inside its OnCreated.
  template <class T>
  T& Persistent(std::string objectName) {
    if (T* there = ExistingPersistent<T>()) return *there;
    SceneObject& object = SceneObject::Make(std::move(objectName));
    scenes.Keep(object);
    return object.Add<T>([this](T& made) { PersistentSlot<T>() = Ref<T>(&made); });
  }
  /// Like Persistent, but null if it hasn't been created yet.
  template <class T>
  T* ExistingPersistent() {
    T* there = PersistentSlot<T>().Get();
    return there && !there->IsDestroyed() ? there : nullptr;
  }

  /// The first T in the loaded scenes, or all of them.
  template <class T>
  T* Find(Include which = Include::ActiveOnly) const {
    for (const Scene* scene : scenes.All()) {
      for (const SceneObject* object : scene->Objects()) {
        if (T* found = object->GetBelow<T>(which)) return found;
      }
    }
    return nullptr;
  }
  template <class T>
  std::vector<T*> FindAll(Include which = Include::ActiveOnly) const {
    std::vector<T*> all;
    for (const Scene* scene : scenes.All()) {
      for (const SceneObject* object : scene->Objects()) {
        const std::vector<T*> below = object->GetAllBelow<T>(which);
        all.insert(all.end(), below.begin(), below.end());
      }
    }
    return all;
  }

  /// Marks work outside game time as running (a request, a file, a worker thread). While there is one, headless runs
  /// and tests stop the game clock.
  class Pending {
   public:
    explicit Pending(std::string what);
    Pending(Pending&& other) noexcept : entry(std::exchange(other.entry, 0)) {}
    Pending& operator=(Pending&& other) noexcept {
      std::swap(entry, other.entry);
      return *this;
    }
    ~Pending();

   private:
    std::uint64_t entry = 0;
  };
  /// The names of everything that is pending.
  static std::vector<std::string> PendingWork();
  /// Processes incoming results without a frame. Only for the few blocking loads.
  void DeliverAnswers();

  Scenes scenes;
  RoutineScheduler routines;

  Event<bool> onPause;
  Event<bool> onFocus;
  Event<> onQuit;
  void RaisePause(bool paused);
  void RaiseFocus(bool focused);
  bool IsPaused() const { return paused; }
  /// Ends the application after this frame.
  void RequestQuit() { quitRequested = true; }
  bool QuitRequested() const { return quitRequested; }

 private:
  friend class Component;
  friend class SceneObject;
  friend class Scenes;
  friend struct Time;

  template <class T>
  Ref<T>& PersistentSlot() {
    struct Holder {
      Ref<T> component;
    };
    std::shared_ptr<void>& slot = Slot(&key<Holder>);
    if (!slot) slot = std::make_shared<Holder>();
    return static_cast<Holder*>(slot.get())->component;
  }
  /// Its address identifies a type. Types with the same name in two files have equal type_infos, but different
  /// addresses here.
  template <class T>
  static inline char key = 0;
  std::shared_ptr<void>& Slot(const void* type) { return slots[type]; }

  void Joined(Component& component);  // called while it is being created
  void NeedsStart(Component& component);
  void StartNew();
  using Method = void (Component::*)();
  void CallAll(std::vector<Component*>& list, Method method);
  void RunPhase(Phase phase);
  void TellListeners(const std::function<void(Component&)>& call);
  void ClearScenes();
  void Bury(SceneObject& object);
  void Bury(Component& component);
  void Reap();
  static void End(SceneObject& object);

  struct PhaseWork {
    LifeHold part;
    std::function<void()> work;
  };
  struct ClockState {
    double now = 0, unscaled = 0, stepRest = 0;
    double liveSince = 0;  // 0 in headless runs and tests
    float delta = 0, unscaledDelta = 0, smooth = 0, scale = 1;
    std::int64_t frame = 0;
    int targetRate = 60;
    bool inFixedStep = false;
  } clock;

  std::vector<PhaseWork> phases[static_cast<int>(Phase::Count)];
  std::unordered_map<const void*, std::shared_ptr<void>> slots;
  std::vector<std::shared_ptr<void>> partOrder;

  std::vector<Component*> fixedSteppers, framers, lateFramers, appListeners;
  std::vector<Component*> toStart;
  std::vector<SceneObject*> dyingObjects, deadObjects;
  std::vector<Component*> dyingComponents, deadComponents;
  bool paused = false, focused = true, quitRequested = false, quitting = false;
};

}  // namespace engine
