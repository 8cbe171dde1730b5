# Pictures and spoken lines lie in assets/ and content/, for all presets. Each build runs these scripts, which know what is
# new. flock keeps two builds apart, such as an IDE's and one of another preset.
add_custom_target(pictures WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} VERBATIM COMMENT "Inking new pictures"
  COMMAND flock look/tools/place look/tools/place assets)
add_custom_target(voices WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} VERBATIM COMMENT "Speaking new lines"
  COMMAND flock tools/speak tools/speak)
