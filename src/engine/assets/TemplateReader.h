#pragma once

#include "engine/assets/Template.h"
#include "engine/fields/FieldReader.h"

#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// Reads one template: expands the templates that it uses, merges what it changes in them, and builds
/// the tree that is copied later. A fault costs only the part in which it stands.
class TemplateReader {
 public:
  explicit TemplateReader(std::string name);
  ~TemplateReader();

  std::shared_ptr<Template> Read(std::string_view json);
  std::shared_ptr<Template> ReadFile(const std::filesystem::path& file);
  /// Provides a file that was parsed on another thread, so that it isn't read again.
  static void Provide(const std::filesystem::path& file, std::shared_ptr<const boost::json::value> document);

  /// Lets authors write a field of a component as a property of the object: { "size": [200, 80] } for
  /// { "Rectangle": { "size": [200, 80] } }.
  static void Forward(const std::string& property, const std::string& component, const std::string& field);

 private:
  struct Node;
  struct Scope {
    std::string file;
    const Node* topNode = nullptr;
    SceneObject* top = nullptr;
  };
  using Value = boost::json::value;
  /// The value that one template layer gives to a field.
  struct Given {
    const FieldInfo* field;
    const Value* value;
    int scope;
  };

  std::shared_ptr<Template> Build(const Value& json);
  void Merge(Node& node, const Value& from, int scope);
  void MergeChildren(Node& node, const Value& from, int scope);
  void AddComponent(Node& node, std::string_view key, const Value& from, int scope);
  void Use(Node& node, const std::string& path);
  const Value* Style(const std::string& style);
  SceneObject* BuildObject(Node& node, SceneObject* parent);
  void BuildComponents(const Node& node);
  void ReadFields(Component& component, const std::vector<Given>& all);
  void Collect(Component& component, const Value& from, int scope, std::vector<Given>& all);

  std::string name;
  FieldReader reader;
  std::vector<std::shared_ptr<const Value>> documents;  // alive until the tree is built
  std::vector<std::string> inUse;                       // the templates that are being expanded, outermost first
  std::vector<Scope> scopes;
};

}  // namespace engine
