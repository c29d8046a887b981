#!/usr/bin/env bash
# Sourced by ./play, ./test and ./bench: installs what a Debian machine lacks when run as root, else names it.
command -v dotnet >/dev/null || { echo "Please install the .NET 10 SDK" >&2; exit 1; }
need=()
# An ordinary user's path lacks the folder of this program.
has_lib() { PATH=$PATH:/usr/sbin:/sbin ldconfig -p 2>/dev/null | grep -q "$1"; }
command -v Xvfb >/dev/null || need+=(xvfb xauth)
has_lib 'libGL\.so\.1' || need+=(libgl1 libgl1-mesa-dri)
has_lib 'libX11\.so\.6' || need+=(libx11-6)
# Without these a window opens too, but knows neither other screens nor sizes nor pointers.
for lib in libXrandr:libxrandr2 libXi:libxi6 libXcursor:libxcursor1 libXinerama:libxinerama1; do has_lib "${lib%:*}\.so" || need+=("${lib#*:}"); done
has_lib 'libasound\.so\.2' || need+=(libasound2)
[ -e /usr/share/fonts/truetype/dejavu/DejaVuSans.ttf ] || need+=(fonts-dejavu-core)
compgen -G '/usr/share/fonts/truetype/droid/DroidSansFallback*' >/dev/null || compgen -G '/usr/share/fonts/*/*/*CJK*' >/dev/null || need+=(fonts-droid-fallback)
if [ ${#need[@]} -gt 0 ] && command -v apt-get >/dev/null; then
  [ "$(id -u)" = 0 ] && echo "Looking for system packages that are missing ..." >&2 && apt-get update -qq >/dev/null 2>&1
  # Newer systems call the sound library so, and some refuse the old name.
  apt-cache show libasound2t64 >/dev/null 2>&1 && need=("${need[@]/%libasound2/libasound2t64}")
  if [ "$(id -u)" = 0 ]; then
    echo "Installing ${need[*]} ..." >&2
    DEBIAN_FRONTEND=noninteractive apt-get install -y -qq "${need[@]}" >/dev/null 2>&1 || echo "Could not install: ${need[*]}" >&2
  else
    echo "Please install: sudo apt-get install ${need[*]}" >&2
  fi
fi
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
# A window needs a display: without one, a virtual screen does.
no_display() { [ "$(uname)" = Linux ] && [ -z "${DISPLAY:-}" ]; }
on_screen() {
  if no_display && command -v xvfb-run >/dev/null; then
    xvfb-run -a -s '-screen 0 1280x800x24' "$@"
  else
    "$@"
  fi
}

# Only a failure has more to say.
build() {
  local log
  echo "Building ..." >&2
  log=$(dotnet build "$@" -v q --nologo 2>&1) && return 0
  grep -E '(error|warning) ' <<<"$log" | sort -u | head -n 40 | grep . || tail -n 20 <<<"$log"
  return 1
}
