#include "Recordings.h"

#include "Backend.h"
#include "Route.h"
#include "Secrets.h"

#include <boost/algorithm/hex.hpp>

namespace backend {
namespace {

constexpr const char* kKind = "recording";
constexpr const char* kReplaced = "replaced recording";
constexpr std::string_view kFolder = "/recordings/";

const Route upload("POST", "/s/zmf/upload", [](Call& call) {
  const Family family = SignedInFamily(call);
  const std::string bytes = ContentOf(call.request, "file");
  if (bytes.empty()) throw std::runtime_error("the form has no file");
  if (bytes.size() > call.backend.rules.largestRecording) throw std::runtime_error("the recording is too large");
  const std::string path = KeepRecording(call, family, bytes);
  call.Answer({{"code", kDone}, {"message", ""}, {"data", {{"fileUrl", call.Address() + path}}}});
});

/// Other callers get 404 whether the recording exists or not.
const Route recording("GET", "/recordings/*", [](Call& call) {
  std::optional<boost::json::value> bytes;
  try {
    bytes = call.backend.store.Find(kKind, SignedInFamily(call).id + call.path);
  } catch (const Refusal&) {
  }
  if (!bytes) throw Refusal(404, "the family has no such recording", 404);
  call.response.set_header("Cache-Control", "no-store");
  call.response.set_content(boost::algorithm::unhex(std::string(bytes->as_string())), "audio/mpeg");
});

}  // namespace

std::string KeepRecording(Call& call, const Family& family, std::string_view bytes) {
  const std::string path = std::string(kFolder) + RandomText(16) + ".mp3";
  call.backend.store.Put(kKind, family.id + path, boost::json::string(boost::algorithm::hex(std::string(bytes))),
                         family.id);
  return path;
}

std::string PathOfRecording(Call& call, const Family& family, std::string_view address) {
  const auto start = address.find(kFolder);
  std::string path(start == std::string_view::npos ? "" : address.substr(start));
  const bool isKept = call.backend.store.OwnerOf(kKind, family.id + path) == family.id;
  if (!isKept && !IsReplaced(call, family, path)) {
    throw Refusal(kUnknownAccount, "the family has no such recording");
  }
  return path;
}

void ReplaceRecording(Call& call, const Family& family, const std::string& path) {
  call.backend.store.Remove(kKind, family.id + path);
  call.backend.store.Put(kReplaced, family.id + path, true, family.id);
}

bool IsReplaced(Call& call, const Family& family, const std::string& path) {
  return call.backend.store.OwnerOf(kReplaced, family.id + path) == family.id;
}

}  // namespace backend
