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

# What the content tool has made is kept for later builds and other clones, until the code that makes it changes: it is
# found again by that code's digest.
function(velmora_digest out)
  list(TRANSFORM ARGN PREPEND ${PROJECT_SOURCE_DIR}/tools/)
  file(GLOB sources CONFIGURE_DEPENDS ${ARGN})
  list(FILTER sources INCLUDE REGEX "/[^./]+\\.(cpp|h)$") # not what an editor leaves beside them
  set_property(DIRECTORY APPEND PROPERTY CMAKE_CONFIGURE_DEPENDS ${sources})
  set(digests "")
  foreach(source ${sources})
    file(SHA256 ${source} digest)
    string(APPEND digests ${digest})
  endforeach()
  string(SHA256 digest "${digests}")
  set(${out} ${digest} PARENT_SCOPE)
endfunction()
velmora_digest(figures_digest figures/*)
velmora_digest(pictures_digest pictures/* figures/Easel.*)
velmora_digest(scenes_digest scenes/* pack/YamlText.*)
velmora_digest(sounds_digest sounds/*)
file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/generated/MakerDigests.h @ONLY CONTENT [[
#pragma once

#include <string_view>

// Of the code that makes them, by the build.
struct MakerDigests {
    static constexpr std::string_view Figures = "@figures_digest@";
    static constexpr std::string_view Pictures = "@pictures_digest@";
    static constexpr std::string_view Scenes = "@scenes_digest@";
    static constexpr std::string_view Sounds = "@sounds_digest@";
};
]])

# All build trees share them; the port may be changed there by hand. Beside them lie the server's players, whom the
# game finds again by the keys in them: so neither stands below build/, which anybody may delete.
set(local_settings ${PROJECT_SOURCE_DIR}/local/settings.yaml)
if(EXISTS ${PROJECT_SOURCE_DIR}/build/settings.yaml AND NOT EXISTS ${local_settings})
  file(MAKE_DIRECTORY ${PROJECT_SOURCE_DIR}/local)
  file(RENAME ${PROJECT_SOURCE_DIR}/build/settings.yaml ${local_settings})
  file(RENAME ${PROJECT_SOURCE_DIR}/build/server ${PROJECT_SOURCE_DIR}/local/server RESULT there_was_none)
endif()
set(plain_settings ${PROJECT_SOURCE_DIR}/content/settings/local.yaml)
add_custom_command(OUTPUT ${local_settings}
  COMMAND velmora-content --settings ${plain_settings} ${local_settings}
  DEPENDS ${plain_settings}
  COMMENT "Writing local/settings.yaml"
  VERBATIM)

# What the build makes of content/ stands in ${VELMORA_CONTENT}. Files that come or go count as a change, too, but for
# hidden ones, which are editors' own.
set(VELMORA_CONTENT ${PROJECT_BINARY_DIR}/content)
file(GLOB_RECURSE content_files CONFIGURE_DEPENDS ${PROJECT_SOURCE_DIR}/content/*)
list(FILTER content_files EXCLUDE REGEX "/\\.[^/]*$")
file(CONFIGURE OUTPUT ${PROJECT_BINARY_DIR}/content.files CONTENT "${content_files}")
add_custom_command(OUTPUT ${PROJECT_BINARY_DIR}/content.made
  COMMAND velmora-content ${PROJECT_SOURCE_DIR}/content ${VELMORA_CONTENT} ${local_settings}
  COMMAND ${CMAKE_COMMAND} -E copy ${local_settings} ${PROJECT_BINARY_DIR}/content.made
  DEPENDS velmora-content ${content_files} ${PROJECT_BINARY_DIR}/content.files ${local_settings}
  COMMENT "Making pictures, sounds and bundles"
  USES_TERMINAL VERBATIM)
add_custom_target(content ALL DEPENDS ${PROJECT_BINARY_DIR}/content.made)
