# What the scripts share: the tools that the build needs, installed by package name, and one way to say what failed.
set -euo pipefail

cd "$(dirname "$(realpath "${BASH_SOURCE[0]}")")/.."

fail() {
  echo "$(basename "$0"): $*" >&2
  exit 1
}

install_missing() {
  local missing=()
  for package in "$@"; do
    dpkg-query -W -f='${Status}' "$package" 2>/dev/null | grep -q 'install ok installed' || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return
  local root=()
  [ "$(id -u)" -eq 0 ] || root=(sudo)
  echo "Installing ${missing[*]}"
  "${root[@]}" apt-get update -qq || fail "the package lists can't be read"
  DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -qq "${missing[@]}" >/dev/null ||
    fail "these packages can't be installed: ${missing[*]}"
}

# Reports what another version of a tool may judge differently: as a failure with STRICT=1, as in .ci/run, else as a remark.
complain() {
  [ -z "${STRICT:-}" ] || fail "$*"
  echo "$(basename "$0"): $*" >&2
}

# build PRESET [TARGET...]
build() {
  local preset=$1
  shift
  install_missing g++ cmake ninja-build ccache libgtest-dev libbenchmark-dev libxml2-dev
  local log
  log=$(cmake --preset "$preset" -DCMAKE_COMPILE_WARNING_AS_ERROR=${STRICT:+ON} 2>&1) || fail "the build can't be configured: $log"
  cmake --build --preset "$preset" ${1:+--target "$@"} || fail "the build failed"
}

export ZORInstallPath=$PWD/resources
