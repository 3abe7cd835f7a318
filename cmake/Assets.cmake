# Everything below assets/ comes to the same place beside the program: sprites drawn and packed,
# sounds rendered, fonts taken from their Debian packages, all else copied.

set(ASSETS_SOURCE ${CMAKE_SOURCE_DIR}/assets)
set(ASSETS_DIR ${CMAKE_BINARY_DIR}/assets)
set(asset_files "")

file(GLOB_RECURSE sprites CONFIGURE_DEPENDS ${ASSETS_SOURCE}/sprites/*.svg ${ASSETS_SOURCE}/sprites/*.json)
add_custom_command(OUTPUT ${ASSETS_DIR}/sprites/sprites.json
    COMMAND sprite_packer ${ASSETS_SOURCE}/sprites ${ASSETS_DIR}/sprites ${CMAKE_BINARY_DIR}/sprite_cache
    DEPENDS ${sprites} sprite_packer
    COMMENT "Drawing and packing the sprites"
    VERBATIM)
list(APPEND asset_files ${ASSETS_DIR}/sprites/sprites.json)

add_custom_command(OUTPUT ${ASSETS_DIR}/sounds/rendered
    COMMAND sound_renderer ${ASSETS_SOURCE}/sounds/recipes.json ${ASSETS_DIR}/sounds
    COMMAND ${CMAKE_COMMAND} -E touch ${ASSETS_DIR}/sounds/rendered
    DEPENDS ${ASSETS_SOURCE}/sounds/recipes.json sound_renderer
    COMMENT "Rendering the sounds"
    VERBATIM)
list(APPEND asset_files ${ASSETS_DIR}/sounds/rendered)

function(copy_asset source target)
    add_custom_command(OUTPUT ${ASSETS_DIR}/${target}
        COMMAND ${CMAKE_COMMAND} -E copy ${source} ${ASSETS_DIR}/${target}
        DEPENDS ${source}
        COMMENT "Copying ${target}"
        VERBATIM)
    set(asset_files ${asset_files} ${ASSETS_DIR}/${target} PARENT_SCOPE)
endfunction()

foreach(font IN ITEMS opentype/dosis/Dosis-ExtraBold.otf opentype/dosis/Dosis-Bold.otf truetype/dejavu/DejaVuSans-Bold.ttf)
    get_filename_component(name ${font} NAME)
    copy_asset(/usr/share/fonts/${font} fonts/${name})
endforeach()

file(GLOB_RECURSE others CONFIGURE_DEPENDS RELATIVE ${ASSETS_SOURCE} ${ASSETS_SOURCE}/*)
list(FILTER others EXCLUDE REGEX "^(sprites|sounds)/")
foreach(other IN LISTS others)
    copy_asset(${ASSETS_SOURCE}/${other} ${other})
endforeach()

add_custom_target(assets ALL DEPENDS ${asset_files})
