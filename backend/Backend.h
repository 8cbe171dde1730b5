#pragma once

#include "Fault.h"
#include "Rules.h"
#include "Server.h"
#include "Store.h"

#include <boost/json/object.hpp>

#include <cstdint>
#include <deque>
#include <filesystem>
#include <functional>
#include <mutex>
#include <string>
#include <vector>

namespace backend {

struct Call;

struct Options {
  int port = 0;                                        // 0: any free one
  std::string store;                                   // a file, or empty for memory
  std::filesystem::path data = "backend/data";         // sample records
  std::filesystem::path content = "content";           // the course
  std::filesystem::path pictures = "assets/pictures";  // for web pages
  std::filesystem::path films = "build/films";
  std::filesystem::path editions = "assets/editions";
  bool control = false;  // serves /control/ and /bytes/, for tests and scripted runs
};

/// The local stand-in for the product's backend. Its routes are in subjects/. Tests can make requests fail, and read
/// the requests that it received.
class Backend {
 public:
  explicit Backend(Options options);
  ~Backend();

  /// Opens the port and returns its number, or -1.
  int Open();
  void Serve();

  /// Seconds since 1970. With `control` the clock stands still, and only /control/later advances it.
  std::int64_t Now() const;

  /// Runs slow work while other calls are answered. Commits first what the current call has written so far.
  void Aside(const std::function<void()>& work);

  const Options options;
  const Rules rules;
  Store store;
  const std::int64_t startedAt;
  const std::string postKey;  // the secret in the address of the post box: see subjects/Post.cpp
  std::int64_t secondsAhead = 0;
  std::vector<Fault> faults;
  std::deque<boost::json::object> requests;  // as "/control/requests" shows them, oldest first; only with `control`

 private:
  void Answer(const httplib::Request& request, httplib::Response& response);
  void Handle(Call& call);
  void Remember(const httplib::Request& request);
  std::optional<Fault> TakeFault(std::string_view path);

  Server server;
  std::mutex mutex;
};

}  // namespace backend
