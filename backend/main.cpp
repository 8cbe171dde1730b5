#include "Backend.h"

#include <malloc.h>
#include <sys/prctl.h>
#include <unistd.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <exception>
#include <optional>
#include <string>
#include <string_view>
#include <thread>

/// The backend ends when its standard input closes or its parent process ends, so that no process is left behind.
int main(int count, char** words) {
  backend::Options options;
  for (int i = 1; i < count; ++i) {
    const std::string_view option = words[i];
    if (option == "--control") {
      options.control = true;
      continue;
    }
    const std::string value = ++i < count ? words[i] : "";
    if (option == "--port") {
      options.port = std::atoi(value.c_str());
    } else if (option == "--store") {
      options.store = value;
    } else if (option == "--data") {
      options.data = value;
    } else if (option == "--content") {
      options.content = value;
    } else {
      std::fprintf(stderr, "backend: unknown option %s\n", option.data());
      return 2;
    }
  }
  prctl(PR_SET_PDEATHSIG, SIGTERM);
  // A password's hash takes 16 MB, which the C library would otherwise keep for each thread that has computed one.
  mallopt(M_ARENA_MAX, 1);
  mallopt(M_MMAP_THRESHOLD, 1 << 20);

  std::optional<backend::Backend> backend;
  try {
    backend.emplace(options);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "backend: %s\n", error.what());
    return 1;
  }
  const int port = backend->Open();
  if (port <= 0) {
    std::fprintf(stderr, "backend: port %d is not free\n", options.port);
    return 1;
  }
  std::thread([&] { backend->Serve(); }).detach();
  std::printf("listening on http://127.0.0.1:%d\nmessages arrive at http://127.0.0.1:%d/post?key=%s\n", port, port,
              backend->postKey.c_str());
  std::fflush(stdout);

  char ignored[256];
  while (read(STDIN_FILENO, ignored, sizeof ignored) > 0) {
  }
  // Exits without cleaning up: open connections would delay that for seconds, and the store is consistent after each
  // answer.
  std::_Exit(0);
}
