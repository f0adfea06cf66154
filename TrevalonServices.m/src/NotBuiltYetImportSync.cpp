// Operations that others already call, but that are built right now.
#include "TrevalonImportServices.h"
#include "TrevalonImportUpdateServices.h"
#include "ZORISpecObject.h"
