/*
 * Lists the faces of a result, either as selections or as bare cells. The four methods differ only
 * in whose result they walk, whether they filter by maker, and what they append; ForEachFace does
 * the walk over the scope's nodes for all of them.
 */
#include "ZORMfGeomElemGeometryAccess.h"

#include "ZORBRepDecode.h"
#include "ZORBody.h"
#include "ZORBrpObject.h"
#include "ZORBrpScope.h"
#include "ZORFace.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIGeometricalElement.h"
#include "ZORISpecObject.h"
#include "ZORMfGNServices.h"

ZOR_REGISTER_BOA(ZORIMfGeometryAccess, ZORMfGeomElemGeometryAccess)

namespace {

// Calls `take` for each face of the element's result, or only for those that one maker has made, if `maker`
// isn't 0.
template <class Take>
void ForEachFace(ZORBaseUnknown* element, unsigned int maker, const Take& take) {
  // Without a result the scope is null, the loop doesn't start, and the caller's list stays as it
  // was.
  ZORBrpScope* const scope = ZORMfGNServices::GetScope(element, nullptr, 0);
  for (int index = 1; scope && index <= scope->GetNbNodes(0); ++index) {
    ZORBrpObject* const node = scope->GetNode(index);
    if (!maker || node->GetName().generator == maker) take(node, scope);
  }
}

unsigned int TagOf(ZORBaseUnknown* feature) { return ZORGetUniqueIdentifier(ZORISpecObject_var(feature)); }

}  // namespace

int ZORMfGeomElemGeometryAccess::GetBReps(ZORListValZORBaseUnknown_var& accesses, ZORMfBRepSelectInitMode) {
  ForEachFace(GetImpl(), 0,
              [&](ZORBrpObject* node, ZORBrpScope* scope) { accesses.Append(ZORBRepDecode(node, scope)); });
  // Counts the whole list, with entries that the caller had in it before the call.
  return accesses.Size();
}

int ZORMfGeomElemGeometryAccess::GetBReps(const ZORIGeometricalElement_var& element,
                                          ZORListValZORBaseUnknown_var& accesses, ZORMfBRepSelectInitMode) {
  // Walks the result of `element`, but takes only the faces whose name gives this object as
  // generator.
  ForEachFace(element, TagOf(GetImpl()),
              [&](ZORBrpObject* node, ZORBrpScope* scope) { accesses.Append(ZORBRepDecode(node, scope)); });
  return accesses.Size();
}

int ZORMfGeomElemGeometryAccess::GetCells(ZORListValZORBaseUnknown_var& cells) {
  ForEachFace(GetImpl(), 0,
              [&](ZORBrpObject* node, ZORBrpScope*) { cells.Append(node->GetAssociatedObject(1)); });
  return cells.Size();
}

int ZORMfGeomElemGeometryAccess::GetCells(const ZORIGeometricalElement_var& element,
                                          ZORListValZORBaseUnknown_var& cells) {
  // The same filter as in GetBReps, so both give the same faces in the same order.
  ForEachFace(element, TagOf(GetImpl()),
              [&](ZORBrpObject* node, ZORBrpScope*) { cells.Append(node->GetAssociatedObject(1)); });
  return cells.Size();
}
