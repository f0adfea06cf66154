/*
 * Answers which results of an import can be connected and which combining shape the import fits.
 * Requests for results go through ReadResults for the lists or FindResult for one operand. Both
 * ask IsOld first, then turn to the subclass for an old form and to
 * TrevalonSynchronizableFuncSpecServices for a newer one. Type, version and information key are
 * read from the object that GetKeeper returns, which can be another than the import itself.
 */
#include "ImportDescription.h"

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonSynchronizableAttributesServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORIFmImportMngt.h"

namespace {

// Each import has a level, which tells how old its form is. From this level on,
// TrevalonSynchronizableFuncSpecServices stores and finds the results of the import.
constexpr short FirstLevelAsSynchronizable = 3;

}  // namespace

// --- The results to connect of the import

HRESULT ImportDescription::IsOld(bool& isOld) {
  isOld = false;
  // Old imports don't store their operands, most others do. That is quicker to find out than the level.
  ZORListValZORUnicodeString operands;
  // Only an exact S_OK settles the matter here. S_FALSE or a failure leads on to the level.
  if (TrevalonSynchronizableFuncSpecServices::GetListOfFTRCBucketName(GetImpl(), operands) == S_OK) {
    return S_OK;
  }
  short level = 0;
  // Level 2 counts as old, level 3 doesn't. A level that stays 0 after a failure also sets isOld,
  // so callers must test the returned code before they use it.
  const HRESULT code = TrevalonImportServices::GetSoftVersion(GetImpl(), level);
  isOld = level < FirstLevelAsSynchronizable;
  return code;
}

HRESULT ImportDescription::ReadResults(StoredResults& results) {
  bool isOld = false;
  if (Failed(IsOld(isOld))) return E_INVALIDARG;
  if (isOld) return ReadOldResults(results);
  // S_FALSE passes as success with empty lists, so GetOperandsToConnect then answers S_OK without
  // adding an operand.
  return HasNoOwnResults() ? S_FALSE
                           : TrevalonSynchronizableFuncSpecServices::ReadFRTCAttributes(
                                 GetImpl(), results.keys, results.operands, results.frtcs);
}

HRESULT ImportDescription::FindResult(const ZORUnicodeString& operand, ZORISpecAttrKey_var& key,
                                      ZORISpecObject_var& frtc) {
  bool isOld = false;
  if (Failed(IsOld(isOld))) return E_INVALIDARG;
  return isOld ? FindOldResult(operand, &key.Receive(), &frtc.Receive())
               : TrevalonSynchronizableFuncSpecServices::RetrieveFRTCAttribute(
                     GetImpl(), operand, &key.Receive(), &frtc.Receive());
}

HRESULT ImportDescription::ComputeOperandsToConnect() {
  ZORBoolean fits = FALSE;
  const HRESULT code = TrevalonImportServices::IsCompatibleCFSVersion(GetImpl(), fits);
  if (Failed(code)) return code;
  // A check that fails returns its own code above. The version error is created only when the
  // check succeeds and says no.
  if (fits) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0023_ComputingErrorBadVersion, GetImpl(),
                        "IsCompatibleCFSVersion KO");
}

HRESULT ImportDescription::GetOperandsToConnect(ZORListValZORUnicodeString& operands) {
  StoredResults results;
  // The two lists are read in parallel by position, so different lengths would pair operands with
  // the wrong results.
  if (Failed(ReadResults(results)) || results.operands.Size() != results.frtcs.Size()) return E_FAIL;
  // Positions start at 1. Operands A, B, C with a null result for B give A and C.
  for (int position = 1; position <= results.frtcs.Size(); ++position) {
    if (results.frtcs[position]) operands.Append(results.operands[position]);
  }
  return S_OK;
}

HRESULT ImportDescription::GetFunctionalResultToConnect(const ZORUnicodeString& operand,
                                                        ZORBaseUnknown** frtc) {
  if (!frtc) return ArgumentError();
  ZORISpecAttrKey_var key;
  ZORISpecObject_var found;
  // The output is written even when this fails, with null if nothing was found. Detach hands the
  // reference to the caller, who must release it.
  const HRESULT code = FindResult(operand, key, found);
  *frtc = found.Detach();
  return code;
}

HRESULT ImportDescription::GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) {
  if (!key) return ArgumentError();
  ZORISpecAttrKey_var found;
  ZORISpecObject_var frtc;
  const HRESULT code = FindResult(operand, found, frtc);
  *key = found.Detach();
  return code;
}

HRESULT ImportDescription::GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) {
  StoredResults results;
  const HRESULT code = ReadResults(results);
  // Keys are added behind those already in the list, whatever the code says. Unlike in
  // GetOperandsToConnect, those with a null result stay in.
  keys.Append(results.keys);
  return code;
}

// --- The combining shape that the import fits

HRESULT ImportDescription::GetCFSType(ZORUnicodeString& type) const {
  return TrevalonSynchronizableAttributesServices::GetCFSType(GetKeeper(), type);
}
int ImportDescription::GetVersion() const {
  int version = -1;
  return Succeeded(TrevalonCFSServices::GetVersion(GetKeeper(), version)) ? version : -1;
}
ZORUnicodeString ImportDescription::GetInformationKey() const {
  ZORUnicodeString key;
  // The code is dropped, so callers can't tell a failed read from a shape without a key.
  TrevalonCFSServices::GetInformationKey(GetKeeper(), key);
  return key;
}

HRESULT ImportDescription::GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) {
  int minVersion = -1, maxVersion = -1;
  // Success doesn't prove that a shape was found: callers must look at the texts.
  return GetDefaultCFSInfos(catalog, type, minVersion, maxVersion);
}

HRESULT ImportDescription::GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type,
                                              int& minVersion, int& maxVersion) {
  catalog = type = "";
  minVersion = maxVersion = -1;
  int newest = -1;
  // The type must be read first, since the catalog is looked up by it. The newest version is not
  // used.
  if (Failed(GetCFSType(type)) || Failed(TrevalonCFSServices::GetBestSoFarCFSInfos(type, catalog, newest))) {
    return S_OK;
  }
  const int version = GetVersion();
  const ZORIFmImportMngt_var application(GetImpl());
  // Local variables keep a failed answer out of the caller's range. With version 5, an answer of 3
  // to 6 gives 3 and 6, E_NOTIMPL gives 5 and 5, and another failure leaves -1 and -1.
  int lowest = version, highest = version;
  const HRESULT asked =
      application ? application->GetCompatibleCFSVersion(version, lowest, highest) : E_NOTIMPL;
  // E_NOTIMPL: the import accepts only its own version. After any other failure it accepts none.
  if (asked == E_NOTIMPL) lowest = highest = version;
  if (Failed(asked) && asked != E_NOTIMPL) return S_OK;
  minVersion = lowest;
  maxVersion = highest;
  return S_OK;
}

ZORICFS_var ImportDescription::GetBodyCFS() {
  ZORUnicodeString catalog, type;
  ZORICFS_var cfs;
  // Null when no body holds the import; the result is then null too, so callers must test it.
  const ZORIFunctionalBody_var body = BodyOf(GetImpl());
  if (body && Succeeded(GetDefaultCFS(catalog, type)))
    TrevalonCFSServices::GetCFS(body, &cfs.Receive(), type);
  return cfs;
}

HRESULT ImportDescription::GetCFSListOperands(ZORListValZORUnicodeString& operands) {
  ZORUnicodeString type;
  const HRESULT code = Failed(GetCFSType(type))
                           ? E_FAIL
                           : TrevalonCFSServices::GetCFSOperandsName(
                                 type, GetVersion(), GetInformationKey(),
                                 ZORICFSInfos::FM_CFSOperandsContext_ImportSource, operands);
  if (Succeeded(code)) return code;
  // When the type can't tell, the combining shape of the body does.
  const ZORICFS_var cfs = GetBodyCFS();
  // Without a shape from the body, the first failure is what the caller gets.
  return cfs ? TrevalonCFSServices::GetCFSListOperands(cfs, operands) : code;
}
