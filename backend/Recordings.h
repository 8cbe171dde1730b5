#pragma once

#include "Families.h"

#include <string>
#include <string_view>

namespace backend {

/// Stores a recording of a child and returns its path: "/recordings/NAME.mp3". Only the child's family can download it.
std::string KeepRecording(Call& call, const Family& family, std::string_view bytes);

/// Returns the path in a recording's address; the address may be from an earlier start of this backend, with another
/// port. Refuses an address that isn't a recording of the family.
std::string PathOfRecording(Call& call, const Family& family, std::string_view address);

/// Removes a recording whose result was replaced. Its path stays known, because a device may send the old result again.
void ReplaceRecording(Call& call, const Family& family, const std::string& path);
bool IsReplaced(Call& call, const Family& family, const std::string& path);

}  // namespace backend
