// The clipboard keeps copied features in a container of its own, of this late type.
#pragma once

class ZORIContainer;

inline constexpr const char* ZORClipboardContainerType = "ZORClipboardContainer";

int ZORSpecIsClipSource(ZORIContainer* container);
