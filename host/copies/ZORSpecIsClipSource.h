// Tells whether a container is that of the clipboard, which has a late type of its own.
#pragma once

class ZORIContainer;

inline constexpr const char* ZORClipboardContainerType = "ZORClipboardContainer";

int ZORSpecIsClipSource(ZORIContainer* container);
