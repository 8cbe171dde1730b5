# How every file of ours is compiled. The presets add the optimisation and the sanitizers.
if(NOT CMAKE_CXX_COMPILER_ID STREQUAL Clang)
  message(FATAL_ERROR "This needs Clang, which CMakePresets.json chooses: cmake --preset default")
endif()
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)

add_compile_options(
  -Werror -Wall -Wextra -Wextra-semi -Wnon-virtual-dtor -Woverloaded-virtual -Wsuggest-override -Wunreachable-code
  -Wno-missing-field-initializers  # tables leave out what is usual
  -Wno-deprecated-declarations     # the standard library calls its own old functions in std::stable_sort
  -fcolor-diagnostics)
add_link_options(-fuse-ld=lld -Wl,--as-needed)

# Static libraries only list their objects: nothing is copied.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcST <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qST <TARGET> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_FINISH "")  # lld needs no index

# Worktrees of this repository share what ccache keeps. So nothing that is compiled may tell where its worktree lies:
# paths are written as seen from the top folder.
file(RELATIVE_PATH up ${CMAKE_BINARY_DIR} ${CMAKE_SOURCE_DIR}/)
add_compile_options(-ffile-prefix-map=${up}= -fdebug-compilation-dir=.)
set(CMAKE_CXX_COMPILE_OPTIONS_USE_PCH -include-pch <PCH_FILE>)  # CMake's own way adds a whole path
set(CMAKE_CXX_COMPILER_LAUNCHER
  env GLIBC_TUNABLES=glibc.malloc.hugetlb=1  # large pages save the compiler a fifth of its time
  CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_PCH_EXTSUM=1
  CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ccache)

# Compiles headers once for all targets that say target_precompile_headers(... REUSE_FROM name).
function(add_precompiled_headers name)
  file(CONFIGURE OUTPUT ${name}.cpp CONTENT "")
  add_library(${name} OBJECT ${CMAKE_CURRENT_BINARY_DIR}/${name}.cpp)
  target_include_directories(${name} PRIVATE src)
  target_link_libraries(${name} PRIVATE libraries)
  target_precompile_headers(${name} PRIVATE ${ARGN})
  set_target_properties(${name} PROPERTIES CXX_COMPILER_LAUNCHER ${CMAKE_SOURCE_DIR}/cmake/precompile)
endfunction()
