/*
 * Turns the catalogue's JSON into two maps, bundles by name and places by address, and answers
 * lookups from them. Names, digests and paths are checked while reading, because BundleCache joins
 * them to its folder as they are. One bad entry makes the constructor throw, so a catalogue exists
 * as a whole or not at all.
 */
#include "engine/remote/RemoteCatalogue.h"

#include "engine/base/Log.h"

#include <boost/json/parse.hpp>
#include <boost/json/value_to.hpp>

#include <algorithm>
#include <filesystem>
#include <stdexcept>

namespace engine {
namespace {

/// Names are used as folders and files, and must not lead out of the cache.
bool StaysInside(const std::filesystem::path& path) {
  // A leading dot rules out "..", as in "a/../b", and hidden files as well. An empty part comes
  // from a slash at the end, as in "sounds/".
  return !path.empty() && path.is_relative() && path.native().find('\0') == std::string::npos &&
         std::ranges::none_of(path, [](const auto& part) { return part.empty() || part.native().starts_with('.'); });
}

// SHA-256 has 32 bytes, hence 64 digits. Capitals are refused, since digests are compared as text.
bool IsDigest(std::string_view text) {
  return text.size() == 64 && text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

template <class... Args>
[[noreturn]] void Fail(fmt::format_string<Args...> text, Args&&... args) {
  throw std::runtime_error("Remote catalogue: " + fmt::format(text, std::forward<Args>(args)...));
}

std::string Text(const boost::json::value& object, const char* field) {
  return boost::json::value_to<std::string>(object.at(field));
}

std::shared_ptr<RemoteBundle> ReadBundle(const boost::json::value& json) {
  auto bundle = std::make_shared<RemoteBundle>();
  bundle->name = Text(json, "name");
  bundle->digest = Text(json, "digest");
  if (const auto* needs = json.as_object().if_contains("needs")) {
    bundle->needs = boost::json::value_to<std::vector<std::string>>(*needs);
  }
  // The name also becomes part of a web address, where these characters have a meaning of their
  // own.
  const bool isPlainName = bundle->name.find_first_of("/?#%") == std::string::npos;
  if (!isPlainName || !StaysInside(bundle->name)) Fail("\"{}\" can't be a bundle's name", bundle->name);
  if (!IsDigest(bundle->digest)) Fail("{} has no digest", bundle->name);
  for (const auto& file : json.at("files").as_array()) {
    bundle->files.push_back({Text(file, "path"), file.at("size").to_number<std::uint64_t>()});
    // The sum is the expected length of the download: files of 100 and 250 bytes make a bundle of
    // 350.
    bundle->size += bundle->files.back().size;
    if (!StaysInside(bundle->files.back().path)) Fail("{} can't hold \"{}\"", bundle->name, bundle->files.back().path);
  }
  return bundle;
}

}  // namespace

RemoteCatalogue::RemoteCatalogue(std::string_view json) {
  const boost::json::value catalogue = boost::json::parse({json.data(), json.size()});
  for (const auto& entry : catalogue.at("bundles").as_array()) {
    const std::shared_ptr<const RemoteBundle> bundle = ReadBundle(entry);
    bundles[bundle->name] = bundle;
    for (std::size_t i = 0; i < bundle->files.size(); ++i) {
      // The same index fits both lists, as ReadBundle adds one file for each entry in order.
      const std::string address = Text(entry.at("files").at(i), "address");
      // An address that is already there keeps its first place.
      const auto [place, isNew] = places.emplace(address, Place{bundle, bundle->files[i].path});
      // A spoken line is named after its words, and is contained in each bundle that uses it.
      if (isNew || bundle->files[i].path.starts_with("sounds/said/")) continue;
      log::Error("Two bundles hold \"{}\": {} and {}", address, place->second.bundle->name, bundle->name);
    }
  }
  // Has to wait until all bundles are read, since one may need another that comes later in the
  // list. BundlesOf relies on this check when it looks up needs.
  for (const auto& [name, bundle] : bundles) {
    for (const std::string& other : bundle->needs) {
      if (!bundles.contains(other)) Fail("{} needs {}, which isn't there", name, other);
    }
  }
}

const RemoteCatalogue::Place& RemoteCatalogue::Find(std::string_view address) const {
  const auto found = places.find(address);
  if (found == places.end()) Fail("nothing has the address \"{}\"", address);
  return found->second;
}

RemoteBundles RemoteCatalogue::BundlesOf(std::span<const std::string> addresses) const {
  RemoteBundles needed;
  const auto add = [&](const std::shared_ptr<const RemoteBundle>& bundle) {
    if (std::ranges::find(needed, bundle) == needed.end()) needed.push_back(bundle);
  };
  for (const std::string& address : addresses) add(Find(address).bundle);
  // The list grows while it is walked, so needs of needs are found too. If A needs B, and B needs
  // A and C, the result is A, B, C: a circle ends because add skips what is already listed.
  for (std::size_t i = 0; i < needed.size(); ++i) {
    // Copied, not referenced, because add may move the vector's storage.
    const std::shared_ptr<const RemoteBundle> bundle = needed[i];
    for (const std::string& other : bundle->needs) add(bundles.at(other));
  }
  return needed;
}

RemoteBundles RemoteCatalogue::AllBundles() const {
  RemoteBundles all;
  for (const auto& [name, bundle] : bundles) all.push_back(bundle);
  return all;
}

std::shared_ptr<const RemoteBundle> RemoteCatalogue::Bundle(const std::string& name) const {
  const auto found = bundles.find(name);
  return found == bundles.end() ? nullptr : found->second;
}

}  // namespace engine
