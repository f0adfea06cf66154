/*
 * Answers which copy or paste an element is in, and manages the marks that a copy takes along. The
 * context questions go from a feature to its container, and from there to the host or to the
 * clipboard test. The marks are named properties: one stores the type of a combining shape as
 * text, the other tells which results were coloured only for a copy. Each mark has to be set
 * before the copy needs it and taken off afterwards, and the methods here are the separate steps
 * for that.
 */
#include "TrevalonCCPServices.h"

#include <array>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "HostFrame.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonUDFServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORFormat.h"
#include "ZORIContainer.h"
#include "ZORIFunctionalBody.h"
#include "ZORIMfBRep.h"
#include "ZORIParmRestore.h"
#include "ZORIProperty.h"
#include "ZORIPrtContCCPManagement.h"
#include "ZORISpecObject.h"
#include "ZORSpecIsClipSource.h"

namespace {

constexpr const char* CFSTypeProperty = "FMProperty_CFSType";
// This one name is passed to the step that puts the colours on, to the search for them and to the
// step that removes them, so all three have to use the same one.
constexpr const char* ColourProperty = "FM_FunctionalBRepFeatureForCCP";

// Whether the container is getting the content of a template, without a feature around it. Names here call
// this "Tessaplex".
bool HasTessaplexDestination(const ZORIContainer_var& container) {
  const ZORIPrtContCCPManagement_var management(container);
  ZORISpecObject_var destination;
  int code = 0;
  // The destination alone decides. `code` is only there because the call needs it, and a container
  // without ZORIPrtContCCPManagement leaves the destination null, which gives false.
  if (management)
    InHostFrame([&] { return management->GetTessaplexDestination(destination.Receive(), code); });
  return destination;
}

// Lists the face colours that were put on results only so that a copy gets them.
std::vector<ZORIProperty_var> ListColoursMarkedForCopy(ZORBaseUnknown* element) {
  ZORListValZORBaseUnknown_var breps;
  TrevalonBasicServices::GetAllComponents(element, ZORIMfBRep::ClassId(), breps, TRUE, FALSE);
  std::vector<ZORIProperty_var> marked;
  for (const ZORIProperty_var marks : breps) {
    if (marks && marks->HasProperty(ColourProperty)) marked.push_back(marks);
  }
  return marked;
}

}  // namespace

// Which copy and paste is going on

FMCCP_Format TrevalonCCPServices::CCP_Format(const ZORFormat* format) {
  // A missing format counts as a copy as specification, so ValidSpecFormat(nullptr) answers TRUE.
  if (!format || format->IsNamed(ZORFormat::AsSpecification)) return FMCCP_Format_AsSpec;
  if (format->IsNamed(ZORFormat::AsResultWithoutLink)) return FMCCP_Format_AsResult;
  return format->IsNamed(ZORFormat::AsResult) ? FMCCP_Format_AsResultWithLink : FMCCP_Format_Other;
}

ZORBoolean TrevalonCCPServices::ValidSpecFormat(const ZORFormat* format) {
  return CCP_Format(format) == FMCCP_Format_AsSpec ? TRUE : FALSE;
}

// The code and the answer tell different things. S_OK means that the context could be compared,
// whatever came out; S_FALSE means that the object is no feature; E_FAIL means that its container
// has no ZORIIdentifyContext. In the last two cases `answer` is FALSE.
HRESULT TrevalonCCPServices::IsCCPContext(ZORBaseUnknown* feature, ZORIIdentifyContext::MMCCPContext context,
                                          ZORBoolean& answer) {
  answer = FALSE;
  if (!feature) return ArgumentError();
  const ZORISpecObject_var object(feature);
  if (!object) return S_FALSE;
  ZORIContainer_var container;
  object->GetFeatContainer(container.Receive());
  const ZORIIdentifyContext_var state(container);
  if (!state) return E_FAIL;
  auto current = ZORIIdentifyContext::MMCCPContext_None;
  InHostFrame([&] { return state->GetCCPContext(current); });
  // A container with a template destination counts as being in the Tessaplex context even if its
  // state names another one. For other contexts the first half is false, and the host isn't asked
  // for a destination.
  const bool isTemplate =
      context == ZORIIdentifyContext::MMCCPContext_Tessaplex && HasTessaplexDestination(container);
  answer = current == context || isTemplate ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::IsTessaplex(ZORBaseUnknown* feature, ZORBoolean& answer) {
  return IsCCPContext(feature, ZORIIdentifyContext::MMCCPContext_Tessaplex, answer);
}

HRESULT TrevalonCCPServices::IsCCPInProgress(ZORBaseUnknown* feature, ZORBoolean& answer) {
  return IsCCPContext(feature, ZORIIdentifyContext::MMCCPContext_CopyPaste, answer);
}

HRESULT TrevalonCCPServices::IsClipboardSource(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  ZORIContainer_var container(object);
  // The object may be a container itself and is then tested directly. Only if it isn't one is it
  // asked, as a feature, for the container it lies in.
  if (const ZORISpecObject_var feature(object); !container && feature) {
    feature->GetFeatContainer(container.Receive());
  }
  if (!container) return E_FAIL;
  answer = ZORSpecIsClipSource(container) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::IsClipboardSourceOrUDFTemplateSource(ZORBaseUnknown* feature,
                                                                  ZORBoolean& answer) {
  answer = FALSE;
  if (!feature) return ArgumentError();
  if (Failed(IsClipboardSource(feature, answer))) return E_FAIL;
  // The template question is asked only after a clear no from the clipboard. A failed clipboard
  // test has already ended the call, so an object without container gets E_FAIL here even if it
  // belongs to a template.
  return answer ? S_OK : TrevalonUDFServices::IsAnUDFTemplateOrInternalOfUdfTemplate(feature, answer);
}

// What a copy in the clipboard brings along

HRESULT TrevalonCCPServices::AddPropertyCFSType(ZORBaseUnknown* copy,
                                                ZORBaseUnknown_Associations& associations) {
  if (!copy) return ArgumentError();
  const ZORISpecObject_var source(associations.WasAssociatedTo(copy));
  const ZORIProperty_var properties(copy);
  if (!source || !properties) return E_FAIL;
  // The copy needs the type of its source's combining shape. The source itself may ask for a simpler one.
  const ZORISpecObject_var shape(CombiningShapeOf(source));
  ZORUnicodeString type;
  // Without a combining shape the source itself is asked for the type. When that fails, the copy
  // hasn't been touched yet and keeps the value it may have had.
  if (Failed(TrevalonCFSServices::GetCFSType(shape ? shape : source, type))) return E_FAIL;
  CORBAAny value;
  value.SetString(type);
  properties->SetProperty(CFSTypeProperty, value);
  return S_OK;
}

HRESULT TrevalonCCPServices::GetPropertyCFSType(ZORBaseUnknown* feature, ZORUnicodeString& type) {
  type = "";
  if (!feature) return ArgumentError();
  const ZORIProperty_var properties(feature);
  if (!properties) return E_FAIL;
  CORBAAny value;
  properties->GetProperty(CFSTypeProperty, value);
  type = value.GetString();
  // S_OK only says that the feature can hold properties, not that this one was found on it.
  return S_OK;
}

HRESULT TrevalonCCPServices::RazPropertyCFSType(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  const ZORIProperty_var properties(feature);
  if (!properties) return E_FAIL;
  properties->RemoveProperty(CFSTypeProperty);
  return S_OK;
}

HRESULT TrevalonCCPServices::SetColorBRepFeaturesForCCP(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  // The colours are there already when they were put there for a set that holds the element.
  if (!ListColoursMarkedForCopy(element).empty()) return S_OK;
  return TrevalonBRepServices::MoveBRepFeaturesForColorOnFRTCs(element, TRUE, ColourProperty);
}

HRESULT TrevalonCCPServices::RazColorBRepFeaturesForCCP(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  return TrevalonBRepServices::RazBRepFeaturesForColorOnFRTCs(element, ColourProperty);
}

HRESULT TrevalonCCPServices::KeepColorBRepFeaturesForCCP(ZORBaseUnknown* copy) {
  if (!copy) return ArgumentError();
  // In a copied body, the contributions have the colours, so those on the results are removed.
  if (AncestorOf<ZORIFunctionalBody>(copy)) return RazColorBRepFeaturesForCCP(copy);
  // Outside a body the colours stay and only the mark goes. From then on they count as the copy's
  // own, so a later SetColorBRepFeaturesForCCP no longer takes them for colours put there for a
  // copy.
  for (const ZORIProperty_var& marks : ListColoursMarkedForCopy(copy)) marks->RemoveProperty(ColourProperty);
  return S_OK;
}

HRESULT TrevalonCCPServices::RestoreParamAndSendNotif(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  if (const ZORIParmRestore_var parameters(feature); parameters) parameters->Restore();
  // The notification is sent for features without parameters to restore as well.
  TrevalonBaseUIServices::SendNotificationToCreate3DVisu(feature);
  return S_OK;
}
