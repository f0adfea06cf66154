// Tells whether the source of a link has changed: compares its update stamp with the one that the import has
// stored. There are two forms of stamps: a number, and a unique value, which is stored with its kind.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "HostFrame.h"
#include "LinkInput.h"
#include "SourceStamp.h"
#include "SourceState.h"
#include "TrevalonBasicServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORIFunctionalSet.h"
#include "ZORIUdfFeature.h"
#include "ZOROmxAny.h"

namespace {

using Values = TrevalonOmxAnyBasicServices;

// Reads the stamp of the source. A set inside an instance of a template isn't updated itself: there, the
// stamp of the outermost instance counts.
HRESULT ReadStamp(ZORBaseUnknown* source, const ZOROmxAny& identifier, ZOROmxAny& stamp) {
  ZORBaseUnknown_var updated(source);
  if (ZORIFunctionalSet_var(source)) {
    while (const auto instance = AncestorOf<ZORIUdfFeature>(updated)) updated = instance;
  }
  ZORBaseUnknown_var built;
  if (Failed(TrevalonBasicServices::GetBuildedFeature(updated, &built.Receive())) || !built) return E_FAIL;
  return Failed(Values::GetUUIDUpdateStamp(built, identifier, stamp)) ? E_FAIL : S_OK;
}

// Whether the import may be in step with its source. Yes when the stamps can't be compared; no when the
// import has no stamp.
bool MayBeInStep(ZORBaseUnknown* import, ZORBaseUnknown* source) {
  ZORBoolean synchronized = FALSE;
  return Failed(TrevalonMMLServices::IsSynchronizedImportUpdateStamp(import, source, synchronized)) ||
         synchronized;
}

bool IsUpToDate(const ZORISpecObject_var& input) { return input->IsUpToDate(nullptr); }

// The attribute with the stamp of the source, on the input that the oldest kind of link has.
Attribute StampOfExternalPartInput(ZORBaseUnknown* import) {
  return Attribute(ExternalPartInput(import), "_RefUpdateStamp");
}

}  // namespace

HRESULT TrevalonMMLServices::SetUpdateStamp(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                            ZORBaseUnknown* source) {
  if (!access || !key) return ArgumentError();
  int stamp = -1;
  if (source && Failed(TrevalonBasicServices::GetUpdateStamp(source, stamp))) return E_FAIL;
  return access->SetInteger(key, stamp);
}

HRESULT TrevalonMMLServices::SetUUIDUpdateStamp(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                                ZORBaseUnknown* source) {
  if (!access || !key) return ArgumentError();
  if (!source) return S_FALSE;
  ZOROmxAny identifier, stamp;
  identifier.SetOctet(0);  // the host has only this kind of stamp
  if (Failed(ReadStamp(source, identifier, stamp))) return E_FAIL;
  return Values::SetOmxAnyInSequenceOctetAttribute(access, key, stamp, FALSE);
}

HRESULT TrevalonMMLServices::IsSynchronizedUpdateStamp(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                                       ZORBaseUnknown* source, ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!access || !key) return ArgumentError();
  int stamp = -1;
  const HRESULT code = source ? TrevalonBasicServices::GetUpdateStamp(source, stamp) : S_FALSE;
  if (Failed(code)) return E_FAIL;
  // A missing source counts as unchanged.
  synchronized = code == S_FALSE || stamp == access->GetInteger(key);
  return code;
}

HRESULT TrevalonMMLServices::IsSynchronizedUUIDUpdateStamp(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                                           ZORBaseUnknown* source, ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!access || !key) return ArgumentError();
  if (!source) {
    synchronized = TRUE;
    return S_FALSE;
  }
  // A stamp has two entries: its kind, and the value.
  ZOROmxAny taken, current;
  if (Failed(Values::GetOmxAnyInSequenceOctetAttribute(access, key, taken)) || taken.Size() != 2)
    return E_FAIL;
  if (Failed(ReadStamp(source, taken.Get(1), current))) return E_FAIL;
  return Values::IsSameOmxAny(taken, current, synchronized);
}

HRESULT TrevalonMMLServices::SetImportUpdateStamp(ZORBaseUnknown* import, ZORBaseUnknown* source) {
  if (!import || !source) return ArgumentError();
  // The import keeps its old stamp, so that it takes the source again once the source is repaired.
  if (IsInError(source)) return S_FALSE;
  // Without a stamp, the import counts as out of step, and takes the source again when the designer has
  // finished his work on the source.
  if (IsStillInWork(source, import)) return SourceStamp(import, LinkStamp).Forget(import);
  const SourceStamp stamp = SourceStamp::ToWrite(import, LinkStamp);
  return stamp.GetAttribute() ? stamp.Take(source) : E_FAIL;
}

HRESULT TrevalonMMLServices::IsSynchronizedImportUpdateStamp(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                             ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!import || !source) return ArgumentError();
  return SourceStamp(import, LinkStamp).Compare(source, synchronized);
}

// Stores the stamp of the source for a link of the oldest kind. For all other links this function does
// nothing: SetImportUpdateStamp stores their stamps.
HRESULT TrevalonMMLServices::InitUpdateStampMML(ZORBaseUnknown* import, ZORISpecObject* source) {
  if (!import || !source) return ArgumentError();
  if (!ExternalPartInput(import)) return S_OK;
  const Attribute stamp = StampOfExternalPartInput(import);
  return stamp && Succeeded(SetUpdateStamp(stamp.access, stamp.key, source)) ? S_OK : E_FAIL;
}

HRESULT TrevalonMMLServices::ExistSynchroError(ZORBaseUnknown* import, ZORBoolean& exists) {
  exists = FALSE;
  if (!import) return ArgumentError();
  // Nothing in the library writes this attribute.
  const Attribute error(import, "SyncError");
  if (!error.access) return E_FAIL;
  if (!error.key) return S_OK;
  exists = TRUE;
  return error.IsValued() ? S_OK : S_FALSE;
}

// --- The whole link

HRESULT TrevalonMMLServices::IsSynchronizedMML(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                               ZORBoolean& synchronized, ZORBoolean& second) {
  synchronized = second = FALSE;
  if (!import || !source) return ArgumentError();
  switch (GenerationOf(import)) {
    case LinkGeneration::Current:
      return IsSynchronizedInput(import, source, synchronized);
    case LinkGeneration::Unreadable:  // a linked feature inside an import
      break;
    default:
      return E_FAIL;
  }
  const Attribute stamp = StampOfExternalPartInput(import);
  if (!stamp) return E_FAIL;
  return Failed(IsSynchronizedUpdateStamp(stamp.access, stamp.key, source, synchronized)) ? E_FAIL : S_OK;
}

HRESULT TrevalonMMLServices::IsSynchronizedInput(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                 ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!import || !source) return ArgumentError();
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  // A link input that isn't up to date has found its source changed or moved, or is to look at it again.
  const ZORISpecObject_var feature(input.feature);
  switch (input.mode) {
    case ZORFmInputLinkMode_LocalInput:
      return IsSynchronizedImportUpdateStamp(import, source, synchronized);
    case ZORFmInputLinkMode_RefRefInput:
      if (!input.feature) return ArgumentError();
      synchronized = (!feature || IsUpToDate(feature)) && MayBeInStep(import, source);
      return S_OK;
    case ZORFmInputLinkMode_RefInstInput:
      if (!input.feature) return ArgumentError();
      synchronized = feature && IsUpToDate(feature) && MayBeInStep(import, source);
      return S_OK;
    case ZORFmInputLinkMode_PositionedRepRep: {
      const bool canTell = Succeeded(IsSynchronizedImportUpdateStamp(import, source, synchronized));
      if (!canTell) synchronized = TRUE;
      return canTell ? S_OK : S_FALSE;
    }
    default:
      return E_FAIL;
  }
}

HRESULT TrevalonMMLServices::SynchronizeMML(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  return GenerationOf(import) == LinkGeneration::Current ? SynchronizeInput(import) : E_FAIL;
}

HRESULT TrevalonMMLServices::SynchronizeInput(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  switch (input.mode) {
    case ZORFmInputLinkMode_RefRefInput:
    case ZORFmInputLinkMode_RefInstInput:
    case ZORFmInputLinkMode_PositionedRepRep:
      break;
    default:
      return S_OK;
  }
  const ZORISpecObject_var feature(input.feature);
  if (!feature) return S_FALSE;
  return InHostFrame([&] {
    if (!IsUpToDate(feature)) feature->Update(nullptr);
    return S_OK;
  });
}
