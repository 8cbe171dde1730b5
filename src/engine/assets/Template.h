#pragma once

#include "engine/assets/Resources.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <string>

namespace engine {

/// A tree of objects with their components and fields, written by hand in assets/templates/PATH.json
/// (docs/engine/templates.md tells how) and read once. Making one copies the tree.
class Template {
 public:
  /// Reads the text of a template. Faults are logged, each with its place, and the rest still works;
  /// none comes back only where the text is no JSON object at all.
  static std::shared_ptr<Template> Parse(std::string_view json, const std::string& name);

  ~Template();

  const std::string& Name() const { return name; }
  /// How many faults were logged while it was read.
  int Faults() const { return faults; }
  /// The tree that is copied. It is never active; look, and change nothing but what every copy shall have.
  SceneObject& Prototype() const { return *prototype; }

  /// Under a parent with its own local placement, or at the top of the active scene.
  SceneObject& Make(SceneObject* parent = nullptr) const;
  /// At a place in the world.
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

/// Makes the template of that path and returns its T, or throws and names what was missing.
template <class T>
T& Make(const std::string& path, SceneObject* parent = nullptr) {
  return Resources::Load<Template>(path)->Make(parent).Need<T>();
}

/// A copy of a live object with all that is below it, under the same parent or another, its local
/// placement kept. Described fields are copied; references inside the tree point into the copy.
SceneObject& Duplicate(const SceneObject& source);
SceneObject& Duplicate(const SceneObject& source, SceneObject* parent);
template <class T>
  requires std::is_base_of_v<Component, T>
T& Duplicate(const T& source) {
  return Duplicate(source.Object()).template Need<T>();
}

}  // namespace engine
