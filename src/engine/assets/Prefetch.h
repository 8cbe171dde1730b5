#pragma once

#include "engine/assets/Resources.h"
#include "engine/routine/Task.h"

namespace engine {

/// Reads an asset on workers, with all that it names, so that the main thread only has to put it together.
///
///     const Asset<Template> pond = co_await Prefetch::Load<Template>("lessons/Pond");
///
/// Which field takes which kind of asset is known only while objects are built. So every text in a template or data
/// file that is the path of a file counts as naming it. What is missed that way is read when it is asked for.
class Prefetch {
 public:
  /// Resources::Load, without holding up a frame.
  template <class T>
  static Task<Asset<T>> Load(std::string path) {
    const Task<Fetched> fetched = Fetch(typeid(T), AssetKind<T>::folder, path);
    co_await fetched;
    co_return Resources::Load<T>(path);
  }

  /// Keeps what was read from being unloaded.
  using Fetched = std::vector<std::shared_ptr<void>>;
  static Task<Fetched> Fetch(std::type_index type, std::string_view folder, std::string path);

  /// A kind whose Read works on any thread. Where two kinds share their files, one of them tells under which keys of
  /// a template it is meant.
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
