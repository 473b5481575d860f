# The files of a folder are compiled as one: a first build takes a third of the time. So what stands in their unnamed
# namespaces is the folder's. The server's files stay apart, for each of its endpoints has a Start and an End.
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
