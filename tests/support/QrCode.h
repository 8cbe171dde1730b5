#pragma once

#include <cstdint>
#include <span>
#include <string>

/// The text of the QR code in a PNG file, read as a phone's camera would; empty where there is none.
std::string ReadQrCode(std::span<const std::uint8_t> png);
inline std::string ReadQrCode(const std::string& png) {
  return ReadQrCode({reinterpret_cast<const std::uint8_t*>(png.data()), png.size()});
}
