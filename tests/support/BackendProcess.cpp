/*
 * Runs the backend as a child process and steers it over HTTP. The constructor starts the program
 * with a pipe at its standard input and another at its output, and learns the two addresses from
 * the first two lines it prints. After that Control carries all requests below /control/, and the
 * other methods wrap it. The input pipe stays open as long as the object lives; the destructor
 * closes it and waits for the child to exit.
 */
#include "support/BackendProcess.h"

#include "engine/base/Base64.h"

#include <boost/json/parse.hpp>
#include <boost/json/value_to.hpp>
#include <fcntl.h>
#include <httplib.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <stdexcept>

namespace {

std::string Text(const boost::json::value& object, const char* field) {
  return boost::json::value_to<std::string>(object.at(field));
}

}  // namespace

BackendProcess::BackendProcess(std::vector<std::string> options, bool control) {
  // The program is looked for beside the running test, whatever the working folder is.
  const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "backend";
  if (control) options.emplace_back("--control");
  // All options must be in place before the pointers are taken below, since a growing vector may
  // move its strings.
  options.insert(options.begin(), program);
  std::vector<char*> words;
  for (std::string& option : options) words.push_back(option.data());
  words.push_back(nullptr);

  int toChild[2], fromChild[2];
  // With O_CLOEXEC the child keeps just the two ends copied by dup2. If it inherited the writing
  // end of its own input, it would not see that input end when the test closes it.
  if (pipe2(toChild, O_CLOEXEC) != 0 || pipe2(fromChild, O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_adddup2(&actions, toChild[0], STDIN_FILENO);
  posix_spawn_file_actions_adddup2(&actions, fromChild[1], STDOUT_FILENO);
  const int failed = posix_spawn(&process, program.c_str(), &actions, nullptr, words.data(), environ);
  posix_spawn_file_actions_destroy(&actions);
  close(toChild[0]);
  // While the test held this end too, reading would not end if the child died early.
  close(fromChild[1]);
  input = toChild[1];

  const auto readAddress = [&] {
    std::string line;
    // Reads single bytes so that nothing of the second line is swallowed with the first.
    for (char c; !failed && read(fromChild[0], &c, 1) == 1 && c != '\n';) line += c;
    return line.substr(std::min(line.find("http://"), line.size()));
  };
  address = readAddress();
  postBox = readAddress();
  close(fromChild[0]);
  if (postBox.empty()) throw std::runtime_error("the backend did not start: " + program);
}

BackendProcess::~BackendProcess() {
  close(input);
  // waitpid would take 0 to mean any child of the process group.
  if (process > 0) waitpid(process, nullptr, 0);
}

std::string BackendProcess::Control(const char* method, const std::string& path, std::string_view body) {
  httplib::Client client(address);
  client.set_read_timeout(60);  // a busy machine takes its time over a password
  httplib::Request request;
  request.method = method;
  request.path = "/control/" + path;
  request.body = body;
  const auto answer = client.send(request);
  if (!answer || answer->status != 200) {
    throw std::runtime_error("the backend refused " + path + ": " + (answer ? answer->body : "no answer"));
  }
  return answer->body;
}

void BackendProcess::AddFault(std::string_view json) { Control("POST", "faults", json); }
void BackendProcess::ClearFaults() { Control("POST", "recover"); }
void BackendProcess::ChangeSample(const std::string& name, std::string_view json) {
  Control("POST", "samples/" + name, json);
}

std::vector<BackendProcess::Request> BackendProcess::Requests(const std::string& path) {
  std::vector<Request> requests;
  const boost::json::value answer = boost::json::parse(Control("GET", "requests?path=" + path));
  for (const auto& entry : answer.as_array()) {
    Request& request = requests.emplace_back();
    request.method = Text(entry, "method");
    request.path = Text(entry, "path");
    request.target = Text(entry, "target");
    request.query = boost::json::value_to<std::map<std::string, std::string>>(entry.at("query"));
    request.headers = boost::json::value_to<std::map<std::string, std::string>>(entry.at("headers"));
    // Bodies travel as Base64 because JSON text can't hold arbitrary bytes, such as those of a
    // recording.
    request.body = engine::FromBase64(Text(entry, "body"));
    for (const auto& section : entry.at("sections").as_array()) {
      request.sections.push_back({Text(section, "name"), Text(section, "fileName"), Text(section, "contentType"),
                                  engine::FromBase64(Text(section, "body"))});
    }
  }
  return requests;
}
