#include "engine/files/SettingsFile.h"

#include "engine/base/Log.h"
#include "engine/files/BrokenFiles.h"
#include "engine/files/FileWriter.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>

#include <cmath>
#include <stdexcept>

namespace engine {
namespace {

namespace json = boost::json;
namespace fs = std::filesystem;

constexpr double kGathering = 0.25;  // seconds in which changes are gathered for one writing

/// Returns no value if the file exists but can't be read, for instance because another user has created it.
std::optional<json::object> Read(const fs::path& file) {
  std::error_code error;
  if (!fs::exists(file, error)) return json::object();
  const auto text = Files::ReadText(file);
  if (!text) {
    log::Error("{} can't be read: nothing is written to it", file.filename().string());
    return std::nullopt;
  }
  json::parse_options options;
  options.allow_invalid_utf8 = true;  // any stored text can be read again
  json::value read = json::parse(*text, error, {}, options);
  if (!error && read.is_object()) return std::move(read.get_object());
  BrokenFiles::SetAside(file);
  return json::object();
}

}  // namespace

struct SettingsFile::Values {
  json::object byKey;
  Task<bool> writing{};  // the latest write on a worker thread
};

SettingsFile::SettingsFile(const std::string& name) : file(Files::DataFolder() / name), values(new Values) {
  auto read = Read(file);
  isReadable = read.has_value();
  if (isReadable) values->byKey = std::move(*read);
  World::Get().onPause.Add(this, [this](bool paused) {
    if (paused) (void)Save();
  });
  World::Get().onQuit.Add(this, [this] { (void)Save(); });
  World::Get().AddToPhase(Phase::Answers, this, [this] { SaveWhenDue(); });
}

SettingsFile::~SettingsFile() { (void)Save(); }

bool SettingsFile::Save() {
  if (!isReadable) return !changed;
  if (const Task<bool> writing = std::exchange(values->writing, {})) {
    FileWriter::Finish();
    changed |= !writing.IsDone() || !writing.Result();
  }
  if (changed && Files::Write(file, json::serialize(values->byKey))) changed = false;
  return !changed;
}

void SettingsFile::SaveWhenDue() {
  if (!changed || !isReadable) return;
  if (!due) due = Time::Real() + kGathering;
  if (Time::Real() < *due) return;
  due.reset();
  changed = false;
  values->writing = FileWriter::Write(file, [copy = values->byKey] { return json::serialize(copy); });
}

bool SettingsFile::Has(std::string_view key) const { return values->byKey.contains(key); }

int SettingsFile::Integer(std::string_view key, int otherwise) const {
  const json::value* value = values->byKey.if_contains(key);
  return value && value->is_int64() ? static_cast<int>(value->get_int64()) : otherwise;
}

float SettingsFile::Number(std::string_view key, float otherwise) const {
  const json::value* value = values->byKey.if_contains(key);
  return value && value->is_double() ? static_cast<float>(value->get_double()) : otherwise;
}

std::string SettingsFile::Text(std::string_view key, std::string_view otherwise) const {
  const json::value* value = values->byKey.if_contains(key);
  return std::string(value && value->is_string() ? std::string_view(value->get_string()) : otherwise);
}

template <class T>
void SettingsFile::Set(std::string_view key, T value) {
  json::value& place = values->byKey[key];
  json::value next(std::move(value));
  if (place == next) return;
  place = std::move(next);
  changed = true;
}

void SettingsFile::SetInteger(std::string_view key, int value) { Set(key, value); }
void SettingsFile::SetText(std::string_view key, std::string_view value) { Set(key, json::string(value)); }
void SettingsFile::SetNumber(std::string_view key, float value) {
  if (!std::isfinite(value))
    throw std::invalid_argument("this is no number, and would spoil its file: " + std::string(key));
  Set(key, value);
}

void SettingsFile::Delete(std::string_view key) { changed |= values->byKey.erase(key) > 0; }
void SettingsFile::DeleteAll() {
  changed |= !values->byKey.empty();
  values->byKey.clear();
}

}  // namespace engine
