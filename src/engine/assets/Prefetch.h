#pragma once

#include "engine/assets/Resources.h"
#include "engine/routine/Task.h"

namespace engine {

/// Reads an asset and all assets that it refers to on worker threads, so that the main thread only has to assemble
/// it.
///
///     const Asset<Template> pond = co_await Prefetch::Load<Template>("lessons/Pond");
///
/// Which fields refer to assets is known only when objects are built. So every text in a template or data file that
/// is the path of a file counts as a reference. Anything that this misses is read when it is needed.
class Prefetch {
 public:
  /// Like Resources::Load, but without blocking a frame.
  template <class T>
  static Task<Asset<T>> Load(std::string path) {
    const Task<Fetched> fetched = Fetch(typeid(T), AssetKind<T>::folder, path);
    (void)co_await fetched;
    co_return Resources::Load<T>(path);
  }

  /// Prevents the assets that were read from being unloaded.
  using Fetched = std::vector<std::shared_ptr<void>>;
  static Task<Fetched> Fetch(std::type_index type, std::string_view folder, std::string path);

  /// A kind whose Read may run on any thread. If two kinds use the same files, one of them lists the template keys
  /// that refer to it.
  template <class T>
  static void AddKind(std::vector<std::string_view> keys = {}) {
    AddKind({typeid(T), AssetKind<T>::folder, AssetKind<T>::endings, Resources::FileOf<T>, std::move(keys),
             [](const std::filesystem::path& file, const std::string& path) -> std::shared_ptr<void> {
               return AssetKind<T>::Read(file, path);
             }});
  }

 private:
  struct Kind {
    std::type_index type;
    std::string_view folder;
    Resources::Endings endings;
    Resources::Namer fileOf;
    std::vector<std::string_view> keys;
    Resources::Reader read;
  };
  class Search;

  static void AddKind(Kind kind);
  static std::vector<Kind>& Kinds();
};

}  // namespace engine
