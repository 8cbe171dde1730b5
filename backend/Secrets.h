#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace backend {

/// Hexadecimal digits that nobody can guess, two for each byte.
std::string RandomText(std::size_t bytes);
/// "000000" to "999999".
std::string RandomCode();

std::string Md5Of(std::string_view text);

/// The salted hash that is stored for a password. Takes a tenth of a second on purpose: call it in Aside.
std::string HashOf(std::string_view password);
bool IsPassword(std::string_view password, std::string_view hash);

/// Compares in the same time, wherever the texts differ.
bool AreEqual(std::string_view one, std::string_view other);

}  // namespace backend
