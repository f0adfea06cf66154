/*
 * Makes, reads and checks imports whose results are carried by features inside the import, each
 * with its own link to one result of the source. Creation gets the results to import, makes an
 * internal feature for each, and records in attributes of the import which feature belongs to
 * which operand. Reading goes back from the attributes to the features, first by the operand's
 * number, then by its name. The number is the operand's position, counted from 1, in the list of
 * all operands, so the writer and the readers need that list in the same order. The two methods at
 * the end deal with the link of a single internal feature.
 */
#include "TrevalonImportOldServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Attribute.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "MadeAttribute.h"
#include "MadeFeature.h"
#include "Pointed.h"
#include "ReturnNewError.h"
#include "TopicTrace.h"
#include "TrevalonCFSServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonSynchronizableAttributesServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMfInternalImportFactory.h"
#include "ZORMfErrAssociativeImportCreation.h"

namespace {

using Synchronizable = TrevalonSynchronizableFuncSpecServices;
using SpecObjects = ZORListValZORISpecObject_var;
using Operands = ZORListValZORUnicodeString;
using Link = ZORIMechanicalImportInternal;

// The attribute for the n-th operand of the combining shape. An import needn't have it.
Attribute NumberedAttribute(const ZORISpecAttrAccess_var& import, int number) {
  // The number usually comes from Locate, which gives 0 for an operand that isn't in the list.
  // Callers therefore test the attribute before they use its key.
  return {import, ZORISpecAttrKey_var::Adopt(Synchronizable::GetShapeKey(number, import))};
}

// Makes a feature inside the import that follows one result of the source. Null when the host can't make it.
ZORISpecObject_var MakeInternalImport(ZORBaseUnknown* import, ZORISpecObject* result,
                                      const ZORFmIsSelectionImportContext& selection) {
  const ZORIMfInternalImportFactory_var factory(selection.container);
  const ZORPathElement_var source = AsPath(selection.source), target = AsPath(selection.target);
  const ZORIDescendants_var children(import);
  // Everything that the creation needs is checked before the factory is called, so a null result
  // from here leaves nothing behind in the import.
  if (!factory || !source || !target || !children) return nullptr;
  // The path to the source goes on to the result.
  const auto path = ZORPathElement_var::Adopt(source->Clone());
  // Only the clone is extended. The same selection serves for every result in the loop of
  // CreateAndManageImportFRTC0, so a child added to its own path would still be there for the next
  // result.
  path->InitToTopElement();
  path->AddChildElement(result, nullptr);
  // The host prescribes these numbers.
  MadeFeature made(ZORISpecObject_var::Adopt(factory->CreateInternalImport(path, 2, 1, target, 0, 1)));
  if (!made.Get()) return nullptr;
  children->Append(made.Get());
  // Whether the feature was put into the import is judged by the effect: it must have a father
  // now. A return from here skips Keep, so the feature is not confirmed as part of the import.
  if (!FatherOf(made.Get())) return nullptr;
  const ZORISpecObject_var kept = made.Get();
  made.Keep();
  return kept;
}

// Calls `ask` with the link of the feature. When the link can't be made anew, the feature is only out of step
// with its source: this counts as success. Other errors go to the caller.
template <class Ask>
HRESULT AskOldLink(ZORBaseUnknown* feature, Ask&& ask) {
  if (!feature) return ArgumentError();
  const ZORHandle<Link> link(feature);
  if (!link) return E_FAIL;
  ZORError* raised = nullptr;
  // An error raised inside the frame lands in `raised`, and `code` is then left aside. Without
  // such an error the code of `ask` goes back as it is, even when it is a failure.
  const HRESULT code = InHostFrame(raised, [&] { return ask(*link); });
  if (!raised) return code;
  if (!raised->IsAKindOf(ZORMfErrAssociativeImportCreation::ClassName())) {
    // Throw leaves the function, so only the one tolerated kind of error reaches the Flush below.
    ZORError::Throw(raised, __FILE__, __LINE__);
  }
  raised->Flush();
  // What `ask` had set before the error stays as it was. IsInternalResultSynchronized0 sets its
  // answer to FALSE beforehand, so a link that can't be made anew gives S_OK with the answer
  // FALSE.
  return S_OK;
}

// Puts a space before each operand, so (A, B) gives " A B" and an empty list gives an empty text.
ZORUnicodeString JoinOperands(const Operands& operands) {
  ZORUnicodeString text;
  for (const ZORUnicodeString& operand : operands) text = text + " " + operand;
  return text;
}

// Only writes to the trace. The codes of the two reads for type and key aren't checked, so a
// failed read doesn't stop the rest of the report.
void TraceMissing(ZORBaseUnknown* import, const ZORISpecAttrAccess_var& access, const Operands& all,
                  const Operands& toImport, const Operands& missing, int version) {
  constexpr const char* Frame = "-------------------------------------";
  const auto tell = [](const ZORUnicodeString& line) { ZORTrace(ZORTraceKind::Information, line); };
  ZORUnicodeString type, key;
  TrevalonSynchronizableAttributesServices::GetCFSType(import, type);
  TrevalonCFSServices::GetInformationKey(import, key);
  ZORTrace(ZORTraceKind::Error, " in TrevalonImportOldServices::ReadFRTCAttributesFuncSpecImport1");
  tell(Frame);
  tell(" Invalid attribute valuation in Import " + Dump(import));
  // Each missing operand must be in `all` and have a numbered attribute, because the name of that
  // attribute's key is read here. ReadFRTCAttributesFuncSpecImport1 puts only such operands into
  // the list.
  for (const ZORUnicodeString& operand : missing) {
    const int number = all.Locate(operand);
    tell("          Attribute n°" + ZORUnicodeString(std::to_string(number)) + " : " +
         NumberedAttribute(access, number).key->GetName() + " (" + operand + " operand) not valuated ");
  }
  tell("----- CFS --------------------------");
  tell(" CFS type  : " + type + " , import CFS version : " + std::to_string(version) + " ,information Key " +
       key);
  tell("----- operands lists --------------");
  tell("iListOperandsCFSRef   " + JoinOperands(all));
  tell("iListOperandsToImport " + JoinOperands(toImport));
  tell(Frame);
}

}  // namespace

// --- Creation

HRESULT TrevalonImportOldServices::CreateAndManageImportFRTC0(ZORBaseUnknown* import,
                                                              ZORFmIsSelectionImportContext& selection,
                                                              ZORFmIsImportData& data,
                                                              ZORListValZORBaseUnknown_var& toBreak) {
  if (!import || !selection.source || !selection.target || !selection.container || !data.sourceElement ||
      !data.sourceCFS || !data.targetCFS) {
    return ArgumentError();
  }
  // An import of this generation takes all operands, so the choice in `data` is left out.
  ZORFmIsImportData wanted;
  wanted.sourceElement = data.sourceElement;
  wanted.sourceCFS = data.sourceCFS;
  wanted.targetCFS = data.targetCFS;
  SpecObjects results, made;
  Operands operands, madeOperands;
  ZORRawCollint withGeometry;
  // The results and the operands come back as parallel lists: the operand at position i belongs to
  // the result at position i. The loop below relies on this.
  if (Failed(TrevalonImportServices::GetElemToImport(import, nullptr, wanted, results, operands,
                                                     withGeometry))) {
    return E_FAIL;
  }
  for (int i = 1; i <= results.Size(); ++i) {
    const ZORISpecObject_var feature =
        results[i] ? MakeInternalImport(import, results[i], selection) : nullptr;
    // A result without a feature is skipped and doesn't end the creation. Both lists grow
    // together, so they stay parallel: with operands (A, B, C) and no feature for B, `made` holds
    // two features and `madeOperands` holds (A, C).
    if (!feature) continue;
    made.Append(feature);
    madeOperands.Append(operands[i]);
    // The link isn't broken yet, as the feature is only added to the caller's list.
    // BreakLinkForcedBucket can break the links of such a list later.
    if (!selection.keepLink) toBreak.Append(feature);
  }
  // Fails only when no feature at all could be made, or when the assignment to the attributes
  // fails. The quality sp_IN is the one that GetShapeAttributQuality gives for level 0. Reading by
  // name skips attributes of another quality, so the two must agree.
  return made.Size() ? InitFRTCAttributesFuncSpecImport1(import, sp_IN, data.sourceCFS, made, madeOperands)
                     : E_FAIL;
}

HRESULT TrevalonImportOldServices::BreakLinkForcedBucket(ZORBoolean withLink,
                                                         const ZORListValZORBaseUnknown_var& features) {
  if (withLink) return S_OK;
  // A feature that has no link to break counts as a failure, not as already done.
  return ForEach(features, [](ZORBaseUnknown& feature) {
    const ZORHandle<Link> link(&feature);
    return link ? link->BreakLink() : E_FAIL;
  });
}

// --- Which feature carries the result of which operand

HRESULT TrevalonImportOldServices::InitFRTCAttributesFuncSpecImport1(ZORBaseUnknown* import,
                                                                     const ZORAttrInOut& quality,
                                                                     ZORBaseUnknown* sourceCFS,
                                                                     const SpecObjects& frtcs,
                                                                     const Operands& operands) {
  if (!import || !sourceCFS) return ArgumentError();
  const ZORISpecAttrAccess_var access(import);
  Operands all, toImport;
  ZORUnicodeString type, key;
  int version = 0;
  // The two lists must be parallel, as the loop takes the feature and the operand from the same
  // position. Nothing has been written to the import when this check fails.
  if (!access || frtcs.Size() != operands.Size() ||
      Failed(
          TrevalonCFSServices::GetCFSOperandsNameForImport(sourceCFS, all, toImport, type, version, key))) {
    return E_FAIL;
  }
  // A failure for one operand doesn't stop the others: the loop attaches what it can, and the
  // method reports E_FAIL at the end. After E_FAIL the import may thus hold part of the
  // assignments.
  bool isComplete = true;
  for (int i = 1; i <= frtcs.Size(); ++i) {
    // An operand without numbered attribute gets an attribute that bears its name.
    Attribute attribute = NumberedAttribute(access, all.Locate(operands[i]));
    if (!attribute) {
      attribute = MadeAttribute(import, Synchronizable::GetAttributeName(operands[i]), tk_specobject, tk_none,
                                quality);
    } else if (frtcs[i] && access->GetQuality(attribute.key) != quality) {
      // An attribute that exists already may have another quality. It is brought into line before
      // the feature is set.
      access->SetQuality(attribute.key, quality);
    }
    // A null feature makes the assignment incomplete, and the former value of its attribute isn't
    // overwritten.
    if (!frtcs[i] || !attribute || Failed(access->SetSpecObject(attribute.key, frtcs[i]))) isComplete = false;
  }
  return isComplete ? S_OK : E_FAIL;
}

// Fills three parallel lists, in which one position stands for the key, the operand and the
// feature of the same attribute. The feature may be null. The lists are emptied first and may be
// partly filled when the method fails.
HRESULT TrevalonImportOldServices::ReadFRTCAttributesFuncSpecImport1(ZORBaseUnknown* import,
                                                                     const Operands& all,
                                                                     const Operands& toImport,
                                                                     ZORListValZORISpecAttrKey_var& keys,
                                                                     Operands& operands, SpecObjects& frtcs) {
  keys.RemoveAll();
  operands.RemoveAll();
  frtcs.RemoveAll();
  const ZORISpecAttrAccess_var access(import);
  if (!access || !ZORISpecObject_var(import)) return ArgumentError();
  const auto take = [&](const Attribute& attribute, const ZORUnicodeString& operand) {
    keys.Append(attribute.key);
    operands.Append(operand);
    frtcs.Append(attribute.GetFeature());
  };

  Operands missing;
  // First come the attributes by number, then those that bear the names of their operands.
  for (int i = 1; i <= all.Size(); ++i) {
    const Attribute numbered = NumberedAttribute(access, i);
    // An operand without numbered attribute is neither taken nor missing at this point. The search
    // by name below may still find it.
    if (!numbered) continue;
    // An operand that the import doesn't take needn't have a result, and is listed all the same.
    if (numbered.GetFeature() || !toImport.Locate(all[i])) {
      take(numbered, all[i]);
    } else {
      // Take `all` = (A, B, C) and `toImport` = (A, B), where only the first attribute holds a
      // feature. A is taken with its feature, C is taken with null, and B is noted as missing.
      missing.Append(all[i]);
    }
  }
  ZORAttrInOut quality = sp_OUT;
  // The search by name is needed only when the numbers haven't covered all operands. It is also
  // left out when the quality can't be told, since the quality separates the result attributes
  // from others.
  if (operands.Size() < all.Size() &&
      Succeeded(TrevalonImportServices::GetShapeAttributQuality(import, quality))) {
    ZORListValZORISpecAttrKey_var listed;
    access->ListAttrKeys(listed);
    for (const ZORISpecAttrKey_var& key : listed) {
      const ZORUnicodeString operand = Synchronizable::GetOperandName(key->GetName());
      // An operand that was found by number keeps that entry, so none is listed twice.
      if (operand.IsEmpty() || access->GetQuality(key) != quality || operands.Locate(operand)) continue;
      const Attribute named(access, key);
      take(named, operand);
      // An attribute by name settles a missing operand only if it holds a feature. Otherwise the
      // operand is listed with null and remains missing.
      if (named.GetFeature()) missing.RemoveValue(operand);
    }
  }
  if (!missing.Size()) return S_OK;

  // Fails without an error message when the import has no result at all, or when its version can't be read.
  // When only some results are missing, the import is damaged, unless its version is 0.
  int version = 0;
  if (missing.Size() == toImport.Size() || Failed(TrevalonCFSServices::GetVersion(import, version))) {
    return E_FAIL;
  }
  // With `toImport` = (A, B), two missing results have already led to E_FAIL above. If only B is
  // missing, version 0 gives S_OK here, while version 2 goes on to the trace and the error.
  if (version <= 0) return S_OK;
  TraceMissing(import, access, all, toImport, missing, version);
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0040_InvalidFuncElem, import, "");
}

// Finds the result that the import holds for one operand, and the key of its attribute.
HRESULT TrevalonImportOldServices::RetrieveFRTCAttributeFuncSpecImport1(
    ZORBaseUnknown* import, const ZORUnicodeString& operand, const Operands& all, const Operands& toImport,
    ZORISpecAttrKey** key, ZORISpecObject** frtc) {
  if (!import || !key || !frtc) return ArgumentError();
  *key = nullptr;
  *frtc = nullptr;
  // Detach passes the references on to the caller, who has to release them. The feature may be
  // null for an operand that the import doesn't take.
  const auto handOut = [&](const Attribute& attribute) {
    *key = ZORISpecAttrKey_var(attribute.key).Detach();
    *frtc = attribute.GetFeature().Detach();
    return S_OK;
  };
  const ZORISpecAttrAccess_var access(import);
  const Attribute numbered = NumberedAttribute(access, all.Locate(operand));
  // This is the same rule as in ReadFRTCAttributesFuncSpecImport1: an empty attribute is a valid
  // answer only for an operand that isn't to be imported.
  if (numbered && (numbered.GetFeature() || !toImport.Locate(operand))) return handOut(numbered);

  // Otherwise the result stands in an attribute that bears the name of its operand.
  const ZORIFunctionalSpecificationDescription_var description(import);
  ZORListValZORISpecAttrKey_var keys;
  if (!description || Failed(description->GetOutShapeAttrKeys(keys))) return E_FAIL;
  for (const ZORISpecAttrKey_var& candidate : keys) {
    if (!(Synchronizable::GetOperandName(candidate->GetName()) == operand)) continue;
    const Attribute named(access, candidate);
    // The first attribute with the operand's name decides. If it is empty, the search ends with a
    // failure and doesn't try further keys.
    return named.GetFeature() ? handOut(named) : E_FAIL;
  }
  return E_FAIL;
}

// The results to connect come before the other internal features in this list, so one of them is
// returned if there are any. Null stands both for an empty list and for a list that couldn't be
// read.
ZORISpecObject_var TrevalonImportOldServices::GetFirstInternalImportFeature(ZORBaseUnknown* import) {
  ZORListValZORBaseUnknown_var features;
  if (!import || Failed(TrevalonImportServices::GetAllInternalImportFeatures(import, features))) {
    return nullptr;
  }
  return features.Size() ? ZORISpecObject_var(features[1]) : nullptr;
}

// --- Whether internal features are in step with the source

HRESULT TrevalonImportOldServices::IsInternalResultSynchronized0(ZORBaseUnknown* feature,
                                                                 ZORBoolean& synchronized) {
  synchronized = FALSE;
  return AskOldLink(feature, [&](Link& link) {
    synchronized = link.IsResultSynchronized() ? TRUE : FALSE;
    return S_OK;
  });
}

// A link that is in step is left alone. S_OK doesn't prove that the result is up to date now,
// because AskOldLink also gives it when the link can't be made anew. Ask
// IsInternalResultSynchronized0 for certainty.
HRESULT TrevalonImportOldServices::SynchronizeInternalResult0(ZORBaseUnknown* feature, unsigned int infos) {
  return AskOldLink(feature, [&](Link& link) {
    return link.IsResultSynchronized() ? S_OK : link.SynchronizeResult(static_cast<int>(infos));
  });
}
