// These interfaces of technological results have fixed ids. The library enters them into the host's
// dictionary while it is loaded, so that the host knows them even if no class answers them.

#include "ZORFillDictionary.h"
#include "ZORITerTechResBody.h"
#include "ZORITerTechResContextRetriever.h"
#include "ZORITerTechResModifier.h"
#include "ZORITerTechResToPropagateBase.h"
#include "ZORITerTechResToPropagateContributions.h"
#include "ZORITerTechResToPropagateFeature.h"

template <class Interface>
static ZORFillDictionary EntryOf() {
  return {Interface::ClassId(), CLSID_ZORMetaClass, Interface::MetaObject(), nullptr};
}

static const ZORFillDictionary s_interfaces[] = {
    EntryOf<ZORITerTechResBody>(),
    EntryOf<ZORITerTechResToPropagateBase>(),
    EntryOf<ZORITerTechResContextRetriever>(),
    EntryOf<ZORITerTechResModifier>(),
    EntryOf<ZORITerTechResToPropagateContributions>(),
    EntryOf<ZORITerTechResToPropagateFeature>(),
};
