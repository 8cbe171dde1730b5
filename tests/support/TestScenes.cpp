/*
 * Writes empty JSON files as scenes into a folder below the data folder, and registers that folder
 * with Resources until the object is destroyed. AddAsset can put more files there meanwhile.
 */
#include "support/TestScenes.h"

#include "engine/assets/Resources.h"
#include "engine/files/Files.h"
#include "support/WriteFile.h"

using engine::Files;

TestScenes::TestScenes(std::initializer_list<std::string_view> names) : folder(Files::DataFolder() / "test-assets") {
  for (const std::string_view name : names) AddAsset("templates/scenes/" + std::string(name) + ".json", "{}");
  engine::Resources::AddFolder(folder);
}
TestScenes::~TestScenes() { engine::Resources::RemoveFolder(folder); }

void TestScenes::AddAsset(std::string_view path, std::string_view text) const { WriteFile(folder / path, text); }
