# Finds the sources of a target, so that adding a file needs no change to a build file.

# Adds all sources below FOLDER, except a main.cpp at its top, to the target.
#
# A unity build joins about FILES_PER_UNIT files of one directory. A file's unit follows from its name, so that a new
# file leaves the other units as they are, and the compiler cache still has them.
function(add_folder_sources target folder files_per_unit)
  file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${folder}/*.cpp)
  list(REMOVE_ITEM sources ${folder}/main.cpp)
  file(GLOB_RECURSE headers CONFIGURE_DEPENDS ${folder}/*.h)
  target_sources(${target} PRIVATE ${sources} ${headers})
  set_target_properties(${target} PROPERTIES UNITY_BUILD_MODE GROUP)

  set(directories)
  foreach(source IN LISTS sources)
    cmake_path(GET source PARENT_PATH directory)
    file(RELATIVE_PATH directory ${CMAKE_SOURCE_DIR} ${directory})
    string(MAKE_C_IDENTIFIER ${directory} directory)
    list(APPEND directories ${directory})
    list(APPEND in_${directory} ${source})
  endforeach()
  list(REMOVE_DUPLICATES directories)

  foreach(directory IN LISTS directories)
    list(LENGTH in_${directory} count)
    math(EXPR units "(${count} + ${files_per_unit} - 1) / ${files_per_unit}")
    foreach(source IN LISTS in_${directory})
      cmake_path(GET source FILENAME name)
      string(MD5 hash ${name})
      string(SUBSTRING ${hash} 0 6 hash)
      math(EXPR unit "0x${hash} % ${units}")
      set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${directory}_${unit})
    endforeach()
  endforeach()
endfunction()

# The names of the folders in the current source directory.
function(list_folders result)
  file(GLOB entries RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} CONFIGURE_DEPENDS *)
  set(folders)
  foreach(entry IN LISTS entries)
    if(IS_DIRECTORY ${CMAKE_CURRENT_SOURCE_DIR}/${entry})
      list(APPEND folders ${entry})
    endif()
  endforeach()
  set(${result} ${folders} PARENT_SCOPE)
endfunction()
