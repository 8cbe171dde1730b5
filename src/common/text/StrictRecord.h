#pragma once

#include "engine/fields/RecordText.h"

#include <optional>

namespace Inkleaf {

/// Like engine::ReadRecord, but a single field of the wrong kind makes the whole record invalid. The log names the
/// field.
template <class T>
std::optional<T> ReadStrictly(std::string_view json) {
  const std::string name(engine::ShortName(engine::TypeName<T>()));
  const auto value = engine::ParseJson(json, name);
  if (!value || !engine::IsRecord(*value)) return std::nullopt;
  engine::FieldReader reader(name, engine::FieldReader::Source::Outside);
  T record;
  engine::ReadField(record, *value, reader);
  return reader.Faults() == 0 ? std::optional(std::move(record)) : std::nullopt;
}

}  // namespace Inkleaf
