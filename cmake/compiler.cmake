set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)

find_program(CCACHE ccache)
if(CCACHE AND NOT CMAKE_CXX_COMPILER_LAUNCHER)
  set(CMAKE_CXX_COMPILER_LAUNCHER
      ${CMAKE_COMMAND} -E env
      CCACHE_SLOPPINESS=pch_defines,time_macros
      CCACHE_NOHASHDIR=1
      CCACHE_BASEDIR=${PROJECT_SOURCE_DIR}
      ${CCACHE})
endif()

# The compiler needs up to 700 MB per file, so compile fewer at once where memory is short.
execute_process(COMMAND ${PROJECT_SOURCE_DIR}/tools/room-for 700
  OUTPUT_VARIABLE compilers OUTPUT_STRIP_TRAILING_WHITESPACE COMMAND_ERROR_IS_FATAL ANY)
set_property(GLOBAL PROPERTY JOB_POOLS compilers=${compilers})
set(CMAKE_JOB_POOL_COMPILE compilers)

add_library(velmora-options INTERFACE)
target_compile_options(velmora-options INTERFACE
  -Wall -Wextra -Wpedantic
  $<$<VERSION_LESS:$<CXX_COMPILER_VERSION>,13>:-Werror>   # a newer compiler's warnings must not stop the build
  -Wno-invalid-offsetof          # RECORD stores member offsets of classes with virtual functions
  -Wno-missing-field-initializers
  -ffp-contract=off              # the game's formulas round after every step
  $<$<CONFIG:Debug>:-g1>)
# Stops a test on any access outside a container, even without sanitizers.
target_compile_definitions(velmora-options INTERFACE $<$<CONFIG:Debug>:_GLIBCXX_ASSERTIONS>)
if(CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
  target_compile_options(velmora-options INTERFACE
    -fpch-preprocess
    # False positives of GCC 12 about std::string in optimised builds.
    -Wno-stringop-overflow -Wno-stringop-overread -Wno-array-bounds -Wno-restrict
    # GCC mistakes files that are compiled as one for headers.
    -Wno-subobject-linkage)
endif()
target_link_options(velmora-options INTERFACE -fuse-ld=mold)

if(VELMORA_SANITIZE)
  # Without optimisation, which would double the compile time with sanitizers.
  target_compile_options(velmora-options INTERFACE
    -Wno-maybe-uninitialized       # false positives in sanitized code
    -fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
  # With strong address randomisation, the kernel may load a program where GCC 12's sanitizer needs the memory.
  target_link_options(velmora-options INTERFACE -fsanitize=address,undefined -no-pie)
else()
  target_compile_options(velmora-options INTERFACE $<$<CONFIG:Debug>:-O1>)
endif()
