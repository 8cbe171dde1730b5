#include "Backend.h"

#include "Call.h"
#include "Route.h"

#include <boost/json/array.hpp>
#include <openssl/evp.h>

#include <algorithm>
#include <cstdio>
#include <utility>

namespace backend {
namespace {

constexpr std::size_t kRequestsRemembered = 20'000;

/// "/staging/gms/privacy/" is "/gms/privacy/" of the tier "staging". An edition stands before the tier.
std::pair<std::string, std::string> SplitTier(std::string path) {
  path.erase(0, Call::EditionPart(path).size());
  for (const char* tier : {"production", "preview", "staging"}) {
    const std::string start = std::string("/") + tier + "/";
    if (path.starts_with(start)) return {tier, path.substr(start.size() - 1)};
  }
  return {"production", path};
}

/// Sounds and pictures are no text, and JSON can hold nothing else.
std::string Base64(const std::string& bytes) {
  std::string text(4 * ((bytes.size() + 2) / 3) + 1, '\0');
  text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                              reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size())));
  return text;
}

}  // namespace

Backend::Backend(Options options)
    : options(std::move(options)), store(this->options.store), server(std::make_unique<httplib::Server>()) {
  const auto answer = [this](const httplib::Request& request, httplib::Response& response) {
    Answer(request, response);
  };
  server->Get(".*", answer).Post(".*", answer).Put(".*", answer).Delete(".*", answer);
  // An open connection keeps a thread busy.
  server->new_task_queue = [] { return new httplib::ThreadPool(64); };
  server->set_keep_alive_max_count(1'000'000);
  server->set_keep_alive_timeout(1);
  server->set_tcp_nodelay(true);
}

Backend::~Backend() = default;

int Backend::Open() {
  if (options.port == 0) return server->bind_to_any_port("127.0.0.1");
  return server->bind_to_port("127.0.0.1", options.port) ? options.port : -1;
}

void Backend::Serve() { server->listen_after_bind(); }

void Backend::Answer(const httplib::Request& request, httplib::Response& response) {
  std::unique_lock lock(mutex);
  auto [tier, path] = SplitTier(request.path);
  Call call{request, response, *this, path, tier};

  std::optional<Fault> fault;
  if (!path.starts_with("/control/")) {
    Remember(request);
    fault = TakeFault(path);
  }
  if (fault && fault->answer) {
    fault->Replace(response);
  } else if (const Route* route = Route::Find(request.method, path)) {
    try {
      route->handler(call);
    } catch (const std::exception& error) {
      std::fprintf(stderr, "backend: %s %s: %s\n", request.method.c_str(), path.c_str(), error.what());
      call.Answer({{"code", 400}, {"msg", error.what()}}, 400);
    }
  } else {
    call.Answer({{"code", 404}, {"msg", "nothing answers " + request.method + " " + path}}, 404);
  }
  lock.unlock();
  if (fault) fault->Spoil(request, response);
}

std::optional<Fault> Backend::TakeFault(std::string_view path) {
  const auto found = std::ranges::find_if(faults, [&](const Fault& fault) { return Fits(fault.path, path); });
  if (found == faults.end()) return std::nullopt;
  Fault fault = *found;
  if (found->times && --*found->times <= 0) faults.erase(found);
  return fault;
}

void Backend::Remember(const httplib::Request& request) {
  boost::json::object headers;
  for (const auto& [name, value] : request.headers) headers[name] = value;
  boost::json::object query;
  for (const auto& [name, value] : request.params) query[name] = value;
  boost::json::array sections;
  for (const auto& [name, section] : request.files) {
    sections.push_back({{"name", name},
                        {"fileName", section.filename},
                        {"contentType", section.content_type},
                        {"body", Base64(section.content)}});
  }
  requests.push_back({{"method", request.method},
                      {"path", request.path},
                      {"target", request.target},
                      {"query", std::move(query)},
                      {"headers", std::move(headers)},
                      {"body", Base64(request.body)},
                      {"sections", std::move(sections)}});
  if (requests.size() > kRequestsRemembered) requests.pop_front();
}

}  // namespace backend
