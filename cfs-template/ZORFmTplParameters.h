// What a template says of the combining shape as a whole.
#pragma once

#include <array>
#include <optional>

#include "ZORFmDesignMode.h"
#include "ZORFmFuncBodyType.h"
#include "ZORUnicodeString.h"

// The functional body that holds the combining shape.
struct ZORFmTplFunctionalBody {
  ZORFmFuncBodyType type = ZORFmFuncBodyType_Default;
  ZORUnicodeString catalog;
  ZORUnicodeString startup;
  std::array<ZORUnicodeString, 12> icons;  // the name for each ZORICFS::FuncBodyIconMode, or empty
};

struct ZORFmTplParameters {
  ZORUnicodeString clientId;
  ZORFmDesignMode designMode = ZORFmDesignMode_None;
  std::optional<ZORFmTplFunctionalBody> functionalBody;
};
