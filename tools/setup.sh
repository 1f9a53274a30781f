# Checks for the .NET SDK, and installs the system libraries that the game needs and the packages that are named.

setup() {
  command -v dotnet >/dev/null || { echo "The .NET 10 SDK is missing: see https://dotnet.microsoft.com"; exit 1; }
  [ "$(uname)" = Linux ] || return 0
  local missing=()
  local package
  for package in libgl1 libgl1-mesa-dri libx11-6 libxrandr2 libxinerama1 libxcursor1 libxi6 libasound2 fontconfig "$@"; do
    is_there "$package" || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return 0
  if ! command -v apt-get >/dev/null; then
    echo "These libraries may be missing (your system may have other names for them): ${missing[*]}"
    return 0
  fi
  local root=()
  [ "$(id -u)" = 0 ] || root=(sudo)
  # Whoever declines to give the password is only reminded from then on.
  local declined=artifacts/declined-packages
  if [ ${#root[@]} -gt 0 ] && [ -e "$declined" ] && ! printf '%s\n' "${missing[@]}" | grep -qvxFf "$declined"; then
    echo "Continuing without ${missing[*]}. To install them after all, delete $declined."
    return 0
  fi
  echo "Installing ${missing[*]}"
  # Newer systems add t64 to the names of some.
  "${root[@]}" bash -c '
    apt-get update -qq
    for package; do
      apt-cache show "${package}t64" >/dev/null 2>&1 && package+=t64
      names+=("$package")
    done
    DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${names[@]}"
  ' setup "${missing[@]}" >/dev/null && return 0
  echo "That failed. If something is missing now, ask an administrator to install these packages."
  mkdir -p artifacts && printf '%s\n' "${missing[@]}" >>"$declined"
}

# Whether a package is installed. Newer systems add t64 to the names of some.
is_there() {
  dpkg-query -W -f '${Status}' "$1" 2>/dev/null | grep -q 'ok installed' ||
    dpkg-query -W -f '${Status}' "$1t64" 2>/dev/null | grep -q 'ok installed'
}

# Runs a command that opens a window. Without a screen, it gets a virtual one.
with_screen() {
  if [ -n "${DISPLAY:-}" ] || [ "$(uname)" != Linux ]; then
    "$@"
  else
    xvfb-run -a -s "-screen 0 1920x1080x24" "$@"
  fi
}
