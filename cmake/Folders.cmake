# Every target comes from a folder: a new, moved or removed file needs no edit here.

# src/ has a static library for each folder, linked to those below it. The last one holds all others.
# Beside each stands classes-LIBRARY with RegisterAllClasses(): it calls the function RegisterFOLDER() of each file of that
# name, up to this library. Programs link it.
set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS src/layers.txt)
file(STRINGS src/layers.txt layers REGEX "^[^#]")
list(TRANSFORM layers REPLACE " .*" "")
set(folders_of_layers ${layers})
list(TRANSFORM layers REPLACE "^engine/.*" engine)  # they are one library
list(REMOVE_DUPLICATES layers)
set(uppermost libraries)
set(busy_layers engine lesson/painting)  # they work on every vertex or pixel: optimised even where the rest is not
foreach(layer ${layers})
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS src/${layer}/*.cpp)
  list(FILTER sources EXCLUDE REGEX "/src/engine/page/host/")
  if(sources)
    string(REPLACE / - library ${layer})
    add_library(${library} STATIC ${sources})
    target_include_directories(${library} PUBLIC src)
    target_link_libraries(${library} PUBLIC ${uppermost})
    if(layer IN_LIST busy_layers)
      target_compile_options(${library} PRIVATE ${BUSY_FLAGS})
      target_precompile_headers(${library} REUSE_FROM library-headers)
    else()
      target_precompile_headers(${library} REUSE_FROM engine-headers)
    endif()
    set(uppermost ${library})
    set(own_folders ${folders_of_layers})
    list(FILTER own_folders INCLUDE REGEX "^${layer}(/|$)")
    foreach(folder ${own_folders})
      file(GLOB_RECURSE sources RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS src/${folder}/Register*.cpp)
      foreach(source ${sources})
        cmake_path(GET source STEM name)
        string(APPEND declarations "void ${name}();\n")
        string(APPEND calls "  ${name}();\n")
      endforeach()
    endforeach()
    file(CONFIGURE OUTPUT classes/${library}.cpp CONTENT "${declarations}\nvoid RegisterAllClasses() {\n${calls}}\n")
    add_library(classes-${library} STATIC ${CMAKE_BINARY_DIR}/classes/${library}.cpp)
    target_link_libraries(classes-${library} PUBLIC ${library})
  endif()
  set(library_of_${layer} ${uppermost})
endforeach()
# Their tests also play whole runs, and sign in families as scripts do.
set(library_of_app ${uppermost})
set(library_of_content ${uppermost})

# Without a graphics card these touch every pixel, and need the compiler to do several at once.
if(BUSY_FLAGS)
  set_source_files_properties(src/engine/drawing/Raster.cpp src/engine/drawing/CpuTextures.cpp src/engine/window/Window.cpp
    PROPERTIES COMPILE_OPTIONS -O2)
endif()
# The neural network that listens is too slow without optimisation. Precompiled headers are made without.
file(GLOB sources CONFIGURE_DEPENDS src/speech/hearing/*.cpp)
set_source_files_properties(${sources} PROPERTIES COMPILE_OPTIONS -O2 SKIP_PRECOMPILE_HEADERS ON)

set_source_files_properties(src/engine/native/Credentials.cpp PROPERTIES INCLUDE_DIRECTORIES "${SECRET_INCLUDE_DIRS}")

# Adds a program, unless it has no sources yet. Takes its name, the folder's library, SOURCES and the sources.
function(add_program name)
  cmake_parse_arguments(PARSE_ARGV 1 of "" "" SOURCES)
  if(of_SOURCES)
    add_executable(${name} ${of_SOURCES})
    target_include_directories(${name} PRIVATE ${name})
    list(TRANSFORM of_UNPARSED_ARGUMENTS PREPEND classes-)
    target_link_libraries(${name} PRIVATE ${of_UNPARSED_ARGUMENTS})
    target_precompile_headers(${name} REUSE_FROM engine-headers)
    add_dependencies(${name} pictures voices)
  endif()
endfunction()

add_program(application ${uppermost} SOURCES src/main.cpp)
# WebKit is linked with this program alone, which the engine starts for a web page.
add_executable(page-host src/engine/page/host/PageHost.cpp src/engine/page/PageWire.cpp)
target_include_directories(page-host PRIVATE src)
target_compile_options(page-host PRIVATE ${BUSY_FLAGS})
target_link_libraries(page-host PRIVATE PkgConfig::WEBKIT PkgConfig::WEBKIT_PICTURES)
add_dependencies(application page-host)
file(GLOB_RECURSE sources CONFIGURE_DEPENDS backend/*.cpp)
add_executable(backend ${sources})
target_include_directories(backend PRIVATE backend)
target_link_libraries(backend PRIVATE engine PkgConfig::BACKEND_PACKAGES)
target_precompile_headers(backend REUSE_FROM backend-headers)
add_dependencies(backend pictures voices)  # and so the tests, which start it

# Each folder of tools/ that has a main.cpp is a program of that name.
file(GLOB mains CONFIGURE_DEPENDS tools/*/main.cpp)
foreach(main ${mains})
  cmake_path(GET main PARENT_PATH folder)
  cmake_path(GET folder FILENAME name)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  add_program(${name} ${uppermost} SOURCES ${sources})
endforeach()

# What tests share, their main function among it.
file(GLOB_RECURSE sources CONFIGURE_DEPENDS tests/support/*.cpp)
add_library(test-support STATIC ${sources})
target_include_directories(test-support PUBLIC tests)
target_link_libraries(test-support PUBLIC engine PkgConfig::BACKEND_PACKAGES PkgConfig::ZBAR GTest::gtest)
add_dependencies(test-support backend page-host)

# tests/ and benchmarks/ are laid out like src/ and have a program for each of its folders, with the larger ones split once
# more. It links the folder that it is about and those below. ./test and ./bench read which program a folder has.
function(add_programs_for root)
  file(GLOB_RECURSE sources RELATIVE ${CMAKE_SOURCE_DIR}/${root} CONFIGURE_DEPENDS ${root}/*.cpp)
  list(FILTER sources EXCLUDE REGEX "^(support|fuzz)/")
  foreach(source ${sources})
    string(REGEX MATCH "^((engine|lesson|activities)/)?[^/]+/" folder ${source})
    string(REGEX REPLACE "/$" "" folder "${folder}")
    list(APPEND folders "${folder}")
    list(APPEND sources_of_${folder} ${root}/${source})
  endforeach()
  list(REMOVE_DUPLICATES folders)
  set(programs "")
  foreach(folder ${folders})
    string(REGEX MATCH "^[^/]+" outer ${folder})
    set(library ${uppermost})
    foreach(layer ${outer} ${folder})
      if(DEFINED library_of_${layer})
        set(library ${library_of_${layer}})
      endif()
    endforeach()
    string(REPLACE / - name ${root}-${folder})
    add_executable(${name} ${sources_of_${folder}})
    target_include_directories(${name} PRIVATE ${root})
    target_link_libraries(${name} PRIVATE classes-${library} ${ARGN})
    string(APPEND programs "${name} ${root}/${folder}\n")
    if(root STREQUAL tests)
      target_precompile_headers(${name} REUSE_FROM test-headers)
      gtest_discover_tests(${name} TEST_PREFIX "${folder}." WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
        NO_PRETTY_VALUES PROPERTIES TIMEOUT 300 DISCOVERY_TIMEOUT 60)
    else()  # once each, so that none breaks unnoticed
      add_test(NAME benchmarks/${folder} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMAND ${name} --benchmark_min_time=0)
      set_tests_properties(benchmarks/${folder} PROPERTIES TIMEOUT 300 FAIL_REGULAR_EXPRESSION "ERROR OCCURRED")
    endif()
  endforeach()
  file(CONFIGURE OUTPUT ${root}.txt CONTENT "${programs}")
endfunction()

include(GoogleTest)
add_programs_for(tests test-support GTest::gmock)
# Each script of tests/runs/ is a test, and a program's tests are listed when it is linked.
file(GLOB_RECURSE runs RELATIVE ${CMAKE_SOURCE_DIR} CONFIGURE_DEPENDS tests/runs/*.run)
file(CONFIGURE OUTPUT runs.txt CONTENT "${runs}")
set_property(TARGET tests-app APPEND PROPERTY LINK_DEPENDS ${CMAKE_BINARY_DIR}/runs.txt)
add_programs_for(benchmarks benchmark::benchmark_main PkgConfig::YARDSTICKS test-support)
# Without a graphics card the processor draws, so OpenGL has to be asked for.
add_test(NAME engine/drawing.opengl WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  COMMAND env OPENGL=1 $<TARGET_FILE:tests-engine-drawing> --gtest_filter=RendererTest.*)
add_test(NAME checks.code COMMAND ${CMAKE_SOURCE_DIR}/tools/check-code)
add_test(NAME checks.content COMMAND ${CMAKE_SOURCE_DIR}/tools/check-content)
add_test(NAME checks.content-faults WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}/tests/content/faulty
  COMMAND sh -c "'${CMAKE_SOURCE_DIR}/tools/check-content' . | diff found.txt -")
# A person's own command plays a script, and tells whether it held.
add_test(NAME checks.run WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMAND sh -c
  "./run --headless --script tests/runs/start/start.run && echo see Nobody 0 > build/nobody.run && ! ./run --headless --script build/nobody.run")
# Goes through all steps of the course, which takes longer than other scripts may.
add_test(NAME checks.outlines WORKING_DIRECTORY ${CMAKE_SOURCE_DIR}
  COMMAND ./run --headless --script tests/content/outlines.run)
# These bring the build up to date themselves.
set_tests_properties(checks.content checks.content-faults checks.run checks.outlines PROPERTIES RESOURCE_LOCK build)

# Each file of tests/fuzz/ is a program that feeds broken input to something that reads files: see tools/fuzz.
if(FUZZ)
  file(GLOB sources CONFIGURE_DEPENDS tests/fuzz/*.cpp)
  foreach(source ${sources})
    cmake_path(GET source STEM name)
    add_program(${name} framework SOURCES ${source})  # the lowest that reads answers of the backend
    target_link_options(${name} PRIVATE -fsanitize=fuzzer)
  endforeach()
endif()
