# The system's libraries, gathered in one target. Their headers never warn.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
pkg_check_modules(SYSTEM_LIBRARIES REQUIRED IMPORTED_TARGET
  sdl2 glesv2 egl glu pangocairo librsvg-2.0 pugixml openal sndfile libcurl openssl fmt box2d)
pkg_check_modules(BACKEND_LIBRARIES REQUIRED IMPORTED_TARGET cpp-httplib sqlite3)
find_package(Boost 1.81 REQUIRED COMPONENTS json)

add_library(libraries INTERFACE)
target_link_libraries(libraries INTERFACE PkgConfig::SYSTEM_LIBRARIES Boost::json Threads::Threads)
