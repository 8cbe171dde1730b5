#pragma once

#include "engine/scene/FieldInfo.h"

#include <functional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Component;
class SceneObject;

/// The context in which a value is read: it knows the file and the position in it, counts and logs faults, and resolves
/// references once the whole tree is built.
class FieldReader {
 public:
  /// Data from outside (a server, a stored file) may contain unknown fields, and null for missing ones.
  enum class Source { Authors, Outside };
  explicit FieldReader(std::string file, Source source = Source::Authors) : file(std::move(file)), source(source) {}
  bool IsFromOutside() const { return source == Source::Outside; }

  /// "expected a number, got a text", logged with the file and the place.
  void Expected(std::string_view what, const boost::json::value& got);
  void Fault(std::string_view text);
  /// "there is no such field; there are size, color"
  void NoSuchField(std::span<const FieldInfo> known);
  int Faults() const { return faults; }

  /// Adds a part to the position in the file, as long as this object exists.
  class Part {
   public:
    Part(FieldReader& in, std::string name) : reader(in) { reader.parts.push_back(std::move(name)); }
    ~Part() { reader.parts.pop_back(); }

   private:
    FieldReader& reader;
  };

  /// Fills a reference field with an object, or returns false if the object doesn't fit. If the author named a
  /// component of the object, `exactly` is that component and no other is accepted.
  using Accept = std::function<bool(SceneObject& object, Component* exactly)>;
  /// "Door", "Visual/Icon", "Door:PlaySound", "Door:PlaySound#2": looked for from the component that is
  /// being read outwards, once the tree is complete.
  void Resolve(std::string text, Accept accept, std::string_view wanted);
  /// The same for a field that was left out. It is no fault if there is no such object.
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
  /// Returns a suggestion for a reference that wasn't found.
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
