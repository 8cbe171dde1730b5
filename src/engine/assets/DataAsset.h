#pragma once

#include "engine/base/Owner.h"

#include <filesystem>
#include <memory>
#include <string>

namespace engine {

/// A record that authors write in a file of its own and that components share: a sound with its fades,
/// a lesson module. Derive from it and describe the fields.
class DataAsset : public Owner {
 public:
  /// The last part of the path that it came from.
  std::string name;
};

std::shared_ptr<DataAsset> ReadDataAsset(const std::filesystem::path& file, const std::string& path);

}  // namespace engine
