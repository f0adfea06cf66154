// Selections: the paths in which the designer's choices come.
#include "AliasOf.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "ImportableKind.h"
#include "Says.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonServices.h"
#include "ZORError.h"
#include "ZORGraphicElementIntersection.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIBRepAccess.h"
#include "ZORIBasicTool.h"
#include "ZORIFVertex.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIPathAccess.h"
#include "ZORIPrtPart.h"
#include "ZORIREdgeAccess.h"
#include "ZORIRSur.h"
#include "ZORISketch.h"
#include "ZORISpecObject.h"
#include "ZORPathElement.h"

namespace {

// A deleted element counts as not found. Objects without implementation are never deleted.
template <class Interface>
HRESULT DropDeleted(HRESULT result, ZORHandle<Interface>& found) {
  // A failed search, an empty handle or an object without implementation leaves here with the code
  // it came with, so S_OK with an empty handle stays S_OK.
  if (Failed(result) || !found || !found->GetImpl()) return result;
  if (!TrevalonBasicServices::DeletedObjPointer(found, FALSE)) return result;
  // The handle is emptied so that no caller hands out the deleted element. E_POINTER keeps this
  // case apart from E_FAIL, which FindNearLeaf returns when nothing fits; GetValidFatherToolInPath
  // depends on that difference.
  found = nullptr;
  return E_POINTER;
}

// Finds the first element that answers the interface, from the top of the path down.
template <class Interface>
HRESULT FindInPath(ZORPathElement* path, ZORHandle<Interface>& found) {
  // The path carries its own cursor, which the walks in this file share and move. Each of them
  // therefore sets it first and does not rely on where an earlier call left it.
  path->InitToTopElement();
  void* element = nullptr;
  const HRESULT result = path->Search(Interface::ClassId(), &element);
  // The element starts as null, so a search that writes nothing gives an empty handle.
  found = ZORHandle<Interface>::Adopt(static_cast<Interface*>(element));
  return DropDeleted(result, found);
}

// Finds the last element of the path that fits. Elements may lie in others of their kind, and the innermost
// one is meant.
template <class Interface, class Fits>
HRESULT FindNearLeaf(ZORPathElement* path, ZORHandle<Interface>& found, const Fits& fits) {
  // The walk begins at the leaf and goes up, so the first fit is the innermost. With two nested
  // bodies, Body1/Block/Body2/Face, Body2 is met before Body1.
  path->InitToLeafElement();
  while (ZORBaseUnknown* const element = path->NextFatherElement()) {
    if (!fits(element)) continue;
    // The predicate must accept only elements that the interface can hold, as S_OK is passed on
    // below without another look at the handle.
    found = element;
    // The nearest fit decides alone: if it is deleted, the answer is E_POINTER and fitting
    // elements further up are not tried.
    return DropDeleted(S_OK, found);
  }
  return E_FAIL;
}

// Shared by the getters that want the topmost element of a kind. The output is set to null before
// the search, so it is also null after a failure.
template <class Interface>
HRESULT GetInPath(ZORPathElement* path, Interface** element) {
  if (!path || !element) return ArgumentError();
  *element = nullptr;
  ZORHandle<Interface> found;
  const HRESULT result = FindInPath(path, found);
  return Failed(result) ? result : HandOut(found, element);
}

// Looks for the cell by its own interface, but returns it as BRep access, so that all kinds can go
// through HandOutCell.
template <class Cell>
ZORIBRepAccess_var CellInPath(ZORPathElement* path) {
  ZORHandle<Cell> cell;
  path->InitToTopElement();
  void* element = nullptr;
  // The code of the search is not kept: an empty handle alone says that nothing was found.
  path->Search(Cell::ClassId(), &element);
  return ZORHandle<Cell>::Adopt(static_cast<Cell*>(element));
}

HRESULT HandOutCell(ZORIBRepAccess_var found, ZORIBRepAccess** cell) {
  // Makes up the code that CellInPath drops: an empty handle becomes E_FAIL, a deleted cell
  // E_POINTER.
  const HRESULT result = DropDeleted(found ? S_OK : E_FAIL, found);
  return Failed(result) ? result : HandOut(found, cell);
}

// Tells the type under which an element is imported. A main set may answer as body and as set, but is
// imported as body: so the body is asked for before the set.
ZORFmImportType ImportTypeOf(ZORBaseUnknown* element) {
  for (const ZORFmImportType type : {ZORFmImportType_FunctionalSpecification, ZORFmImportType_FunctionalBody,
                                     ZORFmImportType_FunctionalSet}) {
    if (IsOfType(element, type)) return type;
  }
  // GetSourceFunctionalImportInPath reads this as "does not fit" and goes on to the next father.
  return ZORFmImportType_Unknown;
}

}  // namespace

ZORPathElement* TrevalonBaseUIServices::CastToPathElement(ZORBaseUnknown* object) {
  // The handle holds a reference of its own, and Detach passes it to the caller, who has to
  // release the path. Null or an object of another class gives null.
  ZORPathElement_var path(dynamic_cast<ZORPathElement*>(object));
  return path.Detach();
}

ZORPathElement* TrevalonBaseUIServices::ExtractPathElement(ZORBaseUnknown* object) {
  const ZORIPathAccess_var access(object);
  ZORPathElement_var path;
  // The code of GetPath is not looked at; a path that was not filled in is returned as null. As in
  // CastToPathElement, the caller takes over the reference.
  if (access) access->GetPath(path.Receive());
  return path.Detach();
}

// Meant for reading, not for finding elements again. No path gives an empty text, a path without
// any alias "empty", and a host error "*** InvalidPath ***".
void TrevalonBaseUIServices::ConvertPathElementToString(ZORPathElement* path, ZORUnicodeString& text) {
  text = "";
  if (!path) return;
  try {
    path->InitToTopElement();
    while (ZORBaseUnknown* const element = path->NextChildElement()) {
      const ZORUnicodeString alias = AliasOf(element);
      // The slash is only set once there is text, so empty aliases at the top leave no trace: "",
      // "A", "B" gives "A/B". An empty alias further down does show: "A", "", "B" gives "A//B".
      text = text.IsEmpty() ? alias : text + "/" + alias;
    }
    path->InitToTopElement();
    if (text.IsEmpty()) text = "empty";
  } catch (ZORError* error) {
    // The error ends here, and the text collected so far is replaced, so that half a path is not
    // taken for a whole one.
    error->Flush();
    text = "*** InvalidPath ***";
  }
}

// Puts the upper part of one path on top of another. With path C/D and above A/B/C/E, the common
// element is C; B and then A are added as fathers, which gives A/B/C/D. E is not taken over.
HRESULT TrevalonBaseUIServices::CreateMergedPath(ZORPathElement* path, ZORPathElement* above,
                                                 ZORPathElement** merged) {
  if (!path || !above || !merged) return ArgumentError();
  *merged = nullptr;
  // Both paths are cloned, because fathers are added to the one and the cursor of the other is
  // moved.
  auto result = ZORPathElement_var::Adopt(path->Clone());
  const auto other = ZORPathElement_var::Adopt(above->Clone());
  result->InitToTopElement();
  ZORBaseUnknown* const common = result->NextChildElement();
  // Besides testing for the common element, FindElement leaves the cursor on it, and the loop
  // below climbs from there. Another call on this clone in between could change what is added.
  if (!common || !other->FindElement(common)) return E_FAIL;
  // What the other path has above the common element comes on top.
  while (ZORBaseUnknown* const father = other->NextFatherElement()) result->AddFatherElement(father);
  return HandOut(result, merged);
}

HRESULT TrevalonBaseUIServices::GetPartInPath(ZORPathElement* path, ZORIPrtPart** part, ZORBoolean orPartOf) {
  if (!path || !part) return ArgumentError();
  *part = nullptr;
  ZORIPrtPart_var found;
  HRESULT result = FindInPath(path, found);
  // The second try also runs when a part was found but is deleted. It takes the topmost spec
  // object and asks for the part to which it belongs.
  if (Failed(result) && orPartOf) {
    ZORISpecObject_var feature;
    result = FindInPath(path, feature);
    if (Succeeded(result)) found = TrevalonDocumentServices::GetPart(feature);
  }
  return Failed(result) ? result : HandOut(found, part);
}

// Blocks can hold functional bodies: the last body on the path is meant.
HRESULT TrevalonBaseUIServices::GetFunctionalBodyInPath(ZORPathElement* path, ZORIFunctionalBody** body) {
  if (!path || !body) return ArgumentError();
  *body = nullptr;
  ZORIFunctionalBody_var found;
  const HRESULT result = FindNearLeaf(path, found, AnswersAny<ZORIFunctionalBody>);
  if (Succeeded(result)) return HandOut(found, body);
  ZORIFunctionalSet_var set;
  // Without a usable body, the topmost set leads to its body. If there is no set either, the code
  // of the body search is returned.
  return Succeeded(FindInPath(path, set)) ? TrevalonFunctionalBodyServices::GetFunctionalBody(set, body)
                                          : result;
}

HRESULT TrevalonBaseUIServices::GetFunctionalSetInPath(ZORPathElement* path, ZORIFunctionalSet** set) {
  return GetInPath(path, set);
}

// Tools can lie in each other, as geometrical sets do: the last one on the path is meant. Functional sets
// are tools, too, but are only taken when there is no other tool.
HRESULT TrevalonBaseUIServices::GetValidFatherToolInPath(ZORPathElement* path, ZORIBasicTool** tool) {
  if (!path || !tool) return ArgumentError();
  *tool = nullptr;
  ZORIBasicTool_var found;
  const HRESULT result = FindNearLeaf(path, found, [](ZORBaseUnknown* element) {
    return ZORIBasicTool_var(element) && !AnswersAny<ZORIFunctionalBody, ZORIFunctionalSet>(element);
  });
  // Only E_FAIL, meaning no other tool, opens the way to sets. A deleted tool gives E_POINTER and
  // ends the search. Unlike the first search, this one takes the topmost tool.
  if (result == E_FAIL) return GetInPath(path, tool);
  return Failed(result) ? result : HandOut(found, tool);
}
HRESULT TrevalonBaseUIServices::GetFunctionalSpecificationInPath(
    ZORPathElement* path, ZORIFunctionalSpecification** specification) {
  return GetInPath(path, specification);
}
HRESULT TrevalonBaseUIServices::Get3DSketchedGeometryInPath(ZORPathElement* path,
                                                            ZORI3DSketchedGeometry** sketch) {
  return GetInPath(path, sketch);
}
HRESULT TrevalonBaseUIServices::GetSketchInPath(ZORPathElement* path, ZORISketch** sketch) {
  return GetInPath(path, sketch);
}

HRESULT TrevalonBaseUIServices::GetFunctionalResultInPath(ZORPathElement* path, ZORISpecObject** result) {
  if (!path || !result) return ArgumentError();
  *result = nullptr;
  ZORI3DGeometricalElement_var element;
  // Only the topmost geometrical element is judged. If it is not valid, those below it are not
  // tried.
  if (Failed(FindInPath(path, element)) || !element) return E_FAIL;
  ZORBoolean valid = FALSE;
  TrevalonServices::IsAValidFuncElem(element, ZORFmFuncElemType_MainSetOrResult, valid, nullptr,
                                     ZORBaseUnknown::ClassName());
  ZORISpecObject_var found(valid ? element : nullptr);
  return found ? HandOut(found, result) : E_FAIL;
}

HRESULT TrevalonBaseUIServices::GetBRepInPath(ZORPathElement* path, int kind, ZORIBRepAccess** brep) {
  if (!path || !brep) return ArgumentError();
  *brep = nullptr;
  // The kind picks the interface to search for: 0, 1 and 2 each have their own, and any other
  // value, such as 3 or -1, accepts the topmost BRep access whatever it is.
  switch (kind) {
    case 0:
      return HandOutCell(CellInPath<ZORIFVertex>(path), brep);
    case 1:
      return HandOutCell(CellInPath<ZORIREdgeAccess>(path), brep);
    case 2:
      return HandOutCell(CellInPath<ZORIRSur>(path), brep);
    default:
      return HandOutCell(CellInPath<ZORIBRepAccess>(path), brep);
  }
}

HRESULT TrevalonBaseUIServices::GetBRepInPath(ZORPathElement* path, ZORIBRepAccess** brep,
                                              unsigned int types) {
  if (!path || !brep) return ArgumentError();
  *brep = nullptr;
  const auto found = CellInPath<ZORIBRepAccess>(path);
  // The types are a condition on the topmost access, not part of the search: if it has another
  // type, the answer is E_FAIL even if a fitting one lies below.
  return found && Says(&TrevalonBRepServices::IsABrep, found, types) ? HandOutCell(found, brep) : E_FAIL;
}

HRESULT TrevalonBaseUIServices::GetGEIInPath(ZORPathElement* path, ZORBaseUnknown** point) {
  if (!path || !point) return ArgumentError();
  // The path keeps the picked point: the caller gets no reference.
  *point = path->FindElement(ZORGraphicElementIntersection::ClassId());
  return *point ? S_OK : E_FAIL;
}

// Products can hold others: the last one on the path is meant.
HRESULT TrevalonBaseUIServices::GetProductInPath(ZORPathElement* path, ZORBaseUnknown** product) {
  if (!path || !product) return ArgumentError();
  *product = nullptr;
  ZORBaseUnknown_var found;
  const HRESULT result = FindNearLeaf(path, found, [](ZORBaseUnknown* element) {
    return Answers(element, TrevalonDocumentServices::GetProductIID());
  });
  return Failed(result) ? result : HandOut(found, product);
}

HRESULT TrevalonBaseUIServices::GetAllProductsInPath(ZORPathElement* path,
                                                     ZORListValZORBaseUnknown_var& products) {
  if (!path) return ArgumentError();
  // Products are appended from the top down, and GetCommonProductInPaths relies on this order. The
  // list is not emptied first, and a path without products is still S_OK.
  path->InitToTopElement();
  while (ZORBaseUnknown* const element = path->NextChildElement()) {
    if (TrevalonDocumentServices::ValidProductForImport(element)) products.Append(element);
  }
  return S_OK;
}

HRESULT TrevalonBaseUIServices::GetCommonProductInPaths(ZORPathElement* first, ZORPathElement* second,
                                                        ZORBaseUnknown** product) {
  if (!first || !second || !product) return ArgumentError();
  *product = nullptr;
  ZORListValZORBaseUnknown_var ofFirst, ofSecond;
  if (Failed(GetAllProductsInPath(first, ofFirst)) || Failed(GetAllProductsInPath(second, ofSecond)))
    return E_FAIL;
  // Begins with the deepest product.
  for (int position = ofFirst.Size(); position > 0 && !*product; --position) {
    ZORBaseUnknown_var common = ofFirst[position];
    // Positions count from 1. With products P0, P1, P2 on the first path and P0, P1, P3 on the
    // second, P2 is not located, P1 is, and the loop stops there.
    if (ofSecond.Locate(common)) HandOut(common, product);
  }
  // Paths without a common product also give S_OK, so the caller must look at the product for
  // null.
  return S_OK;
}

HRESULT TrevalonBaseUIServices::GetSelectedFuncElem(ZORPathElement* path, ZORISpecObject** element) {
  if (!path || !element) return ArgumentError();
  ZORISpecObject_var found;
  path->InitToLeafElement();
  // Once something is found, the condition yields null without moving the cursor, and the loop
  // ends.
  while (ZORBaseUnknown* const each = found ? nullptr : path->NextFatherElement()) {
    if (ZORIFunctionalSpecification_var(each) || ZORIFunctionalSet_var(each) || ZORIFunctionalBody_var(each))
      found = each;
  }
  path->InitToTopElement();
  // Each failure becomes E_FAIL here, also when nothing was found. DropDeleted is not asked.
  return Failed(HandOut(found, element)) || !*element ? E_FAIL : S_OK;
}

// Takes the last specification, set or body on the path. So a block that lies in an instance, or in a body
// that another block holds, is imported alone, without this instance or body.
HRESULT TrevalonBaseUIServices::GetSourceFunctionalImportInPath(ZORPathElement* path, ZORBaseUnknown** source,
                                                                ZORFmImportType& type) {
  // Set before the arguments are checked, so that the type is defined even when they are refused.
  type = ZORFmImportType_Unknown;
  if (!path || !source) return ArgumentError();
  *source = nullptr;
  ZORBaseUnknown_var found;
  const HRESULT result = FindNearLeaf(path, found, [&](ZORBaseUnknown* element) {
    // The type is written for each element visited. The walk stops at the first known one, so
    // after success the type belongs to the source handed out.
    type = ImportTypeOf(element);
    return type != ZORFmImportType_Unknown;
  });
  return Failed(result) ? result : HandOut(found, source);
}
