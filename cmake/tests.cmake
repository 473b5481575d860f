set(all_parts velmora-game velmora-server-parts velmora-content-tools)

velmora_sources(test_sources ${PROJECT_SOURCE_DIR}/tests)
add_executable(velmora-tests ${test_sources})
target_link_libraries(velmora-tests PRIVATE velmora-engine ${all_parts} GTest::gmock GTest::gtest_main OpenSSL::SSL)
# They share what players run, but each of them runs once.
target_compile_options(velmora-tests PRIVATE $<$<CONFIG:Release>:-O1>)
target_precompile_headers(velmora-tests PRIVATE <engine/Precompiled.h> <gmock/gmock.h> <gtest/gtest.h>)

# Where things lie on this machine, for those few who ask: as a definition of everybody's it would keep two
# checkouts from sharing what the compiler has done.
file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/places/Places.h @ONLY CONTENT [[
#pragma once

#define VELMORA_SOURCE_DIR "@PROJECT_SOURCE_DIR@"
#define VELMORA_CONTENT_DIR "@VELMORA_CONTENT@"
#define VELMORA_PICTURES_DIR "@PROJECT_SOURCE_DIR@/build/pictures"
]])
target_include_directories(velmora-tests PRIVATE ${PROJECT_BINARY_DIR}/places)

# Only when asked for: a peer that it measures against has a package of its own.
if(NOT VELMORA_SANITIZE)
  velmora_sources(bench_sources ${PROJECT_SOURCE_DIR}/bench)
  # What is measured in a fight is set up as the tests do it.
  list(APPEND bench_sources tests/battle/hud/HudWorld.cpp tests/battle/rules/FightWorld.cpp
    tests/battle/units/Arena.cpp tests/play/FlashMeter.cpp tests/play/LocalServer.cpp tests/play/Player.cpp)
  velmora_program(velmora-bench "${bench_sources}" ${all_parts} GTest::gtest benchmark::benchmark_main)
  target_include_directories(velmora-bench PRIVATE ${PROJECT_BINARY_DIR}/places)
  set_target_properties(velmora-bench PROPERTIES EXCLUDE_FROM_ALL ON)
endif()
