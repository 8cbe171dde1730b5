#include "engine/fields/ReadField.h"

#include "engine/scene/World.h"

#include <boost/json.hpp>
#include <fmt/format.h>

#include <charconv>
#include <cmath>

namespace engine {

bool SameName(std::string_view a, std::string_view b, Letters letters) {
  if (letters == Letters::Exact) return a == b;
  return a.size() == b.size() && std::equal(a.begin(), a.end(), b.begin(), [](unsigned char x, unsigned char y) {
           return std::tolower(x) == std::tolower(y);
         });
}

bool IsList(const json::value& value) { return value.is_array(); }
bool IsRecord(const json::value& value) { return value.is_object(); }
bool IsNull(const json::value& value) { return value.is_null(); }
std::size_t ListSize(const json::value& value) { return value.get_array().size(); }
const json::value& ListItem(const json::value& value, std::size_t index) { return value.get_array().at(index); }
void ForEachMember(const json::value& record, const std::function<void(std::string_view, const json::value&)>& call) {
  for (const auto& member : record.get_object()) call(member.key(), member.value());
}
const std::string* TextOf(const json::value& value, std::string& buffer) {
  if (!value.is_string()) return nullptr;
  buffer.assign(value.get_string().data(), value.get_string().size());
  return &buffer;
}

void ReadField(bool& to, const json::value& from, FieldReader& reader) {
  if (from.is_bool()) {
    to = from.get_bool();
  } else {
    reader.Expected("true or false", from);
  }
}

void ReadField(std::string& to, const json::value& from, FieldReader& reader) {
  if (!TextOf(from, to)) reader.Expected("a text", from);
}

bool ReadNumber(double& to, double least, double most, bool whole, const json::value& from, FieldReader& reader) {
  if (!from.is_number()) {
    reader.Expected(whole ? "a whole number" : "a number", from);
    return false;
  }
  to = from.to_number<double>();
  if (whole && to != std::floor(to)) {
    reader.Fault(fmt::format("expected a whole number, got {}", to));
    return false;
  }
  if (to < least || to > most) {
    reader.Fault(fmt::format("{} is out of range", to));
    return false;
  }
  return true;
}

bool ReadWhole(std::int64_t& to, const json::value& from, FieldReader& reader) {
  boost::system::error_code inexact;
  const auto number = from.is_number() ? from.to_number<std::int64_t>(inexact) : 0;
  if (inexact || !from.is_number()) {
    reader.Expected("a whole number", from);
    return false;
  }
  to = number;
  return true;
}

namespace {

template <int N, class V>
void ReadVector(V& to, const json::value& from, FieldReader& reader) {
  constexpr double most = std::numeric_limits<float>::max();
  double number = 0;
  if (from.is_number()) {
    if (ReadNumber(number, -most, most, false, from, reader)) to = V(static_cast<float>(number));
    return;
  }
  // A position in the plane may omit its depth.
  if (!from.is_array() || from.get_array().size() > N || from.get_array().size() < 2) {
    reader.Expected(fmt::format("a list of {} numbers", N), from);
    return;
  }
  for (std::size_t i = 0; i < from.get_array().size(); ++i) {
    if (ReadNumber(number, -most, most, false, from.get_array()[i], reader))
      to[static_cast<int>(i)] = static_cast<float>(number);
  }
}

}  // namespace

void ReadField(glm::vec2& to, const json::value& from, FieldReader& reader) { ReadVector<2>(to, from, reader); }
void ReadField(glm::vec3& to, const json::value& from, FieldReader& reader) { ReadVector<3>(to, from, reader); }
void ReadField(glm::vec4& to, const json::value& from, FieldReader& reader) { ReadVector<4>(to, from, reader); }

void ReadField(Color& to, const json::value& from, FieldReader& reader) {
  std::string text;
  if (!TextOf(from, text)) return reader.Expected("a colour (\"ink\", \"#2B3A42\")", from);
  // "ink 50%" is ink, half seen through.
  float alpha = 1;
  if (const auto blank = text.find(' '); blank != std::string::npos && text.ends_with('%')) {
    alpha = std::strtof(text.c_str() + blank, nullptr) / 100;
    text.resize(blank);
  }
  if (const auto color = Color::Parse(text)) {
    to = color->WithAlpha(color->a * alpha);
  } else {
    reader.Fault("\"" + text + "\" is no colour");
  }
}

void ReadField(WiredValue& to, const json::value& from, FieldReader& reader) {
  if (from.is_bool()) {
    to = from.get_bool();
  } else if (from.is_number()) {
    to = from.to_number<double>();
  } else if (from.is_string()) {
    to = std::string(from.get_string());
  } else if (!from.is_null()) {
    reader.Expected("a number, a text, true or false", from);
  }
}

void ReadCalls(std::vector<WiredCall>& to, const json::value& from, FieldReader& reader, const WiredValue& told) {
  const std::size_t count = from.is_array() ? from.get_array().size() : from.is_null() ? 0 : 1;
  to.clear();
  to.resize(count);
  for (std::size_t i = 0; i < count; ++i) {
    const json::value& entry = from.is_array() ? from.get_array()[i] : from;
    const FieldReader::Part part(reader, std::to_string(i));
    const json::value* call = entry.is_object() ? entry.get_object().if_contains("call") : &entry;
    std::string text;
    if (!call || !TextOf(*call, text) || text.rfind(':') == std::string::npos) {
      reader.Fault("expected a call, such as \"Door:Open\"");
      continue;
    }
    if (entry.is_object()) {
      if (const json::value* with = entry.get_object().if_contains("with")) ReadField(to[i].with, *with, reader);
    }
    const std::string operation = text.substr(text.rfind(':') + 1);
    reader.Resolve(
        text.substr(0, text.rfind(':')),
        [&wired = to[i], operation, told](SceneObject& object, Component*) {
          return wired.Aim(object, operation, told);
        },
        "operation " + operation);
  }
}

}  // namespace engine
