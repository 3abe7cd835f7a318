# Makes the targets: an object library for each folder of the table, its tests, the program and the benchmarks.
# Folders without sources are left out.

include(${CMAKE_CURRENT_LIST_DIR}/FolderTable.cmake)

function(target_name result folder)
    string(REPLACE "/" "_" name ${folder})
    set(${result} ${name} PARENT_SCOPE)
endfunction()

# Object libraries hand on what their users need for compiling, but not their objects:
# a program has to name every folder that it is made of.
function(link_folders target)
    foreach(folder IN LISTS ARGN)
        target_name(name ${folder})
        if(TARGET ${name})
            target_link_libraries(${target} PRIVATE ${name})
        endif()
    endforeach()
endfunction()

# Headers that nearly every file includes are compiled once: a folder then builds in about half the time.
function(add_precompiled_headers name)
    file(GENERATE OUTPUT ${CMAKE_BINARY_DIR}/${name}.cpp CONTENT "")
    add_library(${name} OBJECT ${CMAKE_BINARY_DIR}/${name}.cpp)
    target_precompile_headers(${name} PRIVATE <algorithm> <cmath> <cstdint> <functional> <map> <memory> <optional>
        <stdexcept> <string> <string_view> <utility> <vector> ${ARGN})
endfunction()

# By its pkg-config name; a library without one is looked for by its own.
function(find_outside_library library)
    if(TARGET PkgConfig::${library})
        return()
    endif()
    pkg_check_modules(${library} QUIET IMPORTED_TARGET GLOBAL ${library})
    if(NOT TARGET PkgConfig::${library})
        find_library(${library}_FILE ${library} REQUIRED)
        add_library(PkgConfig::${library} UNKNOWN IMPORTED GLOBAL)
        set_target_properties(PkgConfig::${library} PROPERTIES IMPORTED_LOCATION ${${library}_FILE})
    endif()
endfunction()

function(add_folder folder)
    file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/${folder}/*.cpp)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
    if(NOT sources)
        return()
    endif()
    target_name(name ${folder})
    add_library(${name} OBJECT ${sources})
    target_precompile_headers(${name} REUSE_FROM precompiled)
    all_used_by(used ${folder})
    foreach(other IN LISTS used)
        foreach(library IN LISTS LIBRARIES_${other})
            find_outside_library(${library})
            target_link_libraries(${name} PUBLIC PkgConfig::${library})
        endforeach()
    endforeach()
endfunction()

function(add_tests_of folder)
    file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/tests/${folder}/*.cpp)
    if(NOT sources)
        return()
    endif()
    target_name(name tests/${folder})
    add_executable(${name} ${sources})
    target_precompile_headers(${name} REUSE_FROM precompiled_for_tests)
    target_compile_options(${name} PRIVATE -Wno-dangling-else) # if (...) EXPECT_EQ(...);
    if(SANITIZE)
        target_sources(${name} PRIVATE ${CMAKE_SOURCE_DIR}/cmake/KeepLibrariesLoaded.cpp)
    endif()
    all_used_by_tests_of(used ${folder})
    link_folders(${name} ${used})
    target_link_libraries(${name} PRIVATE GTest::gtest_main)
    add_dependencies(${name} assets)
    if("backend/requests" IN_LIST used) # They may start it.
        add_dependencies(${name} backend_server)
    endif()
    gtest_discover_tests(${name} DISCOVERY_MODE PRE_TEST TEST_PREFIX ${folder}: PROPERTIES TIMEOUT 300)
endfunction()

function(add_program name folder)
    if(NOT EXISTS ${CMAKE_SOURCE_DIR}/${folder}/main.cpp)
        return()
    endif()
    add_executable(${name} ${folder}/main.cpp)
    all_used_by(used ${folder})
    link_folders(${name} ${used})
    add_dependencies(${name} assets)
endfunction()

function(add_benchmarks)
    file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_SOURCE_DIR}/benchmarks/*.cpp)
    all_used_by(used game)
    foreach(source IN LISTS sources)
        get_filename_component(name ${source} NAME_WE)
        add_executable(bench_${name} ${source})
        link_folders(bench_${name} ${used})
        add_dependencies(bench_${name} assets)
    endforeach()
endfunction()

add_precompiled_headers(precompiled)
add_precompiled_headers(precompiled_for_tests <gtest/gtest.h>)
target_link_libraries(precompiled_for_tests PRIVATE GTest::gtest)

foreach(folder IN LISTS FOLDERS)
    add_folder(${folder})
endforeach()
foreach(folder IN LISTS FOLDERS)
    add_tests_of(${folder})
endforeach()
add_program(tovaro game)
add_dependencies(tovaro backend_server) # ./run starts both.
add_benchmarks()

add_test(NAME folders_include_only_what_they_may
    COMMAND ${CMAKE_COMMAND} -P ${CMAKE_SOURCE_DIR}/cmake/CheckIncludes.cmake
    WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
