#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/DataAsset.h"

#include <filesystem>
#include <functional>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

namespace engine {

/// Describes how a kind of asset is found and read. Each asset type has a specialisation in its header:
///
///     template <> struct AssetKind<AudioClip> {
///       static constexpr std::string_view folder = "sounds";
///       static constexpr std::string_view endings[] = {".ogg", ".wav", ".mp3"};
///       static std::shared_ptr<AudioClip> Read(const std::filesystem::path& file, const std::string& path);
///     };
///
/// Read returns null after logging why it failed. A kind whose files aren't named like their paths also has a
/// `FileOf(path)`.
template <class T>
struct AssetKind;

/// Loads files shipped with the application by path: Load<VectorPicture>("zumo/jolly") reads
/// assets/pictures/zumo/jolly.svg. If there is no such file it returns an empty Asset and logs nothing.
struct Resources {
  template <class T>
  static Asset<T> Load(const std::string& path) {
    std::shared_ptr<void> found = LoadShared(typeid(T), AssetKind<T>::folder, AssetKind<T>::endings, path, FileOf<T>,
                                             [](const std::filesystem::path& file, const std::string& name) {
                                               return std::shared_ptr<void>(AssetKind<T>::Read(file, name));
                                             });
    return found ? Asset<T>(std::static_pointer_cast<T>(found), path) : Asset<T>();
  }
  template <class T>
  static bool Exists(const std::string& path) {
    return Find(AssetKind<T>::folder, AssetKind<T>::endings, FileOf<T>(path)).has_value();
  }

  /// The text of assets/PATH; the path includes the extension.
  static std::optional<std::string> Text(const std::string& path);
  static std::optional<std::filesystem::path> File(const std::string& path);

  /// The folders that are searched, the last one first. assets/ is the first in the list. A folder may have a
  /// colors.json.
  static void AddFolder(std::filesystem::path folder);
  /// Adds assets/, which is in the folder of the program or above it. Throws if it isn't found.
  static void AddShipped();
  static void RemoveFolder(const std::filesystem::path& folder);

  /// Unloads everything that only the cache refers to.
  static void UnloadUnused();

 private:
  friend class Prefetch;

  template <class T>
  static std::string FileOf(const std::string& path) {
    if constexpr (requires { AssetKind<T>::FileOf(path); }) {
      return AssetKind<T>::FileOf(path);
    } else {
      return path;
    }
  }
  using Namer = std::string (*)(const std::string&);
  using Endings = std::span<const std::string_view>;
  using Reader = std::function<std::shared_ptr<void>(const std::filesystem::path&, const std::string&)>;
  static std::optional<std::filesystem::path> Find(std::string_view folder, Endings endings, const std::string& path);
  static std::shared_ptr<void> LoadShared(std::type_index type, std::string_view folder, Endings endings,
                                          const std::string& path, Namer fileOf, const Reader& read);
};

/// Data files contain a described class: assets/data/PATH.json holds { "SoundInfo": { … } }.
template <class T>
  requires std::is_base_of_v<DataAsset, T>
struct AssetKind<T> {
  static constexpr std::string_view folder = "data";
  static constexpr std::string_view endings[] = {".json"};
  static std::shared_ptr<T> Read(const std::filesystem::path& file, const std::string& path) {
    return std::dynamic_pointer_cast<T>(ReadDataAsset(file, path));
  }
};

}  // namespace engine
