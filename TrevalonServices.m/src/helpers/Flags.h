// Tests and changes words of mode bits, as the services pass them on.
#pragma once

// An option is on when all of its bits are.
constexpr bool HasFlags(unsigned int mode, unsigned int option) { return (mode & option) == option; }

constexpr bool HasAny(unsigned int mode, unsigned int options) { return (mode & options) != 0; }

constexpr unsigned int Without(unsigned int mode, unsigned int options) { return mode & ~options; }
