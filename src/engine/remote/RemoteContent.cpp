/*
 * Brings remote bundles from the server into folders that assets are loaded from. Begin, which
 * needs SetSource first, picks a catalogue; Prepare then checks what is cached, downloads what is
 * missing and mounts it all. `current` is the edition in use and `kept` the one on disk, with
 * which a later start can do without a connection. Keep makes the current one the kept one,
 * FallBack goes the other way, and UseOlder puts single older bundles into standIns. Downloads of
 * the same bundle meet in fetches, by its digest.
 */
#include "engine/remote/RemoteContent.h"

#include "engine/assets/AssetFolders.h"
#include "engine/base/Digest.h"
#include "engine/base/Log.h"
#include "engine/files/FileWriter.h"
#include "engine/files/Files.h"
#include "engine/scene/World.h"
#include "engine/web/WebClient.h"

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

// Seconds without a byte.
constexpr int kPatienceForCatalogue = 5;
constexpr int kPatienceForFirstCatalogue = 20;  // nothing can stand in for it
constexpr int kPatienceForBundles = 30;

template <class... Args>
[[noreturn]] void Fail(fmt::format_string<Args...> text, Args&&... args) {
  throw std::runtime_error("Remote content: " + fmt::format(text, std::forward<Args>(args)...));
}

}  // namespace

/// The download of one bundle. All downloads that need this bundle share it; it is cancelled with the last of them.
struct RemoteDownload::Fetch {
  std::uint64_t before = 0;               // bytes from an earlier attempt
  std::shared_ptr<WebTransfer> transfer;  // null if nothing is missing
  // Started by the first Run that finds the transfer finished; the others wait for the same task.
  Task<> unpacked;

  std::uint64_t Received() const { return before + (transfer ? transfer->BytesReceived() : 0); }
};

float RemoteDownload::Progress() const {
  // Nothing to load counts as finished, which also avoids dividing by zero.
  if (state->size == 0 || state->done == state->size) return 1;
  const auto fetch = state->current.lock();
  // With a size of 400, 100 done, 50 from an earlier attempt and 50 received now, the result is
  // 0.5.
  const std::uint64_t received = state->done + (fetch ? fetch->Received() : 0);
  return static_cast<float>(static_cast<double>(received) / static_cast<double>(state->size));
}

RemoteContent& RemoteContent::Get() { return World::Get().Part<RemoteContent>(); }

RemoteContent::~RemoteContent() {
  for (const auto& [name, folder] : mounted) Resources::RemoveFolder(folder);
}

void RemoteContent::SetSource(std::string address, std::filesystem::path folder) {
  source = std::move(address);
  catalogueFile = folder / "catalogue.json";
  cache = BundleCache(folder / "bundles");
}

// The kept catalogue is read first, so that FetchNewest can name it to the server and a failed
// request has something to go on with. Only without one does the error reach the caller.
Task<> RemoteContent::Begin() {
  if (auto text = Files::ReadText(catalogueFile)) {
    try {
      current = kept = co_await Read(std::move(*text));
    } catch (const std::exception& error) {
      log::Warning("The kept catalogue is useless: {}", error.what());
    }
  }
  try {
    if (Edition newest = co_await FetchNewest(); newest.catalogue) current = std::move(newest);
  } catch (const std::exception& error) {
    if (!current.catalogue) throw;
    log::Warning("Going on with the catalogue of the last time: {}", error.what());
  }
  if (!kept.catalogue) (void)co_await Store(current);  // better than no catalogue at the next start
}

Task<RemoteContent::Edition> RemoteContent::Read(std::string text) {
  // Works on a copy, as the text itself moves into the edition afterwards. An error in parsing
  // comes out of this co_await, where Begin can catch it.
  auto catalogue = co_await InBackground([text] { return std::make_shared<const RemoteCatalogue>(text); });
  co_return Edition{std::move(text), std::move(catalogue)};
}

// Returns an edition without a catalogue if the server has nothing newer than the current one.
Task<RemoteContent::Edition> RemoteContent::FetchNewest() {
  WebRequest request = WebRequest::Get(source + "/catalogue.json");
  request.patience = current.catalogue ? kPatienceForCatalogue : kPatienceForFirstCatalogue;
  // Lets the server answer 304 without a body if its ETag is the digest of the same text. The
  // comparison of texts below covers a server that sends the whole catalogue anyway.
  if (!current.text.empty()) request.headers.emplace_back("If-None-Match", '"' + Digest::Of(current.text) + '"');
  const auto answer = WebTransfer::Lease(WebClient::Get().Send(std::move(request)));
  co_await answer->Ended();
  if (!answer->Error().empty()) Fail("{}", answer->Error());
  if (answer->ResponseCode() == 304 || answer->Text() == current.text) co_return {};
  co_return co_await Read(std::string(answer->Text()));
}

Task<bool> RemoteContent::HasUpdate() {
  const Edition newest = co_await FetchNewest();
  // An edition that FallBack has put aside isn't reported again, unless a failed transfer has
  // cleared passedOver.
  co_return newest.catalogue&& newest.text != passedOver;
}

Task<bool> RemoteContent::Store(Edition edition) {
  const bool written = co_await FileWriter::Write(catalogueFile, edition.text);
  // Changes only after the file is written, so that memory and disk agree.
  if (written) kept = std::move(edition);
  co_return written;
}

Task<> RemoteContent::Keep() {
  if (kept.catalogue == current.catalogue) co_return;
  // A copy, since the current edition may be replaced while this function waits.
  const Edition next = current;
  RemoteBundles successors = next.catalogue->AllBundles();
  // Leaves the bundles of which only another version is here. They must arrive before the new
  // catalogue is stored, or a next start without a connection would look for versions that it
  // doesn't have.
  std::erase_if(successors, [this](const auto& bundle) { return cache.Holds(*bundle) || !cache.HoldsOlder(*bundle); });
  try {
    co_await Run(std::make_shared<RemoteDownload::State>(), std::move(successors));
  } catch (const std::exception& error) {
    log::Warning("Without a connection, the catalogue of the last time goes on: {}", error.what());
    co_return;
  }
  if (!co_await Store(next) || !standIns.empty()) co_return;  // older versions are in use
  // The task gets its own copies, and so doesn't depend on this object while it runs.
  co_await InBackground([cache = cache, catalogue = next.catalogue] { cache.RemoveOlder(catalogue->AllBundles()); });
}

// Returns to the kept catalogue if all bundles that it needs for these addresses are cached.
// Returns false, and changes nothing, if there is no other catalogue or a bundle is missing.
bool RemoteContent::FallBack(const std::vector<std::string>& needed) {
  if (!kept.catalogue || kept.catalogue == current.catalogue) return false;
  std::vector<std::string> known = needed;
  // BundlesOf would throw for an address that the kept catalogue doesn't know.
  std::erase_if(known, [this](const std::string& address) { return !kept.catalogue->Knows(address); });
  const auto isHere = [this](const auto& bundle) { return cache.Holds(*bundle); };
  if (!std::ranges::all_of(kept.catalogue->BundlesOf(known), isHere)) return false;  // no start has succeeded with it
  log::Warning("Going on with the catalogue of the last time");
  // Has to be saved before the next line replaces it.
  passedOver = std::move(current.text);
  current = kept;
  return true;
}

// All or nothing: standIns gets new entries only when each missing bundle has an older version
// that serves. If both catalogues name the same version, it isn't cached, and the answer is false.
bool RemoteContent::UseOlder(const std::vector<std::string>& addresses) {
  if (!kept.catalogue) return false;
  std::map<std::string, std::shared_ptr<const RemoteBundle>> found;
  for (const auto& bundle : Missing(addresses)) {
    const auto older = kept.catalogue->Bundle(bundle->name);
    if (!older || !Serves(*older, addresses)) return false;
    found[bundle->name] = older;
  }
  for (const auto& [name, older] : found) log::Warning("{} stays as it was the last time", name);
  standIns.merge(found);
  return true;
}

bool RemoteContent::Serves(const RemoteBundle& older, const std::vector<std::string>& addresses) const {
  // Only addresses that the current catalogue places in this bundle matter. For them, the older
  // version must list a file of the same path; its content may differ.
  return cache.Holds(older) && std::ranges::all_of(addresses, [&](const std::string& address) {
           const RemoteCatalogue::Place& place = Catalogue().Find(address);
           return place.bundle->name != older.name ||
                  std::ranges::find(older.files, place.file, &RemoteBundle::File::path) != older.files.end();
         });
}

const RemoteCatalogue& RemoteContent::Catalogue() const {
  if (!current.catalogue) Fail("there is no catalogue yet");
  return *current.catalogue;
}

/// An older version is used until content is requested that only the newest one has.
RemoteBundles RemoteContent::BundlesOf(const std::vector<std::string>& addresses) {
  std::erase_if(standIns, [&](const auto& standIn) { return !Serves(*standIn.second, addresses); });
  RemoteBundles bundles = Catalogue().BundlesOf(addresses);
  for (auto& bundle : bundles) {
    // Replaces pointers in the returned list only; the catalogue still names the newest version.
    if (const auto older = standIns.find(bundle->name); older != standIns.end()) bundle = older->second;
  }
  return bundles;
}

RemoteBundles RemoteContent::Missing(const std::vector<std::string>& addresses) {
  RemoteBundles bundles = BundlesOf(addresses);
  std::erase_if(bundles, [this](const auto& bundle) { return cache.Holds(*bundle); });
  return bundles;
}

std::uint64_t RemoteContent::DownloadSize(const std::vector<std::string>& addresses) {
  std::uint64_t size = 0;
  for (const auto& bundle : Missing(addresses)) size += bundle->size;
  return size;
}

// The state is shared with the running task, so that Progress can follow it. Its size is summed up
// first, because the list then moves into Run.
RemoteDownload RemoteContent::Download(const std::vector<std::string>& addresses) {
  RemoteDownload download;
  RemoteBundles missing = Missing(addresses);
  for (const auto& bundle : missing) download.state->size += bundle->size;
  download.task = Run(download.state, std::move(missing));
  return download;
}

bool RemoteContent::IsDownloading() const {
  // The map holds weak pointers, so an entry whose downloads have all ended or been cancelled
  // remains but is expired.
  return std::ranges::any_of(fetches, [](const auto& fetch) { return !fetch.second.expired(); });
}

// Loads the bundles one after the other, and the first error ends it. Bundles that are complete by
// then stay in the cache.
Task<> RemoteContent::Run(std::shared_ptr<RemoteDownload::State> state, RemoteBundles missing) {
  for (const auto& bundle : missing) {
    if (!cache.Holds(*bundle)) {  // another download may have loaded it in the meantime
      const std::shared_ptr<Fetch> fetch = FetchOf(bundle);
      state->current = fetch;
      // There is no transfer if an earlier attempt got all bytes but didn't unpack them.
      if (fetch->transfer) {
        co_await fetch->transfer->Ended();
        if (!fetch->transfer->Error().empty()) {
          passedOver.clear();  // the current content is incomplete, so a newer catalogue is worth a restart
          Fail("{}: {}", bundle->name, fetch->transfer->Error());
        }
      }
      if (!fetch->unpacked) fetch->unpacked = InBackground([cache = cache, bundle] { cache.Unpack(*bundle); });
      co_await fetch->unpacked;
      // Unpack has just compared the digest, so Prepare needn't read the files again.
      whole.insert(bundle->digest);
    }
    // Also counts a bundle that another download has brought, or the progress wouldn't reach 1.
    state->done += bundle->size;
  }
}

// Joins a running download of the same digest, or starts one. The caller must keep the result, as
// the map alone doesn't hold it.
std::shared_ptr<RemoteDownload::Fetch> RemoteContent::FetchOf(const std::shared_ptr<const RemoteBundle>& bundle) {
  std::weak_ptr<Fetch>& slot = fetches[bundle->digest];
  if (auto running = slot.lock()) return running;
  const auto fetch = std::make_shared<Fetch>();
  slot = fetch;

  WebRequest request = WebRequest::Get(source + "/bundles/" + bundle->name + "/" + bundle->digest);
  request.file = cache.PartOf(*bundle);
  request.largestFile = bundle->size;
  request.patience = kPatienceForBundles;
  std::error_code none;
  const auto held = std::filesystem::file_size(request.file, none);
  // For a bundle of 1000 bytes, 400 held are continued, and 1000 need no transfer, only unpacking.
  // With 1200 the file can't belong to it, so it is deleted and loaded from the start.
  if (!none && held <= bundle->size) fetch->before = held;
  if (!none && held > bundle->size) Files::Delete(request.file);
  if (none || held != bundle->size) {
    fetch->transfer = WebTransfer::Lease(WebClient::Get().Send(std::move(request)));
  }
  return fetch;
}

Task<> RemoteContent::Prepare(std::vector<std::string> addresses) {
  for (const auto& bundle : BundlesOf(addresses)) {
    // Each version is read through at most once after a successful check, since `whole` remembers
    // its digest.
    if (!cache.Holds(*bundle) || whole.contains(bundle->digest)) continue;
    try {
      co_await InBackground([cache = cache, bundle] { cache.Check(*bundle); });
      whole.insert(bundle->digest);
    } catch (const std::exception& error) {
      log::Warning("Remote content: {}", error.what());  // it is downloaded again below
    }
  }
  co_await Download(addresses).Ended();
  for (const auto& bundle : BundlesOf(addresses)) Mount(*bundle);
}

void RemoteContent::Mount(const RemoteBundle& bundle) {
  // Creates an empty path for a bundle that wasn't mounted yet, so there is no old folder to
  // remove.
  std::filesystem::path& folder = mounted[bundle.name];
  if (folder == cache.FilesOf(bundle)) return;
  if (!folder.empty()) {
    Resources::RemoveFolder(folder);
    Resources::UnloadUnused();  // so that changed files are read anew
  }
  folder = cache.FilesOf(bundle);
  std::vector<std::string> files;
  for (const RemoteBundle::File& file : bundle.files) files.push_back(file.path);
  AssetFolders::Get().AddListed(folder, std::move(files));
}

bool RemoteContent::LiesIn(std::string_view address, std::string_view folder) const {
  // The added slash keeps "sounds" from matching a folder such as "sounds2".
  return Catalogue().Find(address).file.starts_with(std::string(folder) + '/');
}

std::string RemoteContent::PathOf(std::string_view address, std::string_view folder) const {
  const std::string& file = Catalogue().Find(address).file;
  if (!LiesIn(address, folder)) Fail("\"{}\" lies in {} and not in {}/", address, file, folder);
  // "templates/lessons/Pond.json" in "templates" becomes "lessons/Pond": the 1 skips the slash,
  // and the extension goes.
  return std::filesystem::path(file.substr(folder.size() + 1)).replace_extension().string();
}

void RemoteContent::ThrowUnreadable(std::string_view address) { Fail("\"{}\" can't be read", address); }

// Counts by pointer, so an asset held twice is let go after the second Release.
void RemoteContent::Hold(std::shared_ptr<void> asset) {
  const void* key = asset.get();
  auto& [share, count] = held[key];
  share = std::move(asset);
  ++count;
}

void RemoteContent::Release(const void* asset) {
  // A pointer that isn't held is ignored.
  const auto found = held.find(asset);
  if (found != held.end() && --found->second.second == 0) held.erase(found);
}

Task<Ref<SceneObject>> RemoteContent::Instantiate(std::string address, Ref<SceneObject> parent) {
  // Noted before the wait, during which the parent may be destroyed. Afterwards, an empty
  // reference couldn't be told from a call without a parent, and the object would be made in the
  // wrong place.
  const bool wantsParent = static_cast<bool>(parent);
  const Asset<Template> source = co_await Load<Template>(address);
  Release(source);
  if (wantsParent && !parent) Fail("the parent of \"{}\" is gone", address);
  co_return Ref<SceneObject>(&source->Make(parent.Get()));
}

void RemoteContent::Forget(const std::vector<std::string>& addresses) {
  // Also removes the bundles that these need, with all their versions and unfinished downloads.
  for (const auto& bundle : Catalogue().BundlesOf(addresses)) cache.Remove(*bundle);
}

}  // namespace engine
