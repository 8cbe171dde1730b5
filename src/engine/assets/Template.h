#pragma once

#include "engine/assets/Resources.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <string>

namespace engine {

/// A tree of objects with their components and fields, written in assets/templates/PATH.json (see
/// docs/engine/templates.md) and read once. Making an instance copies the tree.
class Template {
 public:
  /// Reads a template from text. Mistakes are logged with their position, and the rest still works. Returns null only
  /// if the text isn't a JSON object.
  static std::shared_ptr<Template> Parse(std::string_view json, const std::string& name);

  ~Template();

  const std::string& Name() const { return name; }
  /// The number of mistakes logged while it was read.
  int Faults() const { return faults; }
  /// The original that is copied. It is never active; change it only if every later copy should have the change.
  SceneObject& Prototype() const { return *prototype; }

  /// Makes an instance under a parent, at the template's own local position, or at the top of the active scene.
  SceneObject& Make(SceneObject* parent = nullptr) const;
  /// Makes an instance at a position in the world.
  SceneObject& MakeAt(glm::vec3 position, SceneObject* parent = nullptr) const;

 private:
  friend class TemplateReader;
  Template() = default;
  std::string name;
  SceneObject* prototype = nullptr;
  int faults = 0;
};

template <>
struct AssetKind<Template> {
  static constexpr std::string_view folder = "templates";
  static constexpr std::string_view endings[] = {".json"};
  static std::shared_ptr<Template> Read(const std::filesystem::path& file, const std::string& path);
};

/// Makes an instance of the template with that path. Throws an error that names the path if there is none.
SceneObject& Make(const std::string& path, SceneObject* parent = nullptr);
/// The same, but returns the instance's component T.
template <class T>
T& Make(const std::string& path, SceneObject* parent = nullptr) {
  return Make(path, parent).Need<T>();
}

/// Copies a live object with everything below it, under the same parent or another one. The local position and
/// described fields are copied; references inside the tree point into the copy.
SceneObject& Duplicate(const SceneObject& source);
SceneObject& Duplicate(const SceneObject& source, SceneObject* parent);
template <class T>
  requires std::is_base_of_v<Component, T>
T& Duplicate(const T& source) {
  return Duplicate(source.Object()).template Need<T>();
}

}  // namespace engine
