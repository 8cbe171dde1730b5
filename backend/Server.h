#pragma once

#include "HttpVersions.h"

#include <condition_variable>
#include <list>
#include <mutex>

namespace backend {

/// Uses the HTTP library for requests and answers, but manages the connections itself. Every program on this machine
/// and every web page in a browser can connect, and none of them may block the others or crash the backend.
class Server : public HttpServer {
 public:
  /// The handler gets all requests, except those of foreign pages.
  explicit Server(Handler handler);
  ~Server() override;

  /// Opens a port on this machine; 0 means any free one. Returns its number, or -1.
  int Open(int port);
  /// Never returns.
  void Serve();

 private:
  class Connection;

  void Accept(int socket);
  void Answer(Connection& connection);
  /// Closes the connection on which the server has waited longest for the client. Returns false if it waits for none.
  bool MakeRoom(std::unique_lock<std::mutex>& lock);

  std::mutex mutex;
  std::list<Connection> connections;  // each with its own thread
  std::condition_variable hasLeft;
};

}  // namespace backend
