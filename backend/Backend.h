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
  bool control = false;  // tests and scripted runs may ask for anything below /control/
};

/// The local stand-in for the product's backend. It answers with the routes of subjects/. Tests can make it fail, and
/// read what it was sent.
class Backend {
 public:
  explicit Backend(Options options);
  ~Backend();

  /// Opens the port and tells which one it is.
  int Open();
  void Serve();

  /// Seconds since 1970. With `control` the clock stands still, and only /control/later advances it.
  std::int64_t Now() const;

  /// Answers other calls while something slow runs. What the current call has written by then is kept.
  void Aside(const std::function<void()>& work);

  const Options options;
  const Rules rules;
  Store store;
  const std::int64_t startedAt;
  const std::string postKey;  // opens the post box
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
