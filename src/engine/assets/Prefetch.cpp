#include "engine/assets/Prefetch.h"

#include "engine/assets/AssetCache.h"
#include "engine/assets/JsonFile.h"
#include "engine/assets/TemplateReader.h"
#include "engine/scene/World.h"

#include <boost/json.hpp>

#include <algorithm>
#include <atomic>
#include <set>
#include <thread>

namespace engine {
namespace {

constexpr std::string_view kTemplates = AssetKind<Template>::folder;
constexpr std::string_view kDocumentFolders[] = {kTemplates, "data", "sounds"};
constexpr std::string_view kDocumentEndings[] = {".json"};

}  // namespace

/// Finds the assets that an asset refers to, directly or indirectly. Only Read may run on several threads at the same
/// time.
class Prefetch::Search {
 public:
  struct Document {
    std::string_view folder;
    std::filesystem::path file;
    std::shared_ptr<const boost::json::value> content;
  };
  struct Wanted {
    const Kind* kind;
    std::string path;
    std::filesystem::path file;
    std::shared_ptr<void> asset{};
  };
  std::vector<Document> documents;
  std::vector<Wanted> wanted;

  void Begin(std::type_index type, std::string_view folder, const std::string& path) {
    const auto own = std::ranges::find(Kinds(), type, &Kind::type);
    if (own != Kinds().end()) {
      Want(*own, path);
    } else {
      Follow(path, {}, folder);
    }
  }

  /// Called by several workers, which share the files to read.
  void Read() {
    for (std::size_t i = next++; i < wanted.size(); i = next++) {
      Guarded(nullptr, [&one = wanted[i]] { one.asset = one.kind->read(one.file, one.path); });
    }
  }

 private:
  void Walk(const boost::json::value& value, std::string_view key) {
    if (const auto* record = value.if_object()) {
      for (const auto& member : *record) Walk(member.value(), member.key());
    } else if (const auto* list = value.if_array()) {
      for (const auto& item : *list) Walk(item, key);
    } else if (value.is_string() && key != "name") {
      Follow(std::string(value.get_string()), key, key == "use" ? kTemplates : "");
    }
  }

  void Follow(const std::string& path, std::string_view key, std::string_view onlyIn) {
    const auto isMeant = [key](const Kind& kind) { return std::ranges::count(kind.keys, key) > 0; };
    if (const auto meant = std::ranges::find_if(Kinds(), isMeant); meant != Kinds().end()) return Want(*meant, path);
    if (!followed.emplace(onlyIn, path).second) return;
    for (const Kind& kind : Kinds()) {
      if (kind.keys.empty() && (onlyIn.empty() || onlyIn == kind.folder)) Want(kind, path);
    }
    for (const std::string_view folder : kDocumentFolders) {
      if (!onlyIn.empty() && onlyIn != folder) continue;
      const auto file = Resources::Find(folder, kDocumentEndings, path);
      if (!file || !opened.insert(*file).second) continue;
      const auto content = ParseJsonFile(*file, path);
      if (!content) continue;
      documents.push_back({folder, *file, content});
      Walk(*content, {});
    }
  }

  void Want(const Kind& kind, const std::string& path) {
    if (!asked.emplace(kind.type, path).second) return;
    if (auto file = Resources::Find(kind.folder, kind.endings, kind.fileOf(path))) {
      wanted.push_back({&kind, path, std::move(*file)});
    }
  }

  std::set<std::pair<std::string_view, std::string>> followed;
  std::set<std::filesystem::path> opened;
  std::set<AssetCache::Key> asked;
  std::atomic<std::size_t> next = 0;
};

std::vector<Prefetch::Kind>& Prefetch::Kinds() {
  static auto* kinds = new std::vector<Kind>;  // never destroyed: workers may outlast the main function
  return *kinds;
}

void Prefetch::AddKind(Kind kind) {
  if (std::ranges::count(Kinds(), kind.type, &Kind::type) == 0) Kinds().push_back(std::move(kind));
}

Task<Prefetch::Fetched> Prefetch::Fetch(std::type_index type, std::string_view folder, std::string path) {
  AssetCache& cache = World::Get().Part<AssetCache>();
  Fetched fetched;
  const auto holdIfLoaded = [&](const AssetCache::Key& key) {
    const auto known = cache.loaded.find(key);
    if (known != cache.loaded.end()) fetched.push_back(known->second);
    return known != cache.loaded.end();
  };
  if (holdIfLoaded({type, path})) co_return fetched;

  const auto search = std::make_shared<Search>();
  co_await InBackground([=] { search->Begin(type, folder, path); });
  std::erase_if(search->wanted, [&](const Search::Wanted& one) { return holdIfLoaded({one.kind->type, one.path}); });

  // Half of the processor's cores are left for drawing the current page.
  const std::size_t workers = std::clamp(std::thread::hardware_concurrency() / 2, 1u, 4u);
  std::vector<Task<>> reading(std::min(workers, search->wanted.size()));
  for (Task<>& one : reading) one = InBackground([search] { search->Read(); });
  for (const Task<>& one : reading) co_await one;

  for (Search::Wanted& one : search->wanted) {
    if (one.asset) fetched.push_back(cache.loaded.try_emplace({one.kind->type, one.path}, one.asset).first->second);
  }
  for (Search::Document& document : search->documents) {
    if (document.folder == kTemplates) {
      TemplateReader::Provide(document.file, std::move(document.content));
    } else {
      cache.parsed[document.file] = std::move(document.content);
    }
  }
  co_return fetched;
}

}  // namespace engine
