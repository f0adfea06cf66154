// Stores and finds the results to connect of an import or of a template's instance, and makes the elements
// inside that feed these results.
#include "TrevalonSynchronizableFuncSpecServices.h"

#include "ArgumentError.h"
#include "Attribute.h"
#include "CombiningShapes.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportAttributesServices.h"
#include "ZORBaseUnknown_WR.h"
#include "ZORFmIsSyncFuncSpecData.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using Self = TrevalonSynchronizableFuncSpecServices;
using Operands = ZORListValZORUnicodeString;
using InternalSpecifications = TrevalonFunctionalSpecificationInternalServices;

// Results 1 to 16 stand in the numbered attributes _Shape1 to _Shape16. From the 17th on, each has
// an attribute of its own, named after its operand. InitFRTCAttributes and ReadFRTCAttributes must
// agree on this limit.
constexpr int ShapeAttributeCount = 16;
constexpr const char* AttributePrefix = "FRTC_";
// The order of this list matters: the operand at position 3 belongs to the result in _Shape3.
constexpr const char* OperandList = "_FRTCBucketNames";

// GetShapeKey hands over a reference that its caller owns. Adopt takes it without adding another,
// so it is released once.
ZORISpecAttrKey_var ShapeKey(int number, const ZORISpecAttrAccess_var& access) {
  return ZORISpecAttrKey_var::Adopt(Self::GetShapeKey(number, access));
}

// Stores the result in the attribute. A result that stands there already isn't written again, as that could
// put the specification out of date.
bool StoreResult(const Attribute& attribute, const ZORISpecObject_var& frtc) {
  return attribute &&
         (attribute.GetFeature() == frtc || Succeeded(attribute.access->SetSpecObject(attribute.key, frtc)));
}

template <class List>
int SizeOf(const std::optional<List>& list) {
  // An absent list counts as empty, so callers can compare sizes without testing for it first.
  return list ? list->Size() : 0;
}

// Makes a combining-shape element inside the specification for each operand that isn't in `handled` yet.
// `elements` and `operands` run parallel; where `elements` has null, none can be made.
template <class Elements>
HRESULT MakeInternalCFEs(ZORBaseUnknown* specification, const ZORICFS_var& cfs, const Elements& elements,
                         const Operands& operands, Operands& handled, ZORFmIsSyncFuncSpecData& data) {
  if (elements.Size() != operands.Size()) return E_FAIL;
  // S_FALSE tells the caller that there was nothing to make, as opposed to S_OK after a pass over
  // real operands.
  if (!elements.Size()) return S_FALSE;
  // The combining shape may lack the elements of `optional` operands.
  Operands missing, optional;
  if (cfs) {
    TrevalonCFSServices::GetCFSOperandsName(cfs, ZORICFSInfos::FM_CFSOperandsContext_Optional, optional);
  }
  for (int i = 1; i <= elements.Size(); ++i) {
    // A repeated operand gets one element only, and is reported once at most. As the caller passes
    // the same `handled` to both of its passes, this also holds between them.
    if (handled.Locate(operands[i]) || missing.Locate(operands[i])) continue;
    ZORISpecObject_var cfe;
    if (cfs && elements[i].Get() && !operands[i].IsEmpty()) {
      // The return code isn't looked at: whether `cfe` was filled decides. When it stays null, the
      // operand counts as missing unless it is optional.
      TrevalonCFEServices::InstanciateCFEAndHide(specification, cfs, operands[i], &cfe.Receive());
    }
    if (!cfe) {
      if (!optional.Locate(operands[i])) missing.Append(operands[i]);
      continue;
    }
    // The list comes into being with the first element, so as long as nothing was made an absent
    // list stays absent. Elements that `data` holds already are kept.
    if (!data.internalCFEs) data.internalCFEs.emplace();
    data.internalCFEs->Append(ZORBaseUnknown_WR(cfe));
    handled.Append(operands[i]);
  }
  if (!missing.Size()) return S_OK;
  // The loop runs to its end before this, so the error names all missing operands at once.
  // Elements made on the way remain in `data`.
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0102_InvalidCFSInitialization, cfs, missing, "");
}

// Finds the first result to connect in `importedFRTCs` for this operand; null when there is none.
ZORBaseUnknown_var FindImportedFRTC(const ZORFmIsSyncFuncSpecData& data, const ZORUnicodeString& operand) {
  const int count = SizeOf(data.importedFRTCs);
  // The two lists run parallel. If their sizes differ, or only one of them is filled, no name can
  // be matched to a result for certain, so none is found.
  if (operand.IsEmpty() || count != SizeOf(data.importedFRTCNames)) return nullptr;
  for (int i = 1; i <= count; ++i) {
    ZORBaseUnknown* const frtc = (*data.importedFRTCs)[i].Get();
    if (frtc && (*data.importedFRTCNames)[i] == operand) return frtc;
  }
  return nullptr;
}

}  // namespace

ZORUnicodeString TrevalonSynchronizableFuncSpecServices::GetAttributeName(const ZORUnicodeString& operand) {
  return AttributePrefix + operand;
}

ZORUnicodeString TrevalonSynchronizableFuncSpecServices::GetOperandName(const ZORUnicodeString& attribute) {
  // "FRTC_Body" gives "Body". A name without the prefix, such as "_Shape3", gives an empty string,
  // and so does the bare prefix; ReadFRTCAttributes skips both on that ground.
  const std::string& name = attribute.GetText();
  return name.starts_with(AttributePrefix) ? name.substr(std::string_view(AttributePrefix).size())
                                           : std::string();
}

ZORISpecAttrKey* TrevalonSynchronizableFuncSpecServices::GetShapeKey(int number, ZORISpecAttrAccess* access) {
  if (!access || number < 1 || number > ShapeAttributeCount) return nullptr;
  // Detach gives the reference to the caller, who must release it or adopt it as ShapeKey does.
  return KeyNamed(access, "_Shape" + std::to_string(number)).Detach();
}

HRESULT TrevalonSynchronizableFuncSpecServices::GetListOfFTRCBucketName(ZORBaseUnknown* specification,
                                                                        Operands& operands) {
  operands.RemoveAll();
  if (!specification) return ArgumentError();
  const Attribute stored(specification, OperandList);
  if (!stored.access) return E_FAIL;
  // S_FALSE stands for a specification without a stored list. It passes a Failed test, so
  // ReadFRTCAttributes goes on with no operands and succeeds with empty lists.
  return stored.IsValued() ? stored.access->GetListString(stored.key, operands) : S_FALSE;
}

HRESULT TrevalonSynchronizableFuncSpecServices::SetListOfFTRCBucketName(ZORBaseUnknown* specification,
                                                                        const Operands& operands) {
  ZORISpecAttrKey_var key;
  TrevalonAttributesServices::AddAttribute(specification, OperandList, tk_list, tk_string, sp_NEUTRAL,
                                           &key.Receive());
  const ZORISpecAttrAccess_var access(specification);
  // The outcome of AddAttribute is judged by the key alone: if it is still null, nothing is
  // written.
  return access && key ? access->SetListString(key, operands) : E_FAIL;
}

HRESULT TrevalonSynchronizableFuncSpecServices::InitFRTCAttributes(ZORBaseUnknown* specification,
                                                                   const ZORListValZORISpecObject_var& frtcs,
                                                                   const Operands& operands) {
  if (!specification) return ArgumentError();
  const ZORISpecAttrAccess_var access(specification);
  if (!access || frtcs.Size() != operands.Size()) return E_FAIL;
  // `used` gives out the attribute numbers and `stored` counts what was really written. Only when
  // both reach the size of the list do the numbers match the positions in `operands`, which
  // reading relies on.
  int used = 0, stored = 0;
  for (int i = 1; i <= frtcs.Size(); ++i) {
    // A null result takes no number but makes the call fail in the end. With three entries of
    // which the second is null, the others go to _Shape1 and _Shape2, `stored` is 2 instead of 3,
    // and the operand list isn't written.
    if (!frtcs[i]) continue;
    // From the 17th result on this key is null, as GetShapeKey refuses numbers above 16, and
    // AddAttribute fills it below.
    ZORISpecAttrKey_var key = ShapeKey(++used, access);
    if (used > ShapeAttributeCount) {
      TrevalonAttributesServices::AddAttribute(specification, GetAttributeName(operands[i]), tk_specobject,
                                               sp_OUT, &key.Receive());
    }
    if (StoreResult({access, key}, frtcs[i])) ++stored;
  }
  // The operand list comes last, so a failed result leaves the former list in place, though
  // attributes written before the failure keep their new results.
  return stored == frtcs.Size() ? SetListOfFTRCBucketName(specification, operands) : E_FAIL;
}

// Fills three parallel lists. With E_FAIL they still hold what was found, but then a position no
// longer tells the attribute number. Results beyond the 16th follow the order of the attribute
// keys, not that of the stored operands.
HRESULT TrevalonSynchronizableFuncSpecServices::ReadFRTCAttributes(ZORBaseUnknown* specification,
                                                                   ZORListValZORISpecAttrKey_var& keys,
                                                                   Operands& operands,
                                                                   ZORListValZORISpecObject_var& frtcs) {
  keys.RemoveAll();
  operands.RemoveAll();
  frtcs.RemoveAll();
  if (!specification) return ArgumentError();
  Operands wanted;
  if (Failed(GetListOfFTRCBucketName(specification, wanted))) return E_FAIL;
  const ZORISpecAttrAccess_var access(specification);
  const auto take = [&](const ZORISpecAttrKey_var& key, const ZORUnicodeString& operand) {
    // The three lists grow together, and only for an attribute that holds a result; this keeps
    // them parallel.
    const ZORISpecObject_var frtc = Attribute(access, key).GetFeature();
    if (!frtc) return false;
    keys.Append(key);
    operands.Append(operand);
    frtcs.Append(frtc);
    return true;
  };

  Operands missing;
  for (int i = 1; i <= wanted.Size(); ++i) {
    // With 18 operands, the 17th and 18th always go to `missing` first and are looked up by name
    // below. An operand among the first 16 whose attribute is empty joins them.
    if (i > ShapeAttributeCount || !take(ShapeKey(i, access), wanted[i])) missing.Append(wanted[i]);
  }
  // Further results stand in attributes that are named after their operands.
  if (wanted.Size() > ShapeAttributeCount) {
    ZORListValZORISpecAttrKey_var allKeys;
    access->ListAttrKeys(allKeys);
    for (const ZORISpecAttrKey_var& key : allKeys) {
      const ZORUnicodeString operand = GetOperandName(key->GetName());
      // InitFRTCAttributes adds the named attributes as outputs, so one with the same prefix but
      // another quality isn't a result.
      if (operand.IsEmpty() || access->GetQuality(key) != sp_OUT || !missing.Locate(operand)) continue;
      // A found operand leaves `missing`, so whatever remains there decides the return code.
      if (take(key, operand)) missing.RemoveValue(operand);
    }
  }
  return missing.Size() ? E_FAIL : S_OK;
}

HRESULT TrevalonSynchronizableFuncSpecServices::RetrieveFRTCAttribute(ZORBaseUnknown* specification,
                                                                      const ZORUnicodeString& operand,
                                                                      ZORISpecAttrKey** key,
                                                                      ZORISpecObject** frtc) {
  if (!specification || !key || !frtc) return ArgumentError();
  *key = nullptr;
  *frtc = nullptr;
  ZORListValZORISpecAttrKey_var keys;
  Operands operands;
  ZORListValZORISpecObject_var frtcs;
  // One unreadable result is enough to fail here, even if the wanted operand was found.
  if (Failed(ReadFRTCAttributes(specification, keys, operands, frtcs))) return E_FAIL;
  // Positions start at 1, and 0 means that the operand isn't in the list.
  const int position = operands.Locate(operand);
  if (!position) return E_FAIL;
  *key = ZORISpecAttrKey_var(keys[position]).Detach();
  *frtc = ZORISpecObject_var(frtcs[position]).Detach();
  return S_OK;
}

// Finds the type of the results to connect: imports have one, instances of templates another.
HRESULT TrevalonSynchronizableFuncSpecServices::GetFRTCStartupInfos(ZORBaseUnknown* element,
                                                                    ZORUnicodeString& catalog,
                                                                    ZORUnicodeString& startup) {
  catalog = startup = "";
  if (!element) return ArgumentError();
  // An elementary specification is judged by the specification that owns it, so the search starts
  // again from there.
  if (const ZORIElementaryFunctionalSpecification_var efs{element}; efs) {
    const ZORIFunctionalSpecification_var owner = SpecificationOf(efs);
    return owner ? GetFRTCStartupInfos(owner, catalog, startup) : E_FAIL;
  }
  constexpr struct {
    ZORFmResultType specification, frtc;
  } Kinds[] = {{ZORFmResultType_Import, ZORFmResultType_ImportSolid},
               {ZORFmResultType_Udf, ZORFmResultType_UdfSolid}};
  for (const auto& [specification, frtc] : Kinds) {
    ZORBoolean isOfKind = FALSE;
    if (Failed(InternalSpecifications::IsAFunctionalSpecification(element, isOfKind, specification)))
      return E_FAIL;
    if (isOfKind)
      return TrevalonFRTCInternalServices::GetFRTCStartupInfosForImportOrUdf(frtc, catalog, startup);
  }
  return E_FAIL;
}

HRESULT TrevalonSynchronizableFuncSpecServices::CreateFRTC(ZORBaseUnknown* element, ZORBaseUnknown** frtc) {
  if (!element || !frtc) return ArgumentError();
  *frtc = nullptr;
  ZORUnicodeString catalog, startup, clientId;
  const HRESULT read = GetFRTCStartupInfos(element, catalog, startup);
  if (Failed(read)) return read;
  // A specification adds the result itself. Other elements, such as an elementary specification,
  // need the external client id for it.
  if (const ZORIFunctionalSpecification_var specification{element}; specification) {
    // The result becomes a child of the specification, but has no operand yet.
    return specification->AddFunctionalResultToConnect(catalog, startup, frtc, TRUE, "");
  }
  TrevalonCFSServices::GetExternalClientId(element, clientId);
  return TrevalonFRTCInternalServices::CreateFunctionalResultToConnect(element, catalog, startup, clientId,
                                                                       TRUE, "", frtc);
}

HRESULT TrevalonSynchronizableFuncSpecServices::CreateOrRetrieveFRTC(ZORBaseUnknown* specification,
                                                                     const ZORUnicodeString& operand,
                                                                     const ZORFmIsSyncFuncSpecData& data,
                                                                     ZORBaseUnknown** frtc) {
  if (!specification || !frtc) return ArgumentError();
  *frtc = nullptr;
  // A result that `data` brings for the operand is reused; a new one is made only when there is
  // none. An empty operand therefore always leads to a new one.
  ZORBaseUnknown_var found = FindImportedFRTC(data, operand);
  return found ? HandOut(found, frtc) : CreateFRTC(specification, frtc);
}

// Makes the elements inside the specification for the operands that `data` names.
HRESULT TrevalonSynchronizableFuncSpecServices::CreateOrRetrieveInternalCFEs(
    ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration, ZORFmIsSyncFuncSpecData& data) {
  if (!specification || !configuration) return ArgumentError();
  if (!data.withInternalCFE) return E_FAIL;
  // In an instance of a template, the list of elements inside is an input: the instance is late when one of
  // these elements changes. In an import the list is neutral: the source tells when the import is late.
  ZORBoolean isImport = FALSE, isPartial = FALSE;
  int count = 0;
  if (Failed(InternalSpecifications::IsAFunctionalSpecification(specification, isImport,
                                                                ZORFmResultType_Import)) ||
      (isImport &&
       Failed(TrevalonImportAttributesServices::IsAPartialImport(specification, isPartial, count))) ||
      Failed(TrevalonCFEServices::SwapQualityListOfCFEAttribute(specification, !isImport))) {
    return E_FAIL;
  }
  // The target in `data` wins over the specification's own combining shape. If neither exists, no
  // operand counts as optional, and each one to be made is reported as missing.
  const ZORICFS_var cfs = data.targetCFS ? ZORICFS_var(data.targetCFS) : CombiningShapeOf(specification);
  Operands handled;
  HRESULT made = S_FALSE;
  if (data.createdFRTCs || data.createdFRTCNames) {
    // One list without the other can't be matched, so this fails before any element is made.
    if (!data.createdFRTCs || !data.createdFRTCNames) return E_FAIL;
    made = MakeInternalCFEs(specification, cfs, *data.createdFRTCs, *data.createdFRTCNames, handled, data);
    if (Failed(made)) return made;
  }
  // The source may give results for further operands later. The import gets its elements for these operands
  // now.
  const bool takesNothing = isPartial && !count;
  // A partial import that takes 0 results gets no elements for later operands. For an instance of
  // a template `isPartial` stays FALSE, so this never holds it back.
  if (takesNothing || !data.internalElements || !data.internalElementValues || !data.internalElementNames) {
    return made;
  }
  if (data.internalElementValues->Size() != data.internalElements->Size()) return E_FAIL;
  // Operands done in the first pass are in `handled` and are skipped. An optional one that had no
  // element then is tried again with these elements.
  const HRESULT later =
      MakeInternalCFEs(specification, cfs, *data.internalElements, *data.internalElementNames, handled, data);
  // S_FALSE from the second pass must not hide the first: S_OK followed by S_FALSE gives S_OK.
  // Only when both had nothing to do is the answer S_FALSE.
  return later == S_FALSE ? made : later;
}
