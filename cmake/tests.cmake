set(all_parts velmora-game velmora-server-parts velmora-content-tools)

velmora_sources(test_sources ${PROJECT_SOURCE_DIR}/tests)
add_executable(velmora-tests ${test_sources})
target_link_libraries(velmora-tests PRIVATE velmora-engine ${all_parts} GTest::gmock GTest::gtest_main OpenSSL::SSL)
# They use the players' build of the game, but each test runs only once: optimise less.
target_compile_options(velmora-tests PRIVATE $<$<CONFIG:Release>:-O1>)
target_precompile_headers(velmora-tests PRIVATE <engine/Precompiled.h> <gmock/gmock.h> <gtest/gtest.h>)

# Paths on this machine, in a header for the few files that need them: as definitions for all files they would keep two
# checkouts from sharing the compiler's cache.
file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/places/Places.h @ONLY CONTENT [[
#pragma once

#define VELMORA_SOURCE_DIR "@PROJECT_SOURCE_DIR@"
#define VELMORA_CONTENT_DIR "@VELMORA_CONTENT@"
#define VELMORA_PICTURES_DIR "@PROJECT_SOURCE_DIR@/build/pictures"
]])
target_include_directories(velmora-tests PRIVATE ${PROJECT_BINARY_DIR}/places)

# Only built on request: it needs packages that nothing else does (see docs/development.md).
if(NOT VELMORA_SANITIZE)
  velmora_sources(bench_sources ${PROJECT_SOURCE_DIR}/bench)
  # Benchmarks of battles use the tests' setup.
  list(APPEND bench_sources tests/battle/hud/HudWorld.cpp tests/battle/rules/FightWorld.cpp
    tests/battle/units/Arena.cpp tests/play/FlashMeter.cpp tests/play/LocalServer.cpp tests/play/Player.cpp)
  velmora_program(velmora-bench "${bench_sources}" ${all_parts} GTest::gtest benchmark_main benchmark)
  target_include_directories(velmora-bench PRIVATE ${PROJECT_BINARY_DIR}/places)
  set_target_properties(velmora-bench PROPERTIES EXCLUDE_FROM_ALL ON)
endif()
