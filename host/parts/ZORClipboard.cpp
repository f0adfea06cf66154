#include "ZORClipboard.h"

#include "ZORFeatureContainer.h"
#include "ZORSpecIsClipSource.h"

namespace {

bool s_open = false;
// Held: another container could else take its place in memory.
ZORHandle<ZORFeatureContainer>& Source() {
  static auto& source = *new ZORHandle<ZORFeatureContainer>;
  return source;
}

}  // namespace

void ZOROpenClipboard() { s_open = true; }
void ZORCloseClipboard() { s_open = false; }
bool ZORIsClipboardOpen() { return s_open; }

// Never freed: at the end of the process nothing may be left that its features could tell.
ZORFeatureContainer& ZORGetClipboard() {
  static ZORFeatureContainer& clipboard = [&]() -> ZORFeatureContainer& {
    auto& made = *new ZORFeatureContainer(ZORClipboardContainerType);
    made.SetLastIdentifier(1u << 31);
    return made;
  }();
  return clipboard;
}

void ZORSetClipboardSource(ZORFeatureContainer& container) { Source() = &container; }

bool ZORKnowsUncopied(const ZORFeature& source, const ZORFeature& copy) {
  const ZORFeatureContainer* const from =
      ZORSpecIsClipSource(source.GetContainer()) ? Source().Get() : source.GetContainer();
  return copy.GetContainer() == from || ZORSpecIsClipSource(copy.GetContainer());
}
