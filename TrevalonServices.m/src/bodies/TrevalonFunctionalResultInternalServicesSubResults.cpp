// Functional sub results: new ones, their place in the part, and the lists of their owners.

#include "ArgumentError.h"
#include "Flags.h"
#include "LateTypes.h"
#include "MadeFeature.h"
#include "MadeSubResult.h"
#include "NewFeature.h"
#include "PlaceInPart.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonNLSBasicServices.h"
#include "ZORFmFuncSubResultBehavior.h"
#include "ZORIAlias.h"
#include "ZORIBasicTool.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIQORTool.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORTrace.h"

namespace {

using Basic = TrevalonBasicServices;
using Results = TrevalonFunctionalResultInternalServices;
using Switches = TrevalonDynamicFlagsServices;
using Description = ZORIFunctionalSpecificationDescription_var;

// --- What the owner wants ---

// Sets exactly one of the two bits that tell whether the link is optimized.
unsigned int WithDecidedLink(unsigned int behavior) {
  constexpr unsigned int optimized = ZORFmFuncSubResultBehavior_OptimLinkToBucketOrFRTC;
  constexpr unsigned int plain = ZORFmFuncSubResultBehavior_NO_OptimLinkToBucketOrFRTC;
  const auto decide = [&](bool isOptimized) {
    return (behavior & ~(optimized | plain)) | (isOptimized ? optimized : plain);
  };
  if (HasFlags(behavior, plain)) return decide(false);
  // For an owner that wants neither, the debug switch for the links of contributions decides.
  if (!HasFlags(behavior, optimized)) return decide(Switches::OptimLinkContributionToFRTCForDebug());
  if (Switches::OptimLinkFSRToBucketOrFRTCForDebug()) return behavior;
  ZORTrace(ZORTraceKind::Warning, "*** FORCE No Optim Link FSR to Bucket or FRTC *** ");
  return decide(false);
}

// --- Where a sub result goes ---

// Makes the tool for a sub result inside the reference. This works only for a solid sub result in an ordered
// geometrical set, where it gets a new body.
HRESULT MakeToolIn(ZORBaseUnknown* owner, ZORBaseUnknown* reference, ZORMbiPositionForInsertion position,
                   bool isSurfacic, ZORISpecObject_var& tool) {
  const bool isInside =
      position == ZORMbiPositionForInsertion_Default || position >= ZORMbiPositionForInsertion_Inside;
  ZORMbiToolType type = ZORMbiToolType_None;
  if (Failed(Basic::GetToolType(reference, type))) return E_FAIL;
  switch (type) {
    case ZORMbiToolType_GeometricalSet:
      return isSurfacic && isInside ? E_NOTIMPL : E_FAIL;
    case ZORMbiToolType_OrderedGeometricalSet:
      if (isSurfacic) return E_NOTIMPL;
      break;
    case ZORMbiToolType_MechanicalTool:
    case ZORMbiToolType_HybridBody:
      return E_NOTIMPL;
    default:
      return E_FAIL;
  }
  if (!isInside) return E_FAIL;
  ZORIBasicTool_var made;
  const int place = position == ZORMbiPositionForInsertion_InsideFirst ? 0 : -1;  // -1: behind all others
  if (Failed(Basic::CreateTool(nullptr, owner, ZORMbiToolType_HybridBody, "", reference, &made.Receive(),
                               place))) {
    return E_FAIL;
  }
  tool = made;
  return S_OK;
}

HRESULT MakeToolFor(ZORBaseUnknown* owner, const ZORFmResultType& type, ZORBaseUnknown* target,
                    ZORMbiPositionForInsertion position, ZORISpecObject_var& tool) {
  return TrevalonFunctionalToolInternalServices::CreateFunctionalTool(owner, owner, type, &tool.Receive(),
                                                                      FALSE, target, position, "");
}

HRESULT MakeToolOfSolid(ZORBaseUnknown* owner, const ZORIFunctionalBody_var& body, unsigned int behavior,
                        ZORISpecObject_var& tool) {
  return HasFlags(behavior, ZORFmFuncSubResultBehavior_AggregateToolUnderFuncSpec)
             ? MakeToolFor(owner, ZORFmResultType_Solid, owner, ZORMbiPositionForInsertion_Inside, tool)
             : MakeToolFor(owner, ZORFmResultType_Solid, body, ZORMbiPositionForInsertion_After, tool);
}

HRESULT MakeGeometricalSet(ZORBaseUnknown* owner, ZORIFunctionalBody* body, ZORBoolean asFunctionalSet,
                           ZORISpecObject_var& set) {
  if (!asFunctionalSet) {
    return MakeToolFor(owner, ZORFmResultType_Surfacic, body, ZORMbiPositionForInsertion_After, set);
  }
  const ZORIFunctionalSet_var father(body);
  ZORIFunctionalSet_var made;
  const HRESULT code =
      father ? father->CreateFunctionalSet(&made.Receive(), nullptr, nullptr, FALSE) : E_FAIL;
  set = made;
  return code;
}

}  // namespace

// --- The owner of a sub result ---

HRESULT TrevalonFunctionalResultInternalServices::GetFuncSubResultBehavior(ZORBaseUnknown* element,
                                                                           unsigned int& behavior,
                                                                           ZORBaseUnknown** owner) {
  behavior = 0;
  if (owner) *owner = nullptr;
  if (!element) return ArgumentError();
  ZORBaseUnknown_var actualOwner(element);
  if (const ZORIFunctionalSubResult_var result(element); result) {
    result->GetSubResultOwner(&actualOwner.Receive());
  }
  const ZORICFS_var cfs(actualOwner);
  const Description description(actualOwner);
  if (!cfs && !description) return E_FAIL;
  behavior = WithDecidedLink(cfs ? cfs->GetFuncSubResultBehavior() : description->GetFuncSubResultBehavior());
  return owner ? HandOut(actualOwner, owner) : S_OK;
}

HRESULT TrevalonFunctionalResultInternalServices::GetSubResultListAttrKey(ZORBaseUnknown* owner,
                                                                          ZORISpecAttrKey** key,
                                                                          ZORBoolean create) {
  if (!owner || !key) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(owner);
  const bool isCFS = ZORICFS_var(owner);
  if (!access || (!isCFS && !Description(owner))) return E_FAIL;
  ZORISpecAttrKey* const catalogKey =
      isCFS ? TrevalonKeysServices::GetKey_CFS_ListOfFunctionalSubResult(access)
            : TrevalonKeysServices::GetKey_FuncSpec_ListOfFunctionalSubResult(access);
  return TrevalonAttributesServices::CreateOrRetrieveAttribute(
      owner, catalogKey, "_ListOfFunctionalSubResult", tk_list, tk_specobject, sp_NEUTRAL, key, create);
}

HRESULT TrevalonFunctionalResultInternalServices::RegisterInSubResultList(ZORBaseUnknown* owner,
                                                                          ZORBaseUnknown* result,
                                                                          ZORISpecObject* fatherTool) {
  if (!owner || !result) return ArgumentError();
  const ZORISpecObject_var feature(result);
  const ZORIFunctionalSubResult_var subResult(result);
  const ZORISpecAttrAccess_var access(owner);
  ZORISpecAttrKey_var key;
  ZORBaseUnknown_var former;
  if (Failed(GetSubResultListAttrKey(owner, &key.Receive(), TRUE)) || !key || !subResult ||
      Failed(subResult->GetSubResultOwner(&former.Receive()))) {
    return E_FAIL;
  }
  if (access->LocateSpecObject(key, feature)) return S_FALSE;
  if (former) {
    ZORISpecAttrKey_var formerKey;
    if (Failed(GetSubResultListAttrKey(former, &formerKey.Receive(), FALSE)) ||
        Failed(ZORISpecAttrAccess_var(former)->RemoveSpecObject(formerKey, feature))) {
      return E_FAIL;
    }
  }
  if (Failed(access->SetSpecObject(key, feature))) return E_FAIL;
  if (!ZORIFunctionalSet_var(fatherTool) || access->LocateSpecObject(key, fatherTool)) return S_OK;
  return access->SetSpecObject(key, fatherTool);
}

HRESULT TrevalonFunctionalResultInternalServices::GetListOfFunctionalSubResults(
    ZORBaseUnknown* owner, ZORListValZORBaseUnknown_var& results) {
  if (!owner) return ArgumentError();
  ZORISpecAttrKey_var key;
  if (Failed(GetSubResultListAttrKey(owner, &key.Receive(), FALSE))) return S_FALSE;
  if (!key) return E_FAIL;
  const int sizeBefore = results.Size();
  TrevalonAttributesServices::GetListOfSpecInAttribute(owner, key, ZORIFunctionalSubResult::ClassId(),
                                                       results);
  return results.Size() > sizeBefore ? S_OK : S_FALSE;
}

HRESULT TrevalonFunctionalResultInternalServices::GetListOfFunctionalSubResults(
    ZORBaseUnknown* owner, const ZORListValZORUnicodeString& operands,
    ZORListValZORBaseUnknown_var& results) {
  if (!owner || !operands.Size()) return ArgumentError();
  ZORListValZORBaseUnknown_var ofAllOperands;
  const HRESULT listed = GetListOfFunctionalSubResults(owner, ofAllOperands);
  const int sizeBefore = results.Size();
  for (const ZORIFunctionalSubResult_var result : ofAllOperands) {
    ZORUnicodeString operand;
    if (Succeeded(result->GetSubResultOperandName(operand)) && operands.Locate(operand))
      results.Append(result);
  }
  if (Failed(listed)) return listed;
  return results.Size() > sizeBefore ? S_OK : S_FALSE;
}

// --- New sub results ---

HRESULT TrevalonFunctionalResultInternalServices::CreateFunctionalSubResult(
    ZORBaseUnknown* owner, const ZORUnicodeString& operand, ZORBaseUnknown* reference,
    ZORMbiPositionForInsertion position, ZORIFunctionalSubResult** result, const ZORUnicodeString* catalog,
    const ZORUnicodeString* startup) {
  if (!owner || !result || operand.IsEmpty()) return ArgumentError();
  *result = nullptr;
  MadeSubResult made;
  if (Failed(InstanciateFunctionalSubResult(owner, operand, &made.Receive(), catalog, startup)))
    return E_FAIL;
  // This and CreateVisu below set up how the 3D view shows the sub result.
  DefineBagRepType(made.Get(), owner);
  ZORISpecObject_var tool;
  if (Failed(ManageFunctionalSubResultOperandName(made.Get(), operand)) ||
      Failed(InsertFunctionalSubResultInSpecView(owner, reference, position, made.Get(), &tool.Receive())) ||
      Failed(RegisterInSubResultList(owner, made.Get(), tool))) {
    return E_FAIL;
  }
  CreateVisu(made.Get());
  made.HandOut(result);
  return S_OK;
}

HRESULT TrevalonFunctionalResultInternalServices::GetInfoForFunctionalSubResult(
    ZORBaseUnknown* owner, const ZORUnicodeString& operand, ZORUnicodeString& catalog,
    ZORUnicodeString& startup, ZORUnicodeString& clientId) {
  catalog = startup = clientId = "";
  if (!owner || operand.IsEmpty()) return ArgumentError();
  HRESULT told = E_FAIL;
  if (const ZORICFS_var cfs(owner); cfs) {
    told = cfs->GetInfoForSubResult(operand, catalog, startup);
  } else if (const Description description(owner); description) {
    told = description->GetInfoForFunctionalSubResult(operand, catalog, startup);
  }
  return Failed(told) ? told : TrevalonCFSServices::GetExternalClientId(owner, clientId);
}

// Makes a sub result, which has no place in the part yet. Its type is the one that `catalog` and `startup`
// name or, without them, the one that the owner wants for the operand.
HRESULT TrevalonFunctionalResultInternalServices::InstanciateFunctionalSubResult(
    ZORBaseUnknown* owner, const ZORUnicodeString& operand, ZORIFunctionalSubResult** result,
    const ZORUnicodeString* catalog, const ZORUnicodeString* startup) {
  if (!owner || !result || operand.IsEmpty()) return ArgumentError();
  *result = nullptr;
  ZORUnicodeString ownCatalog, ownStartup, clientId;
  if (Failed(GetInfoForFunctionalSubResult(owner, operand, ownCatalog, ownStartup, clientId))) return E_FAIL;
  const bool isChosen = catalog && startup;
  if (isChosen && (catalog->IsEmpty() || startup->IsEmpty())) return E_FAIL;

  MadeFeature made(isChosen ? NewFeature(owner, *catalog, *startup, clientId)
                            : NewFeature(owner, ownCatalog, ownStartup, clientId));
  // A chosen type from another catalog must derive from the one that the owner names.
  const bool isOfOwnersKind =
      !isChosen || *catalog == ownCatalog || IsAKindOf(made.Get(), ownStartup.ConvertToChar());
  ZORIFunctionalSubResult_var subResult(made.Get());
  if (!subResult || !isOfOwnersKind || !Says(&IsAFunctionalSubResult, made.Get(), ZORFmResultType_Any) ||
      Failed(ZORMfAlgoConfigServices::CreateConfigurationData(made.Get()))) {
    return E_FAIL;
  }
  made.Keep();
  return HandOut(subResult, result);
}

// --- The place of a sub result ---

HRESULT TrevalonFunctionalResultInternalServices::InsertFunctionalSubResultInSpecView(
    ZORBaseUnknown* owner, ZORBaseUnknown* reference, ZORMbiPositionForInsertion position,
    ZORIFunctionalSubResult* result, ZORISpecObject** fatherTool) {
  if (!owner || !result || !fatherTool) return ArgumentError();
  *fatherTool = nullptr;
  const bool isSurfacic = Says(&IsAFunctionalSubResult, result, ZORFmResultType_Surfacic);
  unsigned int behavior = 0;
  if ((!isSurfacic && !Says(&IsAFunctionalSubResult, result, ZORFmResultType_Solid)) ||
      Failed(GetFuncSubResultBehavior(owner, behavior, nullptr))) {
    return E_FAIL;
  }

  ZORISpecObject_var tool;
  const auto findTool = [&]() -> HRESULT {
    if (reference) return MakeToolIn(owner, reference, position, isSurfacic, tool);
    const ZORIFunctionalBody_var body = BodyOf(owner);
    if (!body) return E_FAIL;
    if (!isSurfacic) return MakeToolOfSolid(owner, body, behavior, tool);
    // The surfaces of one owner share a set, in the body or after it, unless the owner wants a new set for
    // each.
    const bool inTool = HasFlags(behavior, ZORFmFuncSubResultBehavior_AggregateToolAfterFuncBodyInTool);
    if (!inTool && HasFlags(behavior, ZORFmFuncSubResultBehavior_AggregateToolAfterFuncBodyInEmptyTool)) {
      return MakeToolFor(owner, ZORFmResultType_Surfacic, body, ZORMbiPositionForInsertion_After, tool);
    }
    return CreateOrRetrieveFunctionalSubResultGeomSet(owner, body, !inTool, &tool.Receive());
  };
  const HRESULT found = findTool();
  if (Failed(found) || !tool) return found == E_NOTIMPL ? E_NOTIMPL : E_FAIL;
  if (Failed(TrevalonBasicServices::AppendChild(tool, ZORISpecObject_var(result)))) {
    DeleteEmptyTool(tool);
    return E_FAIL;
  }
  return HandOut(tool, fatherTool);
}

HRESULT TrevalonFunctionalResultInternalServices::CreateOrRetrieveFunctionalSubResultGeomSet(
    ZORBaseUnknown* owner, ZORIFunctionalBody* body, ZORBoolean asFunctionalSet, ZORISpecObject** set) {
  if (!owner || !body || !set) return ArgumentError();
  *set = nullptr;
  const ZORISpecAttrAccess_var access(owner);
  ZORISpecAttrKey_var key;
  if (Failed(GetSubResultListAttrKey(owner, &key.Receive(), TRUE)) || !key) return E_FAIL;
  for (int position = 1; position <= access->GetListSize(key); ++position) {
    ZORISpecObject_var listed;
    access->GetSpecObject(key, position, listed.Receive());
    if (ZORIFunctionalSet_var(listed) && ZORIFunctionalSet_var(body) && BodyOf(listed) != body)
      continue;  // this set lies in another body, as after a move of the owner
    if (Says(&TrevalonBasicServices::IsAGeometricalSet, listed)) return HandOut(listed, set);
  }

  const ZORUnicodeString name = TrevalonNLSBasicServices::FindNLSMessage(
      "TrevalonFeaturesNLS", "SurfacicFunctionalSubResultSet", nullptr);
  ZORISpecObject_var newSet;
  if (name.IsEmpty() || Failed(MakeGeometricalSet(owner, body, asFunctionalSet, newSet))) return E_FAIL;
  MadeFeature made(newSet);
  const ZORIAlias_var alias(newSet);
  const ZORIQORTool_var hostTool(newSet);
  if (!hostTool || Failed(access->SetSpecObject(key, newSet))) return E_FAIL;
  if (alias) alias->SetAlias(name);
  hostTool->SetType(2);  // the host doesn't read this number: its sets can hold any surfacic result
  made.Keep();
  return HandOut(newSet, set);
}

void TrevalonFunctionalResultInternalServices::FollowOwner(ZORIFunctionalSubResult* result) {
  ZORBaseUnknown_var owner;
  result->GetSubResultOwner(&owner.Receive());
  const ZORISpecObject_var oldSet = FatherOf(result);
  const ZORIFunctionalBody_var body = BodyOf(owner);
  if (!ZORIFunctionalSet_var(oldSet) || !ZORIFunctionalSet_var(body) || BodyOf(oldSet) == body) return;
  ZORISpecObject_var set;
  CreateOrRetrieveFunctionalSubResultGeomSet(owner, body, TRUE, &set.Receive());
  if (!set) return;
  TrevalonChangePositionBasicServices::BasicChangeFather(result, oldSet, set);
  DeleteEmptyTool(oldSet);
}
