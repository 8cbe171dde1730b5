#pragma once

#include "common/objects/AnyObject.h"
#include "engine/assets/Template.h"
#include "engine/fields/Describe.h"

#include <glm/gtc/quaternion.hpp>

#include <vector>

namespace Inkleaf {

enum class StartupPoolMode { AtCreation, AtFirstRun, CallManually };
ENGINE_DESCRIBE_ENUM(StartupPoolMode, AtCreation, AtFirstRun, CallManually)

/// A pool that is created automatically.
struct StartupPool {
  int size = 0;
  engine::Asset<engine::Template> original;
};
ENGINE_DESCRIBE(StartupPool, (), (size, original))

/// Provides copies of objects, and hides returned copies until they are needed again, so that lists can scroll without
/// creating objects. Instead of an object you can pass one of its components:
///
///     Card& card = ObjectPool::Spawn(*cardTemplate, &list);
///     ObjectPool::Recycle(card);
///
/// The pool belongs to the scene in which it was first used.
class ObjectPool : public engine::Component {
 public:
  /// Gets the original, the instance, its new parent, and its local position and rotation.
  using ShowFunction =
      engine::Callback<engine::SceneObject&, engine::SceneObject&, engine::SceneObject*, glm::vec3, glm::quat>;
  using HideFunction = engine::Callback<engine::SceneObject&, engine::SceneObject&>;

  std::vector<StartupPool> startupPools;
  StartupPoolMode startupPoolMode = StartupPoolMode::AtCreation;

  /// The current pool, which is created if necessary.
  static ObjectPool& Instance();

  /// Creates a pool for an object, with `initialPoolSize` copies. If the object already has a pool, only missing `show`
  /// and `hide` callbacks are added to it.
  static void CreatePool(AnyObject original, int initialPoolSize, ShowFunction show = {}, HideFunction hide = {});

  /// Returns an active copy of the original. If the original has no pool, each copy is a new object.
  static engine::SceneObject& Spawn(engine::SceneObject& original, engine::SceneObject* parent = nullptr,
                                    glm::vec3 position = {0, 0, 0}, glm::quat rotation = {1, 0, 0, 0});
  template <class T>
    requires std::is_base_of_v<engine::Component, T>
  static T& Spawn(T& original, engine::SceneObject* parent = nullptr, glm::vec3 position = {0, 0, 0},
                  glm::quat rotation = {1, 0, 0, 0}) {
    return Spawn(original.Object(), parent, position, rotation).template Need<T>();
  }

  /// Returns an instance to its pool. An instance that doesn't come from a pool is destroyed.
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
