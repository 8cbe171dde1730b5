#include "engine/native/Desktop.h"

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/run/Application.h"
#include "engine/scene/World.h"
#include "engine/web/WebRequest.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cctype>
#include <cstring>
#include <thread>

namespace engine {
namespace {

struct State {
  std::vector<std::vector<std::string>> asked;
  bool reachable = false;
};
State& TheState() { return World::Get().Part<State>(); }

/// Starts a program with exactly these arguments, without a shell.
void Start(std::vector<std::string> words) {
  State& state = TheState();
  state.asked.push_back(words);
  if (!state.reachable) return;

  std::vector<char*> arguments;
  for (std::string& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  for (const int file : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO}) {
    posix_spawn_file_actions_addopen(&files, file, "/dev/null", O_RDWR, 0);
  }
  pid_t process = 0;
  const int error = posix_spawnp(&process, arguments[0], &files, nullptr, arguments.data(), environ);
  posix_spawn_file_actions_destroy(&files);
  if (error) {
    log::Warning("{} can't be started: {}", words[0], std::strerror(error));
  } else {
    std::thread([process] { waitpid(process, nullptr, 0); }).detach();
  }
}

bool MayBeOpened(const std::string& address) {
  constexpr std::string_view kSchemes[] = {"http", "https", "market", "itms-apps", "appmarket", "mimarket"};
  const auto colon = address.find("://");
  const std::string scheme = utf8::Lowered(address.substr(0, colon));
  return colon != std::string::npos && std::ranges::find(kSchemes, scheme) != std::end(kSchemes) &&
         std::ranges::all_of(address, [](unsigned char c) { return c > ' ' && c != 0x7F; });
}

}  // namespace

bool Desktop::OpenAddress(const std::string& address) {
  if (!MayBeOpened(address)) {
    log::Error("only web and store addresses are opened, not {}", AddressForLog(address));
    return false;
  }
  Start({"xdg-open", address});
  return true;
}

void Desktop::ShowNote(const std::string& title, const std::string& text) {
  Start({"notify-send", "--app-name=" + Application::DisplayName(), "--", title, text});
}

const std::vector<std::vector<std::string>>& Desktop::Asked() { return TheState().asked; }
bool Desktop::IsReachable() { return TheState().reachable; }
void Desktop::SetReachable(bool on) { TheState().reachable = on; }

}  // namespace engine
