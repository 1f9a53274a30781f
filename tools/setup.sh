# What the game needs of the machine: the .NET SDK, a few system libraries and, for tours, a virtual screen.

setup() {
  command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: see https://dotnet.microsoft.com"; exit 1; }
  [ "$(uname)" = Linux ] || return 0
  local missing=()
  local package
  for package in libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 libasound2 fontconfig xvfb xauth; do
    is_there "$package" || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return 0
  if ! command -v apt-get >/dev/null; then
    echo "These libraries may be missing, under your system's names for them: ${missing[*]}"
    return 0
  fi
  echo "Installing ${missing[*]}"
  local root=()
  [ "$(id -u)" = 0 ] || root=(sudo)
  "${root[@]}" apt-get update -qq >/dev/null && DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null ||
    echo "That did not work; trying without."
}

# Newer systems call some libraries by another name.
is_there() {
  dpkg-query -W -f '${Status}' "$1" 2>/dev/null | grep -q 'ok installed' ||
    dpkg-query -W -f '${Status}' "$1t64" 2>/dev/null | grep -q 'ok installed'
}

# Runs a command that opens a window, on a virtual screen where there is none.
with_screen() {
  if [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || [ "$(uname)" != Linux ]; then
    "$@"
  else
    xvfb-run -a -s "-screen 0 1920x1080x24" "$@"
  fi
}
