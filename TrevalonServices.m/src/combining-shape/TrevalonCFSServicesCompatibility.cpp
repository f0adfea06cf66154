// Compares types and versions of combining shapes, to tell whether an element can go where another one is.
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "LateTypes.h"
#include "RequiredCFS.h"
#include "ReturnLastError.h"
#include "ReturnNewError.h"
#include "TrevalonCFSInternalServices.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORISpecObject.h"

namespace {

ZORUnicodeString VersionText(int number) { return std::to_string(number); }

// --- Errors, which name both source and target ---

HRESULT RefuseForVersion(ZORBaseUnknown* source, ZORBaseUnknown* target, const ZORUnicodeString& why) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0013_IncompatibleCFSVersion, source, target,
                        " Imcompatible CFS version : " + why);
}

HRESULT RefuseForType(ZORBaseUnknown* source, const ZORUnicodeString& sourceType, ZORBaseUnknown* target,
                      const ZORUnicodeString& targetType) {
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0014_IncompatibleCFSType, source, target,
                        " Imcompatible CFS type : ([sourceType = " + sourceType +
                            " ] == [targetType = " + targetType + " ] ) == FALSE.");
}

// --- Elements ---

struct Partner {  // one of the two elements that are compared
  ZORBaseUnknown* element;
  ZORICFS_var cfs;  // null when it has none, or several
};

// Compares two combining shapes, which must have the same type. Usually, the source mustn't be newer than the
// target. But if `status` has the bit WithSameVersionLevel or WithCompatibleVersionLevel, the source's
// combining shape decides whether different versions fit.
HRESULT CompareShapes(const Partner& source, const Partner& target, unsigned int status,
                      ZORFMActionContext context, ZORBoolean& compatible) {
  ZORBoolean sameKind = FALSE;
  if (Failed(source.cfs->IsCompatible(target.cfs, sameKind))) return E_FAIL;
  if (!sameKind) {
    ZORUnicodeString sourceType, targetType;
    if (Failed(TrevalonCFSServices::GetCFSType(source.cfs, sourceType)) ||
        Failed(TrevalonCFSServices::GetCFSType(target.cfs, targetType))) {
      return E_FAIL;
    }
    return RefuseForType(source.element, sourceType, target.element, targetType);
  }

  int sourceVersion = -1, targetVersion = -1;
  if (Failed(TrevalonCFSServices::GetVersion(source.cfs, sourceVersion)) ||
      Failed(TrevalonCFSServices::GetVersion(target.cfs, targetVersion))) {
    return E_FAIL;
  }
  const ZORUnicodeString from = "([sourceVersion = " + VersionText(sourceVersion) + " ] ";
  const ZORUnicodeString to = "[targetVersion = " + VersionText(targetVersion) + " ] )";
  if (HasFlags(status, ZORFmFuncBodyStatus_WithSameVersionLevel) ||
      HasFlags(status, ZORFmFuncBodyStatus_WithCompatibleVersionLevel)) {
    if (sourceVersion != targetVersion) {
      const HRESULT asked = source.cfs->IsCompatibleCFSVersion(target.cfs, context, compatible);
      return Failed(asked)
                 ? RefuseForVersion(source.element, target.element, from + "imcompatible " + to + ".")
                 : asked;
    }
  } else if (sourceVersion > targetVersion) {
    return RefuseForVersion(source.element, target.element, from + "<= " + to + " == FALSE.");
  }
  compatible = TRUE;
  return S_OK;
}

// Compares the combining shape that one side has with the type and versions that the other side needs.
HRESULT CompareWithRequired(const Partner& source, const Partner& target, const RequiredCFS& required,
                            ZORBoolean& compatible) {
  const bool sourceHasIt = static_cast<bool>(source.cfs);
  const ZORICFS_var& cfs = sourceHasIt ? source.cfs : target.cfs;
  ZORBoolean sameKind = FALSE;
  if (Failed(cfs->IsCompatible(required.catalog, required.type, sameKind))) return E_FAIL;
  int version = -1;
  if (sameKind && Failed(TrevalonCFSServices::GetVersion(cfs, version))) return E_FAIL;
  if (sameKind && required.Accepts(version)) {
    compatible = TRUE;
    return S_OK;
  }
  // Each type counts its own versions. So when the types differ, the type is told as the reason, not the
  // version.
  if (const ZORUnicodeString type = LateTypeOf(cfs); !sameKind || !(type == required.type)) {
    return sourceHasIt ? RefuseForType(source.element, type, target.element, required.type)
                       : RefuseForType(source.element, required.type, target.element, type);
  }
  const ZORUnicodeString from = VersionText(required.minVersion), to = VersionText(required.maxVersion);
  const ZORUnicodeString why =
      sourceHasIt ? "([minTargetVersion = " + from + " ] >= [sourceVersion = " + VersionText(version) +
                        " ] <= [maxTargetVersion =" + to + " ] ) == FALSE."
                  : "([minSourceVersion = " + from + " ] >= [versionTarget = " + VersionText(version) +
                        " ] <= [maxSourceVersion = " + to + " ] ) == FALSE.";
  return RefuseForVersion(source.element, target.element, why);
}

// Compares the source's combining shape with what the target needs. A target without needs takes any.
HRESULT CompareSourceShape(const Partner& source, const Partner& target, ZORBoolean& compatible) {
  RequiredCFS required;
  const HRESULT asked = required.Read(target.element, ZORFmCFSCheck_WithAllSpecs);
  if (Failed(asked)) return ReturnLastErrorOr([&] { return asked; });
  if (asked == S_OK) return CompareWithRequired(source, target, required, compatible);
  compatible = TRUE;
  return S_OK;
}

// Compares the target's combining shape with what the source needs. A source that can't tell its needs is let
// in, unless it leaves an error that tells why.
HRESULT CompareTargetShape(const Partner& source, const Partner& target, ZORBoolean& compatible) {
  RequiredCFS required;
  const HRESULT asked = required.Read(source.element, ZORFmCFSCheck_WithAllSpecs);
  if (asked == S_OK) return CompareWithRequired(source, target, required, compatible);
  if (Failed(asked) && asked != E_NOTIMPL && ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__)) {
    return ReturnLastErrorOr([&] { return asked; });
  }
  compatible = TRUE;
  return Failed(asked) ? S_FALSE : S_OK;
}

// Compares what source and target need.
HRESULT CompareNeeds(const Partner& source, const Partner& target, ZORFMActionContext context,
                     ZORBoolean& compatible) {
  RequiredCFS first, second;
  const HRESULT firstAsked = first.Read(source.element, ZORFmCFSCheck_WithAllSpecs);
  const HRESULT secondAsked = second.Read(target.element, ZORFmCFSCheck_WithAllSpecs);
  if (Failed(firstAsked) || Failed(secondAsked)) return ReturnLastErrorOr([] { return E_FAIL; });
  if (firstAsked == S_FALSE || secondAsked == S_FALSE) {  // one of them needs no particular type
    compatible = TRUE;
    return S_OK;
  }
  return TrevalonCFSServices::IsCompatibleCFSVersion(
      first.catalog, first.type, first.minVersion, first.maxVersion, second.catalog, second.type,
      second.minVersion, second.maxVersion, compatible,
      context == ZORFMActionContext_Any ? ZORFmCompatibleCFSVersionMode_Always
                                        : ZORFmCompatibleCFSVersionMode_Equal);
}

}  // namespace

HRESULT TrevalonCFSServices::IsCompatibleCFSType(const ZORUnicodeString& catalog1,
                                                 const ZORUnicodeString& type1, ZORUnicodeString& catalog2,
                                                 const ZORUnicodeString& type2, ZORBoolean& compatible) {
  compatible = FALSE;
  if (type2.IsEmpty()) return E_FAIL;
  ZORUnicodeString newestCatalog;
  int newest = -1;
  ZORICFSInfos_var infos;
  if (Succeeded(CreateCFSInfosObject(type2, &infos.Receive()))) {
    if (Failed(infos->GetBestSoFarCFSInfos(newestCatalog, newest))) return E_FAIL;
    if (catalog2.IsEmpty() && !catalog1.IsEmpty()) catalog2 = newestCatalog;
    if (!catalog2.IsEmpty() && !(catalog2 == newestCatalog)) return E_FAIL;
    return infos->IsCompatibleCFSType(catalog1, type1, catalog2, type2, compatible);
  }
  // No application describes the second type, so the one that describes the first type decides.
  if (catalog2.IsEmpty()) return E_FAIL;
  if (Failed(CreateCFSInfosObject(type1, &infos.Receive()))) {
    compatible = catalog1 == catalog2 && type1 == type2 ? TRUE : FALSE;
    return S_FALSE;  // no application knows either type
  }
  if (Failed(infos->GetBestSoFarCFSInfos(newestCatalog, newest)) || !(newestCatalog == catalog1)) {
    return E_FAIL;
  }
  return infos->IsCompatibleCFSType(catalog1, type1, catalog2, type2, compatible);
}

HRESULT TrevalonCFSServices::IsCompatibleCFSVersion(const ZORUnicodeString& catalog1,
                                                    const ZORUnicodeString& type1, int minVersion1,
                                                    int maxVersion1, const ZORUnicodeString& catalog2,
                                                    const ZORUnicodeString& type2, int minVersion2,
                                                    int maxVersion2, ZORBoolean& compatible,
                                                    ZORFmCompatibleCFSVersionMode mode) {
  compatible = FALSE;
  if (!(catalog1 == catalog2) || !(type1 == type2)) return E_FAIL;
  const bool firstInSecond = minVersion1 >= minVersion2 && maxVersion1 <= maxVersion2;
  const bool secondInFirst = minVersion2 >= minVersion1 && maxVersion2 <= maxVersion1;
  bool fits = false;
  switch (mode) {
    case ZORFmCompatibleCFSVersionMode_Equal:
      fits = firstInSecond && secondInFirst;
      break;
    case ZORFmCompatibleCFSVersionMode_FirstInSecond:
      fits = firstInSecond;
      break;
    case ZORFmCompatibleCFSVersionMode_SecondInFirst:
      fits = secondInFirst;
      break;
    case ZORFmCompatibleCFSVersionMode_Always:
      fits = true;
      break;
    default:
      return E_FAIL;
  }
  compatible = fits ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCFSServices::IsCompatibleCFSVersion(ZORBaseUnknown* source, ZORBaseUnknown* target,
                                                    ZORBoolean& compatible, unsigned int status,
                                                    ZORFMActionContext context) {
  compatible = FALSE;
  if (!source || !target) return ArgumentError();
  if (source->IsEqual(target)) {
    compatible = TRUE;
    return S_OK;
  }
  const Partner from{source, CombiningShapeOf(source)};
  const Partner to{target, CombiningShapeOf(target)};
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  if (from.cfs && to.cfs) return CompareShapes(from, to, status, context, compatible);
  if (from.cfs) return CompareSourceShape(from, to, compatible);
  if (to.cfs) return CompareTargetShape(from, to, compatible);
  return CompareNeeds(from, to, context, compatible);
}

// Whether the element fits all `elements`. For an empty list, the answer is no.
HRESULT TrevalonCFSServices::CompareCFS(const ZORISpecObject_var& element,
                                        ZORListValZORBaseUnknown_var*& elements, ZORBoolean& compatible) {
  compatible = FALSE;
  if (!element || !elements) return S_OK;
  HRESULT result = S_OK;
  for (const ZORBaseUnknown_var& other : *elements) {
    if (!ZORISpecObject_var(other)) continue;
    result = IsCompatibleCFSVersion(element, other, compatible, 0, ZORFMActionContext_Dressup);
    if (Failed(result) || !compatible) break;
  }
  return result;
}

HRESULT TrevalonCFSInternalServices::ValidCFSVersion(ZORBaseUnknown* element, int& version) {
  version = -1;
  if (!element) return ArgumentError();
  int present = -1, newest = -1;
  if (Failed(TrevalonCFSServices::GetCFSVersion(element, present, nullptr, "")) ||
      Failed(TrevalonCFSServices::GetBestSoFarCFSVersion(element, newest))) {
    return E_FAIL;
  }
  // The element may come from a newer application.
  if (present > newest) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0006_InvalidCFSVersion, element, "");
  }
  version = newest;
  return S_OK;
}
