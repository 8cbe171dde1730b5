#pragma once

#include <string>
#include <string_view>
#include <variant>

namespace boost::json {
class value;
}

namespace engine {

class Owner;
class FieldReader;

/// A field that authors set by name, reached through functions made for its type.
struct FieldInfo {
  std::string_view name;
  /// Reads the field from a template or data file. Errors go to the reader.
  void (*read)(Owner& object, const boost::json::value& from, FieldReader& reader);
  void (*copy)(Owner& to, const Owner& from);
  /// Points references to copied objects at their copies. Null if the type holds no references.
  void (*reaim)(Owner& object);
  /// For a reference that an author left out: looks for an object named like the field.
  void (*findByName)(Owner& object, FieldReader& reader, std::string_view called);
};

/// The value that a wired event passes to a method: nothing, a boolean, a number or a text.
using WiredValue = std::variant<std::monostate, bool, double, std::string>;

/// A method that authors wire to events by name.
struct OperationInfo {
  std::string_view name;
  void (*call)(Owner& object, const WiredValue& with);
  /// Whether the method can take such a value.
  bool (*accepts)(const WiredValue& with);
};

}  // namespace engine
