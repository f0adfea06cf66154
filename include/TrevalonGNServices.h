// Scopes and nodes of generic naming: the result of a feature, the names of its faces, and how both are
// copied and deleted. Naming objects stay the host's: none is to be released.
//
// An element is a feature or a naming object. Host errors are discarded and answered with E_FAIL.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORIFunctionalServices.h"

class ZORBrpGraph;
class ZORBrpScope;
class ZORMfErrUpdate;
class ZOROmxAny;
class ZORSoftwareConfiguration;

class TrevalonGNServices {
 public:
  // ---- Scope, graph and body of an element

  // S_FALSE and null without scope.
  static HRESULT GetScope(ZORBaseUnknown* element, ZORBrpScope** scope);
  static HRESULT FindScope(ZORBaseUnknown* element, ZORBrpGraph* graph, ZORBrpScope** scope);
  static HRESULT HasAScope(ZORBaseUnknown* element, ZORBoolean& has);
  static HRESULT GetGraph(ZORBaseUnknown* element, ZORBrpGraph** graph);
  // S_FALSE and null without scope.
  static HRESULT GetBody(ZORBaseUnknown* element, ZORBody_var& body);

  // The number changes whenever the result does.
  static HRESULT GetScopeID(ZORBaseUnknown* element, unsigned int& number);
  static HRESULT GetBrpEle(ZORBaseUnknown* element, unsigned int& number);
  static HRESULT GetBrpEleStr(ZORBaseUnknown* element, ZORUnicodeString& text);
  // Stores the number under that name, or "E" when the element has no scope.
  static HRESULT CreateOrModifyScopeInfo(ZORBaseUnknown* element, const ZORUnicodeString& name,
                                         ZOROmxAny& list);

  // ---- Comparison

  static HRESULT HasSameScope(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same);
  static HRESULT SameGraph(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same);
  static HRESULT SelectingScopeIsScopeOf(ZORBaseUnknown* access, ZORBaseUnknown* feature, ZORBoolean& is);
  static HRESULT HasAncestorsOrIsInScope(ZORBaseUnknown* access, ZORBaseUnknown* feature, ZORBoolean& is);
  // Whether a feature has the body as its result; then it must not be removed.
  static HRESULT IsABodyLockedByGN(ZORBaseUnknown* feature, ZORBody* body, ZORBoolean& locked);

  // ---- Cells and faces

  // The access of a cell or naming node on the holder: a scope, body or geometry. The owner may be null.
  static HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder, ZORIBRepAccess** access,
                                  ZORBaseUnknown* owner);
  // Finds faces of the source's result again on that of the target. Lists are made when null; the last two are
  // optional, and tell for each face found the source face and its index.
  static HRESULT PromoteFaces(ZORISpecObject* source, ZORListPtrZORFace* faces, ZORISpecObject* target,
                              ZORListPtrZORFace** promoted, ZORIFunctionalServices::PromoteFacesMode mode,
                              ZORBoolean allNodes, ZORListPtrZORFace** sourceFaces, ZORRawCollint** indexes);

  // ---- Bridges: results copied from another feature's

  // 1 for yes, 0 for no.
  static HRESULT HasBridge(ZORBaseUnknown* element, ZORBoolean& has);
  static ZORBoolean OldBridgeAlreadyExistInGraph(ZORBaseUnknown* element);

  // ---- Results taken from another feature. Modes: ZORMbiUpdateScopeAndNode.

  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, ZORBody_var& body,
                                             unsigned int mode);
  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, unsigned int mode);
  // S_FALSE when there was none.
  static HRESULT DeleteScope(ZORBaseUnknown* feature);
  // Deletes, then creates anew.
  static HRESULT UpdateScopeAndNodes(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                     ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                                     unsigned int mode);

  static ZORBoolean IsAScopeOrNode(ZORBaseUnknown* element);

 private:
  static ZORBrpObject* CastToNode(ZORBaseUnknown* element);
  static ZORBrpScope* CastToScope(ZORBaseUnknown* element);
  static ZORBrpGraph* CastToGraph(ZORBaseUnknown* element);
  // Lets host errors through.
  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, ZORBrpScope** scope,
                                             unsigned int mode);
};
