#pragma once

#include <sys/resource.h>

#include <csignal>

/// While it lives nothing can be written: files can be read, deleted and made, but stay empty. With some room, they
/// grow to so many bytes.
class FullDisk {
 public:
  explicit FullDisk(rlim_t room = 0) {
    std::signal(SIGXFSZ, SIG_IGN);
    getrlimit(RLIMIT_FSIZE, &before);
    const rlimit limit{room, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &limit);
  }
  ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
  FullDisk(const FullDisk&) = delete;

 private:
  rlimit before{};
};
