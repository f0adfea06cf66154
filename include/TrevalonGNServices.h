// Objects of generic naming. A scope is the result of a feature together with the names of its faces, a node
// is one named face of it, and a graph holds all scopes of a document. These services read, compare, copy and
// delete them. Naming objects stay the host's: none is to be released.
//
// An element is a feature. GetGraph, GetBody, GetScopeID and GetBrpEle also take a scope. Errors that the
// host raises are caught.
#pragma once

#include "ZORFmImportType.h"
#include "ZORGeometryLists.h"
#include "ZORIFunctionalServices.h"
#include "ZORMbiSelectObject.h"
#include "ZORMfNodeReportType.h"

class ZORBrpGraph;
class ZORBrpScope;
class ZORIMfBRep;
class ZORMfErrUpdate;
class ZOROmxAny;
class ZORSoftwareConfiguration;

class TrevalonGNServices {
 public:
  // ---- Scope, graph and body of an element

  // S_FALSE and null when the element has no scope.
  static HRESULT GetScope(ZORBaseUnknown* element, ZORBrpScope** scope);
  // Finds the scope of the element in that graph. E_FAIL when it has none there.
  static HRESULT FindScope(ZORBaseUnknown* element, ZORBrpGraph* graph, ZORBrpScope** scope);
  static HRESULT HasAScope(ZORBaseUnknown* element, ZORBoolean& has);
  static HRESULT GetGraph(ZORBaseUnknown* element, ZORBrpGraph** graph);
  // S_FALSE and null when the element has no scope.
  static HRESULT GetBody(ZORBaseUnknown* element, ZORBody_var& body);

  // These three read the number of the scope, which changes whenever the result does. The last one gives it
  // as text.
  static HRESULT GetScopeID(ZORBaseUnknown* element, unsigned int& number);
  static HRESULT GetBrpEle(ZORBaseUnknown* element, unsigned int& number);
  static HRESULT GetBrpEleStr(ZORBaseUnknown* element, ZORUnicodeString& text);
  // Stores the number of the element's scope under that name in the list, or "E" when it has no scope.
  static HRESULT CreateOrModifyScopeInfo(ZORBaseUnknown* element, const ZORUnicodeString& name,
                                         ZOROmxAny& list);

  // ---- Comparison

  static HRESULT HasSameScope(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same);
  static HRESULT SameGraph(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same);
  // Whether the cell was selected on the result of the feature.
  static HRESULT SelectingScopeIsScopeOf(ZORBaseUnknown* access, ZORBaseUnknown* feature, ZORBoolean& is);
  // Whether the result of the feature has the selected cell, or a cell that it became or came from.
  static HRESULT HasAncestorsOrIsInScope(ZORBaseUnknown* access, ZORBaseUnknown* feature, ZORBoolean& is);
  // Whether any feature of the document has the body as its result; then the body must not be removed.
  // `locked` is only ever set to TRUE, so callers set it to FALSE first.
  static HRESULT IsABodyLockedByGN(ZORBaseUnknown* feature, ZORBody* body, ZORBoolean& locked);

  // ---- Cells and faces

  // Makes the access of a cell, whose holder is a body or a feature, or of a naming node, whose holder is a
  // scope. Without `owner`, a cell whose holder is a body is selected in the body itself, not on a feature.
  static HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder, ZORIBRepAccess** access,
                                  ZORBaseUnknown* owner);
  // Appends an access for each face of the feature's result. With another feature as `context`, it
  // appends one for each face of the context's result that `feature` made. The interface isn't
  // read.
  static HRESULT CreateAllFollowedBRepAccess(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& accesses,
                                             ZORBaseUnknown* context, const IID& unread,
                                             ZORMbiSelectObject select);
  // Lets the host forget the accesses on the element: a specification, any other feature, a scope or a graph.
  // `container` is where the BRep features lie; it may be null when the element is a feature. With `all`, the
  // host forgets the accesses of the whole container.
  static HRESULT UnsetAllBRepAccess(ZORBaseUnknown* element, ZORBaseUnknown* container, ZORBoolean all);
  // Whether the list has an access or BRep feature with the same name (label) as the object. `strict`: the
  // object itself doesn't count.
  static ZORBoolean AlreadySameLabelInList(ZORBaseUnknown* object,
                                           const ZORListValZORBaseUnknown_var& accesses, ZORBoolean strict);
  // Appends an access for the selected face, or for each face that meets in the selected edge. In parallel,
  // `frtcs` gets the feature on whose result the access lies: the support of the BRep, the maker of the face
  // or, if need be, one of the candidates. Nothing is appended for a vertex. E_FAIL when a face isn't found,
  // or when the BRep has lost its cell.
  static HRESULT GetListOfNodeBRepAccessOnFRTC(ZORIMfBRep* brep,
                                               const ZORListValZORBaseUnknown_var& candidates,
                                               ZORListValZORBaseUnknown_var& accesses,
                                               ZORListValZORBaseUnknown_var& frtcs);

  // ---- Copies: a cell that is selected on the source is found again on the copy

  static HRESULT FindCorrespBRepInCopy(ZORBaseUnknown* source, ZORBaseUnknown* brep, ZORBaseUnknown* copy,
                                       const ZORFmImportType& importType, ZORIBRepAccess** access);
  // Finds the cell of the access again on the copy. `source` and `copy` are the features whose results name
  // the cell. When nothing is found, the answer is S_FALSE in the same document, E_FAIL in another one.
  static HRESULT FindCorrespBRepInCopy_Face(ZORBaseUnknown* source, ZORBaseUnknown* copy,
                                            ZORIBRepAccess* access, ZORIBRepAccess** copied);
  // Finds the feature in whose scope an import of that type looks up the names of faces that
  // `creatingFeature` has made. The specification may be null if `creatingFeature` is a result to connect.
  static HRESULT GetSourceCreatingScope(ZORBaseUnknown* specification, ZORBaseUnknown* creatingFeature,
                                        const ZORFmImportType& importType, ZORISpecObject** scopeFeature);

  // ---- Naming nodes

  // Lists the features that made the faces of the result, each once, in place of what the list
  // held. When a maker was deleted, the feature with the result is listed instead. E_FAIL when
  // there are no faces.
  static HRESULT GetAllGeneratorFeatures(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& generators,
                                         ZORMfNodeReportType type);
  // Appends the nodes of the feature's result that the given nodes have become, or came from.
  static HRESULT ApplyFuncSpecModificationOnTRNodes(ZORBaseUnknown* feature,
                                                    const ZORListPtrZORBrpObject& nodes,
                                                    ZORListPtrZORBrpObject& modified,
                                                    ZORMfNodeReportType type);

  // Finds faces of the source's result again on that of the target: the given ones, or all when `faces` is
  // null or empty. Without `allNodes`, faces that are still as another feature made them are left out. Lists
  // are made when null. The last two are optional, and only filled together: pass both with a list, or both
  // with null. `sourceFaces` gets source faces that were found again, `indexes` the position in `promoted` of
  // what each has become. A source face that has become several faces comes several times.
  static HRESULT PromoteFaces(ZORISpecObject* source, ZORListPtrZORFace* faces, ZORISpecObject* target,
                              ZORListPtrZORFace** promoted, ZORIFunctionalServices::PromoteFacesMode mode,
                              ZORBoolean allNodes, ZORListPtrZORFace** sourceFaces, ZORRawCollint** indexes);

  // ---- Bridges: results that were copied from another feature

  // Returns 1 when the element has a bridge, else 0.
  static HRESULT HasBridge(ZORBaseUnknown* element, ZORBoolean& has);
  static ZORBoolean OldBridgeAlreadyExistInGraph(ZORBaseUnknown* element);

  // ---- Results taken from another feature. Modes: ZORMbiUpdateScopeAndNode.

  // These give the feature the same result as `geometry` has, if any.
  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, ZORBody_var& body,
                                             unsigned int mode);
  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, unsigned int mode);
  // S_FALSE when the feature had no scope, E_FAIL when it can't have one.
  static HRESULT DeleteScope(ZORBaseUnknown* feature);
  // Deletes the scope of the feature, then makes it anew from the geometry. When the host raises an error in
  // the second step, `error` gets an update error made from it.
  static HRESULT UpdateScopeAndNodes(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                     ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                                     unsigned int mode);

  // Whether the object is a scope or a graph. In spite of the name, the answer for a node is no.
  static ZORBoolean IsAScopeOrNode(ZORBaseUnknown* element);

 private:
  // Finds the faces that meet in the cell of the BRep feature; for a face, this is the face itself. Appends
  // an access to each and, in parallel, the feature on whose result the access lies.
  static HRESULT GetListOfBRepAccessAppuisOnFRTC(ZORIMfBRep* brep, ZORListValZORBaseUnknown_var& accesses,
                                                 ZORListValZORBaseUnknown_var& features);
  static HRESULT GetCreatingScopes(ZORISpecObject* source, ZORISpecObject* copy, ZORIBRepAccess* access,
                                   const ZORFmImportType& importType, ZORISpecObject** sourceScope,
                                   ZORISpecObject** copyScope);
  static ZORBrpObject* CastToNode(ZORBaseUnknown* element);
  static ZORBrpScope* CastToScope(ZORBaseUnknown* element);
  static ZORBrpGraph* CastToGraph(ZORBaseUnknown* element);
  // Unlike the public functions of this name, this one lets errors of the host through.
  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, ZORBrpScope** scope,
                                             unsigned int mode);
};
