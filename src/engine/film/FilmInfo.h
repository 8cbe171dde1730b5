#pragma once

#include <glm/vec2.hpp>

#include <string>

namespace engine {

/// The location of a film, and how to read it.
struct FilmSource {
  std::string address;  // http, https, or the whole path of a file
  bool hls = false;     // treat it as an HLS stream, whatever the address looks like
  int quality = 0;      // among those of an adaptive stream: 0 is the best
  bool withSound = true;
};

/// The facts about a film that are known once it is open.
struct FilmInfo {
  double duration = 0;  // seconds
  double frameRate = 0;
  glm::ivec2 size{0};  // as it is to be shown, in square pixels
  int qualities = 1;
  bool hasSound = false;
};

}  // namespace engine
