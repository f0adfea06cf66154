#include "TrevalonImportServices.h"

#include "TrevalonFlags.h"
#include "ZORSoftwareModification.h"

namespace {

// Imports remember the level that they were made with. The old generation of imports, asked for as the
// library is loaded, is level 0.
ZORSoftwareModification g_importModification(IID::Parse("{C7A500EB-161C-4EFE-8C5C-5F01BA5A73FE}"),
                                             TrevalonFlags::FM_NEW_IMPORT() ? 4 : 0);

}  // namespace

GUID TrevalonImportServices::GetImportModifIID() { return g_importModification.GetIdentifier(); }
int TrevalonImportServices::GetMinimumImportModifNumber() { return 4; }
short TrevalonImportServices::GetCurrentImportModifLevel() { return g_importModification.GetCurrentLevel(); }
