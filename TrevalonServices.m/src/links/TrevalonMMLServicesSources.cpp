// Finds the source of an import, and the import of a link. Switches links on and off.
#include "ArgumentError.h"
#include "GetSpecObjectName.h"
#include "LinkInput.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "ZORIConnector.h"
#include "ZORIExternalLink.h"
#include "ZORIFmImportMngt.h"
#include "ZORIPrdContextInput.h"
#include "ZORIXDLInput.h"

namespace {

// Calls the function for the import's kind of link, and hands it the input of the link.
template <class AskLocal, class AskReference, class AskInstance>
HRESULT AskInput(ZORBaseUnknown* import, const AskLocal& askLocal, const AskReference& askReference,
                 const AskInstance& askInstance) {
  LinkInput input;
  if (Failed(input.Read(import))) return E_FAIL;
  switch (input.mode) {
    case ZORFmInputLinkMode_LocalInput:
      return input.feature ? askLocal(input.feature) : E_FAIL;
    case ZORFmInputLinkMode_RefRefInput:
    case ZORFmInputLinkMode_RefInstInput:
      break;
    case ZORFmInputLinkMode_PositionedRepRep:
      return input.level == ZORFmMMLLevel_Phase0 ? E_FAIL : E_NOTIMPL;
    default:
      return E_FAIL;
  }
  if (input.level == ZORFmMMLLevel_Phase2) return E_NOTIMPL;
  if (input.level != ZORFmMMLLevel_Phase1) return E_FAIL;
  if (!input.feature) return ArgumentError();
  return input.mode == ZORFmInputLinkMode_RefRefInput ? askReference(input.feature)
                                                      : askInstance(input.feature);
}

template <class Interface>
HRESULT HandOutAs(const ZORBaseUnknown_var& object, Interface** result) {
  ZORHandle<Interface> found(object);
  return HandOut(found, result) == S_OK ? S_OK : E_FAIL;
}

ZORBaseUnknown_var PointedObject(const ZORIXDLInput_var& input) {
  ZORBaseUnknown_var object;
  if (input) input->GetPointedObject(object.Receive());
  return object;
}

ZORBaseUnknown_var RelayOf(const ZORIPrdContextInput_var& input) {
  ZORBaseUnknown_var relay;
  if (input) input->GetRelayFeature(relay.Receive());
  return relay;
}

// Returns the element behind a connector, such as a publication. Any other object is returned itself.
ZORBaseUnknown_var PointedElementOf(const ZORBaseUnknown_var& object) {
  const ZORIConnector_var connector(object);
  if (!connector) return object;
  ZORBaseUnknown_var element;
  connector->GetPointedElement(element.Receive());
  return element;
}

HRESULT GetSourceOfInput(const ZORIExternalLink_var& input, ZORBoolean load, ZORISpecObject** source) {
  ZORBaseUnknown_var element;
  if (input) input->GetPointedElement(element.Receive(), load);
  return HandOutAs(element, source);
}

HRESULT GetLinkOfInput(const ZORIExternalLink_var& input, _SEQUENCE_octet& link) {
  return input ? input->GetLink(link) : E_FAIL;
}

// Two attributes of the input that the oldest kind of link has. Both lead to the source; the second one still
// does after the source's document was closed.
constexpr const char* PrdInput = "PrdInput";
constexpr const char* ExtLink = "ExtLink";

HRESULT SourceOfExternalPartInput(ZORBaseUnknown* import, ZORBoolean load, ZORISpecObject** source) {
  const ZORISpecObject_var input = ExternalPartInput(import);
  if (!input) return E_FAIL;
  if (load) input->SendRequest(0);
  ZORBaseUnknown_var found = Attribute(input, PrdInput).GetFeature();
  if (!found) found = Attribute(input, ExtLink).GetExternal(load);
  return HandOutAs(found, source);
}

HRESULT LinkOfExternalPartInput(ZORBaseUnknown* import, _SEQUENCE_octet& link) {
  const ZORISpecObject_var input = ExternalPartInput(import);
  if (!input) return E_FAIL;
  for (const char* name : {PrdInput, ExtLink}) {
    const Attribute source(input, name);
    if (source.IsValued() && Succeeded(GetSpecObjectName(input, source.key, link))) break;
  }
  return S_OK;
}

// The attribute that tells whether a link of the oldest kind is inactive.
Attribute OldInactivity(ZORBaseUnknown* import) { return Attribute(ExternalPartInput(import), "Inactive"); }

// Whether the import itself remembers that its link is on or off. For older links, their input remembers it.
bool HasActivityOfItsOwn(ZORBaseUnknown* import) {
  const LinkGeneration generation = GenerationOf(import);
  return generation != LinkGeneration::Unreadable && generation != LinkGeneration::InternalFeatures;
}

}  // namespace

// --- Sources

HRESULT TrevalonMMLServices::GetSourceMML(ZORBaseUnknown* import, ZORBoolean load, ZORISpecObject** source,
                                          ZORFmMMLTypeSource& kind) {
  if (!import || !source) return ArgumentError();
  switch (GenerationOf(import)) {
    case LinkGeneration::Unreadable:  // a linked feature inside an import
      return SourceOfExternalPartInput(import, load, source);
    case LinkGeneration::Current:
      break;
    default:
      return E_FAIL;
  }
  const auto linked = [&](const ZORBaseUnknown_var& input) {
    kind = ZORFmMMLTypeSource_Default;
    return GetSourceOfInput(input, load, source);
  };
  return AskInput(
      import, [&](const ZORBaseUnknown_var& input) { return HandOutAs(input, source); }, linked, linked);
}

HRESULT TrevalonMMLServices::GetSourceMML(ZORBaseUnknown* import, ZORISpecObject** source, ZORBoolean load) {
  ZORFmMMLTypeSource kind = ZORFmMMLTypeSource_Default;
  return GetSourceMML(import, load, source, kind);
}

HRESULT TrevalonMMLServices::ImportedFromMML(ZORBaseUnknown* import, ZORISpecObject** source) {
  if (!import || !source) return ArgumentError();
  *source = nullptr;
  return GetSourceMML(import, source, FALSE);
}

// Gives what the link leads to. In another part that may be a publication; in another instance it is always
// the element itself.
HRESULT TrevalonMMLServices::DirectlyImportedFromMML(ZORBaseUnknown* import, ZORISpecObject** element) {
  if (!import || !element) return ArgumentError();
  *element = nullptr;
  const auto handOut = [&](const ZORBaseUnknown_var& object) { return HandOutAs(object, element); };
  return AskInput(
      import, handOut, [&](const ZORBaseUnknown_var& input) { return handOut(PointedObject(input)); },
      [&](const ZORBaseUnknown_var& input) {
        if (!RelayOf(input) || !ZORIConnector_var(input)) return E_FAIL;
        const ZORBaseUnknown_var pointed = PointedElementOf(input);
        if (!pointed) return E_FAIL;
        ZORISpecObject_var found(pointed);
        HandOut(found, element);
        return S_OK;
      });
}

// Gives the element itself, also when the link leads to its publication.
HRESULT TrevalonMMLServices::GetPointedElementMML(ZORBaseUnknown* import, ZORBaseUnknown** element) {
  if (!import || !element) return ArgumentError();
  *element = nullptr;
  const auto handOutElementOf = [&](const ZORBaseUnknown_var& object) {
    return HandOutAs(PointedElementOf(object), element);
  };
  return AskInput(
      import, [&](const ZORBaseUnknown_var& input) { return HandOutAs(input, element); },
      [&](const ZORBaseUnknown_var& input) { return handOutElementOf(PointedObject(input)); },
      [&](const ZORBaseUnknown_var& input) { return handOutElementOf(RelayOf(input)); });
}

// Gives what stands between the import and the element: a publication, or the connector of an instance. When
// nothing stands between them, gives the element itself.
HRESULT TrevalonMMLServices::GetRelayFeatureMML(ZORBaseUnknown* import, ZORBaseUnknown** relay) {
  if (!import || !relay) return ArgumentError();
  *relay = nullptr;
  const auto handOut = [&](const ZORBaseUnknown_var& object) { return HandOutAs(object, relay); };
  return AskInput(
      import, handOut, [&](const ZORBaseUnknown_var& input) { return handOut(PointedObject(input)); },
      [&](const ZORBaseUnknown_var& input) { return handOut(RelayOf(input)); });
}

HRESULT TrevalonMMLServices::GetSourceModelLinkMML(ZORBaseUnknown* import, _SEQUENCE_octet& link) {
  if (!import) return ArgumentError();
  switch (GenerationOf(import)) {
    case LinkGeneration::Unreadable:  // a linked feature inside an import
      return LinkOfExternalPartInput(import, link);
    case LinkGeneration::Current:
      break;
    default:
      return E_FAIL;
  }
  const auto linked = [&](const ZORBaseUnknown_var& input) { return GetLinkOfInput(input, link); };
  const HRESULT code = AskInput(
      import, [](const ZORBaseUnknown_var&) { return E_FAIL; }, linked, linked);
  if (link.length() == 0) GetInputModelLink(import, link);
  return code;
}

HRESULT TrevalonMMLServices::GetImportAssociatedToMMLInput(ZORBaseUnknown* input, ZORBaseUnknown** import) {
  if (!input || !import) return ArgumentError();
  if (ZORIFmImportMngt_var(input)) return HandOutAs(ZORBaseUnknown_var(input), import);
  if (!ZORIXDLInput_var(input) && !ZORIPrdContextInput_var(input)) return S_FALSE;
  ZORListValZORBaseUnknown_var users;
  TrevalonBasicServices::GetPointingSpec(input, ZORIFmImportMngt::ClassId(), FALSE, users);
  return users.Size() == 1 ? HandOutAs(users[1], import) : E_FAIL;  // imports may share an input
}

HRESULT TrevalonMMLServices::GetImportFromLinkMML(ZORBaseUnknown* link, ZORBaseUnknown** import) {
  if (!link) return ArgumentError();
  if (import) *import = nullptr;
  return S_FALSE;
}

// --- Activity

HRESULT TrevalonMMLServices::GetActivityStatus(ZORBaseUnknown* import, ZORBoolean& active) {
  active = FALSE;
  if (!import) return ArgumentError();
  const Attribute inactive(import, "_MML_InactiveLink");
  if (!inactive.IsValued()) return E_FAIL;
  active = !inactive.access->GetBoolean(inactive.key);
  return S_OK;
}

HRESULT TrevalonMMLServices::GetActivityStatusMML(ZORBaseUnknown* import, ZORBoolean& active) {
  if (!import) return ArgumentError();
  if (HasActivityOfItsOwn(import)) return GetActivityStatus(import, active);
  const Attribute inactive = OldInactivity(import);
  if (!inactive) return E_FAIL;
  active = !inactive.access->GetBoolean(inactive.key);
  return S_OK;
}

HRESULT TrevalonMMLServices::SwapActivityStatus(ZORBaseUnknown* import, ZORBoolean active,
                                                ZORBoolean markNotUpToDate) {
  if (!import) return ArgumentError();
  const Attribute inactive(import, "_MML_InactiveLink");
  if (!inactive) return E_FAIL;
  const ZORBoolean value = !active;
  if (inactive.IsValued() && inactive.access->GetBoolean(inactive.key) == value) return S_FALSE;
  const HRESULT written = inactive.access->SetBoolean(inactive.key, value);
  // Only a link that is switched on again may have changes to take over.
  const bool marks = markNotUpToDate && Succeeded(written) && active == TRUE;
  return marks ? TrevalonBasicServices::SwapNotUpToDate(import) : written;
}

HRESULT TrevalonMMLServices::SwapActivityMML(ZORBaseUnknown* import, ZORBoolean active) {
  if (!import) return ArgumentError();
  HRESULT code = E_FAIL;
  if (HasActivityOfItsOwn(import)) {
    code = SwapActivityStatus(import, active, FALSE);
  } else if (const Attribute inactive = OldInactivity(import)) {
    code = inactive.access->SetBoolean(inactive.key, !active);
  }
  if (Succeeded(code)) TrevalonBaseUIServices::SendModifyLinkNotification(import);
  return code;
}

// --- Updates of links, and questions that always have the same answer

HRESULT TrevalonMMLServices::ManageLinkMML(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  ZORBaseUnknown_var input;
  if (Failed(GetInput(import, &input.Receive(), FALSE))) return E_FAIL;
  if (!input) return S_OK;
  const ZORISpecObject_var feature(input);
  if (!feature) return S_FALSE;
  feature->IsUpToDate(nullptr);  // a link input that finds its source changed marks the import
  return S_OK;
}

HRESULT TrevalonMMLServices::IsLinkFrozen(ZORBaseUnknown*, ZORBoolean& frozen) {
  frozen = FALSE;
  return S_FALSE;
}

HRESULT TrevalonMMLServices::GetBRepAttributeStatusMML(ZORBaseUnknown* import, int& status) {
  if (!import) return ArgumentError();
  status = 1;
  return S_OK;
}

HRESULT TrevalonMMLServices::SynchronizeBRepAttributesMML(ZORBaseUnknown* import) {
  return import ? S_OK : ArgumentError();
}
