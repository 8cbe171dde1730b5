#include "engine/film/Libav.h"

#include <dlfcn.h>
#include <fmt/format.h>

#include <stdexcept>
#include <vector>

namespace engine {
namespace {

Libav Load() {
  std::vector<void*> libraries;  // with them come libavcodec, libavutil and libswresample
  for (const char* name : {"libavformat.so." AV_STRINGIFY(LIBAVFORMAT_VERSION_MAJOR),
                           "libswscale.so." AV_STRINGIFY(LIBSWSCALE_VERSION_MAJOR)}) {
    libraries.push_back(dlopen(name, RTLD_LAZY | RTLD_LOCAL));
    if (!libraries.back()) throw std::runtime_error(fmt::format("films need {}", dlerror()));
  }
  const auto find = [&](const char* name) {
    for (void* library : libraries) {
      if (void* found = dlsym(library, name)) return found;
    }
    throw std::runtime_error(fmt::format("libav has no {}", name));
  };
  Libav av{};
#define ENGINE_FIND(name) av.name = reinterpret_cast<decltype(av.name)>(find(#name));
  ENGINE_LIBAV_CALLS(ENGINE_FIND)
#undef ENGINE_FIND
  av.av_log_set_level(AV_LOG_QUIET);  // it would log complete addresses, including secret keys
  return av;
}

}  // namespace

const Libav& Libav::Get() {
  static const Libav loaded = Load();
  return loaded;
}

int Libav::Check(int result, std::string_view what) {
  if (result >= 0) return result;
  char reason[AV_ERROR_MAX_STRING_SIZE] = "";
  Get().av_strerror(result, reason, sizeof reason);
  throw std::runtime_error(fmt::format("{} ({})", what, reason));
}

}  // namespace engine
