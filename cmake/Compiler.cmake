# How everything is compiled.

option(WARNINGS_AS_ERRORS "Stop at every warning" "$ENV{CI}")
option(SANITIZE "Look for memory errors and undefined behaviour at run time" OFF)

if(NOT CMAKE_BUILD_TYPE)
    set(CMAKE_BUILD_TYPE RelWithDebInfo CACHE STRING "" FORCE)
endif()
# Asserts stay, and enough to read a stack trace by: whole debug information would double the time.
set(CMAKE_CXX_FLAGS_RELWITHDEBINFO "-O2 -g1")

set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)

# Without fused operations, floats come out the same on every processor.
# Threads are for all alike, or the precompiled headers don't fit.
add_compile_options(-ffp-contract=off -pthread)
# Links in a fifth of the usual time, and there are many test programs.
add_link_options(-fuse-ld=mold)
# Named initialisers leave out members on purpose, and "??/" is just a text.
add_compile_options(-Wall -Wextra -Wno-missing-field-initializers -Wno-trigraphs)
# g++ 12 sees faults in std::string that aren't there.
add_compile_options(-Wno-array-bounds -Wno-restrict -Wno-stringop-overflow)
if(WARNINGS_AS_ERRORS)
    add_compile_options(-Werror)
endif()
if(SANITIZE)
    # With sanitizers g++ 12 also sees them in std::function.
    add_compile_options(-Wno-maybe-uninitialized)
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=undefined -fno-omit-frame-pointer)
    add_link_options(-fsanitize=address,undefined)
else()
    # What Debian's own packages are built with. The second needs an optimising build.
    add_compile_options(-fstack-protector-strong $<$<NOT:$<CONFIG:Debug>>:-D_FORTIFY_SOURCE=2>)
endif()

# What it has compiled for one build folder serves the others; precompiled headers need the sloppiness.
find_program(CCACHE ccache)
if(CCACHE)
    set(CMAKE_CXX_COMPILER_LAUNCHER env CCACHE_BASEDIR=${CMAKE_SOURCE_DIR} CCACHE_NOHASHDIR=1
        CCACHE_SLOPPINESS=pch_defines,time_macros ${CCACHE})
endif()
