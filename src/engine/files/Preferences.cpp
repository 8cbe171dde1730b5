#include "engine/files/Preferences.h"

#include "engine/files/SettingsFile.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

struct PreferencesFile : SettingsFile {
  PreferencesFile() : SettingsFile("preferences.json") {}
};
SettingsFile& File() { return World::Get().Part<PreferencesFile>(); }

}  // namespace

bool Preferences::AreReadable() { return File().IsReadable(); }
bool Preferences::Has(std::string_view key) { return File().Has(key); }
int Preferences::Integer(std::string_view key, int otherwise) { return File().Integer(key, otherwise); }
float Preferences::Number(std::string_view key, float otherwise) { return File().Number(key, otherwise); }
std::string Preferences::Text(std::string_view key, std::string_view otherwise) { return File().Text(key, otherwise); }
void Preferences::SetInteger(std::string_view key, int value) { File().SetInteger(key, value); }
void Preferences::SetNumber(std::string_view key, float value) { File().SetNumber(key, value); }
void Preferences::SetText(std::string_view key, std::string_view value) { File().SetText(key, value); }
void Preferences::Delete(std::string_view key) { File().Delete(key); }
void Preferences::DeleteAll() { File().DeleteAll(); }
bool Preferences::Save() { return File().Save(); }

}  // namespace engine
