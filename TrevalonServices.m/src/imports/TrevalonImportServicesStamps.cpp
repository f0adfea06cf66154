// Tells whether the results of an import still match their source. A result to connect that was copied from
// the source remembers which shape that was, and the last change of that shape.
#include "ArgumentError.h"
#include "ImportSteps.h"
#include "SourceStamp.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonImportOldServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORICFE.h"
#include "ZORIContribution.h"
#include "ZORIFunctionalResultToConnect.h"

using Synchronizable = TrevalonSynchronizableFuncSpecServices;

// ---- The shape that a result was copied from

HRESULT TrevalonImportServices::GetFRTCResultInfosKey(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                      ZORUnicodeString& key) {
  // The key is emptied first and stays empty on every path that returns a failure, so a key left
  // from an earlier call can't be taken for an answer.
  key = "";
  if (!import) return ArgumentError();
  if (!source) {
    // S_FALSE isn't a failure, so the methods below that test this call with Failed go on without
    // a source, using the key "S".
    key = "S";
    return S_FALSE;
  }
  ZORBoolean inside = FALSE;
  // A result to connect skips all these questions: inside stays FALSE and its key is "S".
  if (!ZORIFunctionalResultToConnect_var(source)) {
    const ZORICFE_var cfe(source);
    // This is asked before cfe, so an element that is both is judged by where it lies, not by its
    // own IsInternalCFE.
    if (ZORIContribution_var(source)) {
      if (Failed(TrevalonCFEServices::IsInInternalCFE(source, inside, nullptr))) return E_FAIL;
    } else if (cfe) {
      if (Failed(cfe->IsInternalCFE(inside))) return E_FAIL;
    } else {
      // A feature that is neither a contribution nor an element has the key of the feature that makes it.
      const ZORISpecObject_var master =
          TrevalonBasicServices::GetMasterFeature(source, ZORMfMasterType_Owner);
      // The IsEqual test ends the recursion: a feature that is its own master would otherwise call
      // this method forever. The master goes through the same questions, so a feature whose master
      // is a contribution in an internal CFE gets "I". With no other master, the feature falls
      // through to "S".
      if (master && !master->IsEqual(source)) return GetFRTCResultInfosKey(import, master, key);
    }
  }
  key = inside ? "I" : "S";
  return S_OK;
}

HRESULT TrevalonImportServices::SetFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc,
                                                   ZORBaseUnknown* source) {
  if (!import || !frtc) return ArgumentError();
  ZORUnicodeString key;
  if (Failed(GetFRTCResultInfosKey(import, source, key))) return E_FAIL;
  return Synchronizable::SetFRTCResultInfos(import, frtc, source, key);
}

HRESULT TrevalonImportServices::RazFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc) {
  if (!import || !frtc) return ArgumentError();
  return Synchronizable::RazFRTCResultInfos(import, frtc);
}

HRESULT TrevalonImportServices::IsSynchronizedFRTCResultInfos(ZORBaseUnknown* import, ZORBaseUnknown* frtc,
                                                              ZORBaseUnknown* source, ZORBaseUnknown* cfe,
                                                              const ZORUnicodeString& operand,
                                                              ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!import || !frtc) return ArgumentError();
  ZORUnicodeString key;
  // The key is worked out anew by the same rule that SetFRTCResultInfos uses. Both must keep using
  // this one method, or a result could look out of step though its source hasn't changed.
  if (Failed(GetFRTCResultInfosKey(import, source, key))) return E_FAIL;
  return Synchronizable::IsSynchronizedFRTCResultInfos(import, frtc, source, cfe, operand, key, synchronized);
}

// ---- The last change of the shape that a result was copied from

HRESULT TrevalonImportServices::SetFRTCUpdateStamp(ZORBaseUnknown* frtc, ZORBaseUnknown* source) {
  if (!frtc) return ArgumentError();
  const SourceStamp stamp = SourceStamp::ToWrite(frtc, LinkStamp);
  // This comes before the look at the source, so a missing attribute gives E_FAIL even when there
  // is no source to take a stamp from.
  if (!stamp.GetAttribute()) return E_FAIL;
  return source ? stamp.Take(source) : S_FALSE;
}

HRESULT TrevalonImportServices::IsSynchronizedFRTCUpdateStamp(ZORBaseUnknown* frtc, ZORBaseUnknown* source,
                                                              ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!frtc) return ArgumentError();
  const SourceStamp stamp(frtc, LinkStamp);
  // With an attribute but no source, the answer is S_FALSE and synchronized stays FALSE. With
  // neither, Compare gets the null source and decides.
  if (!source && stamp.GetAttribute().access) return S_FALSE;
  return stamp.Compare(source, synchronized);
}

// ---- Whether an import is in step with its source

HRESULT TrevalonImportServices::IsResultSynchronized(ZORBaseUnknown* import, ZORBoolean& synchronized,
                                                     ZORBoolean& second) {
  synchronized = second = FALSE;
  if (!import) return ArgumentError();
  ImportEnds ends;
  return Failed(ImportSteps::ReadEnds(import, ends)) ? E_FAIL
                                                     : ImportSteps::IsResultSynchronized(ends, synchronized);
}

HRESULT ImportSteps::IsResultSynchronized(const ImportEnds& ends, ZORBoolean& synchronized) {
  synchronized = FALSE;
  // Without a source, or with versions that don't fit, the import counts as out of step.
  if (!ends.AreThere() || !ends.Fit()) return S_OK;
  // Level 0 or lower is judged feature by feature; from level 1 on, the link is asked first and
  // then the user data.
  if (ends.level < 1) return IsOldResultSynchronized(ends, synchronized);
  ZORBoolean linkInStep = FALSE, second = FALSE;
  if (Failed(TrevalonMMLServices::IsSynchronizedMML(ends.import, ends.source, linkInStep, second))) {
    return E_FAIL;
  }
  // A link out of step settles the answer: S_OK with synchronized still FALSE, and the user data
  // isn't asked.
  if (!linkInStep) return S_OK;
  const HRESULT asked = TrevalonImportUserDataServices::IsSynchronizedImportUserData(
      ends.import, ends.configuration, ends.source, ends.sourceCFS, ends.targetCFS, synchronized);
  return Failed(asked) ? E_FAIL : asked;
}

// Doesn't set synchronized on its early returns, so it relies on the caller having set it to
// FALSE. An import with no features inside is judged by its user data alone.
HRESULT ImportSteps::IsOldResultSynchronized(const ImportEnds& ends, ZORBoolean& synchronized) {
  ZORListValZORBaseUnknown_var inside;
  if (Failed(GetAllInternalImportFeatures(ends.import, inside))) return E_FAIL;
  for (const ZORBaseUnknown_var& feature : inside) {
    ZORBoolean inStep = FALSE;
    if (!feature || Failed(TrevalonImportOldServices::IsInternalResultSynchronized0(feature, inStep))) {
      return E_FAIL;
    }
    // The first feature out of step ends the loop: if the second of three is, the third is never
    // asked. The code is S_FALSE here, whereas the path for level 1 and up returns S_OK for a link
    // out of step.
    if (!inStep) return S_FALSE;
  }
  // Reached only when every feature is in step. No configuration is passed on this path, and a
  // failure code goes back to the caller unchanged.
  return TrevalonImportUserDataServices::IsSynchronizedImportUserData(
      ends.import, nullptr, ends.source, ends.sourceCFS, ends.targetCFS, synchronized);
}
