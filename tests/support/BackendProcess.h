#pragma once

#include <sys/types.h>

#include <map>
#include <string>
#include <string_view>
#include <vector>

/// The local backend, started with an empty store for a test and ended with it.
class BackendProcess {
 public:
  /// More options for the program, such as {"--content", folder}. Without `control` it is as a person starts it.
  explicit BackendProcess(std::vector<std::string> options = {}, bool control = true);
  ~BackendProcess();
  BackendProcess(const BackendProcess&) = delete;
  BackendProcess& operator=(const BackendProcess&) = delete;

  /// "http://127.0.0.1:40123"
  const std::string& Address() const { return address; }
  /// The post box's address, with its key.
  const std::string& PostBox() const { return postBox; }
  pid_t Process() const { return process; }

  /// {"path": "/gms/privacy/", "times": 1, "refuse": true}; backend/Fault.h lists what can go wrong.
  void AddFault(std::string_view json);
  void ClearFaults();

  /// Replaces fields of a record in backend/data/: ("configuration/gameData", R"({"reviewMode": false})").
  void ChangeSample(const std::string& name, std::string_view json);

  struct Section {
    std::string name, fileName, contentType, body;
  };
  struct Request {
    std::string method, path, target;
    std::map<std::string, std::string> query, headers;
    std::string body;
    std::vector<Section> sections;
  };
  /// What came in for a path, or for all that begin like one that ends in "*", oldest first.
  std::vector<Request> Requests(const std::string& path = "*");

  /// Asks for anything below /control/, and throws where that is refused.
  std::string Control(const char* method, const std::string& path, std::string_view body = {});

 private:
  pid_t process = 0;
  int input = -1;
  std::string address, postBox;
};
