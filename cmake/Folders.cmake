# Every folder of a tier is one static library of its own name, made of all the files in it.
# New files and folders are picked up by the next build; nothing has to be listed.

define_property(TARGET PROPERTY FOLDER_LINK) # the libraries that a folder names

function(add_tiers)
  foreach(tier ${ARGN})
    file(GLOB lists CONFIGURE_DEPENDS ${tier}/*/CMakeLists.txt)
    foreach(list ${lists})
      cmake_path(GET list PARENT_PATH folder)
      add_subdirectory(${folder})
    endforeach()
  endforeach()
endfunction()

function(capitalized name result)
  string(SUBSTRING ${name} 0 1 initial)
  string(TOUPPER ${initial} initial)
  string(SUBSTRING ${name} 1 -1 rest)
  set(${result} ${initial}${rest} PARENT_SCOPE)
endfunction()

# Ninja doesn't run the meta-object compiler for a new file alone, so a folder with other files than last time forgets
# that it has been run.
function(watch_files name code)
  set(list ${CMAKE_CURRENT_BINARY_DIR}/${name}_files.txt)
  set(known "")
  if(EXISTS ${list})
    file(READ ${list} known)
  endif()
  if(NOT "${code}" STREQUAL "${known}")
    file(REMOVE ${CMAKE_CURRENT_BINARY_DIR}/${name}_autogen/timestamp)
    file(WRITE ${list} "${code}")
  endif()
endfunction()

# game_folder([PLAIN] LINK ...): this folder's C++ and QML, as the QML module "Brisundal.Name" unless it is PLAIN.
# It may use the folders that it links, and those that they do.
function(game_folder)
  cmake_parse_arguments(FOLDER "PLAIN" "" "LINK" ${ARGN})
  cmake_path(GET CMAKE_CURRENT_SOURCE_DIR FILENAME name)
  cmake_path(GET CMAKE_CURRENT_SOURCE_DIR PARENT_PATH tier)
  file(GLOB code CONFIGURE_DEPENDS *.h *.cpp)
  list(FILTER code EXCLUDE REGEX "/main\\.cpp$")

  add_library(${name} STATIC ${code})
  watch_files(${name} "${code}")
  target_include_directories(${name} PUBLIC ${tier} PRIVATE .)
  target_link_libraries(${name} PUBLIC ${FOLDER_LINK})
  set_target_properties(${name} PROPERTIES FOLDER_LINK "${FOLDER_LINK}")
  set_property(GLOBAL APPEND PROPERTY GAME_FOLDERS ${name})
  if(FOLDER_PLAIN)
    target_precompile_headers(${name} REUSE_FROM core_headers)
  else()
    target_precompile_headers(${name} REUSE_FROM quick_headers)
    game_module(${name})
  endif()
endfunction()

# server_folder(LINK ...): the same for a folder of the local server. Its library is "server_NAME", its headers are included
# by their whole path, and its JSON files are in the program as ":/server/NAME/...".
function(server_folder)
  cmake_parse_arguments(FOLDER "" "" "LINK" ${ARGN})
  cmake_path(GET CMAKE_CURRENT_SOURCE_DIR FILENAME folder)
  set(name server_${folder})
  file(GLOB code CONFIGURE_DEPENDS *.h *.cpp)
  file(GLOB_RECURSE data CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} *.json)

  set(CMAKE_AUTOMOC OFF)
  add_library(${name} STATIC ${code})
  target_include_directories(${name} PUBLIC ${CMAKE_SOURCE_DIR})
  target_link_libraries(${name} PUBLIC ${FOLDER_LINK})
  target_precompile_headers(${name} REUSE_FROM core_headers)
  set_target_properties(${name} PROPERTIES FOLDER_LINK "${FOLDER_LINK}")
  set_property(GLOBAL APPEND PROPERTY SERVER_FOLDERS ${name})
  if(data)
    qt_add_resources(${name} ${name}_data PREFIX /server/${folder} FILES ${data})
  endif()
endfunction()

function(game_module name)
  file(GLOB views CONFIGURE_DEPENDS RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} *.qml)
  list(FILTER views EXCLUDE REGEX "\\.sample\\.qml$")
  foreach(view ${views})
    file(STRINGS ${view} singleton REGEX "^pragma Singleton" LIMIT_COUNT 1)
    if(singleton)
      set_source_files_properties(${view} PROPERTIES QT_QML_SINGLETON_TYPE TRUE)
    endif()
  endforeach()

  # Views are translated to bytecode ahead, for a quick start, and in every build: Qt keeps what it has translated itself,
  # and would take that of an earlier build for today's, as built-in files all have one date.
  set_target_properties(${name} PROPERTIES QT_QMLCACHEGEN_ARGUMENTS --only-bytecode)
  capitalized(${name} module)
  set(CMAKE_AUTOMOC OFF) # for what Qt adds to the folder, where no classes are
  qt_add_qml_module(${name}
    URI Brisundal.${module}
    VERSION 1.0
    RESOURCE_PREFIX /qt/qml
    IMPORT_PATH ${QT_QML_OUTPUT_DIRECTORY}
    NO_PLUGIN NO_LINT
    QML_FILES ${views})
  if(TARGET ${name}_qmlcache) # Qt 6.4 compiles the views apart, later ones with the folder
    target_precompile_headers(${name}_qmlcache REUSE_FROM quick_headers)
  endif()

  # Whoever links the folder can import it. No C++ calls the function that registers its types, so the linker is told to keep it.
  set(function qml_register_types_Brisundal_${module})
  string(LENGTH ${function} length)
  target_link_options(${name} INTERFACE LINKER:--undefined=_Z${length}${function}v)
endfunction()

# game_assets(FOLDER PATTERN...): puts the matching files of assets/FOLDER into the program of whoever links this folder;
# assets/sounds/Click.ogg is ":/assets/sounds/Click.ogg".
function(game_assets folder)
  cmake_path(GET CMAKE_CURRENT_SOURCE_DIR FILENAME library)
  list(TRANSFORM ARGN PREPEND ${CMAKE_SOURCE_DIR}/assets/${folder}/ OUTPUT_VARIABLE patterns)
  file(GLOB files CONFIGURE_DEPENDS ${patterns})
  string(MAKE_C_IDENTIFIER "assets_${folder}" name)
  set(CMAKE_AUTOMOC OFF)
  qt_add_resources(${library} ${name} PREFIX / BASE ${CMAKE_SOURCE_DIR} FILES ${files} OPTIONS --no-zstd)
endfunction()

# These folders and all that they stand on.
function(folders_below result)
  set(found "")
  set(open ${ARGN})
  while(open)
    list(POP_FRONT open name)
    if(NOT name MATCHES "::" AND NOT name IN_LIST found)
      list(APPEND found ${name})
      get_property(link TARGET ${name} PROPERTY FOLDER_LINK)
      list(APPEND open ${link})
    endif()
  endwhile()
  set(${result} ${found} PARENT_SCOPE)
endfunction()

# install_all(TARGET SIGNATURE CLASS FOLDER...): writes the function that calls `installName(CLASS&)` of each of these
# folders that has a file install_name.h.
function(install_all target signature class)
  string(REGEX MATCH "([a-z]+)\\)$" argument "${signature}")
  set(argument ${CMAKE_MATCH_1})
  foreach(folder ${ARGN})
    get_target_property(path ${folder} SOURCE_DIR)
    cmake_path(GET path FILENAME name)
    if(EXISTS ${path}/install_${name}.h)
      capitalized(${name} module)
      string(APPEND declarations "void install${module}(${class}&);\n")
      string(APPEND calls "    install${module}(${argument});\n")
    endif()
  endforeach()
  set(file ${CMAKE_CURRENT_BINARY_DIR}/${target}_installs.cpp)
  file(CONFIGURE OUTPUT ${file} CONTENT "class ${class};\n${declarations}\n${signature}\n{\n${calls}}\n")
  target_sources(${target} PRIVATE ${file})
endfunction()

# Arrows point down, and nobody stands on a feature but the program. What the folders link is judged here; that their
# files keep to it is judged in every build, by scripts/check-tiers.
function(check_tiers)
  set(tiers base server client hubs features src)
  get_property(folders GLOBAL PROPERTY GAME_FOLDERS)
  get_property(server_folders GLOBAL PROPERTY SERVER_FOLDERS)
  list(APPEND folders ${server_folders})
  foreach(name ${folders})
    get_target_property(path ${name} SOURCE_DIR)
    cmake_path(GET path PARENT_PATH tier)
    cmake_path(GET tier FILENAME tier)
    list(FIND tiers ${tier} ${name}_height)
  endforeach()

  list(FIND tiers features feature_height)
  foreach(name ${folders})
    get_property(link TARGET ${name} PROPERTY FOLDER_LINK)
    folders_below(below ${link})
    foreach(other ${below})
      if(other STREQUAL name OR ${other}_height GREATER ${name}_height
          OR (${other}_height EQUAL feature_height AND ${name}_height EQUAL feature_height))
        message(FATAL_ERROR "The folder ${name} can't link ${other}, which isn't below it. Move what both need to a "
          "lower tier, or let them meet through a route, a slot or a signal there; see ARCHITECTURE.md.")
      endif()
    endforeach()
    get_target_property(path ${name} SOURCE_DIR)
    file(RELATIVE_PATH path ${CMAKE_SOURCE_DIR} ${path})
    list(JOIN below " " below)
    string(APPEND table "${name} ${path} ${below}\n")
  endforeach()

  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/folders.txt CONTENT "${table}")
  add_custom_target(tiers COMMAND ${CMAKE_SOURCE_DIR}/scripts/check-tiers ${CMAKE_BINARY_DIR}/folders.txt
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR} COMMENT "Checking the tiers")
  add_dependencies(wire tiers) # everything stands on it
endfunction()
