#include "Backend.h"
#include "ReadFile.h"
#include "Route.h"
#include "engine/base/Digest.h"

#include <boost/json/array.hpp>
#include <boost/json/object.hpp>
#include <boost/json/serialize.hpp>
#include <sys/stat.h>

#include <algorithm>
#include <functional>
#include <map>
#include <string_view>

/// Downloads of the course. Each folder of content/ is a bundle: its files joined in the order in which the catalogue
/// lists them. A bundle's web address ends in its digest, so it never changes.
namespace backend {
namespace {

namespace fs = std::filesystem;

struct File {
  std::string name;  // within the bundle
  std::string path;
  std::size_t size;
  std::int64_t changed;  // in nanoseconds
  bool operator==(const File&) const = default;
};

struct Bundle {
  std::vector<File> files;
  std::string digest;

  /// Passes on the bytes in pieces, because a whole bundle would take too much memory.
  void Read(const std::function<void(std::string_view)>& take) const {
    for (const File& file : files) ReadFile(file.path, take);
  }
  std::string Bytes() const {
    std::string bytes;
    Read([&bytes](std::string_view piece) { bytes += piece; });
    return bytes;
  }
  std::string DigestOfBytes() const {
    engine::Digest sum;
    Read([&sum](std::string_view piece) { sum.Add(piece); });
    return sum.Text();
  }
};

/// Adds all files in `folder`, with names relative to `root`. Keep it fast: it lists thousands of files at each start
/// of the application.
void AddFiles(const std::string& root, const std::string& folder, std::vector<File>& files) {
  if (!fs::exists(folder)) return;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    const std::string& path = entry.path().native();
    std::string name = path.substr(root.size() + 1);
    struct stat info;
    if (name.starts_with('.') || name.find("/.") != std::string::npos || stat(path.c_str(), &info) != 0) continue;
    if (!S_ISREG(info.st_mode)) continue;
    const auto changed = std::int64_t{info.st_mtim.tv_sec} * 1'000'000'000 + info.st_mtim.tv_nsec;
    files.push_back({std::move(name), path, static_cast<std::size_t>(info.st_size), changed});
  }
}

/// content/bundles.json: {"prefix": what each address begins with, "needs": {bundle: [other bundles]},
/// "borrows": {bundle: [folders of assets/ that belong to it too]}}.
boost::json::object Settings(const fs::path& content) {
  const auto text = ReadRecord(content / "bundles.json");
  return text ? text->as_object() : boost::json::object();
}

/// "templates/lessons/Pond.json" has the address "lessons/Pond.template", "data/Words.json" is
/// "Words.asset", and "pictures/duck.svg" is "duck.svg".
std::string AddressOf(const fs::path& name) {
  const std::string folder = *name.begin();
  fs::path address = name.lexically_relative(folder);
  if (folder == "templates") address.replace_extension(".template");
  if (folder == "data") address.replace_extension(".asset");
  return address.generic_string();
}

/// Returns the bundles as they are on the disk now. Reads only folders in which a file has changed.
const std::map<std::string, Bundle>& Bundles(const fs::path& content) {
  static std::map<std::string, Bundle> known;
  std::map<std::string, Bundle> bundles;
  for (const auto& entry : fs::exists(content) ? fs::directory_iterator(content) : fs::directory_iterator()) {
    if (entry.is_directory()) AddFiles(entry.path(), entry.path(), bundles[entry.path().filename()].files);
  }
  const boost::json::object settings = Settings(content);
  if (const auto* borrows = settings.if_contains("borrows")) {
    const fs::path assets = content / "../assets";
    for (const auto& [name, folders] : borrows->as_object()) {
      for (const auto& folder : folders.as_array()) {
        AddFiles(assets, assets / folder.as_string().c_str(), bundles[name].files);
      }
    }
  }
  for (auto& [name, bundle] : bundles) {
    std::ranges::sort(bundle.files, {}, &File::name);
    const auto old = known.find(name);
    const bool unchanged = old != known.end() && old->second.files == bundle.files;
    bundle.digest = unchanged ? old->second.digest : bundle.DigestOfBytes();
  }
  return known = std::move(bundles);
}

/// Answers with the bytes, or with 304 if the client already has them.
void AnswerTagged(Call& call, std::string bytes, const std::string& digest, const char* type) {
  const std::string tag = '"' + digest + '"';
  call.response.set_header("ETag", tag);
  if (call.request.get_header_value("If-None-Match") == tag) {
    call.response.status = 304;
  } else {
    call.response.set_content(std::move(bytes), type);
  }
}

const Route catalogue("GET", "/content/catalogue.json", [](Call& call) {
  const boost::json::object settings = Settings(call.backend.options.content);
  const auto* prefix = settings.if_contains("prefix");
  const auto* needs = settings.if_contains("needs");
  boost::json::array bundles;
  for (const auto& [name, bundle] : Bundles(call.backend.options.content)) {
    boost::json::array files;
    for (const File& file : bundle.files) {
      const std::string address = (prefix ? std::string(prefix->as_string()) : "") + AddressOf(file.name);
      files.push_back({{"address", address}, {"path", file.name}, {"size", file.size}});
    }
    boost::json::object entry{{"name", name}, {"digest", bundle.digest}};
    if (const auto* others = needs ? needs->as_object().if_contains(name) : nullptr) entry["needs"] = *others;
    entry["files"] = std::move(files);
    bundles.push_back(std::move(entry));
  }
  std::string text = boost::json::serialize(boost::json::object{{"bundles", std::move(bundles)}});
  const std::string digest = engine::Digest::Of(text);
  AnswerTagged(call, std::move(text), digest, "application/json");
});

/// "/content/bundles/NAME/DIGEST"
const Route bundle("GET", "/content/bundles/*", [](Call& call) {
  const auto& bundles = Bundles(call.backend.options.content);
  const fs::path path = call.path;
  const auto found = bundles.find(path.parent_path().filename());
  if (found == bundles.end() || found->second.digest != path.filename()) {
    call.Answer({{"code", 404}, {"msg", "no such bundle; the catalogue has changed"}}, 404);
    return;
  }
  AnswerTagged(call, found->second.Bytes(), found->second.digest, "application/octet-stream");
});

}  // namespace
}  // namespace backend
