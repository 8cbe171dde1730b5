#pragma once

#include "engine/base/Event.h"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

class SceneObject;

/// A loaded scene: its name and its top objects.
class Scene {
 public:
  explicit Scene(std::string called) : name(std::move(called)) {}
  const std::string& Name() const { return name; }
  std::span<SceneObject* const> Objects() const { return objects; }
  SceneObject* Find(std::string_view path) const;

 private:
  friend class SceneObject;
  friend class Scenes;
  std::string name;
  std::vector<SceneObject*> objects;
};

/// A scene that is being loaded or unloaded in the background.
class SceneOperation {
 public:
  bool IsDone() const { return done; }
  /// The scene doesn't exist, or the application closed before it was loaded.
  bool Failed() const { return failed; }

 private:
  friend class Scenes;
  bool done = false, failed = false;
};

enum class SceneMode { Single, Additive };

/// The loaded scenes of a run, in loading order. The content of a scene is the template "scenes/NAME".
class Scenes {
 public:
  Scenes();
  ~Scenes();

  /// Loads it within this call. False, with a line in the log, if there is no such scene; nothing changes then.
  bool Load(const std::string& name, SceneMode mode = SceneMode::Single);
  /// Loads it in the background and adds it between two frames.
  std::shared_ptr<const SceneOperation> LoadAsync(const std::string& name, SceneMode mode = SceneMode::Single);
  std::shared_ptr<const SceneOperation> UnloadAsync(const std::string& name);

  Scene& Active() const { return *active; }
  bool SetActive(const std::string& name);
  std::vector<Scene*> Loaded() const;
  Scene* Find(std::string_view name) const;
  /// The names of all scenes, in the order of assets/scenes.json.
  std::vector<std::string> InOrder() const;

  /// Lets an object, with its whole tree, survive scene changes.
  void Keep(SceneObject& object);
  Scene& Kept() const { return *kept; }

  Event<const std::string&> onLoaded;
  Event<const std::string&> onUnloaded;

  /// Finds an object by its path from the top of any loaded scene, persistent objects last.
  SceneObject* FindObject(std::string_view path) const;
  /// The loaded scenes and then the persistent objects: `for (Scene* scene : All())`.
  std::vector<Scene*> All() const;

 private:
  friend class World;
  struct Loading;

  void Step();
  void Clear(Scene& scene);

  std::vector<std::unique_ptr<Scene>> scenes;
  std::unique_ptr<Scene> kept;
  Scene* active = nullptr;
  std::vector<std::shared_ptr<Loading>> loading;
};

}  // namespace engine
