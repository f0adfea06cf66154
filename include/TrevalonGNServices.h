// Objects of generic naming. A scope is the result of a feature together with the names of its faces, a node
// is one named face of it, and a graph holds all scopes of a document. These services read, compare, copy and
// delete them. Naming objects stay the host's: none is to be released.
//
// An element is a feature or a naming object. Host errors are discarded and answered with E_FAIL.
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

  // S_FALSE and null without scope.
  static HRESULT GetScope(ZORBaseUnknown* element, ZORBrpScope** scope);
  static HRESULT FindScope(ZORBaseUnknown* element, ZORBrpGraph* graph, ZORBrpScope** scope);
  static HRESULT HasAScope(ZORBaseUnknown* element, ZORBoolean& has);
  static HRESULT GetGraph(ZORBaseUnknown* element, ZORBrpGraph** graph);
  // S_FALSE and null without scope.
  static HRESULT GetBody(ZORBaseUnknown* element, ZORBody_var& body);

  // The number of the scope, which changes whenever the result does.
  static HRESULT GetScopeID(ZORBaseUnknown* element, unsigned int& number);
  static HRESULT GetBrpEle(ZORBaseUnknown* element, unsigned int& number);
  static HRESULT GetBrpEleStr(ZORBaseUnknown* element, ZORUnicodeString& text);
  // Stores the number of the element's scope under that name in the list, or "E" when it has no scope.
  static HRESULT CreateOrModifyScopeInfo(ZORBaseUnknown* element, const ZORUnicodeString& name,
                                         ZOROmxAny& list);

  // ---- Comparison

  static HRESULT HasSameScope(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same);
  static HRESULT SameGraph(ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBoolean& same);
  static HRESULT SelectingScopeIsScopeOf(ZORBaseUnknown* access, ZORBaseUnknown* feature, ZORBoolean& is);
  static HRESULT HasAncestorsOrIsInScope(ZORBaseUnknown* access, ZORBaseUnknown* feature, ZORBoolean& is);
  // Whether a feature has the body as its result; then the body must not be removed. The answer is only ever
  // set to TRUE: preset it.
  static HRESULT IsABodyLockedByGN(ZORBaseUnknown* feature, ZORBody* body, ZORBoolean& locked);

  // ---- Cells and faces

  // Makes the access of a cell or naming node on the holder, which is a scope, body or geometry. The owner
  // may be null.
  static HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder, ZORIBRepAccess** access,
                                  ZORBaseUnknown* owner);
  // Appends an access for each face of the feature's result. With another feature as `context`, the accesses
  // lie on its result, on what became of these faces there. The interface isn't read.
  static HRESULT CreateAllFollowedBRepAccess(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& accesses,
                                             ZORBaseUnknown* context, const IID& unread,
                                             ZORMbiSelectObject select);
  // Lets the host forget the accesses on the element: a specification, any other feature, a scope or a graph.
  // `container`: where the BRep features lie; null: that of the element. With `all`, it forgets the accesses
  // of the whole container.
  static HRESULT UnsetAllBRepAccess(ZORBaseUnknown* element, ZORBaseUnknown* container, ZORBoolean all);
  // Whether the list has an access or BRep feature with the same name (label) as the object. `strict`: the
  // object itself doesn't count.
  static ZORBoolean AlreadySameLabelInList(ZORBaseUnknown* object,
                                           const ZORListValZORBaseUnknown_var& accesses, ZORBoolean strict);
  // Appends an access for each face that defines the cell of the BRep feature, on a result to connect, and in
  // parallel this result. Results that the BRep doesn't stand on itself are looked for among the candidates.
  static HRESULT GetListOfNodeBRepAccessOnFRTC(ZORIMfBRep* brep,
                                               const ZORListValZORBaseUnknown_var& candidates,
                                               ZORListValZORBaseUnknown_var& accesses,
                                               ZORListValZORBaseUnknown_var& frtcs);

  // ---- Copies: what an access or BRep feature on the source is on the copy

  static HRESULT FindCorrespBRepInCopy(ZORBaseUnknown* source, ZORBaseUnknown* brep, ZORBaseUnknown* copy,
                                       const ZORFmImportType& importType, ZORIBRepAccess** access);
  // Finds the face of the access again on the copy. `source` and `copy` are the features in whose scopes it
  // has its names. When the copy has no such face, the answer is S_FALSE in the same document, E_FAIL in
  // another one.
  static HRESULT FindCorrespBRepInCopy_Face(ZORBaseUnknown* source, ZORBaseUnknown* copy,
                                            ZORIBRepAccess* access, ZORIBRepAccess** copied);
  // Finds the feature whose scope names the faces for an import of that type, when `creatingFeature` has made
  // them. The specification may be null if `creatingFeature` is a result to connect.
  static HRESULT GetSourceCreatingScope(ZORBaseUnknown* specification, ZORBaseUnknown* creatingFeature,
                                        const ZORFmImportType& importType, ZORISpecObject** scopeFeature);

  // ---- Naming nodes

  // Lists the features that made the faces of the result, each once, in place of what the list held. E_FAIL
  // when there are no faces, or when the maker of a face isn't found; the others are listed all the same.
  static HRESULT GetAllGeneratorFeatures(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& generators,
                                         ZORMfNodeReportType type);
  // Appends what the nodes became in the feature's result.
  static HRESULT ApplyFuncSpecModificationOnTRNodes(ZORBaseUnknown* feature,
                                                    const ZORListPtrZORBrpObject& nodes,
                                                    ZORListPtrZORBrpObject& modified,
                                                    ZORMfNodeReportType type);

  // Finds faces of the source's result again on that of the target: the given ones, or all when `faces` is
  // null or empty. Lists are made when null. The last two are optional, and only filled together:
  // `sourceFaces` gets the source faces that were found again, `indexes` for each the position of the first
  // face that was found for it (0: none).
  static HRESULT PromoteFaces(ZORISpecObject* source, ZORListPtrZORFace* faces, ZORISpecObject* target,
                              ZORListPtrZORFace** promoted, ZORIFunctionalServices::PromoteFacesMode mode,
                              ZORBoolean allNodes, ZORListPtrZORFace** sourceFaces, ZORRawCollint** indexes);

  // ---- Bridges: results that were copied from another feature

  // Returns 1 when the element has a bridge, else 0.
  static HRESULT HasBridge(ZORBaseUnknown* element, ZORBoolean& has);
  static ZORBoolean OldBridgeAlreadyExistInGraph(ZORBaseUnknown* element);

  // ---- Results taken from another feature. Modes: ZORMbiUpdateScopeAndNode.

  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, ZORBody_var& body,
                                             unsigned int mode);
  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, unsigned int mode);
  // S_FALSE when the feature had no scope.
  static HRESULT DeleteScope(ZORBaseUnknown* feature);
  // Deletes the scope of the feature, then makes it anew from the geometry. When the host raises an error,
  // `error` gets an update error made from it.
  static HRESULT UpdateScopeAndNodes(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                     ZORSoftwareConfiguration* configuration, ZORMfErrUpdate*& error,
                                     unsigned int mode);

  static ZORBoolean IsAScopeOrNode(ZORBaseUnknown* element);

 private:
  // Finds the faces that define the cell of the BRep feature. Appends an access to each and, in parallel, the
  // feature on whose result it was selected.
  static HRESULT GetListOfBRepAccessAppuisOnFRTC(ZORIMfBRep* brep, ZORListValZORBaseUnknown_var& accesses,
                                                 ZORListValZORBaseUnknown_var& features);
  static HRESULT GetCreatingScopes(ZORISpecObject* source, ZORISpecObject* copy, ZORIBRepAccess* access,
                                   const ZORFmImportType& importType, ZORISpecObject** sourceScope,
                                   ZORISpecObject** copyScope);
  static ZORBrpObject* CastToNode(ZORBaseUnknown* element);
  static ZORBrpScope* CastToScope(ZORBaseUnknown* element);
  static ZORBrpGraph* CastToGraph(ZORBaseUnknown* element);
  // This form lets host errors through.
  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, ZORBrpScope** scope,
                                             unsigned int mode);
};
