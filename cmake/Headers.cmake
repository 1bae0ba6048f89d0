# Reading Qt's headers takes longer than compiling most of our files, so they are read once, in three sets.
# A file still includes what it uses.

if(CMAKE_CXX_COMPILER_ID STREQUAL GNU)
  set(ending gch)
else()
  set(ending pch)
endif()

function(shared_headers name)
  cmake_parse_arguments(SHARED "" "" "LINK" ${ARGN})
  set(empty ${CMAKE_BINARY_DIR}/headers/${name}.cpp)
  file(CONFIGURE OUTPUT ${empty} CONTENT "")
  add_library(${name} OBJECT ${empty})
  set_target_properties(${name} PROPERTIES AUTOMOC OFF UNITY_BUILD OFF)
  target_link_libraries(${name} PRIVATE ${SHARED_LINK})
  list(TRANSFORM SHARED_UNPARSED_ARGUMENTS REPLACE ".+" "<\\0>" OUTPUT_VARIABLE headers)
  target_precompile_headers(${name} PRIVATE ${headers})

  # What the compiler's cache knows the set by: its bytes differ from build to build.
  file(CONFIGURE OUTPUT ${CMAKE_BINARY_DIR}/CMakeFiles/${name}.dir/cmake_pch.hxx.${ending}.sum
    CONTENT "${ARGN} ${Qt6_VERSION} ${CMAKE_CXX_COMPILER_VERSION}")
endfunction()

set(core algorithm coroutine deque functional map memory optional variant vector
  QCoreApplication QDateTime QDebug QDir QHash QJsonArray QJsonDocument QJsonObject QLoggingCategory QPointer
  QRandomGenerator QRegularExpression QSet QUrl QVariant)
set(quick ${core} QAbstractAnimation QAbstractListModel QQmlEngine QQuickItem QtQml/qqml.h QtQml/qqmlprivate.h)

shared_headers(core_headers ${core} LINK Qt6::Core)
shared_headers(quick_headers ${quick} LINK Qt6::Quick)
set_property(TARGET Qt6::Test PROPERTY INTERFACE_COMPILE_DEFINITIONS QT_TESTLIB_LIB) # no folders, which differ from test to test
shared_headers(test_headers ${quick} QQuickView QSignalSpy QTemporaryDir QTest LINK Qt6::Quick Qt6::Test)

# program(NAME FILE HEADERS LIBRARY...)
function(program name file headers)
  add_executable(${name} ${file})
  set_target_properties(${name} PROPERTIES UNITY_BUILD OFF)
  target_precompile_headers(${name} REUSE_FROM ${headers})
  target_link_libraries(${name} PRIVATE ${ARGN})
endfunction()
