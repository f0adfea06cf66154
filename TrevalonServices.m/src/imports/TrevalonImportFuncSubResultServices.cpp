#include "TrevalonImportFuncSubResultServices.h"

#include "ArgumentError.h"
#include "ByIdentifier.h"
#include "CombiningShapes.h"
#include "FeatureSet.h"
#include "Flags.h"
#include "HostFrame.h"
#include "ImportTransformations.h"
#include "InternalStatusBits.h"
#include "KeepWhere.h"
#include "MadeAttribute.h"
#include "MadeSubResult.h"
#include "OwnedList.h"
#include "PointingLinks.h"
#include "Says.h"
#include "SourceType.h"
#include "SpecificationsIn.h"
#include "TrevalonCFEServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmSynchroImportInfos.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using Self = TrevalonImportFuncSubResultServices;
using Values = TrevalonOmxAnyBasicServices;
using Status = TrevalonInternalStatusServices;
using UserData = TrevalonImportUserDataServices;
using SubResults = ZORListValZORBaseUnknown_var;
using Operands = ZORListValZORUnicodeString;

constexpr const char* Import = "_Import";
constexpr const char* SourceIdentifier = "_SourceIdentifier";
constexpr const char* Kept = "_CopiedSubResults";
constexpr const char* SourceStamp = "_SourceUpdateStampUUID";

// Where the copies come from and go to.
struct Road {
  ZORBaseUnknown* import;
  ZORBaseUnknown* sourceCFS;
  ZORBaseUnknown* targetCFS;
};

// Without `operands`, all stay.
HRESULT KeepThoseOf(const Operands* operands, SubResults& subResults) {
  if (!operands) return S_OK;
  bool all = true;
  KeepWhere(subResults, [&](const ZORIFunctionalSubResult_var& subResult) {
    ZORUnicodeString operand;
    if (subResult && Succeeded(subResult->GetSubResultOperandName(operand)) && !operand.IsEmpty()) {
      return operands->Locate(operand) > 0;
    }
    all = false;
    return false;
  });
  return all ? S_OK : E_FAIL;
}

// --- One copy

// What it takes to make a sub result, on a combining shape or on a specification.
struct Recipe {
  ZORUnicodeString operand, catalog, startup;
  bool isOfShape = false;

  HRESULT Read(const ZORIFunctionalSubResult_var& subResult, ZORBaseUnknown* cfs) {
    ZORBaseUnknown_var owner;
    SourceType type;
    if (!subResult || Failed(subResult->GetSubResultOwner(&owner.Receive())) ||
        Failed(subResult->GetSubResultOperandName(operand)) || !type.Read(subResult, cfs)) {
      return E_FAIL;
    }
    catalog = type.catalog;
    startup = type.startup;
    isOfShape = ZORICFS_var(owner);
    return isOfShape || ZORIFunctionalSpecification_var(owner) ? S_OK : E_FAIL;
  }

  HRESULT Make(ZORBaseUnknown* import, ZORBaseUnknown* cfs, MadeSubResult& made) const {
    const auto makeOn = [&](const auto& target) {
      return target ? target->GenerateFunctionalSubResult(operand, catalog, startup, &made.Receive())
                    : E_FAIL;
    };
    return isOfShape ? makeOn(ZORICFS_var(cfs)) : makeOn(ZORIFunctionalSpecification_var(import));
  }
};

HRESULT Duplicate(const ZORIFunctionalSubResult_var& source, const Road& road, MadeSubResult& copy) {
  Recipe recipe;
  return Failed(recipe.Read(source, road.targetCFS)) ? E_FAIL
                                                     : recipe.Make(road.import, road.targetCFS, copy);
}

HRESULT Mark(ZORBaseUnknown* copy, ZORBaseUnknown* import) {
  const Attribute owner = MadeAttribute(copy, Import, tk_specobject);
  return owner ? owner.access->SetSpecObject(owner.key, ZORISpecObject_var(import)) : E_FAIL;
}

HRESULT Remember(ZORBaseUnknown* copy, ZORBaseUnknown* source, ZORBaseUnknown* import) {
  ZOROmxAny identifier;
  const Attribute known = MadeAttribute(copy, SourceIdentifier, tk_list, tk_octet, sp_IN);
  const Attribute stamp = MadeAttribute(copy, SourceStamp, tk_list, tk_octet, sp_IN);
  const bool all = known && stamp && Succeeded(Values::GetIdentifier(source, identifier)) &&
                   Succeeded(Values::SetOmxAnyInSequenceOctetAttribute(copy, known.key, identifier, FALSE)) &&
                   Succeeded(TrevalonMMLServices::SetUUIDUpdateStamp(stamp.access, stamp.key, source)) &&
                   Succeeded(Mark(copy, import));
  return all ? S_OK : E_FAIL;
}

HRESULT Create(ZORBaseUnknown* source, const Road& road, ZORBoolean flag, FMIS_FSRInfos& infos) {
  MadeSubResult copy;
  if (Failed(Duplicate(source, road, copy)) || Failed(Remember(copy.Get(), source, road.import)) ||
      Failed(UserData::CreateImportUserData(copy.Get(), nullptr, source, road.sourceCFS, road.targetCFS,
                                            flag))) {
    return E_FAIL;
  }
  infos.createdTargets.Append(ZORBaseUnknown_WR(copy.Get()));
  infos.createdSources.Append(ZORBaseUnknown_WR(source));
  copy.Keep();
  return S_OK;
}

// The copy keeps the stamp of its creation.
HRESULT Synchronize(ZORBaseUnknown* copy, ZORBaseUnknown* source, const Road& road, unsigned int force,
                    FMIS_FSRInfos& infos) {
  if (!HasFlags(force, ZORFmSynchroImportInfos_Force) &&
      Says(&Self::IsSynchronizedFSRUpdateStamp, copy, source)) {
    return S_OK;
  }
  infos.synchronizedTargets.Append(ZORBaseUnknown_WR(copy));
  infos.synchronizedSources.Append(ZORBaseUnknown_WR(source));
  return UserData::SynchronizeImportUserData(copy, nullptr, source, road.sourceCFS, road.targetCFS, force);
}

// An import that was moved may have left copies behind on the combining shape of its former body.
bool IsInPlace(const ZORIFunctionalSubResult_var& copy, const Road& road) {
  ZORBaseUnknown_var owner;
  return copy && Succeeded(copy->GetSubResultOwner(&owner.Receive())) && owner &&
         (owner->IsEqual(road.import) || owner->IsEqual(road.targetCFS));
}

// Whether the combining shape has the operand, and makes it of nothing that needs the partial result.
bool CanShow(ZORIFunctionalSubResult* result, ZORICFS* cfs, const ZORUnicodeString& operand) {
  ZORISpecObject_var cfe;
  TrevalonCFEServices::CreateOrRetrieveCFE(cfs, operand, &cfe.Receive());
  SubResults visited;
  ZORBoolean noCycle = FALSE;
  return cfe && (Failed(TrevalonBasicServices::HasNoSpecCycle(result, cfe, visited, noCycle)) || noCycle);
}

}  // namespace

// --- All of an import

HRESULT TrevalonImportFuncSubResultServices::CreateAllImportFunctionalSubResult(
    ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection, ZORFmIsImportData& data, ZORBoolean,
    FMIS_FSRInfos& infos) {
  if (!import || !data.sourceElement || !data.sourceCFS || !data.targetCFS) return ArgumentError();
  if (Failed(Status::ForceInternalStatusBit(import, status_bit::WithSubResultsOfImport, TRUE))) return E_FAIL;
  SubResults sources;
  if (Failed(GetAllSourceFunctionalSubResults(import, data.sourceElement, data.sourceCFS, sources)))
    return S_OK;
  if (Failed(KeepThoseOf(PointerTo(selection.partialImportOperands), sources))) return E_FAIL;
  const Road road{import, data.sourceCFS, data.targetCFS};
  return ForEach(sources,
                 [&](ZORBaseUnknown& source) { return Create(&source, road, selection.keepLink, infos); });
}

HRESULT TrevalonImportFuncSubResultServices::SynchronizeAllImportFunctionalSubResult(
    ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
    ZORFmIsTransformationsData&, unsigned char force, const ZORFmIsSourceStatus&, const Operands* operands,
    FMIS_FSRInfos& infos) {
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();
  ZORBoolean isWithThem = FALSE;
  if (Failed(Status::ReadInternalStatusBit(import, status_bit::WithSubResultsOfImport, isWithThem)))
    return E_FAIL;
  if (!isWithThem) return S_OK;
  SubResults sources, copies;
  if (Failed(GetAllSourceFunctionalSubResults(import, source, sourceCFS, sources)) ||
      Failed(KeepThoseOf(operands, sources))) {
    return E_FAIL;
  }

  const Road road{import, sourceCFS, targetCFS};
  const ByIdentifier known(sources);
  FeatureSet followed;
  bool all = true;
  ListImportFunctionalSubResults(import, copies);
  for (const ZORBaseUnknown_var& copy : copies) {
    ZOROmxAny identifier;
    if (Failed(GetSourceFSRIdentifier(copy, identifier))) continue;
    const ZORBaseUnknown_var original = known.Find(identifier);
    if (!original || !IsInPlace(copy, road) || !followed.Add(original)) {
      DeleteWithEmptyTool(copy);
    } else if (Failed(Synchronize(copy, original, road, force, infos))) {
      all = false;
    }
  }
  KeepWhere(sources, [&](const ZORBaseUnknown_var& each) { return !followed.Has(each); });
  const HRESULT added =
      ForEach(sources, [&](ZORBaseUnknown& each) { return Create(&each, road, TRUE, infos); });
  return all ? added : E_FAIL;
}

void TrevalonImportFuncSubResultServices::ListImportFunctionalSubResults(ZORBaseUnknown* import,
                                                                         SubResults& copies) {
  const ZORISpecObject_var feature(import);
  PointingLinks links;
  if (feature) links.Read(*feature);
  for (const PointingLink& link : links) {
    if (link.key->GetName() == Import && ZORIFunctionalSubResult_var(link.access)) copies.Append(link.access);
  }
}

void TrevalonImportFuncSubResultServices::KeepForPaste(ZORBaseUnknown* import, ZORBaseUnknown* copy) {
  SubResults subResults;
  ListImportFunctionalSubResults(import, subResults);
  Operands texts;
  for (const ZORBaseUnknown_var& each : subResults) {
    Recipe recipe;
    if (Failed(recipe.Read(each, CombiningShapeOf(import)))) continue;
    for (const ZORUnicodeString& text :
         {recipe.operand, recipe.catalog, recipe.startup, ZORUnicodeString(recipe.isOfShape ? "shape" : "")})
      texts.Append(text);
  }
  if (!texts.Size()) return;
  const Attribute kept = MadeAttribute(copy, Kept, tk_list, tk_string);
  if (kept) kept.access->SetListString(kept.key, texts);
}

HRESULT TrevalonImportFuncSubResultServices::MakeKept(ZORBaseUnknown* pasted, ZORBoolean isLinked) {
  const Attribute kept(pasted, Kept);
  if (!kept) return S_OK;
  Operands texts;
  if (!isLinked) kept.access->GetListString(kept.key, texts);
  for (int i = 1; i + 3 <= texts.Size(); i += 4) {
    const Recipe recipe{texts[i], texts[i + 1], texts[i + 2], !texts[i + 3].IsEmpty()};
    MadeSubResult made;
    if (Failed(recipe.Make(pasted, CombiningShapeOf(pasted), made)) || Failed(Mark(made.Get(), pasted)))
      return E_FAIL;
    made.Keep();
  }
  return TrevalonAttributesServices::RemoveAttribute(pasted, kept.key);
}

void TrevalonImportFuncSubResultServices::BringAlong(ZORBaseUnknown* moved) {
  if (ZORIFunctionalSet_var(moved)) {
    OwnedList<SubResults> held;
    if (Failed(ListSpecificationsIn(moved, held))) return;
    for (const ZORBaseUnknown_var& each : held) BringAlong(each);
    return;
  }
  const ZORICFS_var cfs = CombiningShapeOf(moved);
  SubResults results;
  ListImportFunctionalSubResults(moved, results);
  for (const ZORIFunctionalSubResult_var result : results) {
    ZORUnicodeString operand;
    result->GetSubResultOperandName(operand);
    if (IsInPlace(result, {moved, nullptr, cfs}) || !CanShow(result, cfs, operand) ||
        Failed(InHostFrame([&] { return cfs->ManageFunctionalSubResult(operand, result); }))) {
      continue;
    }
    TrevalonFunctionalResultInternalServices::FollowOwner(result);
  }
}

HRESULT TrevalonImportFuncSubResultServices::GetAllSourceFunctionalSubResults(ZORBaseUnknown* import,
                                                                              ZORBaseUnknown* source,
                                                                              ZORBaseUnknown* sourceCFS,
                                                                              SubResults& subResults) {
  subResults.RemoveAll();
  if (!import || !source) return ArgumentError();
  if (const ZORIFunctionalSpecification_var specification(source); specification) {
    return specification->GetListOfFunctionalSubResults(subResults);
  }
  if (ZORIFunctionalBody_var(source)) {
    const ZORICFS_var cfs = sourceCFS ? ZORICFS_var(sourceCFS) : CombiningShapeOf(source);
    return cfs ? cfs->GetListOfFunctionalSubResults(subResults) : E_FAIL;
  }
  const ZORIFunctionalSet_var set(source);
  OwnedList<SubResults> specifications;
  if (!set || Failed(set->ListAllFunctionalSpecifications(specifications.Receive()))) return E_FAIL;
  return ForEach(*specifications, [&](ZORBaseUnknown& each) {
    const ZORIFunctionalSpecification_var specification(&each);
    return specification ? specification->GetListOfFunctionalSubResults(subResults) : E_FAIL;
  });
}

// --- What a copy remembers

HRESULT TrevalonImportFuncSubResultServices::GetSourceFSRIdentifier(ZORBaseUnknown* copy,
                                                                    ZOROmxAny& identifier) {
  if (!copy) return ArgumentError();
  const Attribute known(copy, SourceIdentifier);
  return known.IsValued() ? Values::GetOmxAnyInSequenceOctetAttribute(copy, known.key, identifier) : E_FAIL;
}

HRESULT TrevalonImportFuncSubResultServices::IsSynchronizedFSRUpdateStamp(ZORBaseUnknown* copy,
                                                                          ZORBaseUnknown* source,
                                                                          ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!copy) return ArgumentError();
  const Attribute stamp(copy, SourceStamp);
  return stamp.IsValued() ? TrevalonMMLServices::IsSynchronizedUUIDUpdateStamp(stamp.access, stamp.key,
                                                                               source, synchronized)
                          : E_FAIL;
}
