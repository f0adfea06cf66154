/*
 * Answers the build's questions about a functional specification and passes the work on:
 * InternalBuild goes straight to BuildFRTCs, and the configuration check goes to the object's
 * upgrade interface. Two switches can force behaviour on top of that.
 */
#include "ZOREBuildFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "ForcedBehavior.h"
#include "TrevalonBuildServices.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

unsigned int ZOREBuildFuncSpecAdpt::BuildBehavior() {
  // Being static, the table reads its switch once, at the first call. A switch that is defined
  // later changes nothing.
  static const ForcedBehavior switches[] = {{ZORMbiBuildBehavior_GenericSmartifyAuthorized,
                                             "ZORMbiBuildBehavior_GenericSmartifyAuthorized",
                                             IsSwitchDefined("FM_FUNCSPEC_FORCE_GENERIC_SMARTIFY")}};
  return WithForced(ZOREBuildAnyFuncSpecAdpt::BuildBehavior(), switches, this);
}

HRESULT ZOREBuildFuncSpecAdpt::RequireGenericSmartifyResultBodies(ZORBoolean& required) const {
  static const bool isForced = IsSwitchDefined("FM_FUNCSPEC_REQUIRE_GENERIC_SMARTIFY");
  required = isForced;
  // Without the switch, the caller gets E_NOTIMPL rather than S_OK, although `required` has
  // already been set to false.
  if (!isForced) return E_NOTIMPL;
  TraceForced("RequireGenericSmartifyResultBodies == TRUE  &  ", GetImpl());
  return S_OK;
}

HRESULT ZOREBuildFuncSpecAdpt::CheckAlgorithmConfiguration(ZORError** error) {
  if (error) *error = nullptr;
  const ZORIFmUpgradeMngt_var upgrade(this);
  // An object without the upgrade interface passes the check: S_OK, and `*error` stays null.
  return upgrade ? upgrade->CheckAlgorithmConfiguration(error) : S_OK;
}

HRESULT ZOREBuildFuncSpecAdpt::InternalBuild(const ZORMbiBuildType& type,
                                             ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                                             ZORListValZORBaseUnknown_var** results) {
  return BuildFRTCs(type, configuration, error, results);
}

HRESULT ZOREBuildFuncSpecAdpt::GetStreamFastRunAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                                       unsigned char flag) const {
  if (!feature || !key) return ArgumentError();
  *key = nullptr;
  return TrevalonBuildServices::GetKeyStreamFastRunAttrKey(feature, key, flag);
}
