#pragma once

#include "Fault.h"
#include "Store.h"

#include <boost/json/object.hpp>

#include <deque>
#include <filesystem>
#include <mutex>
#include <string>
#include <vector>

namespace httplib {
class Server;
}

namespace backend {

struct Options {
  int port = 0;                                        // 0: any free one
  std::string store;                                   // a file, or empty for memory
  std::filesystem::path data = "backend/data";         // sample records
  std::filesystem::path content = "content";           // the course
  std::filesystem::path pictures = "assets/pictures";  // for web pages
  std::filesystem::path films = "build/films";
  std::filesystem::path editions = "assets/editions";
};

/// The maker's backend, played on this machine. It answers with the routes of subjects/, goes wrong
/// on purpose where a test wants it to, and remembers what it was sent.
class Backend {
 public:
  explicit Backend(Options options);
  ~Backend();

  /// Opens the port and tells which one it is.
  int Open();
  void Serve();

  const Options options;
  Store store;
  std::vector<Fault> faults;
  std::deque<boost::json::object> requests;  // as "/control/requests" shows them, oldest first

 private:
  void Answer(const httplib::Request& request, httplib::Response& response);
  void Remember(const httplib::Request& request);
  std::optional<Fault> TakeFault(std::string_view path);

  std::unique_ptr<httplib::Server> server;
  std::mutex mutex;
};

}  // namespace backend
