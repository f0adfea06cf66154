// Result codes and Booleans of the host: what nearly every operation answers.
#pragma once

#include <cstdint>

using HRESULT = std::int32_t;  // negative is a failure
using ZORBoolean = unsigned char;

inline constexpr ZORBoolean FALSE = 0;
inline constexpr ZORBoolean TRUE = 1;

inline constexpr HRESULT S_OK = 0;
// Mostly means "no", or that nothing was found or done. Sometimes it means that all was done, but a warning
// was left as last error.
inline constexpr HRESULT S_FALSE = 1;
inline constexpr HRESULT E_NOTIMPL = static_cast<HRESULT>(0x80004001u);
inline constexpr HRESULT E_NOINTERFACE = static_cast<HRESULT>(0x80004002u);
inline constexpr HRESULT E_POINTER = static_cast<HRESULT>(0x80004003u);
inline constexpr HRESULT E_FAIL = static_cast<HRESULT>(0x80004005u);
inline constexpr HRESULT E_UNEXPECTED = static_cast<HRESULT>(0x8000FFFFu);
inline constexpr HRESULT E_ACCESSDENIED = static_cast<HRESULT>(0x80070005u);
inline constexpr HRESULT E_OUTOFMEMORY = static_cast<HRESULT>(0x8007000Eu);
inline constexpr HRESULT E_INVALIDARG = static_cast<HRESULT>(0x80070057u);

constexpr bool Succeeded(HRESULT code) { return code >= 0; }
constexpr bool Failed(HRESULT code) { return code < 0; }
