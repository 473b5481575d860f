# What the build makes of content/ stands in ${VELMORA_CONTENT}; the tool itself skips what has not changed.
set(VELMORA_CONTENT ${PROJECT_BINARY_DIR}/content)
if(TARGET velmora-content)
  add_custom_target(content ALL
    COMMAND velmora-content ${PROJECT_SOURCE_DIR}/content ${VELMORA_CONTENT}
    COMMENT "Making pictures, sounds and bundles"
    USES_TERMINAL)
endif()
