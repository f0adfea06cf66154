// Names of the lists that many headers need.
#pragma once

#include "ZORHandle.h"
#include "ZORListPtr.h"
#include "ZORListVal.h"
#include "ZORRawCollint.h"
#include "ZORUnicodeString.h"

using ZORListValZORBaseUnknown_var = ZORListVal<ZORBaseUnknown_var>;
class ZORBaseUnknown_WR;
using ZORListValZORBaseUnknown_WR = ZORListVal<ZORBaseUnknown_WR>;
using ZORListPtrZORBaseUnknown = ZORListPtr<ZORBaseUnknown>;
using ZORListPtrIID = ZORListPtr<const IID>;
using ZORListValZORUnicodeString = ZORListVal<ZORUnicodeString>;

class ZORISpecObject;
using ZORISpecObject_var = ZORHandle<ZORISpecObject>;
using ZORListValZORISpecObject_var = ZORListVal<ZORISpecObject_var>;

class ZORISpecAttrKey;
using ZORISpecAttrKey_var = ZORHandle<ZORISpecAttrKey>;
using ZORListValZORISpecAttrKey_var = ZORListVal<ZORISpecAttrKey_var>;
using ZORListPtrZORISpecAttrKey = ZORListPtr<ZORISpecAttrKey>;

class ZORIMmiMechanicalFeature;
using ZORIMmiMechanicalFeature_var = ZORHandle<ZORIMmiMechanicalFeature>;
using ZORListValZORIMmiMechanicalFeature_var = ZORListVal<ZORIMmiMechanicalFeature_var>;
