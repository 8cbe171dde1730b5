# The libraries that we stand on. Their headers never warn.
find_package(Boost 1.81 CONFIG REQUIRED COMPONENTS json)
find_package(GTest REQUIRED)
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(benchmark REQUIRED)
pkg_check_modules(PACKAGES REQUIRED IMPORTED_TARGET
  sdl2 glesv2 egl glu pangocairo freetype2 librsvg-2.0 libpng libjpeg pugixml openal sndfile libcurl openssl fmt box2d)
pkg_check_modules(FILMS REQUIRED libavformat libavcodec libswresample libswscale)  # not linked: see engine/film/Libav.h
pkg_check_modules(SECRET REQUIRED libsecret-1)  # not linked either: see engine/native/Credentials.cpp
# src/engine/page/host/WebKitVersions.h fits both.
pkg_search_module(WEBKIT REQUIRED IMPORTED_TARGET wpe-webkit-2.0 wpe-webkit-1.1)
pkg_check_modules(WEBKIT_PICTURES REQUIRED IMPORTED_TARGET wpebackend-fdo-1.0 wayland-server)
# backend/HttpVersions.h fits versions 0.11, 0.18 and 0.41.
pkg_check_modules(BACKEND_PACKAGES REQUIRED IMPORTED_TARGET cpp-httplib>=0.11.4 sqlite3 libqrencode)
pkg_check_modules(ZBAR REQUIRED IMPORTED_TARGET zbar)  # reads QR codes in tests
pkg_check_modules(YARDSTICKS REQUIRED IMPORTED_TARGET pixman-1)  # what benchmarks compare with

add_library(libraries INTERFACE)
target_link_libraries(libraries INTERFACE PkgConfig::PACKAGES Boost::json Threads::Threads mp3lame)

# What nearly every file includes, compiled once for the engine, for what stands on it, and for tests.
set(library_headers
  <boost/describe.hpp> <boost/mp11.hpp> <fmt/format.h> <glm/glm.hpp> <glm/gtc/quaternion.hpp>
  <algorithm> <array> <chrono> <cmath> <coroutine> <cstdint> <exception> <filesystem> <functional> <limits> <map>
  <memory> <optional> <set> <span> <string> <string_view> <tuple> <type_traits> <typeindex> <unordered_map>
  <unordered_set> <utility> <variant> <vector>)
set(engine_headers
  <engine/assets/Asset.h> <engine/base/Event.h> <engine/base/Log.h> <engine/fields/Describe.h>
  <engine/fields/WiredEvent.h> <engine/routine/Routine.h> <engine/scene/Component.h> <engine/scene/World.h>
  <engine/tween/Tween.h>)
add_precompiled_headers(library-headers ${library_headers})
target_compile_options(library-headers PRIVATE ${BUSY_FLAGS})
add_precompiled_headers(backend-headers <boost/json.hpp> <fmt/format.h> <httplib.h> <filesystem>)
target_link_libraries(backend-headers PRIVATE PkgConfig::BACKEND_PACKAGES)
add_precompiled_headers(engine-headers ${library_headers} ${engine_headers})
add_precompiled_headers(test-headers ${library_headers} ${engine_headers} <gmock/gmock.h> <gtest/gtest.h>)
target_link_libraries(test-headers PRIVATE GTest::gmock)
