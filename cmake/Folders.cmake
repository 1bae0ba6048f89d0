# Every top-level folder is one static library of its own name, made of all the files in it.
# A new file is picked up by the next build; nothing has to be listed.

# Ninja doesn't run the meta-object compiler for a new file alone, so a folder with other files than last time forgets
# that it has been run.
function(watch_files name code)
  set(list ${CMAKE_BINARY_DIR}/${name}_files.txt)
  set(known "")
  if(EXISTS ${list})
    file(READ ${list} known)
  endif()
  if(NOT "${code}" STREQUAL "${known}")
    file(REMOVE ${CMAKE_BINARY_DIR}/${name}_autogen/timestamp)
    file(WRITE ${list} "${code}")
  endif()
endfunction()

# game_library(NAME LINK ...): plain C++.
function(game_library name)
  cmake_parse_arguments(FOLDER "" "" "LINK" ${ARGN})
  file(GLOB_RECURSE code CONFIGURE_DEPENDS ${name}/*.h ${name}/*.cpp)
  list(FILTER code EXCLUDE REGEX "/main\\.cpp$")
  add_library(${name} STATIC ${code})
  watch_files(${name} "${code}")
  target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR})
  target_link_libraries(${name} PUBLIC ${FOLDER_LINK})
endfunction()

# game_folder(NAME LINK ...): C++ and QML side by side, as the QML module "Brisundal.Name".
function(game_folder name)
  if(NOT EXISTS ${CMAKE_SOURCE_DIR}/${name})
    return()
  endif()
  cmake_parse_arguments(FOLDER "" "" "LINK" ${ARGN})
  file(GLOB_RECURSE code CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${name}/*.h ${name}/*.cpp)
  list(FILTER code EXCLUDE REGEX "/main\\.cpp$")
  file(GLOB_RECURSE views CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} ${name}/*.qml)
  list(FILTER views EXCLUDE REGEX "\\.sample\\.qml$")
  foreach(view ${views})
    get_filename_component(file ${view} NAME)
    set_source_files_properties(${view} PROPERTIES QT_RESOURCE_ALIAS ${file})
    file(STRINGS ${view} singleton REGEX "^pragma Singleton" LIMIT_COUNT 1)
    if(singleton)
      set_source_files_properties(${view} PROPERTIES QT_QML_SINGLETON_TYPE TRUE)
    endif()
  endforeach()

  string(SUBSTRING ${name} 0 1 initial)
  string(TOUPPER ${initial} initial)
  string(SUBSTRING ${name} 1 -1 rest)
  set(module ${initial}${rest})

  add_library(${name} STATIC)
  qt_add_qml_module(${name}
    URI Brisundal.${module}
    VERSION 1.0
    RESOURCE_PREFIX /qt/qml
    IMPORT_PATH ${CMAKE_BINARY_DIR}/qml
    SOURCES ${code}
    QML_FILES ${views})
  watch_files(${name} "${code}")
  target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/${name})
  target_link_libraries(${name} PUBLIC ${FOLDER_LINK})
  set_property(GLOBAL APPEND PROPERTY GAME_MODULES ${name})
  set_property(GLOBAL APPEND PROPERTY GAME_PLUGINS Brisundal_${module}Plugin)
endfunction()

# game_program(NAME files...): a program in which every module above can be imported.
# A static library brings its module only when its plugin is linked and imported by name.
function(game_program name)
  get_property(modules GLOBAL PROPERTY GAME_MODULES)
  get_property(plugins GLOBAL PROPERTY GAME_PLUGINS)
  set(imports "#include <QtPlugin>\n")
  foreach(plugin ${plugins})
    string(APPEND imports "Q_IMPORT_PLUGIN(${plugin})\n")
  endforeach()
  file(CONFIGURE OUTPUT ${CMAKE_CURRENT_BINARY_DIR}/${name}_modules.cpp CONTENT "${imports}")
  qt_add_executable(${name} ${ARGN} ${CMAKE_CURRENT_BINARY_DIR}/${name}_modules.cpp)
  list(TRANSFORM modules APPEND plugin OUTPUT_VARIABLE libraries)
  target_link_libraries(${name} PRIVATE ${modules} ${libraries})
endfunction()
