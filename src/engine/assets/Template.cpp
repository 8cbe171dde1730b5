#include "engine/assets/Template.h"

#include "engine/assets/TemplateReader.h"
#include "engine/assets/TreeBuilder.h"
#include "engine/scene/World.h"

namespace engine {

std::shared_ptr<Template> Template::Parse(std::string_view json, const std::string& name) {
  return TemplateReader(name).Read(json);
}

std::shared_ptr<Template> AssetKind<Template>::Read(const std::filesystem::path& file, const std::string& path) {
  return TemplateReader(path).ReadFile(file);
}

Template::~Template() { TreeBuilder::Delete(prototype); }

SceneObject& Template::Make(SceneObject* parent) const {
  return TreeBuilder::Enter(*TreeBuilder::Copy(*prototype), parent);
}

SceneObject& Template::MakeAt(glm::vec3 position, SceneObject* parent) const {
  SceneObject& copy = *TreeBuilder::Copy(*prototype);
  copy.transform.SetLocalPosition(parent ? parent->transform.ToLocal(position) : position);
  return TreeBuilder::Enter(copy, parent);
}

SceneObject& Make(const std::string& path, SceneObject* parent) {
  const auto found = Resources::Load<Template>(path);
  if (!found) throw std::runtime_error("there is no template \"" + path + "\"");
  return found->Make(parent);
}

SceneObject& Duplicate(const SceneObject& source) { return Duplicate(source, source.Parent()); }
SceneObject& Duplicate(const SceneObject& source, SceneObject* parent) {
  return TreeBuilder::Enter(*TreeBuilder::Copy(source), parent);
}

}  // namespace engine
