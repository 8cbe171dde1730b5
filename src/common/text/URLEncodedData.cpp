#include "common/text/URLEncodedData.h"

#include "common/text/TextTools.h"
#include "engine/base/Log.h"

#include <cctype>
#include <charconv>

namespace ZM::Deploy::Runtime {

std::string EscapeUrl(std::string_view text) {
  std::string escaped;
  for (const char c : text) {
    const auto byte = static_cast<unsigned char>(c);
    if (std::isalnum(byte) || std::string_view("-_.~").find(c) != std::string_view::npos) {
      escaped += c;
    } else {
      escaped += fmt::format("%{:02X}", byte);
    }
  }
  return escaped;
}

std::string UnescapeUrl(std::string_view text) {
  std::string plain;
  for (std::size_t i = 0; i < text.size(); ++i) {
    unsigned byte = 0;
    if (text[i] == '%' && i + 2 < text.size() &&
        std::from_chars(text.data() + i + 1, text.data() + i + 3, byte, 16).ptr == text.data() + i + 3) {
      plain += static_cast<char>(byte);
      i += 2;
    } else {
      plain += text[i] == '+' ? ' ' : text[i];
    }
  }
  return plain;
}

bool URLEncodedData::TryGetValue(const std::string& key, std::string& value) const {
  const auto found = dictionary.find(key);
  if (found == dictionary.end()) return false;
  value = found->second;
  return true;
}

bool URLEncodedData::Load(std::string_view data) {
  for (const std::string& pair : Inkleaf::Split(data, {"&"})) {
    const auto parts = Inkleaf::Split(pair, {"="});
    if (parts.size() != 2 || parts[0].empty()) {
      engine::log::Error("Url encoded data malformed @ {}", pair);
      dictionary.clear();
      return false;
    }
    if (!dictionary.emplace(parts[0], UnescapeUrl(parts[1])).second) {
      engine::log::Error("Url encoded data holds \"{}\" twice", parts[0]);
      return false;
    }
  }
  return true;
}

std::string URLEncodedData::ToString() const {
  std::string text;
  for (const auto& [key, value] : dictionary) text += (text.empty() ? "" : "&") + key + "=" + EscapeUrl(value);
  return text;
}

}  // namespace ZM::Deploy::Runtime
