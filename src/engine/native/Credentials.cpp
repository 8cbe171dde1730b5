#include "engine/native/Credentials.h"

#include "engine/files/Files.h"

namespace engine {
namespace {

// Files::Write makes files that only their owner can read.
std::filesystem::path FileOf(const std::string& name) { return Files::DataFolder() / "credentials" / name; }

}  // namespace

std::string Credentials::Get(const std::string& name) { return Files::ReadText(FileOf(name)).value_or(""); }
void Credentials::Set(const std::string& name, const std::string& secret) { Files::Write(FileOf(name), secret); }
void Credentials::Delete(const std::string& name) { Files::Delete(FileOf(name)); }

}  // namespace engine
