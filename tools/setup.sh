# Functions that ./play, ./pack, ./check and .ci/run share. Source this file; do not run it.

# Without this, the SDK needs the ICU library, which a minimal system lacks and the game does not use.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1

need_sdk() {
    command -v dotnet >/dev/null || stop "Zoqa is built with the .NET 10 SDK, which is not on this machine: see the README."
}

# The Debian packages of the libraries that SDL and the graphics drivers load at run time.
window_libraries=(libgl1 libgl1-mesa-dri libegl1 libx11-6 libxext6 libxcursor1 libxi6 libxfixes3 libxrandr2 libxss1 libxkbcommon0 libasound2 libpulse0)

need_window_libraries() { need_packages "${window_libraries[@]}"; }

# Installs missing Debian packages, or says how to. Does nothing on other systems.
need_packages() {
    command -v dpkg-query >/dev/null || return 0
    local missing=() package
    for package in "$@"; do
        dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'ok installed' \
            || dpkg-query -W -f='${Status}' "${package}t64" 2>/dev/null | grep -q 'ok installed' \
            || missing+=("$package")
    done
    [ ${#missing[@]} -eq 0 ] && return 0
    local install="apt-get install -y --no-install-recommends ${missing[*]}"
    if [ "$(id -u)" = 0 ]; then
        apt-get update -qq && DEBIAN_FRONTEND=noninteractive $install >/dev/null
    else
        stop "The game's window needs some system libraries. Install them with: sudo $install"
    fi
}

stop() { echo "$1" >&2; exit 1; }
