#pragma once

#include "engine/fields/Records.h"

#include <cstdint>

namespace engine {

/// Writes JSON text piece by piece.
class JsonWriter {
 public:
  explicit JsonWriter(JsonLayout layout) : layout(layout) {}

  void Null() { Plain("null"); }
  void Bool(bool value) { Plain(value ? "true" : "false"); }
  void Integer(std::int64_t value) { Plain(std::to_string(value)); }
  void Integer(std::uint64_t value) { Plain(std::to_string(value)); }
  void Number(float value);  // with as few digits as possible without losing precision
  void Number(double value);
  void Text(std::string_view value);
  void Value(const boost::json::value& value);

  void Begin(char bracket);  // '{' or '['
  void Key(std::string_view name);
  void End(char bracket);

  std::string Take() { return std::move(text); }

 private:
  void Plain(std::string_view piece);
  void NextLine();

  std::string text;
  JsonLayout layout;
  int depth = 0;
  bool first = true;  // nothing has been written inside this bracket yet
  bool afterKey = false;
};

}  // namespace engine
