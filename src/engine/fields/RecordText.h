#pragma once

#include "engine/assets/JsonFile.h"
#include "engine/base/Log.h"
#include "engine/fields/JsonWriter.h"
#include "engine/fields/ReadField.h"

// Implements the functions of Records.h for described records. Included only by .cpp files that use ENGINE_RECORD.

namespace engine {

inline void WriteField(bool value, JsonWriter& writer) { writer.Bool(value); }
inline void WriteField(const std::string& value, JsonWriter& writer) { writer.Text(value); }

template <Number T>
void WriteField(T value, JsonWriter& writer) {
  if constexpr (std::is_floating_point_v<T>) {
    writer.Number(value);
  } else if constexpr (std::is_signed_v<T>) {
    writer.Integer(static_cast<std::int64_t>(value));
  } else {
    writer.Integer(static_cast<std::uint64_t>(value));
  }
}
template <class T>
  requires std::is_enum_v<T>
void WriteField(T value, JsonWriter& writer) {
  WriteField(static_cast<std::underlying_type_t<T>>(value), writer);
}

inline void WriteField(glm::vec3 value, JsonWriter& writer) {
  writer.Begin('[');
  for (int axis = 0; axis < 3; ++axis) writer.Number(value[axis]);
  writer.End(']');
}
inline void WriteField(const Color& value, JsonWriter& writer) {
  const std::uint32_t bytes = value.Packed();
  writer.Text(fmt::format("#{:02X}{:02X}{:02X}{:02X}", bytes & 255, bytes >> 8 & 255, bytes >> 16 & 255, bytes >> 24));
}

template <class T>
void WriteField(const Asset<T>& asset, JsonWriter& writer);
template <class T>
void WriteField(const std::vector<T>& list, JsonWriter& writer);
template <class T>
void WriteField(const std::optional<T>& value, JsonWriter& writer);
template <class T>
void WriteField(const std::map<std::string, T>& map, JsonWriter& writer);

template <Record T>
void WriteField(const T& record, JsonWriter& writer) {
  writer.Begin('{');
  ForEachField<T>([&](std::string_view name, auto field) {
    writer.Key(name);
    WriteField(record.*field, writer);
  });
  writer.End('}');
}

/// Writes the asset's path. A data asset that was written in place of a path is written in place again.
template <class T>
void WriteField(const Asset<T>& asset, JsonWriter& writer) {
  if constexpr (Record<T>) {
    if (asset && asset.Path().empty()) return WriteField(*asset, writer);
  }
  if (asset) {
    writer.Text(asset.Path());
  } else {
    writer.Null();
  }
}
template <class T>
void WriteField(const std::vector<T>& list, JsonWriter& writer) {
  writer.Begin('[');
  for (const auto& item : list) WriteField(static_cast<const T&>(item), writer);
  writer.End(']');
}
template <class T>
void WriteField(const std::optional<T>& value, JsonWriter& writer) {
  if (value) {
    WriteField(*value, writer);
  } else {
    writer.Null();
  }
}
template <class T>
void WriteField(const std::map<std::string, T>& map, JsonWriter& writer) {
  writer.Begin('{');
  for (const auto& [name, value] : map) {
    writer.Key(name);
    WriteField(value, writer);
  }
  writer.End('}');
}

template <class T>
bool ReadRecord(T& record, const json::value& json) {
  FieldReader reader(std::string(ShortName(TypeName<T>())), FieldReader::Source::Outside);
  if (!IsRecord(json)) {
    reader.Fault("this is no record");
    return false;
  }
  ReadField(record, json, reader);
  return true;
}
template <class T>
bool ReadRecord(T& record, std::string_view json) {
  const auto value = ParseJson(json, std::string(ShortName(TypeName<T>())));
  return value && ReadRecord(record, *value);
}

template <class T>
std::string WriteRecord(const T& record, JsonLayout layout) {
  JsonWriter writer(layout);
  WriteField(record, writer);
  return writer.Take();
}

}  // namespace engine

/// Use it outside of all namespaces.
#define ENGINE_RECORD(Class)                                                  \
  template bool engine::ReadRecord<Class>(Class&, std::string_view);          \
  template bool engine::ReadRecord<Class>(Class&, const boost::json::value&); \
  template std::string engine::WriteRecord<Class>(const Class&, engine::JsonLayout);
