// Selections: the paths in which the designer's choices come.
#include "ArgumentError.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "ZORError.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIPrtPart.h"
#include "ZORISpecObject.h"
#include "ZORPathElement.h"

namespace {

// From the top of the path down.
template <class Interface>
HRESULT FindInPath(ZORPathElement* path, ZORHandle<Interface>& found) {
  path->InitToTopElement();
  void* element = nullptr;
  const HRESULT result = path->Search(Interface::ClassId(), &element);
  found = ZORHandle<Interface>::Adopt(static_cast<Interface*>(element));
  if (Failed(result) || !found || !TrevalonBasicServices::DeletedObjPointer(found, FALSE)) return result;
  found = nullptr;
  return E_POINTER;
}

template <class Interface>
HRESULT GetInPath(ZORPathElement* path, Interface** element) {
  if (!path || !element) return ArgumentError();
  *element = nullptr;
  ZORHandle<Interface> found;
  const HRESULT result = FindInPath(path, found);
  return Failed(result) ? result : HandOut(found, element);
}

}  // namespace

ZORPathElement* TrevalonBaseUIServices::CastToPathElement(ZORBaseUnknown* object) {
  ZORPathElement_var path(dynamic_cast<ZORPathElement*>(object));
  return path.Detach();
}

void TrevalonBaseUIServices::ConvertPathElementToString(ZORPathElement* path, ZORUnicodeString& text) {
  text = "";
  if (!path) return;
  try {
    path->InitToTopElement();
    while (ZORBaseUnknown* const element = path->NextChildElement()) {
      ZORUnicodeString alias;
      TrevalonAliasBasicServices::GetAlias(element, alias, FALSE);
      text = text.IsEmpty() ? alias : text + "/" + alias;
    }
    path->InitToTopElement();
    if (text.IsEmpty()) text = "empty";
  } catch (ZORError* error) {
    error->Flush();
    text = "*** InvalidPath ***";
  }
}

HRESULT TrevalonBaseUIServices::GetPartInPath(ZORPathElement* path, ZORIPrtPart** part, ZORBoolean orPartOf) {
  if (!path || !part) return ArgumentError();
  *part = nullptr;
  ZORIPrtPart_var found;
  HRESULT result = FindInPath(path, found);
  if (Failed(result) && orPartOf) {
    ZORISpecObject_var feature;
    result = FindInPath(path, feature);
    if (Succeeded(result)) found = TrevalonDocumentServices::GetPart(feature);
  }
  return Failed(result) ? result : HandOut(found, part);
}

HRESULT TrevalonBaseUIServices::GetFunctionalBodyInPath(ZORPathElement* path, ZORIFunctionalBody** body) {
  if (!path || !body) return ArgumentError();
  *body = nullptr;
  ZORIFunctionalBody_var found;
  const HRESULT result = FindInPath(path, found);
  if (Succeeded(result)) return HandOut(found, body);
  ZORIFunctionalSet_var set;
  return Succeeded(FindInPath(path, set)) ? TrevalonFunctionalBodyServices::GetFunctionalBody(set, body)
                                          : result;
}

HRESULT TrevalonBaseUIServices::GetFunctionalSetInPath(ZORPathElement* path, ZORIFunctionalSet** set) {
  return GetInPath(path, set);
}

HRESULT TrevalonBaseUIServices::GetValidFatherToolInPath(ZORPathElement* path, ZORIBasicTool** tool) {
  return GetInPath(path, tool);
}
