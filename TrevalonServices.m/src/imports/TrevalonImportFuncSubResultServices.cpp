/*
 * Copies the functional sub results of an import's source onto the import or its combining shape,
 * and keeps these copies in step with the source later. A copy points to its import through an
 * attribute, and the list of copies is found by following these links backwards. Copies made from
 * a source also store its identifier, by which a synchronisation pairs them, and its update stamp,
 * which tells whether the source has changed. For copy and paste, recipes are first written on the
 * copied import as texts, then turned into sub results once it is pasted.
 */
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

constexpr const char* ImportAttribute = "_Import";
constexpr const char* SourceIdentifierAttribute = "_SourceIdentifier";
// Holds the recipes between KeepForPaste and MakeKept, which removes the attribute when it
// succeeds.
constexpr const char* KeptSubResults = "_CopiedSubResults";
constexpr const char* SourceStampAttribute = "_SourceUpdateStampUUID";

// The import that brings the copies along, the combining shape of its source, and that of its own body.
struct CopyRoute {
  ZORBaseUnknown* import;
  ZORBaseUnknown* sourceCFS;
  ZORBaseUnknown* targetCFS;
};

// Keeps only the sub results of these operands. Without `operands`, all stay. Fails when a sub result can't
// tell its operand.
HRESULT KeepSubResultsOf(const Operands* operands, SubResults& subResults) {
  // A null pointer and an empty list differ: null keeps all sub results, an empty list drops them
  // all.
  if (!operands) return S_OK;
  bool all = true;
  KeepWhere(subResults, [&](const ZORIFunctionalSubResult_var& subResult) {
    ZORUnicodeString operand;
    if (subResult && Succeeded(subResult->GetSubResultOperandName(operand)) && !operand.IsEmpty()) {
      return operands->Locate(operand) > 0;
    }
    // The unreadable sub result is dropped and the filtering goes on, so the list is filtered even
    // when the result is E_FAIL.
    all = false;
    return false;
  });
  return all ? S_OK : E_FAIL;
}

// --- One copied sub result

// What it takes to make a sub result, on a combining shape or on a specification.
struct Recipe {
  ZORUnicodeString operand, catalog, startup;
  bool isOfShape = false;

  // Fails when the owner is neither a combining shape nor a functional specification, because Make
  // has no other place to put a sub result. After a failure some fields may already be filled, so
  // the recipe mustn't be used.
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

  // Puts the new sub result on the same kind of owner as the one that was read: on `cfs` for a sub
  // result of a shape, otherwise on the import itself. Fails when that target is null or lacks the
  // needed interface.
  HRESULT Make(ZORBaseUnknown* import, ZORBaseUnknown* cfs, MadeSubResult& made) const {
    const auto makeOn = [&](const auto& target) {
      return target ? target->GenerateFunctionalSubResult(operand, catalog, startup, &made.Receive())
                    : E_FAIL;
    };
    return isOfShape ? makeOn(ZORICFS_var(cfs)) : makeOn(ZORIFunctionalSpecification_var(import));
  }
};

HRESULT MakeSameSubResult(const ZORIFunctionalSubResult_var& source, const CopyRoute& route,
                          MadeSubResult& copy) {
  Recipe recipe;
  return Failed(recipe.Read(source, route.targetCFS)) ? E_FAIL
                                                      : recipe.Make(route.import, route.targetCFS, copy);
}

// Without this link ListImportFunctionalSubResults wouldn't find the copy, so it could neither be
// synchronised nor brought along when the import moves.
HRESULT RememberImport(ZORBaseUnknown* copy, ZORBaseUnknown* import) {
  const Attribute owner = MadeAttribute(copy, ImportAttribute, tk_specobject);
  return owner ? owner.access->SetSpecObject(owner.key, ZORISpecObject_var(import)) : E_FAIL;
}

// Both attributes must exist before a value is written. The identifier lets a later
// synchronisation find the source again, and the stamp records the state of the source that the
// copy was made from.
HRESULT RememberSourceAndImport(ZORBaseUnknown* copy, ZORBaseUnknown* source, ZORBaseUnknown* import) {
  ZOROmxAny identifier;
  const Attribute identifierAttribute =
      MadeAttribute(copy, SourceIdentifierAttribute, tk_list, tk_octet, sp_IN);
  const Attribute stampAttribute = MadeAttribute(copy, SourceStampAttribute, tk_list, tk_octet, sp_IN);
  const bool all =
      identifierAttribute && stampAttribute && Succeeded(Values::GetIdentifier(source, identifier)) &&
      Succeeded(
          Values::SetOmxAnyInSequenceOctetAttribute(copy, identifierAttribute.key, identifier, FALSE)) &&
      Succeeded(TrevalonMMLServices::SetUUIDUpdateStamp(stampAttribute.access, stampAttribute.key, source)) &&
      Succeeded(RememberImport(copy, import));
  return all ? S_OK : E_FAIL;
}

// Makes the copy, its memory of the source and its application data as one unit. The copy is kept
// and reported only after all three have succeeded, so a failure adds nothing to `infos`.
HRESULT CopySubResult(ZORBaseUnknown* source, const CopyRoute& route, ZORBoolean withLink,
                      FMIS_FSRInfos& infos) {
  MadeSubResult copy;
  if (Failed(MakeSameSubResult(source, route, copy)) ||
      Failed(RememberSourceAndImport(copy.Get(), source, route.import)) ||
      Failed(UserData::CreateImportUserData(copy.Get(), nullptr, source, route.sourceCFS, route.targetCFS,
                                            withLink))) {
    return E_FAIL;
  }
  // The two lists run in parallel: a target and its source must be appended together to stay at
  // the same position.
  infos.createdTargets.Append(ZORBaseUnknown_WR(copy.Get()));
  infos.createdSources.Append(ZORBaseUnknown_WR(source));
  copy.Keep();
  return S_OK;
}

// Lets the application bring its data on a copy in line with the source: when the source has changed since
// the copy was made, or `force` asks for it. The copy keeps the stamp of its creation: after the first
// change, each synchronisation calls the application.
HRESULT SynchronizeSubResult(ZORBaseUnknown* copy, ZORBaseUnknown* source, const CopyRoute& route,
                             unsigned int force, FMIS_FSRInfos& infos) {
  if (!HasFlags(force, ZORFmSynchroImportInfos_Force) &&
      Says(&Self::IsSynchronizedFSRUpdateStamp, copy, source)) {
    return S_OK;
  }
  // The pair is recorded before the application is called, so it is listed even when that call
  // fails.
  infos.synchronizedTargets.Append(ZORBaseUnknown_WR(copy));
  infos.synchronizedSources.Append(ZORBaseUnknown_WR(source));
  return UserData::SynchronizeImportUserData(copy, nullptr, source, route.sourceCFS, route.targetCFS, force);
}

// Whether the copy belongs to the import or to its combining shape. An import that was moved may have left
// copies behind on the combining shape of its former body.
bool IsInPlace(const ZORIFunctionalSubResult_var& copy, const CopyRoute& route) {
  ZORBaseUnknown_var owner;
  return copy && Succeeded(copy->GetSubResultOwner(&owner.Receive())) && owner &&
         (owner->IsEqual(route.import) || owner->IsEqual(route.targetCFS));
}

// Whether a sub result can show this operand of the combining shape. The shape needs an element for the
// operand, which is made if it is missing. This element mustn't depend on the sub result.
bool CanShowOperand(ZORIFunctionalSubResult* result, ZORICFS* cfs, const ZORUnicodeString& operand) {
  ZORISpecObject_var cfe;
  TrevalonCFEServices::CreateOrRetrieveCFE(cfs, operand, &cfe.Receive());
  SubResults visited;
  ZORBoolean noCycle = FALSE;
  // A check that fails counts as no cycle; only a check that succeeds and finds one rules the
  // operand out.
  return cfe && (Failed(TrevalonBasicServices::HasNoSpecCycle(result, cfe, visited, noCycle)) || noCycle);
}

}  // namespace

// --- All sub results of an import

HRESULT TrevalonImportFuncSubResultServices::CreateAllImportFunctionalSubResult(
    ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection, ZORFmIsImportData& data, ZORBoolean,
    FMIS_FSRInfos& infos) {
  if (!import || !data.sourceElement || !data.sourceCFS || !data.targetCFS) return ArgumentError();
  // A synchronisation looks for sub results only when this bit is set. When the source can't list them now,
  // the import is made without them.
  if (Failed(Status::ForceInternalStatusBit(import, status_bit::WithSubResultsOfImport, TRUE))) return E_FAIL;
  SubResults sources;
  if (Failed(GetAllSourceFunctionalSubResults(import, data.sourceElement, data.sourceCFS, sources)))
    return S_OK;
  if (Failed(KeepSubResultsOf(PointerTo(selection.partialImportOperands), sources))) return E_FAIL;
  const CopyRoute route{import, data.sourceCFS, data.targetCFS};
  // The caller's choice about the link applies to this first creation; copies added by a later
  // synchronisation are made with the link.
  return ForEach(sources, [&](ZORBaseUnknown& source) {
    return CopySubResult(&source, route, selection.keepLink, infos);
  });
}

// Pairs the existing copies with the sub results that the source has now, then deletes, updates or
// adds copies. With sources A, B and C and copies of A, A and D, the first copy of A is updated if
// needed, the second and that of D are deleted, and B and C get new copies.
HRESULT TrevalonImportFuncSubResultServices::SynchronizeAllImportFunctionalSubResult(
    ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
    ZORFmIsTransformationsData&, unsigned char force, const ZORFmIsSourceStatus&, const Operands* operands,
    FMIS_FSRInfos& infos) {
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();
  ZORBoolean withSubResults = FALSE;
  if (Failed(Status::ReadInternalStatusBit(import, status_bit::WithSubResultsOfImport, withSubResults)))
    return E_FAIL;
  if (!withSubResults) return S_OK;
  SubResults sources, copies;
  if (Failed(GetAllSourceFunctionalSubResults(import, source, sourceCFS, sources)) ||
      Failed(KeepSubResultsOf(operands, sources))) {
    return E_FAIL;
  }

  const CopyRoute route{import, sourceCFS, targetCFS};
  // Built after the filter on operands, so a copy whose operand isn't taken any more finds no
  // original and is deleted.
  const ByIdentifier sourcesByIdentifier(sources);
  // The sources that have a copy in place. A source must be added only after its copy has passed
  // the IsInPlace test: otherwise a copy left in a former body would mark its source as followed,
  // and the source would lose that copy without getting a new one.
  FeatureSet followed;
  bool all = true;
  ListImportFunctionalSubResults(import, copies);
  for (const ZORBaseUnknown_var& copy : copies) {
    ZOROmxAny identifier;
    // Sub results made by MakeKept point to the import but store no source identifier. They are
    // passed over here, neither updated nor deleted.
    if (Failed(GetSourceFSRIdentifier(copy, identifier))) continue;
    const ZORBaseUnknown_var original = sourcesByIdentifier.Find(identifier);
    // Deletes a copy when the import doesn't take its source any more, when the copy was left behind in
    // another body, or when its source has another copy already.
    if (!original || !IsInPlace(copy, route) || !followed.Add(original)) {
      DeleteWithEmptyTool(copy);
    } else if (Failed(SynchronizeSubResult(copy, original, route, force, infos))) {
      // The failure is reported at the end; the other copies are still handled. The source stays
      // in `followed`, so it doesn't get a second copy.
      all = false;
    }
  }
  // What remains are the sources without a usable copy, including those whose copy was just
  // deleted for being in the wrong place.
  KeepWhere(sources, [&](const ZORBaseUnknown_var& each) { return !followed.Has(each); });
  const HRESULT added =
      ForEach(sources, [&](ZORBaseUnknown& each) { return CopySubResult(&each, route, TRUE, infos); });
  return all ? added : E_FAIL;
}

// Appends to `copies` without emptying it first, and adds nothing for a null import.
void TrevalonImportFuncSubResultServices::ListImportFunctionalSubResults(ZORBaseUnknown* import,
                                                                         SubResults& copies) {
  const ZORISpecObject_var feature(import);
  PointingLinks links;
  if (feature) links.Read(*feature);
  for (const PointingLink& link : links) {
    // Other features may point to the import too, or through other attributes, so both the
    // attribute's name and the kind of its holder are tested.
    if (link.key->GetName() == ImportAttribute && ZORIFunctionalSubResult_var(link.access))
      copies.Append(link.access);
  }
}

void TrevalonImportFuncSubResultServices::KeepForPaste(ZORBaseUnknown* import, ZORBaseUnknown* copy) {
  SubResults subResults;
  ListImportFunctionalSubResults(import, subResults);
  Operands texts;  // four for each sub result
  for (const ZORBaseUnknown_var& subResult : subResults) {
    Recipe recipe;
    // Skips the whole sub result, so the texts remain complete groups of four.
    if (Failed(recipe.Read(subResult, CombiningShapeOf(import)))) continue;
    // The order must match the one in which MakeKept reads the texts. The fourth is a flag: any
    // text means the combining shape, an empty one the import itself.
    for (const ZORUnicodeString& text :
         {recipe.operand, recipe.catalog, recipe.startup, ZORUnicodeString(recipe.isOfShape ? "shape" : "")})
      texts.Append(text);
  }
  // Without texts no attribute is made, and MakeKept then has nothing to do.
  if (!texts.Size()) return;
  const Attribute kept = MadeAttribute(copy, KeptSubResults, tk_list, tk_string);
  if (kept) kept.access->SetListString(kept.key, texts);
}

HRESULT TrevalonImportFuncSubResultServices::MakeKept(ZORBaseUnknown* pasted, ZORBoolean isLinked) {
  const Attribute kept(pasted, KeptSubResults);
  if (!kept) return S_OK;
  Operands texts;
  // For a linked paste the list stays empty: no sub result is made here, and the attribute is just
  // removed.
  if (!isLinked) kept.access->GetListString(kept.key, texts);
  // Positions count from 1. With 8 texts the groups start at 1 and 5, and the loop ends at 9
  // because 12 is greater than 8. An incomplete last group would be ignored.
  for (int i = 1; i + 3 <= texts.Size(); i += 4) {
    const Recipe recipe{texts[i], texts[i + 1], texts[i + 2], !texts[i + 3].IsEmpty()};
    MadeSubResult made;
    // On failure the sub results made so far stay and so does the attribute, so a second call
    // would start again from the first group.
    if (Failed(recipe.Make(pasted, CombiningShapeOf(pasted), made)) ||
        Failed(RememberImport(made.Get(), pasted)))
      return E_FAIL;
    made.Keep();
  }
  return TrevalonAttributesServices::RemoveAttribute(pasted, kept.key);
}

// Moves the sub results of a moved import to the combining shape of its new body. For a functional
// set it does so for the specifications found inside, by calling itself.
void TrevalonImportFuncSubResultServices::BringAlong(ZORBaseUnknown* moved) {
  if (ZORIFunctionalSet_var(moved)) {
    OwnedList<SubResults> held;
    if (Failed(ListSpecificationsIn(moved, held))) return;
    for (const ZORBaseUnknown_var& specification : held) BringAlong(specification);
    return;
  }
  const ZORICFS_var cfs = CombiningShapeOf(moved);
  SubResults results;
  // The list is complete before the loop changes any owner.
  ListImportFunctionalSubResults(moved, results);
  for (const ZORIFunctionalSubResult_var result : results) {
    ZORUnicodeString operand;
    result->GetSubResultOperandName(operand);
    // Sub results of the import itself have moved with it. A sub result that the new combining shape can't
    // show stays where it is.
    if (IsInPlace(result, {moved, nullptr, cfs}) || !CanShowOperand(result, cfs, operand) ||
        Failed(InHostFrame([&] { return cfs->ManageFunctionalSubResult(operand, result); }))) {
      // The owner stays the former shape, so IsInPlace is false for this copy and a later
      // synchronisation deletes it if it has a source identifier.
      continue;
    }
    // Comes after ManageFunctionalSubResult has succeeded, since it relies on the new owner.
    TrevalonFunctionalResultInternalServices::FollowOwner(result);
  }
}

// Collects the sub results by the kind of source: a specification gives its own, a body those of
// its combining shape, and a set those of its specifications. Any other source fails.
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
    // A shape given by the caller takes precedence over the one looked up from the body.
    const ZORICFS_var cfs = sourceCFS ? ZORICFS_var(sourceCFS) : CombiningShapeOf(source);
    return cfs ? cfs->GetListOfFunctionalSubResults(subResults) : E_FAIL;
  }
  const ZORIFunctionalSet_var set(source);
  OwnedList<SubResults> specifications;
  if (!set || Failed(set->ListAllFunctionalSpecifications(specifications.Receive()))) return E_FAIL;
  return ForEach(*specifications, [&](ZORBaseUnknown& each) {
    const ZORIFunctionalSpecification_var specification(&each);
    // All specifications fill the same list, which is why it is emptied once at the top and not
    // here.
    return specification ? specification->GetListOfFunctionalSubResults(subResults) : E_FAIL;
  });
}

// --- What a copied sub result remembers

HRESULT TrevalonImportFuncSubResultServices::GetSourceFSRIdentifier(ZORBaseUnknown* copy,
                                                                    ZOROmxAny& identifier) {
  if (!copy) return ArgumentError();
  const Attribute stored(copy, SourceIdentifierAttribute);
  // A missing identifier is a failure, which the synchronisation takes as a sign to leave the sub
  // result alone.
  return stored.IsValued() ? Values::GetOmxAnyInSequenceOctetAttribute(copy, stored.key, identifier) : E_FAIL;
}

HRESULT TrevalonImportFuncSubResultServices::IsSynchronizedFSRUpdateStamp(ZORBaseUnknown* copy,
                                                                          ZORBaseUnknown* source,
                                                                          ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!copy) return ArgumentError();
  const Attribute stamp(copy, SourceStampAttribute);
  // A copy without a stamp gives E_FAIL with `synchronized` FALSE, so it isn't reported as being
  // in step.
  return stamp.IsValued() ? TrevalonMMLServices::IsSynchronizedUUIDUpdateStamp(stamp.access, stamp.key,
                                                                               source, synchronized)
                          : E_FAIL;
}
