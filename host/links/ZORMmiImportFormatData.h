// What an import command asks an element for.
#pragma once

#include "ZORUnicodeString.h"

struct ZORMmiImportFormatData {
  ZORUnicodeString name;  // as in ZORFormat
};
