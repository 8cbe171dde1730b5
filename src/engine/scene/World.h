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

/// The places in a frame where the engine's parts do their work, in order.
enum class Phase {
  Answers,     // between frames: what native services, web requests and media have to say
  Input,       // touches, keys, window
  Physics,     // with each fixed step
  Tweens,      // after frame updates; who waits as long as a tween lasts then finds it done
  Animations,  // after routines and delayed calls
  Timelines,
  Layout,  // after late updates
  Draw,
  Count
};

/// Work that a hand-driven run waits for does not end.
class StalledRun : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// One run of the program: its scenes, clocks, routines and services. There is one at a time; a test
/// makes its own and starts from nothing.
class World {
 public:
  World();
  ~World();
  World(const World&) = delete;

  /// Throws where none is running.
  static World& Get();
  /// False before the first and from the start of quitting: then nothing new is made.
  static bool IsRunning();

  /// Plays one frame of so many seconds of real time.
  void Frame(double seconds);
  /// In a live run Time::Real follows the clock on the wall; else, as in a test, only the frames.
  void SetLive(bool live);
  /// Plays frames until so much time has gone by. No time goes by while something is pending.
  void Run(double seconds, double frame = 1.0 / 60);
  /// One such frame, as long as the application asks for.
  void Step(double patience = 30);
  /// Lets what is pending come to its end. Throws a StalledRun that names it after so many seconds of real time.
  void Settle(double patience = 30);
  /// Raises pause, then quit, and destroys everything. The destructor does it where nobody has.
  void Quit();

  /// Has a part of the engine called in its phase of each frame.
  void AddToPhase(Phase phase, const Owner* part, std::function<void()> work);

  /// The one T of this run, made at the first call and destroyed with the run: for services that are no
  /// components, and for what would else be a global variable.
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

  /// The one component T of this run, on an object of its own that survives scene loads. It can be
  /// reached this way already from inside its OnCreated.
  template <class T>
  T& Persistent(std::string objectName) {
    if (T* there = ExistingPersistent<T>()) return *there;
    SceneObject& object = SceneObject::Make(std::move(objectName));
    scenes.Keep(object);
    return object.Add<T>([this](T& made) { PersistentSlot<T>() = Ref<T>(&made); });
  }
  /// None where nobody has asked for it yet.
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

  /// Work that goes on outside the game's time (a request, a file, a worker): while there is some, a
  /// hand-driven run lets no game time pass.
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
  /// What is pending, by name; empty when nothing is.
  static std::vector<std::string> PendingWork();
  /// Lets answers come in without a frame. For the few blocking loads.
  void DeliverAnswers();

  Scenes scenes;
  RoutineScheduler routines;

  Event<bool> onPause;
  Event<bool> onFocus;
  Event<> onQuit;
  void RaisePause(bool paused);
  void RaiseFocus(bool focused);
  bool IsPaused() const { return paused; }
  /// Asks the main loop to end after this frame.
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
  /// Its address stands for a type. Types of two files that share a name have equal type_infos, but not this.
  template <class T>
  static inline char key = 0;
  std::shared_ptr<void>& Slot(const void* type) { return slots[type]; }

  void Joined(Component& component);  // is being created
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
    double liveSince = 0;  // 0 in a hand-driven run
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
