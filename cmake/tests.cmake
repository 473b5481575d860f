enable_testing()
include(GoogleTest)

file(GLOB_RECURSE test_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/tests/*.cpp)
if(test_sources)
  add_executable(velmora-tests ${test_sources})
  foreach(part velmora-engine velmora-game velmora-server-parts velmora-content-tools)
    if(TARGET ${part})
      target_link_libraries(velmora-tests PRIVATE ${part})
    endif()
  endforeach()
  target_include_directories(velmora-tests PRIVATE ${PROJECT_SOURCE_DIR})
  target_compile_definitions(velmora-tests PRIVATE
    VELMORA_SOURCE_DIR="${PROJECT_SOURCE_DIR}"
    VELMORA_CONTENT_DIR="${VELMORA_CONTENT}"
    VELMORA_PICTURES_DIR="${PROJECT_SOURCE_DIR}/build/pictures")
  target_link_libraries(velmora-tests PRIVATE GTest::gmock GTest::gtest_main OpenSSL::SSL)
  target_precompile_headers(velmora-tests REUSE_FROM velmora-engine)
endif()

file(GLOB_RECURSE bench_sources CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/bench/*.cpp)
if(bench_sources AND NOT VELMORA_SANITIZE)
  add_executable(velmora-bench ${bench_sources})
  foreach(part velmora-engine velmora-game velmora-server-parts velmora-content-tools)
    if(TARGET ${part})
      target_link_libraries(velmora-bench PRIVATE ${part})
    endif()
  endforeach()
  target_include_directories(velmora-bench PRIVATE ${PROJECT_SOURCE_DIR})
  target_compile_definitions(velmora-bench PRIVATE
    VELMORA_SOURCE_DIR="${PROJECT_SOURCE_DIR}" VELMORA_CONTENT_DIR="${VELMORA_CONTENT}")
  target_link_libraries(velmora-bench PRIVATE benchmark::benchmark_main yaml-cpp)
endif()
