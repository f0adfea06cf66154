/*
 * Gives fallback answers from two sources: an environment variable decides on the representation
 * types of a bag, and a fixed table of type names on the type of functional body. The return code
 * tells whether there is an answer. With S_OK goes a trace that asks for an implementation in the
 * application, while E_NOTIMPL and S_FALSE leave the question open.
 */
#include "CFSDefaults.h"

#include "ZORBaseUnknown.h"
#include "ZOREFunctionalDebugServicesAdpt.h"
#include "ZOREnvironment.h"
#include "ZORFmBagRepType.h"
#include "ZORTrace.h"

namespace {

struct KnownType {
  const char* lateType;
  ZORFmFuncBodyType bodyType;
  const char* answer;
};
constexpr KnownType KnownTypes[] = {
    {"ThinPrtCFS", ZORFmFuncBodyType_Solid, " => oFuncBodyType = ZORFmFuncBodyType_Solid "},
    {"YndCFS", ZORFmFuncBodyType_Surfacic, " => oFuncBodyType = ZORFmFuncBodyType_Surfacic "},
    {"ZOROrviArchitectureCFS", ZORFmFuncBodyType_Solid, " => oFuncBodyType = ZORFmFuncBodyType_Solid "},
    {"EngMainSuperFunctionCFS", ZORFmFuncBodyType_None, "  => oFuncBodyType = ZORFmFuncBodyType_None "},
};

}  // namespace

HRESULT DefaultBagRepType(ZORBaseUnknown* object, unsigned int& mask) {
  // Read once, at the first call, so a later change of the variable has no effect until the
  // program is restarted.
  static const bool isForced = ZORGetEnvValue("FM_FORCE_REPFILTER") == 0;
  mask = ZORFmBagRepType_Unknown;
  if (!isForced) return E_NOTIMPL;
  mask |= ZORFmBagRepType_Filter | ZORFmBagRepType_Filter_FSR;
  TraceDevelopmentSwitch("*** FORCE FM_FORCE_REPFILTER *** on ", object,
                         "ZORECFSInfosAdpt/ZORECFSAdpt::BagRepTypeAuthorization");
  return S_OK;
}

HRESULT DefaultFuncBodyType(const ZORBaseUnknown* feature, const char* suffix, const char* operation,
                            ZORFmFuncBodyType& type) {
  // The first row that fits wins. With the suffix "_CFSInfos", the first row asks for the type
  // "ThinPrtCFS_CFSInfos".
  for (const KnownType& known : KnownTypes) {
    const ZORUnicodeString lateType = ZORUnicodeString(known.lateType) + suffix;
    if (!feature->IsAKindOf(lateType.ConvertToChar())) continue;
    type = known.bodyType;
    ZORTrace(ZORTraceKind::Information, ZORUnicodeString("****NECESSARY MIGRATION*** Please, implement ") +
                                            operation + " on your " + known.lateType + " CFS" + known.answer);
    return S_OK;
  }
  // `type` is left as the caller passed it. S_FALSE isn't a failure code, so callers must tell it
  // from S_OK before they use `type`.
  return S_FALSE;
}

void TraceDevelopmentSwitch(const ZORUnicodeString& decision, ZORBaseUnknown* object,
                            const ZORUnicodeString& advice) {
  ZORTrace(ZORTraceKind::Information, decision + ZOREFunctionalDebugServicesAdpt::DumpOBJ(object, 0) +
                                          " ===> Implement " + advice + " in your application <===");
}
