/*
 * Keeps on a copied elementary specification what it must remember of its source, and tells
 * whether that is still right. Identifiers, number lists, an update stamp and two flags are stored
 * as named attributes on the copy itself, so nothing here holds state between calls. For the stamp
 * and for both flags, one method compares the copy with the source and a second takes over the
 * source's present state. IsSynchronizedEFS joins the three comparisons into one answer. S_FALSE
 * from a comparison carries meaning of its own, so it must not be flattened into S_OK.
 */
#include "TrevalonImportEFSServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CallersList.h"
#include "KeptFlag.h"
#include "KeptIdentifier.h"
#include "MadeAttribute.h"
#include "SourceStamp.h"
#include "SourceState.h"
#include "TrevalonFlags.h"
#include "TrevalonImportServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORFmSwapQualityAttributeMode.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORISpecAttribute.h"
#include "ZOROmxAny.h"

namespace {

using Links = TrevalonMMLServices;
using Values = TrevalonOmxAnyBasicServices;

constexpr const char* SourceActivity = "_SourceActivity";
constexpr const char* SourceModified = "_SourceModified";
constexpr const char* TagCells = "_ListOfSourceTagCellsToOperate";
constexpr const char* BRepCounts = "_ListOfNbBRepsToOperate";

// Each identifier is kept under two attribute names, and IsAnImportedEFS looks for both of these.
// The names are the lookup keys: after a rename, values stored under the old name are no longer
// found.
constexpr KeptIdentifier Source{"_SourceIdentifier", "_SourceDiezele", sp_IN, false};
constexpr KeptIdentifier FatherContext{"_SourceIdentifierFuncFatherContext",
                                       "_SourceDiezeleFuncFatherContext", sp_NEUTRAL, false};
constexpr KeptIdentifier FRTCsToOperate{"_ListOfSourceIdentifierFRTCToOperate",
                                        "_ListOfSourceDiezeleFRTCToOperate", sp_NEUTRAL, true};

// An attribute that was never given a value yields E_FAIL, just as an unreadable one does. The
// numbers are read into a local list first, so a failed read leaves the caller's list untouched.
HRESULT ReadNumbers(ZORBaseUnknown* efs, const char* name, ZORRawCollint*& numbers) {
  if (!efs) return ArgumentError();
  const Attribute kept(efs, name);
  ZORRawCollint read;
  if (!kept.IsValued() || Failed(kept.access->GetListInteger(kept.key, read))) return E_FAIL;
  CallersList(numbers).Append(read);
  return S_OK;
}

// Asks for an attribute typed as a list of integers, the form that ReadNumbers reads back. If no
// such attribute can be had, the answer is E_FAIL and nothing is written.
HRESULT WriteNumbers(ZORBaseUnknown* efs, const char* name, const ZORRawCollint& numbers) {
  if (!efs) return ArgumentError();
  const Attribute kept = MadeAttribute(efs, name, tk_list, tk_integer);
  return kept ? kept.access->SetListInteger(kept.key, numbers) : E_FAIL;
}

bool IsElementary(ZORBaseUnknown* source) { return !!ZORIElementaryFunctionalSpecification_var(source); }

// Whether a modifier replaces the source. A source inside an import also counts as modified when it remembers
// that its own source is modified.
HRESULT IsModified(ZORBaseUnknown* source, ZORBoolean& modified) {
  // The second question is asked only after a successful "no" to the first, so a found modifier is
  // never overwritten by the remembered flag. Example: no modifier on the source, but the source
  // is a copy that stores TRUE: `modified` ends as TRUE.
  const HRESULT asked = TrevalonImportServices::IsSourceModified(source, modified);
  return Succeeded(asked) && !modified && IsElementary(source)
             ? TrevalonImportEFSServices::GetSourceEFSModified(source, modified)
             : asked;
}

}  // namespace

// PairedCopies and FindCopyOf receive this method as a function pointer to learn which source a
// copy belongs to, so its signature and its result are part of how copies are matched.
HRESULT TrevalonImportEFSServices::GetSourceEFSIdentifier(ZORBaseUnknown* efs, ZOROmxAny& identifier) {
  return Source.Read(efs, identifier);
}
HRESULT TrevalonImportEFSServices::SetSourceEFSIdentifier(ZORBaseUnknown* efs, const ZOROmxAny& identifier) {
  return Source.Write(efs, identifier);
}
HRESULT TrevalonImportEFSServices::GetEFSSourceIdentifierFuncFatherContext(ZORBaseUnknown* efs,
                                                                           ZOROmxAny& identifier) {
  return FatherContext.Read(efs, identifier);
}
// InitAllEFSFunctionalFatherContext calls this with the identifier of the specification for which
// the source was made, not with that of the source's copy.
HRESULT TrevalonImportEFSServices::SetEFSSourceIdentifierFuncFatherContext(ZORBaseUnknown* efs,
                                                                           const ZOROmxAny& identifier) {
  return FatherContext.Write(efs, identifier);
}
HRESULT TrevalonImportEFSServices::GetEFSListOfSourceIdentifierFRTCToOperate(ZORBaseUnknown* efs,
                                                                             ZOROmxAny& identifiers) {
  return FRTCsToOperate.Read(efs, identifiers);
}
HRESULT TrevalonImportEFSServices::SetEFSListOfSourceIdentifierFRTCToOperate(ZORBaseUnknown* efs,
                                                                             const ZOROmxAny& identifiers) {
  return FRTCsToOperate.Write(efs, identifiers);
}

HRESULT TrevalonImportEFSServices::IsAnImportedEFS(ZORBaseUnknown* efs, ZORBoolean& imported) {
  imported = FALSE;
  if (!efs) return ArgumentError();
  if (!ZORISpecAttrAccess_var(efs)) return E_FAIL;
  // One of the two names is enough. With neither valued the method still succeeds and answers
  // FALSE; E_FAIL is left for an object that gives no access to attributes.
  imported = Attribute(efs, Source.name).IsValued() || Attribute(efs, Source.numberName).IsValued();
  return S_OK;
}

HRESULT TrevalonImportEFSServices::GetEFSListOfSourceTagCellsToOperate(ZORBaseUnknown* efs,
                                                                       ZORRawCollint*& tags) {
  return ReadNumbers(efs, TagCells, tags);
}
HRESULT TrevalonImportEFSServices::SetEFSListOfSourceTagCellsToOperate(ZORBaseUnknown* efs,
                                                                       const ZORRawCollint& tags) {
  return WriteNumbers(efs, TagCells, tags);
}
HRESULT TrevalonImportEFSServices::GetEFSListOfNbBRepsToOperate(ZORBaseUnknown* efs, ZORRawCollint*& counts) {
  return ReadNumbers(efs, BRepCounts, counts);
}
HRESULT TrevalonImportEFSServices::SetEFSListOfNbBRepsToOperate(ZORBaseUnknown* efs,
                                                                const ZORRawCollint& counts) {
  return WriteNumbers(efs, BRepCounts, counts);
}

// Goes from the specification to the key of its input context, and from the key to the attribute
// itself. The out pointer is cleared before the first step that can fail, so a caller never finds
// an old value in it after E_FAIL.
HRESULT TrevalonImportEFSServices::GetEFSInputContextAttribute(ZORBaseUnknown* efs,
                                                               ZORBaseUnknown** attribute) {
  if (!efs || !attribute) return ArgumentError();
  *attribute = nullptr;
  const ZORIElementaryFunctionalSpecification_var elementary(efs);
  ZORISpecAttrKey_var key;
  if (!elementary || Failed(elementary->GetInputContextAttrKey(&key.Receive())) || !key) return E_FAIL;
  ZORISpecAttribute_var found;
  TrevalonAttributesServices::GetAttribute(efs, key, &found.Receive());
  ZORBaseUnknown_var object(found);
  // Whatever HandOut answers besides S_OK, S_FALSE included, becomes E_FAIL. Callers therefore see
  // S_OK only when the attribute was really handed out.
  return HandOut(object, attribute) == S_OK ? S_OK : E_FAIL;
}

// --- Whether a copy is in step with its source

HRESULT TrevalonImportEFSServices::SetEFSUpdateStamp(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                     ZORBoolean neutralFirst) {
  if (!efs) return ArgumentError();
  // The attribute is obtained first because its key is needed for the change of quality below,
  // which has to happen before the stamp is written.
  const SourceStamp stamp = SourceStamp::ToWrite(efs, PieceStamp, sp_IN);
  const Attribute& attribute = stamp.GetAttribute();
  if (!attribute) return E_FAIL;
  // Writing a neutral attribute doesn't mark the copy for an update.
  if (neutralFirst && Failed(TrevalonAttributesServices::SwapQualityAttribute(
                          efs, attribute.key, sp_NEUTRAL, ZORFmSwapQualityAttributeMode_Default))) {
    return E_FAIL;
  }
  // Taken last: with `neutralFirst` the attribute is already neutral at this point, and a failed
  // change of quality has returned before the stamp was touched. The quality is not set back here
  // afterwards.
  return stamp.Take(source);
}

// Unlike SynchronizeEFSUpdateStamp, this accepts a null source and leaves the decision to the
// comparison. The exact success code matters: SynchronizeCopy takes S_FALSE to mean a copy without
// data and lists it as created.
HRESULT TrevalonImportEFSServices::IsSynchronizedEFSUpdateStamp(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                                ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!efs) return ArgumentError();
  return SourceStamp(efs, PieceStamp).Compare(source, synchronized);
}

HRESULT TrevalonImportEFSServices::SynchronizeEFSUpdateStamp(ZORBaseUnknown* efs, ZORBaseUnknown* source) {
  if (!efs || !source) return ArgumentError();
  return SourceStamp(efs, PieceStamp).TakeAgain(source);
}

HRESULT TrevalonImportEFSServices::RazEFSUpdateStamp(ZORBaseUnknown* efs) {
  if (!efs) return ArgumentError();
  return SourceStamp::ToWrite(efs, PieceStamp, sp_IN).Forget(efs);
}

HRESULT TrevalonImportEFSServices::GetSourceEFSActivity(ZORBaseUnknown* efs, ZORBoolean& active) {
  // The value is preset before the read, and it stands if ReadFlag puts nothing in its place. The
  // presets differ on purpose of meaning: a source counts as active, and in GetSourceEFSModified
  // as not modified, until something else is stored.
  active = TRUE;
  return ReadFlag(efs, SourceActivity, active);
}
HRESULT TrevalonImportEFSServices::SetSourceEFSActivity(ZORBaseUnknown* efs, const ZORBoolean& active) {
  return WriteFlag(efs, SourceActivity, active);
}
HRESULT TrevalonImportEFSServices::GetSourceEFSModified(ZORBaseUnknown* efs, ZORBoolean& modified) {
  modified = FALSE;
  return ReadFlag(efs, SourceModified, modified);
}
HRESULT TrevalonImportEFSServices::SetSourceEFSModified(ZORBaseUnknown* efs, const ZORBoolean& modified) {
  return WriteFlag(efs, SourceModified, modified);
}

// Whether the copy remembers the present activity of its source. Without source, or while nothing is stored
// yet, the copy counts as in step, with S_FALSE.
HRESULT TrevalonImportEFSServices::IsSynchronizedSourceEFSActivityStatus(ZORBaseUnknown* efs,
                                                                         ZORBaseUnknown* source,
                                                                         ZORBoolean& synchronized,
                                                                         ZORBoolean& active) {
  synchronized = active = FALSE;
  if (!efs) return ArgumentError();
  // Without a source `active` stays FALSE although the copy counts as in step, so the two answers
  // have to be read separately.
  if (!source) {
    synchronized = TRUE;
    return S_FALSE;
  }
  ZORBoolean stored = TRUE;
  // The code is kept because S_FALSE passes the test for failure, yet must end the method before
  // the source is examined.
  const HRESULT read = GetSourceEFSActivity(efs, stored);
  if (Failed(read)) return E_FAIL;
  if (read == S_FALSE) {
    synchronized = active = TRUE;
    return S_FALSE;
  }
  // A copied dress-up counts as off if it remembers that its own source is off.
  ZORBoolean isItsSourceActive = TRUE;
  // GivesItsShape writes straight into the caller's `active`. The source's own flag is asked only
  // if the source is elementary; for other sources `isItsSourceActive` keeps its TRUE and has no
  // influence.
  if (Failed(GivesItsShape(source, active, FatherOf(efs))) ||
      (IsElementary(source) && Failed(GetSourceEFSActivity(source, isItsSourceActive)))) {
    return E_FAIL;
  }
  // Example: stored TRUE, `active` TRUE, `isItsSourceActive` FALSE. The right side is FALSE, so
  // the copy is out of step, while the caller still receives `active` as TRUE, since it tells only
  // what GivesItsShape found.
  synchronized = stored == (active && isItsSourceActive);
  return S_OK;
}

// Whether what the copy remembers is still right: that a modifier replaces its source, or that none does.
// Without source, or while nothing is stored yet, the copy counts as in step, with S_FALSE.
HRESULT TrevalonImportEFSServices::IsSynchronizedSourceEFSModifiedStatus(ZORBaseUnknown* efs,
                                                                         ZORBaseUnknown* source,
                                                                         ZORBoolean& synchronized,
                                                                         ZORBoolean& modified) {
  synchronized = modified = FALSE;
  if (!efs) return ArgumentError();
  if (!source) {
    // A missing source is reported as modified, whereas a copy with nothing stored, handled below,
    // leaves `modified` at FALSE. Both count as in step.
    synchronized = modified = TRUE;
    return S_FALSE;
  }
  ZORBoolean stored = FALSE;
  const HRESULT read = GetSourceEFSModified(efs, stored);
  if (Failed(read)) return E_FAIL;
  if (read == S_FALSE) {
    synchronized = TRUE;
    return S_FALSE;
  }
  if (Failed(IsModified(source, modified))) return E_FAIL;
  // Example: the copy stores FALSE and a modifier has since replaced the source: FALSE against
  // TRUE gives out of step. SynchronizeSourceEFSModifiedStatus then stores TRUE, and the next
  // comparison agrees.
  synchronized = stored == modified;
  return S_OK;
}

HRESULT TrevalonImportEFSServices::SynchronizeSourceEFSActivityStatus(ZORBaseUnknown* efs,
                                                                      ZORBaseUnknown* source,
                                                                      ZORBoolean& active,
                                                                      ZORBoolean& changed) {
  active = changed = FALSE;
  if (!efs || !source) return ArgumentError();
  ZORBoolean stored = TRUE;
  ZORBoolean givesShape = FALSE;
  if (Failed(GetSourceEFSActivity(efs, stored)) || Failed(GivesItsShape(source, givesShape, FatherOf(efs))))
    return E_FAIL;
  // A copied dress-up counts as off if it remembers that its own source is off.
  ZORBoolean isItsSourceActive = givesShape;
  if (IsElementary(source) && Failed(GetSourceEFSActivity(source, isItsSourceActive))) return S_OK;

  // If the source isn't elementary, `isItsSourceActive` still equals `givesShape`, so the stored
  // value alone decides below. Example for an elementary source: `givesShape` TRUE, its own flag
  // FALSE, stored FALSE: `active` is FALSE, and FALSE is written again with `changed` TRUE.
  active = givesShape && isItsSourceActive;
  // While `givesShape` and `isItsSourceActive` differ, each call tells a change, even if the stored value
  // stays the same.
  if (stored == givesShape && isItsSourceActive == givesShape) return S_OK;
  // Set before the write, so `changed` is TRUE even if the write fails. Callers have to look at
  // the returned code as well.
  changed = TRUE;
  return SetSourceEFSActivity(efs, active);
}

HRESULT TrevalonImportEFSServices::SynchronizeSourceEFSModifiedStatus(ZORBaseUnknown* efs,
                                                                      ZORBaseUnknown* source,
                                                                      ZORBoolean& modified,
                                                                      ZORBoolean& changed) {
  modified = changed = FALSE;
  if (!efs || !source) return ArgumentError();
  ZORBoolean stored = FALSE;
  if (Failed(GetSourceEFSModified(efs, stored)) || Failed(IsModified(source, modified))) return E_FAIL;
  // Equal values end the method without a write. The answer is still S_OK, so only `changed` tells
  // whether anything was stored.
  if (stored == modified) return S_OK;
  changed = TRUE;
  return SetSourceEFSModified(efs, modified);
}

HRESULT TrevalonImportEFSServices::IsSynchronizedEFS(ZORBaseUnknown* efs, ZORBaseUnknown* source,
                                                     ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!efs) return ArgumentError();
  ZORBoolean sameStamp = FALSE, sameModified = FALSE, sameActivity = FALSE, unread = FALSE;
  // Only a failed stamp comparison makes the whole question fail. With a null source both flag
  // comparisons below answer TRUE, so the stamp alone decides.
  if (Failed(IsSynchronizedEFSUpdateStamp(efs, source, sameStamp))) return E_FAIL;
  // The codes of these two calls aren't needed: each sets its answer to FALSE before anything can
  // fail, so a failure counts as out of step. `unread` only takes the second answer, which nobody
  // uses here.
  IsSynchronizedSourceEFSModifiedStatus(efs, source, sameModified, unread);
  IsSynchronizedSourceEFSActivityStatus(efs, source, sameActivity, unread);
  synchronized = sameStamp && sameModified && sameActivity;
  return S_OK;
}
