# How everything is compiled, and what keeps the build quick.

option(BRISUNDAL_STRICT "Warnings are errors, whatever the compiler" OFF)
option(BRISUNDAL_SANITIZED "With the address and undefined-behaviour sanitizers" OFF)

if(CMAKE_CXX_COMPILER_ID STREQUAL GNU AND CMAKE_CXX_COMPILER_VERSION VERSION_LESS 13)
  message(FATAL_ERROR "This GCC gets coroutines wrong. Take Clang, which scripts/install brings, in a fresh build folder.")
endif()
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
if(NOT CMAKE_BUILD_TYPE)
  set(CMAKE_BUILD_TYPE Release)
endif()
set(CMAKE_CXX_FLAGS_RELEASE "-O1 -DNDEBUG") # the time of a frame goes to Qt; more only slows the build
add_compile_options(-Wall -Wextra -fmacro-prefix-map=${CMAKE_SOURCE_DIR}/=)
add_compile_options(-fwrapv) # what a server's absurd numbers add up to is absurd, but never undefined
add_compile_options(-U__DEPRECATED) # or the standard library warns of itself
add_compile_definitions(BRISUNDAL_VERSION="${PROJECT_VERSION}")
add_compile_definitions(QT_WARN_DEPRECATED_UP_TO=0x060400) # Qt 6.4 lacks what later ones advise instead

# With the compiler of CI warnings are errors, for ./test and ./play alike, which so share one build. Another compiler may
# warn of other things, and that must not keep anybody from playing.
set(CMAKE_COMPILE_WARNING_AS_ERROR ${BRISUNDAL_STRICT})
if(BRISUNDAL_SANITIZED)
  set(CMAKE_CXX_FLAGS_DEBUG "-O1 -gline-tables-only -D_GLIBCXX_ASSERTIONS -fno-omit-frame-pointer")
  # Two checks trip over Qt itself: its web view has no type information, and its empty lists compare null pointers.
  add_compile_options(-fsanitize=address,undefined -fno-sanitize=vptr,nonnull-attribute -fno-sanitize-recover=all)
  add_link_options(-fsanitize=address,undefined)
elseif(CMAKE_CXX_COMPILER_ID STREQUAL Clang AND CMAKE_CXX_COMPILER_VERSION MATCHES "^19[.]")
  set(CMAKE_COMPILE_WARNING_AS_ERROR ON)
endif()

# Files of a folder are compiled twelve at a time, so a name that is private to one must be the only one in its folder.
set(CMAKE_UNITY_BUILD ON CACHE BOOL "Off for an editor, which wants to know how each file is compiled")
add_compile_options($<$<CXX_COMPILER_ID:GNU>:-Wno-subobject-linkage>) # it takes the files of a batch for headers
set(CMAKE_UNITY_BUILD_BATCH_SIZE 12 CACHE STRING "Files that are compiled as one; 0 finds every name that two of them share")

# The meta-object compiler can't read the standard library of C++20, and needn't.
list(FILTER CMAKE_CXX_IMPLICIT_INCLUDE_DIRECTORIES EXCLUDE REGEX "/c[+][+]/")

find_program(CCACHE ccache)
if(CCACHE)
  set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_SLOPPINESS=pch_defines,time_macros
    CCACHE_PCH_EXTSUM=1 CCACHE_DEPEND=1 ${CCACHE}) # depend: it asks the compiler what a file includes, not the preprocessor
  add_compile_options($<$<CXX_COMPILER_ID:GNU>:-fpch-preprocess> "$<$<CXX_COMPILER_ID:Clang>:SHELL:-Xclang -fno-pch-timestamp>")
endif()
find_program(MOLD mold)
if(MOLD)
  add_link_options(-fuse-ld=mold)
endif()
