#include "engine/assets/Resources.h"

#include "engine/assets/AssetCache.h"
#include "engine/assets/AssetFolders.h"
#include "engine/assets/JsonFile.h"
#include "engine/assets/Palette.h"
#include "engine/fields/Classes.h"
#include "engine/fields/ReadField.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>

#include <algorithm>

namespace engine {

void Resources::AddFolder(std::filesystem::path folder) {
  AssetFolders::Get().Add(std::move(folder));
  ReadPalette();
}
void Resources::AddShipped() {
  const std::filesystem::path program = std::filesystem::read_symlink("/proc/self/exe");
  for (auto folder = program.parent_path(); folder != folder.root_path(); folder = folder.parent_path()) {
    if (std::filesystem::exists(folder / "assets/application.json")) return AddFolder(folder / "assets");
  }
  throw std::runtime_error("there is no assets/application.json beside the program, nor above it");
}
void Resources::RemoveFolder(const std::filesystem::path& folder) { AssetFolders::Get().Remove(folder); }

std::optional<std::filesystem::path> Resources::File(const std::string& path) { return AssetFolders::Get().Find(path); }

std::optional<std::string> Resources::Text(const std::string& path) {
  const auto file = File(path);
  return file ? Files::ReadText(*file) : std::nullopt;
}

std::optional<std::filesystem::path> Resources::Find(std::string_view folder, Endings endings,
                                                     const std::string& path) {
  const std::string_view file = std::string_view(path).substr(0, path.find('#'));  // '#' starts the name of a part
  for (const std::string_view ending : endings) {
    std::string whole(folder);
    whole.append("/").append(file).append(ending);
    if (auto found = File(whole)) return found;
  }
  return std::nullopt;
}

std::shared_ptr<void> Resources::LoadShared(std::type_index type, std::string_view folder, Endings endings,
                                            const std::string& path, Namer fileOf, const Reader& read) {
  auto& loaded = World::Get().Part<AssetCache>().loaded;
  const std::pair key(type, path);
  if (const auto known = loaded.find(key); known != loaded.end()) return known->second;
  const auto file = Find(folder, endings, fileOf(path));
  if (!file) return nullptr;
  std::shared_ptr<void> asset = read(*file, path);
  if (asset) loaded[key] = asset;
  return asset;
}

void Resources::UnloadUnused() {
  auto& [loaded, parsed] = World::Get().Part<AssetCache>();
  parsed.clear();
  // An unloaded asset may have held the last reference to another one.
  for (std::size_t before = loaded.size() + 1; loaded.size() < before;) {
    before = loaded.size();
    std::erase_if(loaded, [](const auto& entry) { return entry.second.use_count() == 1; });
  }
}

std::shared_ptr<DataAsset> ReadDataAsset(const std::filesystem::path& file, const std::string& path) {
  const auto ready = World::Get().Part<AssetCache>().parsed.extract(file);
  const auto document = ready ? ready.mapped() : ParseJsonFile(file, path);
  if (!document) return nullptr;
  FieldReader reader(path);
  const json::object* record = document->if_object();
  if (!record || record->size() != 1 || !record->begin()->value().is_object()) {
    reader.Fault("expected one record named after its class, such as { \"SoundInfo\": { … } }");
    return nullptr;
  }
  const std::string_view className = record->begin()->key();
  const ClassInfo* info = Classes::Find(className);
  std::unique_ptr<Owner> made(info && info->make && !info->makeComponent ? info->make() : nullptr);
  auto* asset = dynamic_cast<DataAsset*>(made.get());
  if (!asset) {
    reader.Fault("there is no kind of data called \"" + std::string(className) + "\"");
    return nullptr;
  }
  asset->name = path.substr(path.rfind('/') + 1);
  ForEachMember(record->begin()->value(), [&](std::string_view name, const json::value& value) {
    const FieldReader::Part part(reader, std::string(name));
    const auto field = std::find_if(info->fields.begin(), info->fields.end(),
                                    [name](const FieldInfo& one) { return one.name == name; });
    if (field == info->fields.end()) return reader.NoSuchField(info->fields);
    field->read(*asset, value, reader);
  });
  return {std::shared_ptr<Owner>(std::move(made)), asset};
}

}  // namespace engine
