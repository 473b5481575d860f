set(all_parts velmora-game velmora-server-parts velmora-content-tools)

file(GLOB_RECURSE test_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/*.cpp)
velmora_program(velmora-tests "${test_sources}" ${all_parts} GTest::gmock GTest::gtest_main OpenSSL::SSL)
target_compile_definitions(velmora-tests PRIVATE
  VELMORA_SOURCE_DIR="${PROJECT_SOURCE_DIR}"
  VELMORA_CONTENT_DIR="${VELMORA_CONTENT}"
  VELMORA_PICTURES_DIR="${PROJECT_SOURCE_DIR}/build/pictures")

if(NOT VELMORA_SANITIZE)
  file(GLOB_RECURSE bench_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/bench/*.cpp)
  # What is measured in a fight is set up as the tests do it.
  list(APPEND bench_sources tests/battle/hud/HudWorld.cpp tests/battle/rules/FightWorld.cpp
    tests/battle/units/Arena.cpp tests/play/LocalServer.cpp tests/play/Player.cpp)
  velmora_program(velmora-bench "${bench_sources}" ${all_parts} benchmark::benchmark_main)
  target_compile_definitions(velmora-bench PRIVATE
    VELMORA_SOURCE_DIR="${PROJECT_SOURCE_DIR}" VELMORA_CONTENT_DIR="${VELMORA_CONTENT}"
    VELMORA_PICTURES_DIR="${PROJECT_SOURCE_DIR}/build/pictures")
endif()
