#pragma once

#include "engine/base/Owner.h"

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

/// Small values by key in a file of the data folder. They are read once; a worker saves them within a second of
/// a change, and they are saved at once when the application pauses or ends. A broken file is set aside, and one that
/// can't be read stays as it is.
class SettingsFile : public Owner {
 public:
  /// "preferences.json"
  explicit SettingsFile(const std::string& name);
  ~SettingsFile() override;

  /// False if there are values that this user may not read. Nothing can be saved then.
  bool IsReadable() const { return isReadable; }
  bool Has(std::string_view key) const;
  /// The value, or the given default if there is none of that kind.
  int Integer(std::string_view key, int otherwise = 0) const;
  float Number(std::string_view key, float otherwise = 0) const;
  std::string Text(std::string_view key, std::string_view otherwise = {}) const;

  void SetInteger(std::string_view key, int value);
  void SetNumber(std::string_view key, float value);
  void SetText(std::string_view key, std::string_view value);
  void Delete(std::string_view key);
  void DeleteAll();
  /// True if all values are on the disk.
  [[nodiscard]] bool Save();

 private:
  struct Values;
  template <class T>
  void Set(std::string_view key, T value);
  void SaveWhenDue();

  std::filesystem::path file;
  std::unique_ptr<Values> values;
  bool isReadable = true, changed = false;
  std::optional<double> due;  // in real time
};

}  // namespace engine
