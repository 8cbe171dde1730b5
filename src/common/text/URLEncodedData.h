#pragma once

#include <map>
#include <string>
#include <string_view>

namespace ZM::Deploy::Runtime {

/// "a=1&b=x%20y" and back.
class URLEncodedData {
 public:
  void Set(const std::string& key, const std::string& value) { dictionary[key] = value; }
  bool TryGetValue(const std::string& key, std::string& value) const;
  /// Adds the pairs of a text. If the text is malformed, all pairs are removed.
  bool Load(std::string_view data);
  void SetFromDictionary(std::map<std::string, std::string> values) { dictionary = std::move(values); }
  const std::map<std::string, std::string>& ToDictionary() const { return dictionary; }
  std::string ToString() const;

 private:
  std::map<std::string, std::string> dictionary;
};

/// The same, except that loading an empty text succeeds.
class URLEncoder : public URLEncodedData {
 public:
  bool Load(std::string_view data) { return data.empty() || URLEncodedData::Load(data); }
};

std::string EscapeUrl(std::string_view text);
std::string UnescapeUrl(std::string_view text);

}  // namespace ZM::Deploy::Runtime
