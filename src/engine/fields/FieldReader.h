#pragma once

#include "engine/scene/FieldInfo.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Component;
class SceneObject;

/// Where a value is being read: it knows the file and the path, collects faults, and resolves
/// references once the whole tree stands.
class FieldReader {
 public:
  /// Data from outside may hold more than we know, and nothing in place of what it leaves out.
  enum class Source { Authors, Outside };
  explicit FieldReader(std::string file, Source source = Source::Authors) : file(std::move(file)), source(source) {}
  bool IsFromOutside() const { return source == Source::Outside; }

  /// "expected a number, got a text", logged with the file and the place.
  void Expected(std::string_view what, const boost::json::value& got);
  void Fault(std::string_view text);
  int Faults() const { return faults; }

  /// Names the part that is read while this stands.
  class Part {
   public:
    Part(FieldReader& in, std::string name) : reader(in) { reader.parts.push_back(std::move(name)); }
    ~Part() { reader.parts.pop_back(); }

   private:
    FieldReader& reader;
  };

  /// Accepts an object for a reference and fills the field, or says no. Where the author named a
  /// component of the object, only that one will do.
  using Accept = std::function<bool(SceneObject& object, Component* exactly)>;
  /// "Door", "Visual/Icon", "Door:PlaySound", "Door:PlaySound#2": looked for from the component that is
  /// being read outwards, once the tree is complete.
  void Resolve(std::string text, Accept accept, std::string_view wanted);
  /// The same for a field that was left out: no fault where there is nothing.
  void ResolveByName(std::string_view field, Accept accept);

  // For TemplateReader.
  void Begin(std::string inFile, Component* of, SceneObject* scope) {
    file = std::move(inFile), component = of, top = scope;
  }
  void ResolveAll();

 private:
  struct Waiting {
    std::string text;
    Accept accept;
    std::string wanted;
    std::string where;
    Component* component;
    SceneObject* top;
    bool optional;
  };
  std::string Where() const;
  static bool Look(const Waiting& one);
  /// What may have been meant by a reference that leads nowhere.
  static std::string Hint(const Waiting& one);

  std::string file;
  Source source;
  std::vector<std::string> parts;
  std::vector<Waiting> waiting;
  Component* component = nullptr;
  SceneObject* top = nullptr;
  int faults = 0;
};

}  // namespace engine
