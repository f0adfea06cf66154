// Scopes and nodes of generic naming: the result of a feature, the names of its faces, and how both are
// copied and deleted. Naming objects stay the host's: none is to be released.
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
  // Whether a feature has the body as its result; then it must not be removed. The answer is only ever set to
  // TRUE: preset it.
  static HRESULT IsABodyLockedByGN(ZORBaseUnknown* feature, ZORBody* body, ZORBoolean& locked);

  // ---- Cells and faces

  // The access of a cell or naming node on the holder: a scope, body or geometry. The owner may be null.
  static HRESULT DecodeBRepAccess(ZORBaseUnknown* cellOrNode, ZORBaseUnknown* holder, ZORIBRepAccess** access,
                                  ZORBaseUnknown* owner);
  // Appends an access for each face of the feature's result; with another context, for those that it has in
  // the context's result. The interface isn't read.
  static HRESULT CreateAllFollowedBRepAccess(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& accesses,
                                             ZORBaseUnknown* context, const IID& unread,
                                             ZORMbiSelectObject select);
  // Lets the host forget the accesses on the element: a specification, any other feature, a scope or a graph.
  // Container: of the BRep features; null: that of the element. `all`: those of the whole container.
  static HRESULT UnsetAllBRepAccess(ZORBaseUnknown* element, ZORBaseUnknown* container, ZORBoolean all);
  // Whether an access or BRep feature of the list has the object's label. Strict: the object itself doesn't
  // count.
  static ZORBoolean AlreadySameLabelInList(ZORBaseUnknown* object,
                                           const ZORListValZORBaseUnknown_var& accesses, ZORBoolean strict);
  // The accesses on results to connect that the BRep feature's cell is made of, each with its result. Results
  // that the BRep doesn't stand on itself are looked for among the candidates.
  static HRESULT GetListOfNodeBRepAccessOnFRTC(ZORIMfBRep* brep,
                                               const ZORListValZORBaseUnknown_var& candidates,
                                               ZORListValZORBaseUnknown_var& accesses,
                                               ZORListValZORBaseUnknown_var& frtcs);

  // ---- Copies: what an access or BRep feature on the source is on the copy

  static HRESULT FindCorrespBRepInCopy(ZORBaseUnknown* source, ZORBaseUnknown* brep, ZORBaseUnknown* copy,
                                       const ZORFmImportType& importType, ZORIBRepAccess** access);
  // Both features have the scopes that name the face.
  static HRESULT FindCorrespBRepInCopy_Face(ZORBaseUnknown* source, ZORBaseUnknown* copy,
                                            ZORIBRepAccess* access, ZORIBRepAccess** copied);
  // The feature whose scope stands for that of the creating feature, as an import of that type sees it. The
  // specification may be null.
  static HRESULT GetSourceCreatingScope(ZORBaseUnknown* specification, ZORBaseUnknown* creatingFeature,
                                        const ZORFmImportType& importType, ZORISpecObject** scopeFeature);

  // ---- Naming nodes

  // The features that made the faces of the result, each once.
  static HRESULT GetAllGeneratorFeatures(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& generators,
                                         ZORMfNodeReportType type);
  // Appends what the nodes became in the feature's result.
  static HRESULT ApplyFuncSpecModificationOnTRNodes(ZORBaseUnknown* feature,
                                                    const ZORListPtrZORBrpObject& nodes,
                                                    ZORListPtrZORBrpObject& modified,
                                                    ZORMfNodeReportType type);

  // Finds faces of the source's result again on that of the target. Lists are made when null. The last two
  // are optional: the source faces, each with the place of the first one found for it (0: none).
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
  // Appends the accesses that the BRep feature's cell gives on the features that it was selected on.
  static HRESULT GetListOfBRepAccessAppuisOnFRTC(ZORIMfBRep* brep, ZORListValZORBaseUnknown_var& accesses,
                                                 ZORListValZORBaseUnknown_var& features);
  static HRESULT GetCreatingScopes(ZORISpecObject* source, ZORISpecObject* copy, ZORIBRepAccess* access,
                                   const ZORFmImportType& importType, ZORISpecObject** sourceScope,
                                   ZORISpecObject** copyScope);
  static ZORBrpObject* CastToNode(ZORBaseUnknown* element);
  static ZORBrpScope* CastToScope(ZORBaseUnknown* element);
  static ZORBrpGraph* CastToGraph(ZORBaseUnknown* element);
  // Lets host errors through.
  static HRESULT CreateScopeAndNodesFromGeom(ZORBaseUnknown* feature, ZORBaseUnknown* geometry,
                                             ZORSoftwareConfiguration* configuration, ZORBrpScope** scope,
                                             unsigned int mode);
};
