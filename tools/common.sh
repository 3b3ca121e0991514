# What `play`, `test` and `bench/run` share: installing packages and building. Sourced by them, from the project's top folder.
set -eu -o pipefail
export LC_ALL=C.UTF-8

fail() { printf '%s\n' "$*" >&2; exit 1; }

# One line that is written over on a terminal; elsewhere a plain line each time.
progress() { if [ -t 1 ]; then printf '\r\033[K%s' "$*"; else printf '%s\n' "$*"; fi; }
progress_done() { if [ -t 1 ]; then printf '\r\033[K'; fi; }

missing_packages() {
  local list=$1 name
  # Nothing to ask when the list hasn't changed since everything on it was found.
  cmp -s "$list" "build/installed/$list" && return
  command -v dpkg-query >/dev/null || fail "This isn't a Debian system. Please install by hand what $list lists."
  for name in $(grep -v '^#' "$list"); do
    dpkg-query -W -f '${db:Status-Status}\n' "$name" 2>/dev/null | grep -qx installed || echo "$name"
  done
}

install_packages() {
  local list=${1:-tools/packages.txt} missing as_root=()
  missing=$(missing_packages "$list")
  if [ -n "$missing" ]; then
    missing=$(echo $missing)
    if [ "$(id -u)" != 0 ]; then
      command -v sudo >/dev/null || fail "These packages are missing; please install them as root:
  apt-get install --no-install-recommends $missing"
      as_root=(sudo)
    fi
    mkdir -p build
    progress "Installing $(echo $missing | wc -w) packages ..."
    { "${as_root[@]}" apt-get update -qq &&
      "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends $missing; } \
      >build/install.log 2>&1 </dev/null || { progress_done; tail -n 20 build/install.log >&2
        fail "These packages could not be installed: $missing"; }
    progress_done
  fi
  mkdir -p "build/installed/$(dirname "$list")" && cp "$list" "build/installed/$list"
}

# build FOLDER TARGET [cmake options]: configures when needed and builds, showing one line of progress.
build() {
  local folder=$1 target=$2 line shown=-1 percent
  shift 2
  mkdir -p "$folder"
  # Two builds at once would spoil each other's notes, and the running app builds too when a drawing has changed.
  exec 9>"$folder/lock"
  flock -n 9 || { progress "Waiting for another build ..."; flock 9; }
  # A project that was moved or copied would go on building the files of its old place.
  [ "$(sed -n 's/^CMAKE_HOME_DIRECTORY:INTERNAL=//p' "$folder/CMakeCache.txt" 2>/dev/null)" -ef . ] || rm -f "$folder/CMakeCache.txt" "$folder/build.ninja"
  if [ ! -e "$folder/build.ninja" ] || [ "$*" != "$(cat "$folder/options" 2>/dev/null)" ]; then
    progress "Preparing the build ..."
    cmake -S . -B "$folder" -G Ninja "$@" >"$folder/configure.log" 2>&1 || { progress_done; cat "$folder/configure.log" >&2; exit 1; }
    printf '%s' "$*" >"$folder/options"
  fi
  # ninja's own lines say how far it is; they are kept in a file and only the share done is shown.
  if ! NINJA_STATUS='[%p] ' ninja -C "$folder" ${JOBS:+-j "$JOBS"} "$target" 2>&1 | tee "$folder/build.log" | while IFS= read -r line; do
    [[ $line =~ ^\[\ *([0-9]+)%\] ]] || continue
    percent=${BASH_REMATCH[1]}
    if [ -t 1 ]; then progress "Building ... $percent %"
    elif [ $((percent / 20)) != "$shown" ]; then shown=$((percent / 20)); progress "Building ... $percent %"; fi
  done; then
    progress_done
    # What remains are the messages themselves, without the commands that brought them.
    grep -vE '^\[ *[0-9]+%\]|^env CCACHE|^-- |^FAILED: |^cd /|^: && |^ninja: (Entering|build stopped)' "$folder/build.log" | head -n 60 >&2
    if grep -qE 'error: (redefinition|conflicting declaration|reference to)' "$folder/build.log"; then
      echo "Files of one folder, and of those next to it, are compiled together: two of them can't give one name to different things, not even in an unnamed namespace" >&2
    fi
    fail "The build failed; all of its output is in $folder/build.log"
  fi
  exec 9>&-
  progress_done
  grep -A 3 ' warning: ' "$folder/build.log" >&2 || true
}
