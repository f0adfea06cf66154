// Stores and reads the link of an import: its type, packed into one number, and its input.
#include "TrevalonMMLServices.h"

#include "ArgumentError.h"
#include "Attribute.h"
#include "GetSpecObjectName.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "ZORIContainer.h"
#include "ZORILinkableObject.h"
#include "ZORIPrdContextInput.h"
#include "ZORIXDLInput.h"

namespace {

// Holds the type of the link as an index into LinkTypes.
constexpr const char* TypeLink = "_MML_TypeLink";
// Holds the input as a feature, whereas the next attribute holds it as an external object. An
// import can have both attributes, and GetInput then tries the external one first.
constexpr const char* InputLink = "_MML_InputLink";
constexpr const char* ExternalInputLink = "_MML_ExternalInputLink";

// The types of links. Documents keep the position of a type in this table. A local link has no level: Phase0
// only fills its place.
constexpr struct {
  ZORFmInputLinkMode mode;
  ZORFmMMLLevel level;
} LinkTypes[] = {{ZORFmInputLinkMode_LocalInput, ZORFmMMLLevel_Phase0},
                 {ZORFmInputLinkMode_RefRefInput, ZORFmMMLLevel_Phase1},
                 {ZORFmInputLinkMode_RefInstInput, ZORFmMMLLevel_Phase1},
                 {ZORFmInputLinkMode_RefRefInput, ZORFmMMLLevel_Phase2},
                 {ZORFmInputLinkMode_RefInstInput, ZORFmMMLLevel_Phase2},
                 {ZORFmInputLinkMode_PositionedRepRep, ZORFmMMLLevel_Phase2},
                 {ZORFmInputLinkMode_PositionedDatumTempoInput, ZORFmMMLLevel_Phase2}};

// Tells the mode of a link by the kind of its input, for links that haven't stored their type.
ZORFmInputLinkMode ModeByInput(ZORBaseUnknown* input) {
  // The order matters only for an input that supports both interfaces: it counts as RefInstInput.
  if (ZORIPrdContextInput_var(input)) return ZORFmInputLinkMode_RefInstInput;
  if (ZORIXDLInput_var(input)) return ZORFmInputLinkMode_RefRefInput;
  return ZORFmInputLinkMode_Unknown;
}

// Compares the containers of import and input. No input gives false with S_OK, but a container
// that can't be found is a failure, so that it isn't mistaken for a link that leads elsewhere.
HRESULT IsALocalInput(ZORBaseUnknown* import, ZORBaseUnknown* input, bool& answer) {
  answer = false;
  if (!input) return S_OK;
  const ZORIContainer_var own = TrevalonBasicServices::GetSpecContainer(import);
  const ZORIContainer_var other = TrevalonBasicServices::GetSpecContainer(input);
  if (!own || !other) return E_FAIL;
  answer = own == other;
  return S_OK;
}

bool IsInputLink(const ZORUnicodeString& attribute) {
  return attribute == InputLink || attribute == ExternalInputLink;
}

}  // namespace

// --- The type

HRESULT TrevalonMMLServices::SetMMLTypeLink(ZORBaseUnknown* import, const ZORFmInputLinkMode& mode,
                                            const ZORFmMMLLevel& level) {
  if (!import) return ArgumentError();
  const Attribute type(import, TypeLink);
  // The attribute has to exist already, as it isn't added here.
  if (!type) return E_FAIL;
  const bool isLocal = mode == ZORFmInputLinkMode_LocalInput;
  for (int number = 0; const auto& linkType : LinkTypes) {
    // The position of the match is what gets stored: RefInstInput with Phase2 gives 4. LocalInput
    // gives 0 whatever the level, and GetMMLTypeLink later returns it with Phase0.
    if (linkType.mode == mode && (isLocal || linkType.level == level))
      return type.access->SetInteger(type.key, number);
    ++number;
  }
  // The table has no such pair, for example PositionedRepRep with Phase1. The type stored before
  // stays in place.
  return E_FAIL;
}

HRESULT TrevalonMMLServices::GetMMLTypeLink(ZORBaseUnknown* import, ZORFmInputLinkMode& mode,
                                            ZORFmMMLLevel& level) {
  // Both results are set before the first check, so they are defined even when the call fails.
  mode = ZORFmInputLinkMode{};
  level = ZORFmMMLLevel_Phase0;
  if (!import) return ArgumentError();
  const Attribute type(import, TypeLink);
  if (!type.IsValued()) return E_FAIL;
  const int number = type.access->GetInteger(type.key);
  // The number comes from the document and is used as an index. With seven types, 0 to 6 are
  // accepted, while -1 and 7 fail.
  if (number < 0 || number >= static_cast<int>(std::size(LinkTypes))) return E_FAIL;
  mode = LinkTypes[number].mode;
  level = LinkTypes[number].level;
  return S_OK;
}

// If valued is FALSE, the attribute only has to exist; otherwise it must also have a value.
ZORBoolean TrevalonMMLServices::HasMMLTypeLinkAttribute(ZORBaseUnknown* import, ZORBoolean valued) {
  const Attribute type(import, TypeLink);
  return type && (!valued || type.IsValued()) ? TRUE : FALSE;
}

HRESULT TrevalonMMLServices::RazMMLTypeLink(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  const Attribute type(import, TypeLink);
  // An object without attribute access has no type to reset, which counts as success. A feature
  // that lacks the attribute gives E_FAIL instead.
  if (!type.access) return S_OK;
  return type ? type.access->UnsetValue(type.key) : E_FAIL;
}

HRESULT TrevalonMMLServices::IsAMMLTypeLink(ZORBaseUnknown* import, const ZORFmInputLinkMode& mode,
                                            const ZORFmMMLLevel& level, ZORBoolean& answer) {
  answer = FALSE;
  ZORFmInputLinkMode storedMode;
  ZORFmMMLLevel storedLevel;
  const HRESULT code = GetMMLTypeLink(import, storedMode, storedLevel);
  // The level must match exactly, for local links too: those are read back with Phase0, so asking
  // for LocalInput with Phase1 gives FALSE. If no type can be read, the answer is FALSE and the
  // failure code is returned.
  answer = Succeeded(code) && storedMode == mode && storedLevel == level;
  return code;
}

// Takes the stored type if it can be read, then goes by the kind of the input, and last compares
// containers. If none of these decides, as with neither type nor input, the mode is Unknown and
// the result S_FALSE, which passes a check with Failed.
HRESULT TrevalonMMLServices::GetInputLinkMode(ZORBaseUnknown* import, ZORBaseUnknown* input,
                                              ZORFmInputLinkMode& mode, ZORFmMMLLevel& level) {
  mode = ZORFmInputLinkMode{};
  level = ZORFmMMLLevel_Phase0;
  if (!import) return ArgumentError();
  const bool isTyped = HasMMLTypeLinkAttribute(import, TRUE);
  if (isTyped && Succeeded(GetMMLTypeLink(import, mode, level))) return S_OK;

  // A link input lies in the container of its import, but leads to another container: such a link is never
  // local.
  const ZORFmInputLinkMode modeByInput = ModeByInput(input);
  // A stored type that can't be read isn't replaced by a guess. With a stored 7 and a ZORIXDLInput
  // as input, this step is skipped and the mode ends as Unknown, not as RefRefInput.
  if (!isTyped && modeByInput != ZORFmInputLinkMode_Unknown) {
    mode = modeByInput;
    level = ZORFmMMLLevel_Phase1;
    return S_OK;
  }
  bool isLocal = false;
  if (Failed(IsALocalInput(import, input, isLocal))) return E_FAIL;
  isLocal = isLocal && modeByInput == ZORFmInputLinkMode_Unknown;
  mode = isLocal ? ZORFmInputLinkMode_LocalInput : ZORFmInputLinkMode_Unknown;
  return isLocal ? S_OK : S_FALSE;
}

HRESULT TrevalonMMLServices::GetInputLinkModeMML(ZORBaseUnknown* import, ZORFmInputLinkMode& mode,
                                                 ZORFmMMLLevel& level) {
  mode = ZORFmInputLinkMode{};
  level = ZORFmMMLLevel_Phase0;
  if (!import) return ArgumentError();
  ZORBaseUnknown_var input;
  // GetInput answers S_FALSE when there is no input. That isn't a failure here, because a stored
  // type can still tell the mode.
  return Failed(GetInput(import, &input.Receive(), FALSE)) ? E_FAIL
                                                           : GetInputLinkMode(import, input, mode, level);
}

HRESULT TrevalonMMLServices::GetTypeMML(ZORBaseUnknown* import, ZORUnicodeString& type) {
  // This is also the value after a failure, and for links whose mode is Unknown.
  type = "CCP";
  if (!import) return ArgumentError();
  ZORBoolean isContextual = FALSE;
  if (Failed(IsAContextualImportMML(import, isContextual))) return E_FAIL;
  if (isContextual) type = "Import";
  return S_OK;
}

HRESULT TrevalonMMLServices::IsAContextualImportMML(ZORBaseUnknown* import, ZORBoolean& answer) {
  answer = FALSE;
  if (!import) return ArgumentError();
  ZORFmInputLinkMode mode;
  ZORFmMMLLevel level;
  if (Failed(GetInputLinkModeMML(import, mode, level))) return E_FAIL;
  // Only RefInstInput counts as contextual. An Unknown mode arrives as S_FALSE, passes the check
  // above and gives FALSE with S_OK.
  answer = mode == ZORFmInputLinkMode_RefInstInput;
  return S_OK;
}

// --- The input

HRESULT TrevalonMMLServices::GetAttrKeyForInput(ZORBaseUnknown* import, ZORBoolean external,
                                                ZORISpecAttrAccess** access, ZORISpecAttrKey** key) {
  if (!import || !access || !key) return ArgumentError();
  *access = nullptr;
  *key = nullptr;
  Attribute input(import, external ? ExternalInputLink : InputLink);
  // Only the external attribute is added on demand, so asking for its key can change the import. A
  // missing InputLink makes the call fail below.
  if (external && input.access && !input.key) {
    TrevalonAttributesServices::AddAttribute(import, ExternalInputLink, tk_external, sp_IN,
                                             &input.key.Receive());
  }
  // Both halves are checked before either is handed out, so a caller doesn't get an access without
  // its key.
  if (!input) return E_FAIL;
  HandOut(input.access, access);
  return HandOut(input.key, key);
}

// Writes only the attribute that external selects and leaves the other as it is. The input must be
// a ZORILinkableObject for the external attribute and a ZORISpecObject for the local one. The last
// parameter has no effect.
HRESULT TrevalonMMLServices::SetInput(ZORBaseUnknown* import, ZORBaseUnknown* input, ZORBoolean external,
                                      ZORBoolean) {
  if (!import || !input) return ArgumentError();
  Attribute link;
  if (Failed(GetAttrKeyForInput(import, external, &link.access.Receive(), &link.key.Receive())))
    return E_FAIL;
  if (external) {
    const ZORILinkableObject_var object(input);
    return object ? link.access->SetExternalObject(link.key, object) : E_FAIL;
  }
  const ZORISpecObject_var feature(input);
  return feature ? link.access->SetSpecObject(link.key, feature) : E_FAIL;
}

HRESULT TrevalonMMLServices::GetInput(ZORBaseUnknown* import, ZORBaseUnknown** input, ZORBoolean load) {
  if (!import || !input) return ArgumentError();
  *input = nullptr;
  // If this yields no object, the search goes on with the local attribute. With load FALSE, a null
  // result therefore doesn't prove that no external input is stored; HasInput tells that.
  ZORBaseUnknown_var object = Attribute(import, ExternalInputLink).GetExternal(load);
  if (object) return HandOut(object, input);
  const Attribute local(import, InputLink);
  if (!local.access) return E_FAIL;
  // A feature without a value has no input, which is no error. A value that leads to no feature is
  // one, and gives E_FAIL below.
  if (!local.IsValued()) return S_FALSE;
  ZORBaseUnknown_var feature = local.GetFeature();
  return feature ? HandOut(feature, input) : E_FAIL;
}

ZORBoolean TrevalonMMLServices::HasInput(ZORBaseUnknown* import) {
  if (!import) {
    ArgumentError();
    return FALSE;
  }
  // Only asks whether values are stored and fetches no object, so the answer doesn't depend on
  // whether the input can be reached.
  return Attribute(import, ExternalInputLink).IsValued() || Attribute(import, InputLink).IsValued() ? TRUE
                                                                                                    : FALSE;
}

// Whether the feature has any link to a source. Links of the oldest kind count, too: they have another
// attribute.
ZORBoolean TrevalonMMLServices::HasMML(ZORBaseUnknown* feature) {
  if (!feature) return FALSE;
  return HasInput(feature) || Attribute(feature, "FromExternalSpecification").IsValued() ? TRUE : FALSE;
}

// Tells whether the key is one of the two input attributes of this feature and, for the modes
// listed in the switch, whether the link has that mode. Any other key gives FALSE with S_OK.
HRESULT TrevalonMMLServices::IsMMLInputLinkAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* key,
                                                     ZORBoolean& answer, const ZORFmInputLinkMode& mode) {
  answer = FALSE;
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  const ZORUnicodeString name = key->GetName();
  if (!access || !access->HasAttribute(key) || !IsInputLink(name)) return S_OK;

  switch (mode) {
    case ZORFmInputLinkMode_LocalInput:
      if (!(name == InputLink)) return S_OK;  // the other attribute leads out of the document
      break;
    case ZORFmInputLinkMode_RefRefInput:
    case ZORFmInputLinkMode_RefInstInput:
    case ZORFmInputLinkMode_PositionedRepRep:
      break;
    // For other modes, such as Unknown, the attribute alone decides, and the link isn't read.
    default:
      answer = TRUE;
      return S_OK;
  }
  ZORFmInputLinkMode own;
  ZORFmMMLLevel level;
  // A mode that can't be read counts as a mismatch and doesn't make the call fail.
  answer = Succeeded(GetInputLinkModeMML(feature, own, level)) && own == mode;
  return S_OK;
}

// Finds the key for the name and leaves the mode to the overload above. Names other than that of
// InputLink end early with FALSE and S_OK, while a feature that lacks InputLink gives E_FAIL.
HRESULT TrevalonMMLServices::IsMMLInputLinkAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                                     ZORBoolean& answer, const ZORFmInputLinkMode& mode) {
  answer = FALSE;
  if (!feature) return ArgumentError();
  if (!(name == InputLink)) return S_OK;
  const Attribute link(feature, name);
  return link ? IsMMLInputLinkAttribute(feature, link.key, answer, mode) : E_FAIL;
}

HRESULT TrevalonMMLServices::GetInputModelLink(ZORBaseUnknown* import, _SEQUENCE_octet& link) {
  if (!import) return ArgumentError();
  const ZORISpecObject_var feature(import);
  Attribute input(import, ExternalInputLink);
  // A valued external input goes first, as in GetInput. Otherwise InputLink is used, whether it
  // has a value or not.
  if (!input.IsValued()) input = Attribute(import, InputLink);
  if (!feature || !input.access) return E_FAIL;
  GetSpecObjectName(feature, input.key, link);
  return S_OK;
}
