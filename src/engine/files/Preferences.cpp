#include "engine/files/Preferences.h"

#include "engine/base/Log.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>

#include <cmath>
#include <stdexcept>

namespace engine {
namespace {

namespace json = boost::json;
namespace fs = std::filesystem;

class Store : public Owner {
 public:
  Store() : file(Files::DataFolder() / "preferences.json") {
    Read();
    World::Get().onPause.Add(this, [this](bool paused) {
      if (paused) Save();
    });
    World::Get().onQuit.Add(this, &Store::Save);
  }
  ~Store() override { Save(); }

  const json::value* Find(std::string_view key) const { return values.if_contains(key); }
  void Set(std::string_view key, json::value value) {
    json::value& place = values[key];
    if (place == value) return;
    place = std::move(value);
    changed = true;
  }
  void Delete(std::string_view key) { changed |= values.erase(key) > 0; }
  void DeleteAll() {
    changed |= !values.empty();
    values.clear();
  }
  void Save() {
    if (changed && Files::Write(file, json::serialize(values))) changed = false;
  }

 private:
  void Read() {
    std::error_code error;
    if (!fs::exists(file, error)) return;
    json::parse_options options;
    options.allow_invalid_utf8 = true;  // whatever was put in comes out again
    json::value read = json::parse(Files::ReadText(file).value_or(""), error, {}, options);
    if (!error && read.is_object()) {
      values = std::move(read.get_object());
      return;
    }
    const fs::path aside = FreeName();
    fs::rename(file, aside, error);
    log::Error("{} can't be read and was set aside as {}: all preferences begin anew", file.filename().string(), aside.filename().string());
  }

  fs::path FreeName() const {
    for (int number = 1;; ++number) {
      const fs::path name = file.string() + ".broken" + std::to_string(number);
      if (!fs::exists(name)) return name;
    }
  }

  fs::path file;
  json::object values;
  bool changed = false;
};

Store& TheStore() { return World::Get().Part<Store>(); }

}  // namespace

bool Preferences::Has(std::string_view key) { return TheStore().Find(key); }

int Preferences::Integer(std::string_view key, int otherwise) {
  const json::value* value = TheStore().Find(key);
  return value && value->is_int64() ? static_cast<int>(value->get_int64()) : otherwise;
}

float Preferences::Number(std::string_view key, float otherwise) {
  const json::value* value = TheStore().Find(key);
  return value && value->is_double() ? static_cast<float>(value->get_double()) : otherwise;
}

std::string Preferences::Text(std::string_view key, std::string_view otherwise) {
  const json::value* value = TheStore().Find(key);
  return std::string(value && value->is_string() ? std::string_view(value->get_string()) : otherwise);
}

void Preferences::SetInteger(std::string_view key, int value) { TheStore().Set(key, value); }
void Preferences::SetNumber(std::string_view key, float value) {
  if (!std::isfinite(value)) throw std::invalid_argument("a preference is no number: " + std::string(key));
  TheStore().Set(key, value);
}
void Preferences::SetText(std::string_view key, std::string_view value) { TheStore().Set(key, json::string(value)); }
void Preferences::Delete(std::string_view key) { TheStore().Delete(key); }
void Preferences::DeleteAll() { TheStore().DeleteAll(); }
void Preferences::Save() { TheStore().Save(); }

}  // namespace engine
