#pragma once

#include "Families.h"

#include <string>
#include <string_view>

namespace backend {

/// Keeps a child's voice, and answers its path: "/recordings/NAME.mp3". Only its own family gets it back.
std::string KeepRecording(Call& call, const Family& family, std::string_view bytes);

/// The path in an address that an upload has answered, also at an earlier start of this backend. Refuses what isn't one
/// of the family's recordings.
std::string PathOfRecording(Call& call, const Family& family, std::string_view address);

/// Removes the recording of a result that has got a newer one. The path stays known, since a device may still repeat
/// the old result.
void ReplaceRecording(Call& call, const Family& family, const std::string& path);
bool IsReplaced(Call& call, const Family& family, const std::string& path);

}  // namespace backend
