# The films that tests and benchmarks play lie beside their programs.
foreach(program tests benchmarks)
  set(done ${CMAKE_BINARY_DIR}/films-for-${program}/done)
  add_custom_command(OUTPUT ${done} DEPENDS tools/make-test-films
    COMMAND ${CMAKE_SOURCE_DIR}/tools/make-test-films ${program} ${CMAKE_BINARY_DIR}/films-for-${program} VERBATIM)
  add_custom_target(films-for-${program}-made DEPENDS ${done})
  add_dependencies(${program}-engine-film films-for-${program}-made)
endforeach()
add_dependencies(tests-app films-for-tests-made)  # for the intro

# The course's films are played by the application; the tool itself knows which of them are new.
add_custom_target(films USES_TERMINAL VERBATIM COMMENT "Making new films"
  COMMAND ${CMAKE_SOURCE_DIR}/tools/make-films $<TARGET_FILE:application>)
add_dependencies(tests-app films)
