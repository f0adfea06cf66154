// The format in which an import command wants an element.
#pragma once

#include "ZORUnicodeString.h"

struct ZORMmiImportFormatData {
  ZORUnicodeString name;  // of a format, such as ZORFormat::AsResult
};
