#pragma once

#include <httplib.h>

#include <condition_variable>
#include <list>
#include <mutex>

namespace backend {

/// The HTTP library reads requests and writes answers; the connections are ours. Every program of this machine can
/// connect, and so can any web page in a browser: none of them may keep the others out, or end the backend.
class Server : public httplib::Server {
 public:
  /// The handler gets all requests, except those of foreign pages.
  explicit Server(Handler handler);
  ~Server() override;

  /// Opens a port of this machine, any free one for 0. Returns which one it is, or -1.
  int Open(int port);
  /// Never returns.
  void Serve();

 private:
  class Connection;

  void Accept(int socket);
  void Answer(Connection& connection);
  /// Ends the connection that has let us wait for the longest time. Returns false if all requests have come, and are
  /// being answered.
  bool MakeRoom(std::unique_lock<std::mutex>& lock);

  std::mutex mutex;
  std::list<Connection> connections;  // each has a thread of its own
  std::condition_variable hasLeft;
};

}  // namespace backend
