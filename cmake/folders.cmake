# Compiling all files of a folder as one cuts the first build to a third of the time; their unnamed namespaces become
# shared. The server's files are compiled separately, because many endpoints define the same names, such as Start.
foreach(target velmora-engine velmora-game velmora-content-tools velmora-tests)
  set_target_properties(${target} PROPERTIES UNITY_BUILD ${VELMORA_BY_FOLDER} UNITY_BUILD_MODE GROUP)
  get_target_property(sources ${target} SOURCES)
  foreach(source ${sources})
    cmake_path(GET source PARENT_PATH folder)
    cmake_path(RELATIVE_PATH folder BASE_DIRECTORY ${PROJECT_SOURCE_DIR})
    string(MAKE_C_IDENTIFIER ${folder} group)
    set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${group})
  endforeach()
endforeach()
