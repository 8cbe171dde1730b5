#pragma once

#include <string>
#include <string_view>

namespace boost::json {
class value;
}

namespace engine {

enum class JsonLayout { Compact, Indented };

// Converts described records to and from JSON text, for sending, receiving and storing. Each such record needs one
// line in a .cpp file that includes engine/fields/RecordText.h:
//
//     ENGINE_RECORD(Inkleaf::KidProfile)

/// Fills a record. Unknown keys are ignored, and fields that are missing, null or of the wrong kind keep their value.
/// Returns false and logs a line if the text isn't a JSON object; the record is unchanged then.
template <class T>
bool ReadRecord(T& record, std::string_view json);
template <class T>
bool ReadRecord(T& record, const boost::json::value& json);

/// Converts a record to JSON text, with all fields in the order of their description, those of the bases first.
/// Enumerations are written as numbers.
template <class T>
std::string WriteRecord(const T& record, JsonLayout layout = JsonLayout::Compact);

/// Converts any JSON value to text, with its fields in their order.
std::string WriteJson(const boost::json::value& value, JsonLayout layout = JsonLayout::Compact);

}  // namespace engine
