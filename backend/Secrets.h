#pragma once

#include <cstddef>
#include <string>
#include <string_view>

namespace backend {

/// Returns secure random bytes as hexadecimal digits.
std::string RandomText(std::size_t bytes);
/// Returns a random code from "000000" to "999999".
std::string RandomCode();

std::string Md5Of(std::string_view text);

/// Returns the salted hash under which a password is stored. Takes a tenth of a second on purpose, so call it in
/// Backend::Aside.
std::string HashOf(std::string_view password);
bool IsPassword(std::string_view password, std::string_view hash);

/// Compares in constant time, so that the duration gives no hint where the texts differ.
bool AreEqual(std::string_view one, std::string_view other);

}  // namespace backend
