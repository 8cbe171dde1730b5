#include "engine/assets/TemplateReader.h"

#include "engine/assets/JsonFile.h"
#include "engine/assets/TreeBuilder.h"
#include "engine/base/SimilarNames.h"
#include "engine/fields/Classes.h"
#include "engine/fields/ReadField.h"
#include "engine/scene/Layers.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>

#include <algorithm>
#include <map>

namespace engine {
namespace {

struct Layer {
  const json::value* value;
  int scope;
};

struct ComponentNode {
  const ClassInfo* info;
  int scope;                  // the scope of the template that mentions it first
  std::vector<Layer> layers;  // later layers override earlier ones
};

struct Documents {
  std::map<std::filesystem::path, std::shared_ptr<const json::value>> byFile;
  std::shared_ptr<const json::value> styles;
  bool stylesRead = false;
};

struct Forwarded {
  std::string component, field;
};
std::map<std::string, Forwarded, std::less<>>& ForwardedProperties() {
  static std::map<std::string, Forwarded, std::less<>> all;
  return all;
}

std::shared_ptr<const json::value> ReadDocument(const std::filesystem::path& file, const std::string& name) {
  auto& document = World::Get().Part<Documents>().byFile[file];
  if (!document) document = ParseJsonFile(file, name);
  return document;
}

bool IsComponentKey(std::string_view key) { return !key.empty() && key[0] >= 'A' && key[0] <= 'Z'; }

}  // namespace

struct TemplateReader::Node {
  std::string name;
  std::map<std::string_view, Layer> properties;
  std::vector<ComponentNode> components;
  std::vector<std::unique_ptr<Node>> children;
  SceneObject* object = nullptr;

  /// Returns the nearest node below this one whose path ends with `pathEnd`.
  Node* Below(const std::string& pathEnd) const {
    std::vector<std::pair<const Node*, std::string>> open{{this, ""}};
    for (std::size_t i = 0; i < open.size(); ++i) {
      for (const auto& child : open[i].first->children) {
        std::string path = open[i].second + "/" + child->name;
        if (path.ends_with("/" + pathEnd)) return child.get();
        open.emplace_back(child.get(), std::move(path));
      }
    }
    return nullptr;
  }

  void Remove(const Node* gone) {
    std::erase_if(children, [gone](const auto& child) { return child.get() == gone; });
    for (const auto& child : children) child->Remove(gone);
  }
};

TemplateReader::TemplateReader(std::string called) : name(std::move(called)), reader(name) {}
TemplateReader::~TemplateReader() = default;

void TemplateReader::Forward(const std::string& property, const std::string& component, const std::string& field) {
  ForwardedProperties()[property] = {component, field};
}

std::shared_ptr<Template> TemplateReader::Read(std::string_view text) {
  const auto document = ParseJson(text, name);
  if (!document) return nullptr;
  documents.push_back(document);
  return Build(*document);
}

std::shared_ptr<Template> TemplateReader::ReadFile(const std::filesystem::path& file) {
  const auto document = ReadDocument(file, name);
  if (!document) return nullptr;
  documents.push_back(document);
  return Build(*document);
}

void TemplateReader::Provide(const std::filesystem::path& file, std::shared_ptr<const Value> document) {
  auto& known = World::Get().Part<Documents>().byFile[file];
  if (!known) known = std::move(document);
}

std::shared_ptr<Template> TemplateReader::Build(const Value& json) {
  if (!json.is_object()) {
    reader.Expected("an object of the scene", json);
    return nullptr;
  }
  Node root;
  inUse.push_back(name);
  scopes.push_back({name, &root});
  Merge(root, json, 0);
  if (root.name.empty()) root.name = name.substr(name.rfind('/') + 1);

  const std::shared_ptr<Template> built(new Template);
  built->name = name;
  built->prototype = BuildObject(root, nullptr);
  BuildComponents(root);
  reader.ResolveAll();
  built->faults = reader.Faults();
  return built;
}

void TemplateReader::Merge(Node& node, const Value& from, int scope) {
  reader.Begin(scopes[static_cast<std::size_t>(scope)].file, nullptr, nullptr);
  if (!from.is_object()) return reader.Expected("an object of the scene", from);
  const auto& record = from.get_object();
  std::string text;
  if (const Value* use = record.if_contains("use")) {
    if (TextOf(*use, text)) {
      Use(node, text);
    } else {
      reader.Expected("the path of a template", *use);
    }
    reader.Begin(scopes[static_cast<std::size_t>(scope)].file, nullptr, nullptr);
  }
  if (const Value* given = record.if_contains("name"); given && TextOf(*given, text)) node.name = text;
  const FieldReader::Part part(reader, node.name.empty() ? "…" : node.name);
  if (const Value* style = record.if_contains("style"); style && TextOf(*style, text)) {
    if (const Value* found = Style(text)) Merge(node, *found, scope);
  }
  for (const auto& member : record) {
    const std::string_view key = member.key();
    if (key == "use" || key == "style" || key == "children" || key == "remove" || key == "at") continue;
    if (IsComponentKey(key)) {
      AddComponent(node, key, member.value(), scope);
    } else if (const auto forwarded = ForwardedProperties().find(key); forwarded != ForwardedProperties().end()) {
      json::object fields;
      fields[forwarded->second.field] = member.value();
      documents.push_back(std::make_shared<const Value>(std::move(fields)));
      AddComponent(node, forwarded->second.component, *documents.back(), scope);
    } else {
      node.properties[key] = {&member.value(), scope};
    }
  }
  if (const Value* children = record.if_contains("children")) MergeChildren(node, *children, scope);
}

void TemplateReader::MergeChildren(Node& node, const Value& from, int scope) {
  if (!from.is_array()) return reader.Expected("a list of objects", from);
  // Existing children come from a used template. A new child with the same name changes them.
  std::vector<Node*> inherited;
  for (const auto& child : node.children) inherited.push_back(child.get());
  for (const Value& entry : from.get_array()) {
    const json::object* record = entry.if_object();
    const Value* remove = record ? record->if_contains("remove") : nullptr;
    const bool removes = remove && remove->is_bool() && remove->get_bool();
    std::string childName;
    if (const Value* at = record ? record->if_contains("at") : nullptr; at && TextOf(*at, childName)) {
      Node* deeper = node.Below(childName);
      if (deeper && removes) {
        std::erase(inherited, deeper);
        node.Remove(deeper);
      } else if (deeper) {
        Merge(*deeper, entry, scope);
      } else {
        reader.Fault("there is no inherited \"" + childName + "\" to change");
      }
      continue;
    }
    if (const Value* given = record ? record->if_contains("name") : nullptr) TextOf(*given, childName);
    const auto same = std::find_if(inherited.begin(), inherited.end(),
                                   [&](const Node* child) { return !childName.empty() && child->name == childName; });
    if (removes) {
      if (same == inherited.end()) {
        reader.Fault("there is no inherited \"" + childName + "\" to remove");
        continue;
      }
      node.Remove(*same);
      inherited.erase(same);
      continue;
    }
    if (same != inherited.end()) {
      Node& changed = **same;
      inherited.erase(same);
      Merge(changed, entry, scope);
    } else {
      Merge(*node.children.emplace_back(std::make_unique<Node>()), entry, scope);
    }
  }
}

void TemplateReader::Use(Node& node, const std::string& path) {
  if (std::find(inUse.begin(), inUse.end(), path) != inUse.end()) {
    return reader.Fault("the template \"" + path + "\" uses itself");
  }
  const auto file = Resources::File("templates/" + path + ".json");
  if (!file) return reader.Fault("there is no template \"" + path + "\"");
  const auto document = ReadDocument(*file, path);
  if (!document) return reader.Fault("the template \"" + path + "\" can't be read");
  documents.push_back(document);
  inUse.push_back(path);
  scopes.push_back({path, &node});
  Merge(node, *document, static_cast<int>(scopes.size()) - 1);
  if (node.name.empty()) node.name = path.substr(path.rfind('/') + 1);
  inUse.pop_back();
}

const json::value* TemplateReader::Style(const std::string& style) {
  auto& shared = World::Get().Part<Documents>();
  if (!std::exchange(shared.stylesRead, true)) {
    if (const auto file = Resources::File("styles.json")) shared.styles = ParseJsonFile(*file, "styles.json");
  }
  const json::object* all = shared.styles ? shared.styles->if_object() : nullptr;
  const Value* found = all ? all->if_contains(style) : nullptr;
  if (!found) {
    reader.Fault("there is no style \"" + style + "\"");
    return nullptr;
  }
  documents.push_back(shared.styles);
  return found;
}

void TemplateReader::AddComponent(Node& node, std::string_view key, const Value& from, int scope) {
  const FieldReader::Part part(reader, std::string(key));
  const ClassInfo* info = Classes::Find(key);
  if (!info || !info->makeComponent) {
    std::vector<std::string_view> known;
    for (const ClassInfo* one : Classes::All()) {
      if (one->makeComponent) known.push_back(one->ShortName());
    }
    return reader.Fault("there is no component of this name" + DidYouMean(key, known));
  }
  std::vector<ComponentNode*> present;
  for (ComponentNode& component : node.components) {
    if (component.info == info) present.push_back(&component);
  }
  if (from.is_null()) {
    std::erase_if(node.components, [info](const ComponentNode& component) { return component.info == info; });
    return;
  }
  const std::size_t count = from.is_array() ? from.get_array().size() : 1;
  std::vector<ComponentNode> added;
  for (std::size_t i = 0; i < count; ++i) {
    const Value& value = from.is_array() ? from.get_array()[i] : from;
    if (i < present.size()) {
      present[i]->layers.push_back({&value, scope});
    } else {
      added.push_back({info, scope, {{&value, scope}}});
    }
  }
  node.components.insert(node.components.end(), added.begin(), added.end());
}

SceneObject* TemplateReader::BuildObject(Node& node, SceneObject* parent) {
  if (node.name.empty())
    node.name = node.components.empty() ? "Object" : std::string(node.components.front().info->ShortName());
  SceneObject* object = TreeBuilder::MakeObject(node.name, parent);
  node.object = object;
  for (Scope& scope : scopes) {
    if (scope.topNode == &node) scope.top = object;
  }
  for (const auto& [key, layer] : node.properties) {
    const Value& value = *layer.value;
    reader.Begin(scopes[static_cast<std::size_t>(layer.scope)].file, nullptr, nullptr);
    const FieldReader::Part inObject(reader, object->Path());
    const FieldReader::Part part(reader, std::string(key));
    if (key == "name") {
      std::string text;
      if (!TextOf(value, text)) reader.Expected("a text", value);
    } else if (key == "active") {
      bool on = true;
      ReadField(on, value, reader);
      TreeBuilder::SetActive(*object, on);
    } else if (key == "position") {
      glm::vec3 place(0);
      ReadField(place, value, reader);
      const bool inInterface = std::ranges::any_of(
          node.components, [](const ComponentNode& one) { return one.info->ShortName() == "Rectangle"; });
      if (inInterface) reader.Fault("in the interface a place is an \"offset\" from the anchor");
      object->transform.SetLocalPosition(place);
    } else if (key == "rotation") {
      glm::vec3 angles(0);
      if (value.is_number()) {
        ReadField(angles.z, value, reader);  // a single number is an angle in the plane
      } else {
        ReadField(angles, value, reader);
      }
      object->transform.SetLocalAngles(angles);
    } else if (key == "scale") {
      glm::vec3 scale(1);
      ReadField(scale, value, reader);
      object->transform.SetLocalScale(scale);
    } else if (key == "layer") {
      std::string text;
      if (TextOf(value, text)) {
        object->layer = Layers::Number(text);
      } else {
        ReadField(object->layer, value, reader);
      }
    } else if (key == "tag") {
      ReadField(object->tag, value, reader);
    } else {
      reader.Fault("an object has no such property");
    }
  }
  for (const auto& child : node.children) BuildObject(*child, object);
  return object;
}

void TemplateReader::BuildComponents(const Node& node) {
  for (const ComponentNode& one : node.components) {
    Component& component = TreeBuilder::Attach(*node.object, *one.info);
    std::vector<Given> given;
    {
      const FieldReader::Part inObject(reader, node.object->Path());
      const FieldReader::Part part(reader, std::string(one.info->ShortName()));
      for (const Layer& layer : one.layers) {
        reader.Begin(scopes[static_cast<std::size_t>(layer.scope)].file, &component, scopes.front().top);
        Collect(component, *layer.value, layer.scope, given);
      }
      ReadFields(component, given);
    }
    // A reference that no template sets takes the object with the field's name, within the same template.
    reader.Begin(name, &component, scopes[static_cast<std::size_t>(one.scope)].top);
    for (const FieldInfo& field : one.info->fields) {
      if (field.findByName && std::ranges::find(given, &field, &Given::field) == given.end()) {
        field.findByName(component, reader, field.name);
      }
    }
  }
  for (const auto& child : node.children) BuildComponents(*child);
}

void TemplateReader::ReadFields(Component& component, const std::vector<Given>& all) {
  for (auto one = all.begin(); one != all.end(); ++one) {
    // Only records are merged. Any other value replaces the earlier one, whose references are then not resolved.
    const bool replaced = std::any_of(one + 1, all.end(), [one](const Given& later) {
      return later.field == one->field && !(one->value->is_object() && later.value->is_object());
    });
    if (replaced) continue;
    reader.Begin(scopes[static_cast<std::size_t>(one->scope)].file, &component, scopes.front().top);
    const FieldReader::Part part(reader, std::string(one->field->name));
    one->field->read(component, *one->value, reader);
  }
}

void TemplateReader::Collect(Component& component, const Value& from, int scope, std::vector<Given>& all) {
  const auto& fields = component.Class().fields;
  if (!from.is_object()) {
    if (fields.empty()) return reader.Fault("it has no field that could take a value");
    all.push_back({&fields[component.Class().mainField], &from, scope});
    return;
  }
  std::string text;
  if (const Value* style = from.get_object().if_contains("style"); style && TextOf(*style, text)) {
    const bool isField =
        std::any_of(fields.begin(), fields.end(), [](const FieldInfo& field) { return field.name == "style"; });
    if (!isField) {
      if (const Value* found = Style(text)) Collect(component, *found, scope, all);
    }
  }
  for (const auto& member : from.get_object()) {
    const std::string_view key = member.key();
    const FieldReader::Part part(reader, std::string(key));
    const auto field =
        std::find_if(fields.begin(), fields.end(), [key](const FieldInfo& one) { return one.name == key; });
    if (field != fields.end()) {
      all.push_back({&*field, &member.value(), scope});
    } else if (key == "enabled") {
      bool on = true;
      ReadField(on, member.value(), reader);
      TreeBuilder::SetEnabled(component, on);
    } else if (key != "style") {
      reader.NoSuchField(fields);
    }
  }
}

}  // namespace engine
