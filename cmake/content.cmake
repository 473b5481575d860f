# The game's settings lie in its content under a cipher. Each build tree draws its key and vector once; the game
# and the tool that enciphers read them from "SettingsCipher.h".
set(cipher_header ${PROJECT_BINARY_DIR}/generated/SettingsCipher.h)
if(NOT EXISTS ${cipher_header})
  foreach(part "key;32" "vector;16")
    list(GET part 0 name)
    list(GET part 1 size)
    execute_process(COMMAND head -c ${size} /dev/urandom COMMAND base64 -w 0
      OUTPUT_VARIABLE cipher_${name} COMMAND_ERROR_IS_FATAL ANY)
  endforeach()
  file(CONFIGURE OUTPUT ${cipher_header} @ONLY CONTENT [[
#pragma once

#include <string_view>

// Drawn by the build; both are base64 text.
struct SettingsCipher {
    static constexpr std::string_view Key = "@cipher_key@";
    static constexpr std::string_view Vector = "@cipher_vector@";
};
]])
endif()
target_include_directories(velmora-options INTERFACE ${PROJECT_BINARY_DIR}/generated)

# What the build makes of content/ stands in ${VELMORA_CONTENT}; the tool itself skips what has not changed.
set(VELMORA_CONTENT ${PROJECT_BINARY_DIR}/content)
add_custom_target(content ALL
  COMMAND velmora-content ${PROJECT_SOURCE_DIR}/content ${VELMORA_CONTENT} ${PROJECT_SOURCE_DIR}/build/settings.yaml
  COMMENT "Making pictures, sounds and bundles"
  USES_TERMINAL)
