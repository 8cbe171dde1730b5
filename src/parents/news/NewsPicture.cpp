/*
 * Loads one picture at a time, from the device's cache or else by a web request. Both ways end in
 * Take, which decodes the bytes, keeps the texture and raises OnLoaded. Failures are logged and
 * leave the texture null, without an event.
 */
#include "parents/news/NewsPicture.h"

#include "engine/drawing/ImageFile.h"
#include "framework/cache/ZMBaseCacher.h"
#include "framework/web/ZMWebRequest.h"
#include "parents/centre/ZMMyCenterData.h"

#include <fmt/format.h>

namespace Inkleaf {

using namespace ZM::Base;
using Caching::ZMBaseCacher;

namespace {
constexpr auto kCacheKey = "ZMMyCenter", kTag = "NewsPageDataRequestProcessor";
}  // namespace

// An earlier request is stopped and the old texture dropped first, so Texture() returns null while
// the new picture is on its way.
void NewsPicture::Load(const std::string& url) {
  if (request) request->StopRequest();
  request = nullptr;
  texture = nullptr;
  // "a/b/news.png" gives "news.png". Without a slash, rfind returns npos, and npos + 1 wraps to 0,
  // so the whole string becomes the name.
  fileName = url.substr(url.rfind('/') + 1);
  ZMBaseCacher& cacher = ZMBaseCacher::Instance();
  const auto onRead = Bind(this, [this](const std::optional<Bytes>& bytes) {
    if (bytes) Take(*bytes);
  });
  if (cacher.ReadFromCache(kCacheKey, fileName, onRead)) {
    return ZMMyCenterLogger::Log(kTag, "Reading from cache for " + fileName + " Icon image.");
  }
  request = ZMWebRequest::Make(ZMWebRequest::GetRequestConfiguration(url));
  request->OnRequestDone.Add(this, &NewsPicture::HandleAnswer);
}

void NewsPicture::HandleAnswer(const ZMWebRequestResponseData& answer) {
  const std::span<const std::byte> body = answer.BinaryData();
  if (answer.hasError || body.empty()) {
    return ZMMyCenterLogger::Log(kTag,
                                 fmt::format("{} Icon Request failed with code: {}", fileName, answer.responseCode));
  }
  ZMMyCenterLogger::Log(kTag, fileName + " Icon has been downloaded");
  const auto* first = reinterpret_cast<const std::uint8_t*>(body.data());
  Bytes bytes(first, first + body.size());
  // Take gets its own copy, because the bytes are still needed for the cache.
  Take(bytes);
  // after Take, which throws if the bytes aren't a picture
  ZMBaseCacher::Instance().WriteToCache(kCacheKey, fileName, bytes);
}

void NewsPicture::Take(Bytes bytes) {
  texture = engine::ImageFile::Open(std::move(bytes));
  OnLoaded();
}

}  // namespace Inkleaf
