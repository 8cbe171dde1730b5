#pragma once

#include <string>
#include <string_view>

namespace boost::json {
class value;
}

namespace engine {

enum class JsonLayout { Compact, Indented };

// Described records as JSON text, for what is sent, received and stored. A record that can do this says so once, in a
// .cpp file that includes engine/fields/RecordText.h:
//
//     ENGINE_RECORD(Inkleaf::KidProfile)

/// Fills a record. Keys that name no field are ignored, and a field that is missing, null or of the wrong kind stays as
/// it is. False, with a line in the log, where the text is no JSON object; then nothing has changed.
template <class T>
bool ReadRecord(T& record, std::string_view json);
template <class T>
bool ReadRecord(T& record, const boost::json::value& json);

/// All fields in the order in which they are described, those of the bases first. Enumerations are numbers.
template <class T>
std::string WriteRecord(const T& record, JsonLayout layout = JsonLayout::Compact);

/// Any JSON value as text, its fields in their order.
std::string WriteJson(const boost::json::value& value, JsonLayout layout = JsonLayout::Compact);

}  // namespace engine
