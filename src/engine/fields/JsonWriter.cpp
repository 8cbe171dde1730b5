#include "engine/fields/JsonWriter.h"

#include <boost/json.hpp>
#include <fmt/format.h>

#include <cmath>

namespace engine {

void JsonWriter::NextLine() {
  if (layout == JsonLayout::Indented) text.append("\n").append(static_cast<std::size_t>(depth) * 2, ' ');
}

void JsonWriter::Plain(std::string_view piece) {
  if (!std::exchange(afterKey, false) && depth > 0) {
    if (!first) text += ',';
    NextLine();
  }
  first = false;
  text += piece;
}

void JsonWriter::Number(float value) { std::isfinite(value) ? Plain(fmt::format("{}", value)) : Null(); }
void JsonWriter::Number(double value) { std::isfinite(value) ? Plain(fmt::format("{}", value)) : Null(); }
void JsonWriter::Text(std::string_view value) { Plain(boost::json::serialize(boost::json::string_view(value))); }

void JsonWriter::Begin(char bracket) {
  Plain({&bracket, 1});
  ++depth;
  first = true;
}

void JsonWriter::Key(std::string_view name) {
  Text(name);
  text += layout == JsonLayout::Indented ? ": " : ":";
  afterKey = true;
}

void JsonWriter::End(char bracket) {
  --depth;
  if (!std::exchange(first, false)) NextLine();
  text += bracket;
}

void JsonWriter::Value(const boost::json::value& value) {
  switch (value.kind()) {
    case boost::json::kind::null: return Null();
    case boost::json::kind::bool_: return Bool(value.get_bool());
    case boost::json::kind::int64: return Integer(value.get_int64());
    case boost::json::kind::uint64: return Integer(value.get_uint64());
    case boost::json::kind::double_: return Number(value.get_double());
    case boost::json::kind::string: return Text(value.get_string());
    case boost::json::kind::array:
      Begin('[');
      for (const auto& item : value.get_array()) Value(item);
      return End(']');
    case boost::json::kind::object:
      Begin('{');
      for (const auto& member : value.get_object()) {
        Key(member.key());
        Value(member.value());
      }
      return End('}');
  }
}

std::string WriteJson(const boost::json::value& value, JsonLayout layout) {
  JsonWriter writer(layout);
  writer.Value(value);
  return writer.Take();
}

}  // namespace engine
