#pragma once

#include "common/objects/AnyObject.h"
#include "engine/assets/Template.h"
#include "engine/fields/Describe.h"

#include <glm/gtc/quaternion.hpp>

#include <vector>

namespace Inkleaf {

enum class StartupPoolMode { AtCreation, AtFirstRun, CallManually };
ENGINE_DESCRIBE_ENUM(StartupPoolMode, AtCreation, AtFirstRun, CallManually)

/// A pool that is there from the start.
struct StartupPool {
  int size = 0;
  engine::Asset<engine::Template> original;
};
ENGINE_DESCRIBE(StartupPool, (), (size, original))

/// Lends out copies of objects and hides those that come back for the next time, so that lists can scroll without
/// making anything. Whatever takes an object also takes one of its components:
///
///     Card& card = ObjectPool::Spawn(*cardTemplate, &list);
///     ObjectPool::Recycle(card);
///
/// The pool belongs to the scene in which it was first used.
class ObjectPool : public engine::Component {
 public:
  /// Of an instance of an original, under a parent and at a place in it.
  using ShowFunction =
      engine::Callback<engine::SceneObject&, engine::SceneObject&, engine::SceneObject*, glm::vec3, glm::quat>;
  using HideFunction = engine::Callback<engine::SceneObject&, engine::SceneObject&>;

  std::vector<StartupPool> startupPools;
  StartupPoolMode startupPoolMode = StartupPoolMode::AtCreation;

  /// The current pool, which is created if necessary.
  static ObjectPool& Instance();

  /// Keeps copies of an object from now on, so many at first. Nothing happens where there is a pool already, but for
  /// own ways to show and hide instances, which are taken where none were given before.
  static void CreatePool(AnyObject original, int initialPoolSize, ShowFunction show = {}, HideFunction hide = {});

  /// An active copy under the parent, at a place in it. Without a pool it is a new one each time.
  static engine::SceneObject& Spawn(engine::SceneObject& original, engine::SceneObject* parent = nullptr,
                                    glm::vec3 position = {0, 0, 0}, glm::quat rotation = {1, 0, 0, 0});
  template <class T>
    requires std::is_base_of_v<engine::Component, T>
  static T& Spawn(T& original, engine::SceneObject* parent = nullptr, glm::vec3 position = {0, 0, 0},
                  glm::quat rotation = {1, 0, 0, 0}) {
    return Spawn(original.Object(), parent, position, rotation).template Need<T>();
  }

  /// Gives an instance back. One that no pool has lent out is destroyed.
  static void Recycle(AnyObject instance);
  static void Recycle(AnyObject instance, AnyObject original);
  static void RecycleAll(AnyObject original);
  static void RecycleAll();

  static bool IsSpawned(AnyObject instance);
  static int CountPooled(AnyObject original) { return static_cast<int>(GetPooled(original).size()); }
  static int CountSpawned(AnyObject original) { return static_cast<int>(GetSpawned(original).size()); }
  static int CountAllPooled();
  static ObjectList GetPooled(AnyObject original);
  static ObjectList GetSpawned(AnyObject original);

  /// Destroys the unused instances, or all of them.
  static void DestroyPooled(AnyObject original);
  static void DestroyAll(AnyObject original);

  void CreateStartupPools();

  void OnCreated() override;
  void OnStarted() override;

 private:
  struct Pool {
    engine::Ref<engine::SceneObject> original;
    std::vector<engine::Ref<engine::SceneObject>> free;  // the oldest first
    ShowFunction show;
    HideFunction hide;
  };
  struct Spawned {
    engine::Ref<engine::SceneObject> instance, original;
  };

  Pool* Find(const engine::SceneObject& original);
  std::vector<Spawned>::iterator FindSpawned(const engine::SceneObject& instance);
  void DropLost();
  void Hide(Pool& pool, engine::SceneObject& instance);

  std::vector<Pool> pools;
  std::vector<Spawned> spawned;
  bool startupPoolsCreated = false;
};
ENGINE_DESCRIBE(ObjectPool, (engine::Component), (startupPools, startupPoolMode, CreateStartupPools))

}  // namespace Inkleaf
