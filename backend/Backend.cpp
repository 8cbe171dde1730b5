#include "Backend.h"

#include "Call.h"
#include "Messages.h"
#include "Route.h"

#include <boost/json/array.hpp>
#include <fmt/format.h>
#include <openssl/evp.h>

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <thread>
#include <utility>

namespace backend {

namespace json = boost::json;

namespace {

constexpr std::size_t kRequestsRemembered = 20'000;
constexpr std::size_t kLargestBody = 8 << 20;  // more than any route takes

/// "/staging/gms/privacy/" is "/gms/privacy/" of the tier "staging". An edition stands before the tier.
std::pair<std::string, std::string> SplitTier(std::string path) {
  path.erase(0, Call::EditionPart(path).size());
  for (const char* tier : {"production", "preview", "staging"}) {
    const std::string start = std::string("/") + tier + "/";
    if (path.starts_with(start)) return {tier, path.substr(start.size() - 1)};
  }
  return {"production", path};
}

/// Whether the request is meant for us, and comes from no page but ours. A browser lets any page call this machine,
/// also under a name of the page's own.
bool IsOurs(const httplib::Request& request) {
  const auto names = {fmt::format("127.0.0.1:{}", request.local_port), fmt::format("localhost:{}", request.local_port)};
  const auto isOurs = [&](const std::string& host) { return std::ranges::find(names, host) != names.end(); };
  const std::string origin = request.get_header_value("Origin");
  // Of a picture or a script in a foreign page a browser tells no origin, but this. A person's own request has "none".
  const std::string site = request.get_header_value("Sec-Fetch-Site");
  return isOurs(request.get_header_value("Host")) && (site.empty() || site == "same-origin" || site == "none") &&
         (!request.has_header("Origin") || (origin.starts_with("http://") && isOurs(origin.substr(7))));
}

/// The library holds every body in memory, and minds the limit only where the length is told and nothing is packed.
bool HasBoundedBody(const httplib::Request& request) {
  const bool mayHaveBody = request.method != "GET" && request.method != "HEAD";
  return !mayHaveBody || (request.has_header("Content-Length") && !request.has_header("Transfer-Encoding") &&
                          !request.has_header("Content-Encoding"));
}

/// Ends the connection behind the answer: the body hasn't been read, and would pass for the next request.
httplib::Server::HandlerResponse Refuse(httplib::Response& response, int status, std::string_view why) {
  const std::string body = json::serialize(json::object{{"code", status}, {"msg", why}});
  response.status = status;
  response.set_content_provider(body.size(), "application/json",
                                [body](std::size_t, std::size_t, httplib::DataSink& sink) {
                                  sink.write(body.data(), body.size());
                                  return false;
                                });
  return httplib::Server::HandlerResponse::Handled;
}

/// A thread for each connection, for as long as it is open: any web page can open hundreds and ask for nothing.
struct Threads : httplib::TaskQueue {
  void enqueue(std::function<void()> connection) override { std::thread(std::move(connection)).detach(); }
  void shutdown() override {}
};

/// Some addresses are only there for tests and scripted runs.
bool IsForTests(std::string_view path) { return path.starts_with("/control/") || path.starts_with("/bytes/"); }

/// Sounds and pictures are no text, and JSON can hold nothing else.
std::string Base64(const std::string& bytes) {
  std::string text(4 * ((bytes.size() + 2) / 3) + 1, '\0');
  text.resize(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                              reinterpret_cast<const unsigned char*>(bytes.data()), static_cast<int>(bytes.size())));
  return text;
}

}  // namespace

Backend::Backend(Options options)
    : options(std::move(options)),
      rules(Rules::Read(this->options.data / "accounts.json")),
      store(this->options.store),
      startedAt(std::time(nullptr)),
      server(std::make_unique<httplib::Server>()) {
  const auto answer = [this](const httplib::Request& request, httplib::Response& response) {
    Answer(request, response);
  };
  server->Get(".*", answer).Post(".*", answer).Put(".*", answer).Delete(".*", answer);
  server->set_socket_options([this](int socket) {
    httplib::default_socket_options(socket);
    listening = socket;
  });
  server->set_payload_max_length(kLargestBody);
  server->set_pre_routing_handler([](const httplib::Request& request, httplib::Response& response) {
    if (!IsOurs(request)) return Refuse(response, 403, "only our own pages may ask this");
    if (!HasBoundedBody(request)) return Refuse(response, 411, "a body comes with its length, and not packed");
    return httplib::Server::HandlerResponse::Unhandled;
  });
  server->new_task_queue = [] { return new Threads; };
  server->set_keep_alive_max_count(1'000'000);
  server->set_keep_alive_timeout(10);  // a client that opens its window may be busy between connecting and asking
  server->set_tcp_nodelay(true);
  RemoveOutdated(*this);
}

Backend::~Backend() = default;

int Backend::Open() {
  int port = options.port;
  if (port == 0) {
    port = server->bind_to_any_port("127.0.0.1");
  } else if (!server->bind_to_port("127.0.0.1", port)) {
    return -1;
  }
  // The library lets five wait, and the application opens dozens at once: each of the others would lose a second.
  listen(listening, SOMAXCONN);
  return port;
}

void Backend::Serve() { server->listen_after_bind(); }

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

/// What a call writes is kept as a whole, or not at all. An answer leaves only after that.
void Backend::Handle(Call& call) {
  const Route* route = Route::Find(call.request.method, call.path);
  if (!route || (!options.control && IsForTests(call.path))) {
    return call.Answer({{"code", 404}, {"msg", "nothing answers " + call.request.method + " " + call.path}}, 404);
  }
  const auto fail = [&](int status, const char* why, const std::exception& error) {
    store.RollBack();
    // Not the path itself: that of a link is a secret.
    std::fprintf(stderr, "backend: %s %s: %s\n", route->method.c_str(), route->path.c_str(), error.what());
    call.response = {};  // it may hold a token that is gone again
    call.Answer({{"code", status}, {"msg", why}, {"message", why}}, status);
  };
  try {
    store.Begin();
    try {
      route->handler(call);
    } catch (const Refusal& refusal) {  // a wrong guess counts, so this is kept, too
      call.Answer({{"code", refusal.code}, {"message", refusal.what()}, {"data", json::object()}}, refusal.status);
    }
    store.Commit();
  } catch (const StoreError& error) {
    fail(503, "the store can't be used now", error);
  } catch (const std::exception& error) {
    fail(400, error.what(), error);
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
