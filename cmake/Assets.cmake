# game_assets(LIBRARY FOLDER PATTERN): puts the matching files of assets/FOLDER into the program of whoever links the
# library; assets/sounds/Click.wav is ":/assets/sounds/Click.wav". A new file is picked up by the next build.
function(game_assets library folder pattern)
  file(GLOB files CONFIGURE_DEPENDS RELATIVE ${CMAKE_SOURCE_DIR} assets/${folder}/${pattern})
  string(MAKE_C_IDENTIFIER "assets_${folder}_${pattern}" name)
  qt_add_resources(${library} ${name} PREFIX / FILES ${files})
endfunction()
