# For ./run and ./test: installs what is missing, then builds.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

packages=(
    g++ mold cmake ninja-build ccache pkg-config
    libsdl2-dev libsdl2-ttf-dev libepoxy-dev libopenal-dev libpng-dev rapidjson-dev libssl-dev libcurl4-openssl-dev libwslay-dev libbox2d-dev
    librsvg2-dev libcairo2-dev fonts-dosis fonts-dejavu-core
    libgtest-dev
)

install_missing_packages()
{
    local states as_root=()
    states=$(dpkg-query --show --showformat='${db:Status-Status}\n' "${packages[@]}" 2>/dev/null) &&
        ! grep -qv '^installed$' <<<"$states" && return
    [ "$(id -u)" = 0 ] || as_root=(sudo)
    echo "Installing what the game is built with"
    "${as_root[@]}" apt-get update --quiet
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install --yes --no-install-recommends "${packages[@]}"
}

# build FOLDER TARGET [CMAKE OPTION...]
build()
{
    local folder=$1 target=$2
    shift 2
    install_missing_packages
    [ -f "$folder/build.ninja" ] || cmake -G Ninja -S "$root" -B "$folder" "$@"
    ninja -C "$folder" "$target"
}

# In CI warnings are errors: a folder of its own keeps that apart from the daily work.
main_build=$root/build/${CI:+ci-}main
