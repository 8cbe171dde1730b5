#include "Backend.h"

#include "Call.h"
#include "Messages.h"
#include "Route.h"
#include "Secrets.h"
#include "engine/base/Base64.h"

#include <boost/json/array.hpp>
#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <utility>

namespace backend {

namespace json = boost::json;

namespace {

constexpr std::size_t kRequestsRemembered = 20'000;

/// Splits "/staging/gms/privacy/" into the tier "staging" and "/gms/privacy/". An edition before the tier is dropped.
std::pair<std::string, std::string> SplitTier(std::string path) {
  path.erase(0, Call::EditionPart(path).size());
  for (const char* tier : {"production", "preview", "staging"}) {
    const std::string start = std::string("/") + tier + "/";
    if (path.starts_with(start)) return {tier, path.substr(start.size() - 1)};
  }
  return {"production", path};
}

/// Replaces control characters: an error message may quote the request, and a terminal would obey them.
std::string ForTerminal(std::string text) {
  char before = 0;
  for (char& c : text) {
    const bool isLater = before == '\xC2' && static_cast<unsigned char>(c) < 0xA0;  // U+0080 to U+009F
    before = c;
    if (static_cast<unsigned char>(c) < ' ' || c == '\x7F' || isLater) c = '?';
  }
  return text;
}

/// These addresses exist only for tests and scripted runs.
bool IsForTests(std::string_view path) { return path.starts_with("/control/") || path.starts_with("/bytes/"); }

}  // namespace

Backend::Backend(Options options)
    : options(std::move(options)),
      rules(Rules::Read(this->options.data / "accounts.json")),
      store(this->options.store),
      startedAt(std::time(nullptr)),
      postKey(RandomText(16)),
      server([this](const httplib::Request& request, httplib::Response& response) { Answer(request, response); }) {
  try {
    RemoveOutdated(*this);
  } catch (const StoreError& error) {  // the disk is full: the next start removes it
    store.RollBack();
    std::fprintf(stderr, "backend: %s\n", error.what());
  }
}

Backend::~Backend() = default;

int Backend::Open() { return server.Open(options.port); }
void Backend::Serve() { server.Serve(); }

std::int64_t Backend::Now() const { return (options.control ? startedAt : std::time(nullptr)) + secondsAhead; }

void Backend::Aside(const std::function<void()>& work) {
  store.Commit();
  mutex.unlock();
  std::exception_ptr failed;
  try {
    work();
  } catch (...) {
    failed = std::current_exception();
  }
  mutex.lock();
  store.Begin();
  if (failed) std::rethrow_exception(failed);
}

void Backend::Answer(const httplib::Request& request, httplib::Response& response) {
  std::unique_lock lock(mutex);
  auto [tier, path] = SplitTier(request.path);
  Call call{request, response, *this, path, tier};
  std::optional<Fault> fault;
  if (options.control && !path.starts_with("/control/")) {
    Remember(request);
    fault = TakeFault(path);
  }
  if (fault && fault->answer) {
    fault->Replace(response);
  } else {
    if (fault) store.writesUntilKill = fault->killAtWrite;
    Handle(call);
  }
  lock.unlock();
  if (fault) fault->Spoil(request, response);
}

/// One transaction a call. The answer is sent only after the commit.
void Backend::Handle(Call& call) {
  const Route* route = Route::Find(call.request.method, call.path);
  if (!route || (!options.control && IsForTests(call.path))) {
    return call.Answer({{"code", 404}, {"msg", "nothing answers " + call.request.method + " " + call.path}}, 404);
  }
  const auto fail = [&](int status, const char* why, const std::string& error) {
    store.RollBack();
    // The route's path, not the request's: that of a link contains a secret.
    std::fprintf(stderr, "backend: %s %s: %s\n", route->method.c_str(), route->path.c_str(), error.c_str());
    call.response = {};  // it may hold a token that was rolled back
    call.Answer({{"code", status}, {"msg", why}, {"message", why}}, status);
  };
  try {
    store.Begin();
    try {
      route->handler(call);
    } catch (const Refusal& refusal) {  // committed as well, so that a wrong guess counts
      call.Answer({{"code", refusal.code}, {"message", refusal.what()}, {"data", refusal.data}}, refusal.status);
    }
    store.Commit();
  } catch (const StoreError& error) {
    fail(503, "the store can't be used now", error.what());
  } catch (const std::system_error& error) {
    fail(503, "the backend can't read its files now", error.what());
  } catch (const std::exception& error) {
    fail(400, error.what(), ForTerminal(error.what()));
  }
}

std::optional<Fault> Backend::TakeFault(std::string_view path) {
  const auto found = std::ranges::find_if(faults, [&](const Fault& fault) { return Fits(fault.path, path); });
  if (found == faults.end()) return std::nullopt;
  Fault fault = *found;
  if (found->times && --*found->times <= 0) faults.erase(found);
  return fault;
}

void Backend::Remember(const httplib::Request& request) {
  json::object headers;
  for (const auto& [name, value] : request.headers) headers[name] = value;
  json::object query;
  for (const auto& [name, value] : request.params) query[name] = value;
  json::array sections;
  for (const auto& [name, fileName, contentType, content] : PartsOf(request)) {
    sections.push_back(
        {{"name", name}, {"fileName", fileName}, {"contentType", contentType}, {"body", engine::ToBase64(content)}});
  }
  requests.push_back({{"method", request.method},
                      {"path", request.path},
                      {"target", request.target},
                      {"query", std::move(query)},
                      {"headers", std::move(headers)},
                      {"body", engine::ToBase64(request.body)},
                      {"sections", std::move(sections)}});
  if (requests.size() > kRequestsRemembered) requests.pop_front();
}

}  // namespace backend
