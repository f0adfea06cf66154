#include "ZORClipboard.h"

#include "ZORFeatureContainer.h"
#include "ZORSpecIsClipSource.h"

namespace {

bool s_open = false;

}  // namespace

void ZOROpenClipboard() { s_open = true; }
void ZORCloseClipboard() { s_open = false; }
bool ZORIsClipboardOpen() { return s_open; }

// Never freed: at the end of the process nothing may be left that its features could tell.
ZORFeatureContainer& ZORGetClipboard() {
  static auto& clipboard = *new ZORFeatureContainer(ZORClipboardContainerType);
  return clipboard;
}
