# Shared by `play`, `test`, `bench/run` and others: installs what is missing, then builds. Source it; do not run it.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

installed_packages() {
    dpkg-query -W -f='${db:Status-Abbrev}${Package}\n' | sed -n 's/^ii //p'
}

install_packages() {
    local missing
    mapfile -t missing < <(grep '^[a-z]' packages.txt | sort | comm -23 - <(installed_packages | sort))
    [ ${#missing[@]} -eq 0 ] && return
    local root=()
    if [ "$(id -u)" -ne 0 ]; then root=(sudo); fi
    if ! command -v "${root[@]:-true}" >/dev/null; then
        echo "There is no sudo here. Ask whoever looks after this machine for these Debian packages: ${missing[*]}" >&2
        exit 1
    fi
    echo "Installing ${#missing[@]} Debian packages: ${missing[*]}"
    "${root[@]}" apt-get update -qq
    "${root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# configure PRESET
configure() {
    install_packages
    [ -f "build/$1/build.ninja" ] && return
    echo "Configuring the $1 build"
    local report
    report=$(cmake --preset "$1" 2>&1) || { echo "$report" >&2; exit 1; }
}

# build PRESET [TARGET...]
build() {
    local preset=$1
    shift
    configure "$preset"
    cmake --build "build/$preset" --target "${@:-all}"
}

# expect_program FOLDER NAME: whoever asks for one that isn't there reads which there are
expect_program() {
    local names
    names=$(cd "$1" && printf '%s\n' * | sed -nE 's/\.(cpp|tour)$//p' | tr '\n' ' ')
    if [[ " $names" != *" $2 "* ]]; then
        echo "usage: $1/run NAME [arguments]; there are: $names" >&2
        exit 2
    fi
}
