#pragma once

#include "engine/base/Event.h"

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace engine {

class SceneObject;

/// One loaded scene: a name and the objects at its top.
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

/// A scene that is being loaded or unloaded over some frames.
class SceneOperation {
 public:
  bool IsDone() const { return done; }
  /// There was no such scene, or the application left it before it was there.
  bool Failed() const { return failed; }

 private:
  friend class Scenes;
  bool done = false, failed = false;
};

enum class SceneMode { Single, Additive };

/// The loaded scenes of a run, in the order in which they were loaded. What a scene holds comes from
/// the template "scenes/NAME".
class Scenes {
 public:
  Scenes();
  ~Scenes();

  /// At once. False, with a line in the log, where there is no such scene; then nothing has changed.
  bool Load(const std::string& name, SceneMode mode = SceneMode::Single);
  /// Reads in the background and takes its place between two frames.
  std::shared_ptr<const SceneOperation> LoadAsync(const std::string& name, SceneMode mode = SceneMode::Single);
  std::shared_ptr<const SceneOperation> UnloadAsync(const std::string& name);

  Scene& Active() const { return *active; }
  bool SetActive(const std::string& name);
  std::vector<Scene*> Loaded() const;
  Scene* Find(std::string_view name) const;
  /// The names of all scenes in the order of the list in assets/scenes.json.
  std::vector<std::string> InOrder() const;

  /// Makes an object (with all its parents' tree) survive scene loads.
  void Keep(SceneObject& object);
  Scene& Kept() const { return *kept; }

  Event<const std::string&> onLoaded;
  Event<const std::string&> onUnloaded;

  /// By path from the top of any loaded scene, kept objects last.
  SceneObject* FindObject(std::string_view path) const;
  /// The loaded scenes and then the kept objects: `for (Scene* scene : All())`.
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
