// What an application keeps with functional sub results that come along with an import. A derived class is
// registered for ZORIFmImportMngt on the types of sub results. It must override CreateData and
// SynchronizeData, which fail by default.
#pragma once

#include "ZOREFmImportMngtBasicAdpt.h"

class ZOREFmImportMngtFunctionalSubResultAdpt : public ZOREFmImportMngtBasicAdpt {};
