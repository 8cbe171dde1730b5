#include "engine/remote/RemoteCatalogue.h"

#include <boost/json/parse.hpp>
#include <boost/json/value_to.hpp>
#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

/// The name becomes a folder, and must not lead out of the cache.
bool IsFolderName(std::string_view name) {
  return !name.empty() && name[0] != '.' && name.size() < 200 &&
         name.find_first_of(std::string_view("/\\\0", 3)) == std::string_view::npos;
}

bool IsDigest(std::string_view text) {
  return text.size() == 64 && text.find_first_not_of("0123456789abcdef") == std::string_view::npos;
}

}  // namespace

RemoteCatalogue::RemoteCatalogue(std::string_view json) {
  const boost::json::value catalogue = boost::json::parse({json.data(), json.size()});
  for (const auto& entry : catalogue.at("bundles").as_array()) {
    const auto bundle = std::make_shared<RemoteBundle>();
    bundle->name = boost::json::value_to<std::string>(entry.at("name"));
    bundle->size = entry.at("size").to_number<std::uint64_t>();
    bundle->digest = boost::json::value_to<std::string>(entry.at("digest"));
    if (const auto* needs = entry.as_object().if_contains("needs")) {
      bundle->needs = boost::json::value_to<std::vector<std::string>>(*needs);
    }
    if (!IsFolderName(bundle->name) || !IsDigest(bundle->digest) || !bundles.emplace(bundle->name, bundle).second) {
      throw std::runtime_error(fmt::format("RemoteCatalogue: bad bundle \"{}\"", bundle->name));
    }
    std::uint64_t offset = 0;
    for (const auto& [address, length] : entry.at("files").as_object()) {
      const auto size = length.to_number<std::uint64_t>();
      if (size > bundle->size - offset || !places.emplace(address, Place{bundle, offset, size}).second) {
        throw std::runtime_error(fmt::format("RemoteCatalogue: \"{}\" doesn't fit into {}", std::string_view(address), bundle->name));
      }
      offset += size;
    }
  }
  for (const auto& [name, bundle] : bundles) {
    for (const std::string& other : bundle->needs) {
      if (!bundles.contains(other)) throw std::runtime_error(fmt::format("RemoteCatalogue: {} needs {}, which isn't there", name, other));
    }
  }
}

const RemoteCatalogue::Place& RemoteCatalogue::Find(std::string_view address) const {
  const auto found = places.find(address);
  if (found == places.end()) throw std::runtime_error(fmt::format("Remote content: nothing has the address \"{}\"", address));
  return found->second;
}

std::vector<std::shared_ptr<const RemoteBundle>> RemoteCatalogue::BundlesOf(
    std::span<const std::string> addresses) const {
  std::vector<std::shared_ptr<const RemoteBundle>> needed;
  const auto add = [&](const std::shared_ptr<const RemoteBundle>& bundle) {
    if (std::ranges::find(needed, bundle) == needed.end()) needed.push_back(bundle);
  };
  for (const std::string& address : addresses) add(Find(address).bundle);
  for (std::size_t i = 0; i < needed.size(); ++i) {
    for (const std::string& other : std::vector(needed[i]->needs)) add(bundles.at(other));
  }
  return needed;
}

}  // namespace engine
