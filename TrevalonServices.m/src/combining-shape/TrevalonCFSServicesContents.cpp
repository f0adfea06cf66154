// What a combining shape holds: an element for each operand, the boolean operations that combine them, and
// the contributions of the specifications.
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "ForEach.h"
#include "MissingClass.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonServices.h"
#include "ZORHideVisitor.h"
#include "ZORICFE.h"
#include "ZORICFSDescription.h"
#include "ZORIContribution.h"
#include "ZORIDescendants.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIGenericBooleanOperationCFS.h"
#include "ZORIParmPublisher.h"

namespace {

using Context = ZORICFSInfos::FM_CFSOperandsContext;

// Asks the element's combining shapes one after the other, until one answers yes. E_FAIL when the element has
// no combining shape, or when one of them can't be asked.
template <class Ask>
HRESULT AskEachCFS(ZORBaseUnknown* element, ZORBoolean& answer, Ask&& ask) {
  answer = FALSE;
  if (!element) return ArgumentError();
  return ForEachCFS(element, [&](ZORICFS& cfs) { return answer ? S_OK : ask(cfs); });
}

// Whether the combining shape has an element for each operand; without operands, whether it has any element.
// S_FALSE when it lacks some: `missing` gets their operands, except the optional ones.
HRESULT HasCFEs(ZORICFS& cfs, const ZORListValZORUnicodeString* operands, ZORBoolean& has,
                ZORListValZORUnicodeString* missing) {
  OwnedList<Features> cfes;
  ZORListValZORUnicodeString present;
  if (Failed(TrevalonCFEServices::GetListOfCFE(&cfs, cfes.Receive(), &present))) return E_FAIL;
  if (!operands || !operands->Size()) {
    has = cfes.Size() ? TRUE : FALSE;
    return S_OK;
  }
  ZORListValZORUnicodeString lacking;
  for (const ZORUnicodeString& operand : *operands) {
    if (!present.Locate(operand)) lacking.Append(operand);
  }
  if (!lacking.Size()) {
    has = TRUE;
    return S_OK;
  }
  ZORListValZORUnicodeString optional;
  const HRESULT asked =
      TrevalonCFSServices::GetCFSOperandsName(&cfs, ZORICFSInfos::FM_CFSOperandsContext_Optional, optional);
  if (Failed(asked) && asked != E_NOTIMPL) return E_FAIL;
  if (!missing) return S_FALSE;
  // Optional operands aren't told as missing.
  for (const ZORUnicodeString& operand : lacking) {
    if (Failed(asked) || !optional.Locate(operand)) missing->Append(operand);
  }
  return S_FALSE;
}

bool HoldsContributionOf(ZORICFS& cfs, const ZORIFunctionalSpecification_var& specification) {
  OwnedList<Features> contributions;
  if (specification) cfs.GetContributions(specification.Get(), contributions.Receive());
  return contributions.Get();
}

// Appends the child to the list for its kind, unless this list is null. A child of another kind is left out.
HRESULT AppendByKind(const ZORISpecObject_var& child, ZORListValZORISpecObject_var* booleanOperations,
                     ZORListValZORISpecObject_var* cfes, ZORListValZORISpecObject_var* contributions) {
  ZORListValZORISpecObject_var* list = nullptr;
  if (ZORICFE_var(child)) {
    list = cfes;
  } else if (ZORIContribution_var(child)) {
    list = contributions;
  } else {
    ZORBoolean isOperation = ZORIGenericBooleanOperationCFS_var(child) ? TRUE : FALSE;
    if (!isOperation && Failed(TrevalonBasicServices::IsABooleanOperation(child, isOperation))) return E_FAIL;
    if (isOperation) list = booleanOperations;
  }
  if (list) list->Append(child);
  return S_OK;
}

HRESULT ReadInformationKey(const ZORIFmVersionMngt_var& versioned, ZORUnicodeString& key) {
  const HRESULT result = versioned->GetInformationKey(key);
  return result == E_NOTIMPL ? S_OK : result;
}

}  // namespace

HRESULT TrevalonCFSServices::HasCFEInCFS(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                                         ZORBoolean& has, const ZORUnicodeString&) {
  return AskEachCFS(element, has, [&](ZORICFS& cfs) -> HRESULT {
    ZORISpecObject_var cfe;
    if (Failed(TrevalonCFEServices::GetCFEByName(&cfs, operand, &cfe.Receive()))) return E_FAIL;
    has = cfe ? TRUE : FALSE;
    return S_OK;
  });
}

HRESULT TrevalonCFSServices::HasCFEsInCFS(ZORBaseUnknown* element, const ZORListValZORUnicodeString* operands,
                                          ZORBoolean& has, const ZORUnicodeString&,
                                          ZORListValZORUnicodeString* missing) {
  return AskEachCFS(element, has, [&](ZORICFS& cfs) { return HasCFEs(cfs, operands, has, missing); });
}

HRESULT TrevalonCFSServices::IsEmptyCFS(ZORBaseUnknown* element, ZORBoolean& empty, const ZORUnicodeString&) {
  return AskEachCFS(element, empty, [&](ZORICFS& cfs) {
    OwnedList<Features> cfes;
    const HRESULT listed = TrevalonCFEServices::GetListOfCFE(&cfs, cfes.Receive());
    empty = Failed(listed) || !cfes.Get() ? TRUE : FALSE;
    return S_OK;
  });
}

HRESULT TrevalonCFSServices::ExistContributionsInCFS(ZORBaseUnknown* element, ZORIFunctionalBody* body,
                                                     ZORBoolean& exist) {
  exist = FALSE;
  if (!element && !body) return ArgumentError();
  const ZORICFS_var cfs = CombiningShapeOf(element ? element : body);
  if (!cfs) return E_FAIL;
  ZORIFunctionalBody_var owner(body);
  if (!owner) cfs->GetFunctionalBody(&owner.Receive());
  if (!owner) return E_FAIL;

  OwnedList<Features> specifications;
  owner->ListAllFunctionalSpecifications(specifications.Receive());
  for (int i = specifications.Size(); i >= 1 && !exist; --i) {
    exist = HoldsContributionOf(*cfs, specifications[i]) ? TRUE : FALSE;
  }
  return S_OK;
}

HRESULT TrevalonCFSServices::GetListOfFunctionalElementInCFS(ZORBaseUnknown* cfs,
                                                             ZORListValZORISpecObject_var* booleanOperations,
                                                             ZORListValZORISpecObject_var* cfes,
                                                             ZORListValZORISpecObject_var* contributions) {
  if (!cfs || (!booleanOperations && !cfes && !contributions)) return ArgumentError();
  const ZORIDescendants_var descendants(cfs);
  if (!ZORICFS_var(cfs) || !descendants) return E_FAIL;
  ZORListValZORISpecObject_var children;
  descendants->GetAllChildren(ZORISpecObject::ClassName(), children);
  return ForEach(children, [&](ZORISpecObject& child) {
    return AppendByKind(&child, booleanOperations, cfes, contributions);
  });
}

HRESULT TrevalonCFSServices::RemoveAllCFEsInCFS(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  return ForEachCFS(element, [](ZORICFS& cfs) -> HRESULT {
    ZORListValZORISpecObject_var booleanOperations, cfes;
    if (Failed(GetListOfFunctionalElementInCFS(&cfs, &booleanOperations, &cfes, nullptr))) return E_FAIL;
    if (cfes.Size()) TrevalonBasicServices::RemoveFeatures(cfes);
    // The operations that have combined the elements go with them.
    if (booleanOperations.Size()) TrevalonBasicServices::RemoveFeatures(booleanOperations);
    return S_OK;
  });
}

HRESULT TrevalonCFSServices::HideCFSParameters(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  return ForEachCFS(element, [](ZORICFS& cfs) -> HRESULT {
    const ZORIDescendants_var descendants(&cfs);
    if (!descendants) return E_FAIL;
    ZORListValZORISpecObject_var publishers;
    descendants->GetAllChildren(ZORIParmPublisher::ClassName(), publishers);
    const auto hiding = ZORIVisitor_var::Adopt(new ZORHideVisitor);
    return ForEach(publishers,
                   [&](ZORISpecObject& child) { return TrevalonServices::HideParms(&child, hiding); });
  });
}

HRESULT TrevalonCFSServices::GetCFSListOperands(ZORBaseUnknown* element,
                                                ZORListValZORUnicodeString& operands) {
  if (!element) return ArgumentError();
  const ZORICFSDescription_var description(element);
  if (!description) return ReturnMissingDescription(element);
  return Succeeded(description->ListOperands(operands)) ? S_OK : E_FAIL;
}

HRESULT TrevalonCFSServices::GetCFSOperandsName(const ZORUnicodeString& type, int version,
                                                const ZORUnicodeString& informationKey, Context context,
                                                ZORListValZORUnicodeString& operands) {
  ZORICFSInfos_var infos;
  if (Failed(CreateCFSInfosObject(type, &infos.Receive()))) return E_FAIL;
  return infos->GetCFSOperandsName(version, informationKey, context, operands);
}

HRESULT TrevalonCFSServices::GetCFSOperandsName(ZORBaseUnknown* element, Context context,
                                                ZORListValZORUnicodeString& operands) {
  if (!element) return ArgumentError();
  const ZORICFS_var cfs = CombiningShapeOf(element);
  ZORUnicodeString type, informationKey;
  int version = -1;
  if (!cfs || Failed(GetCFSType(cfs, type)) || Failed(GetVersion(cfs, version)) ||
      Failed(GetInformationKey(cfs, informationKey))) {
    return E_FAIL;
  }
  const HRESULT code = GetCFSOperandsName(type, version, informationKey, context, operands);
  return Failed(code) ? code : ListOperandsOfNewerElements(cfs, context, operands);
}

HRESULT TrevalonCFSServices::ListOperandsOfNewerElements(ZORBaseUnknown* cfs, Context context,
                                                         ZORListValZORUnicodeString& operands) {
  ZORUnicodeString type, informationKey, catalog;
  int version = -1, newest = -1;
  if (Failed(GetCFSType(cfs, type)) || Failed(GetVersion(cfs, version)) ||
      Failed(GetBestSoFarCFSInfos(type, catalog, newest))) {
    return E_FAIL;
  }
  if (newest <= version) return S_OK;
  OwnedList<Features> elements;
  ZORListValZORUnicodeString present, ofNewest, ofVersion;
  if (Failed(TrevalonCFEServices::GetListOfCFE(cfs, elements.Receive(), &present)) ||
      Failed(GetInformationKey(cfs, informationKey)) ||
      Failed(GetCFSOperandsName(type, version, informationKey, context, ofVersion)) ||
      Failed(GetCFSOperandsName(type, newest, informationKey, context, ofNewest))) {
    return E_FAIL;
  }
  for (const ZORUnicodeString& operand : ofNewest) {
    if (present.Locate(operand) && !ofVersion.Locate(operand)) operands.Append(operand);
  }
  return S_OK;
}

HRESULT TrevalonCFSServices::GetCFSOperandsNameForImport(const ZORUnicodeString& type, int version,
                                                         const ZORUnicodeString& informationKey,
                                                         ZORListValZORUnicodeString& operands,
                                                         ZORListValZORUnicodeString& toImport) {
  ZORICFSInfos_var infos;
  if (Failed(CreateCFSInfosObject(type, &infos.Receive())) ||
      Failed(infos->GetCFSOperandsName(version, informationKey,
                                       ZORICFSInfos::FM_CFSOperandsContext_ImportSource, operands))) {
    return E_FAIL;
  }
  return infos->GetCFSOperandsName(version, informationKey, ZORICFSInfos::FM_CFSOperandsContext_ToImport,
                                   toImport);
}

HRESULT TrevalonCFSServices::GetCFSOperandsNameForImport(ZORBaseUnknown* element,
                                                         ZORListValZORUnicodeString& operands,
                                                         ZORListValZORUnicodeString& toImport,
                                                         ZORUnicodeString& type, int& version,
                                                         ZORUnicodeString& informationKey) {
  type = informationKey = "";
  version = -1;
  if (!element) return ArgumentError();
  const ZORICFS_var cfs = CombiningShapeOf(element);
  const ZORIFmVersionMngt_var versioned(cfs);
  if (!versioned || Failed(versioned->GetVersion(version)) || Failed(GetCFSType(cfs, type))) return E_FAIL;

  ZORListValZORUnicodeString sourceOperands, importOperands;
  if (Succeeded(ReadInformationKey(versioned, informationKey)) &&
      Succeeded(GetCFSOperandsName(cfs, ZORICFSInfos::FM_CFSOperandsContext_ImportSource, sourceOperands)) &&
      Succeeded(GetCFSOperandsName(cfs, ZORICFSInfos::FM_CFSOperandsContext_ToImport, importOperands))) {
    operands.Append(sourceOperands);
    toImport.Append(importOperands);
    return S_OK;
  }
  // If the key or a list can't be read, `operands` gets all operands of the combining shape, and `toImport`
  // stays as it is.
  return GetCFSListOperands(cfs, operands);
}
