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

# The largest sources take the compiler some 700 MB each: where memory is short, fewer are compiled at once.
execute_process(COMMAND ${PROJECT_SOURCE_DIR}/tools/room-for 700
  OUTPUT_VARIABLE compilers OUTPUT_STRIP_TRAILING_WHITESPACE COMMAND_ERROR_IS_FATAL ANY)
set_property(GLOBAL PROPERTY JOB_POOLS compilers=${compilers})
set(CMAKE_JOB_POOL_COMPILE compilers)

add_library(velmora-options INTERFACE)
target_compile_options(velmora-options INTERFACE
  -Wall -Wextra -Wpedantic
  $<$<VERSION_LESS:$<CXX_COMPILER_VERSION>,13>:-Werror>   # what a newer compiler warns of keeps nobody from playing
  -Wno-invalid-offsetof          # field tables hold offsets of members of classes with virtual functions
  -Wno-missing-field-initializers
  -ffp-contract=off              # the game's formulas round each step on its own
  $<$<CONFIG:Debug>:-g1>)
# A step outside a container ends the test at once, also where no sanitizer looks.
target_compile_definitions(velmora-options INTERFACE $<$<CONFIG:Debug>:_GLIBCXX_ASSERTIONS>)
if(CMAKE_CXX_COMPILER_ID STREQUAL "GNU")
  target_compile_options(velmora-options INTERFACE
    -fpch-preprocess
    # Optimised, GCC 12 sees overflows in std::string that are none.
    -Wno-stringop-overflow -Wno-stringop-overread -Wno-array-bounds -Wno-restrict
    # It takes files that are compiled as one for headers.
    -Wno-subobject-linkage)
endif()
target_link_options(velmora-options INTERFACE -fuse-ld=mold)

if(VELMORA_SANITIZE)
  # Not optimised: that would double the time that the sanitizers' code takes to compile.
  target_compile_options(velmora-options INTERFACE
    -Wno-maybe-uninitialized       # the sanitizers' own code confuses this warning
    -fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
  # Kernels that scatter programs widely may put one into the memory that GCC 12's sanitizer keeps for itself.
  target_link_options(velmora-options INTERFACE -fsanitize=address,undefined -no-pie)
else()
  target_compile_options(velmora-options INTERFACE $<$<CONFIG:Debug>:-O1>)
endif()
