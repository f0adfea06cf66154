// Services on any feature: its place in the tree, what it points at, its identity, its update status. Used
// all over the library.
#pragma once

#include "ZORFmFuncElemType.h"
#include "ZORFmToolUsedByBooleanType.h"
#include "ZORListPtr.h"
#include "ZORLists.h"
#include "ZORMbiBooleanOperationType.h"
#include "ZORMbiGeomElemType.h"
#include "ZORMbiPointedSpecType.h"
#include "ZORMbiPositionForInsertion.h"
#include "ZORMbiToolType.h"
#include "ZORMfMasterType.h"

class ZOR4x4Matrix;
class ZORError;
class ZORIBasicTool;
class ZORIContainer;
using ZORIContainer_var = ZORHandle<ZORIContainer>;
class ZORIPrtPart;
class ZORISpecAttrAccess;
class ZORMathTransformation;
class ZORSpecPointing;
using ZORListPtrZORSpecPointing = ZORListPtr<ZORSpecPointing>;

class TrevalonBasicServices {
 public:
  // --- The tree: each feature has at most one father, and an ordered place (from 1) under it ---

  // Puts the child before the reference or, by default, after it. When the reference is no child of the
  // father, the new one comes last.
  static HRESULT AddChild(ZORBaseUnknown* father, ZORBaseUnknown* child, ZORBaseUnknown* reference,
                          ZORMbiPositionForInsertion position);
  // Puts the child at that position; it may be a child of the father already. E_FAIL when it already has this
  // position. When the father refuses the child, the last error tells why: the father's own or, without that,
  // error 0038. AppendChild and PrependChild tell a refusal in the same way.
  static HRESULT AddChildAtPosition(ZORBaseUnknown* father, ZORBaseUnknown* child, int position);
  static HRESULT AppendChild(ZORBaseUnknown* father, ZORBaseUnknown* child);
  static HRESULT PrependChild(ZORBaseUnknown* father, ZORBaseUnknown* child);
  // Takes a feature from its father; S_FALSE when it had none.
  static HRESULT Disaggregate(ZORBaseUnknown* feature);

  // The nearest ancestor that answers the interface, as that interface. A feature is no ancestor of its own.
  static HRESULT GetAggregator(ZORBaseUnknown* feature, const IID& iid, void** aggregator);
  // Appends the ancestors, father first: all, or those that answer one of the interfaces.
  static HRESULT GetAggregators(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& aggregators,
                                const ZORListPtrIID* iids);
  static HRESULT IsAggregated(ZORBaseUnknown* feature, ZORBoolean& aggregated);
  // Whether an ancestor is the object, answers the interface, or stands in the list.
  static HRESULT IsAggregatedBy(ZORBaseUnknown* feature, ZORBaseUnknown* ancestor, ZORBoolean& aggregated);
  static HRESULT IsAggregatedBy(ZORBaseUnknown* feature, const IID& iid, ZORBoolean& aggregated);
  static HRESULT IsAggregatedBy(ZORBaseUnknown* feature, const ZORListValZORBaseUnknown_var* ancestors,
                                ZORBoolean& aggregated);
  static HRESULT IsAggregatedBy(ZORBaseUnknown* feature, const ZORListValZORISpecObject_var* ancestors,
                                ZORBoolean& aggregated);
  // Whether all features have that ancestor; S_FALSE for an empty list.
  static HRESULT AreAggregatedBy(const ZORListValZORBaseUnknown_var* features, ZORBaseUnknown* ancestor,
                                 ZORBoolean& aggregated);
  static HRESULT AreAggregatedBy(const ZORListValZORISpecObject_var* features, ZORBaseUnknown* ancestor,
                                 ZORBoolean& aggregated);
  static HRESULT GetPositionInFather(ZORBaseUnknown* feature, ZORBaseUnknown** father, int& position);

  // Appends the components that answer the interface; S_FALSE without any. With `fixedOrder` they come in the
  // order of their attributes' names, and the ordered children last.
  static HRESULT GetComponents(ZORBaseUnknown* feature, const IID& iid,
                               ZORListValZORBaseUnknown_var& components, ZORBoolean fixedOrder);
  // The same at all depths, each component before its own ones. `allBReps` and `fixedOrder` only count for
  // what lies right under the feature. Without `allBReps`, and always further down, a search for BReps leaves
  // out those that lie in other BReps. S_FALSE only when the feature has no components at all.
  static HRESULT GetAllComponents(ZORBaseUnknown* feature, const IID& iid,
                                  ZORListValZORBaseUnknown_var& components, ZORBoolean allBReps,
                                  ZORBoolean fixedOrder);
  // Elements that a functional specification keeps inside; `kinds` are ZORFmInternalFuncElemType bits.
  static HRESULT GetListOfInternalFuncElem(ZORBaseUnknown* specification,
                                           ZORListValZORBaseUnknown_var& elements, unsigned int kinds);

  // --- The current feature of a part, and the chain of its shapes ---

  // S_OK also when the part has no current feature.
  static HRESULT GetCurrentFeature(ZORBaseUnknown* object, ZORISpecObject** feature);
  // Makes the feature current, for a root set its functional body. The host may make another feature current:
  // read it back. S_FALSE when the feature was current already.
  static HRESULT SetCurrentFeature(ZORBaseUnknown* feature, ZORBaseUnknown* context);
  // With `orUnder`, also whether it lies under the current one.
  static HRESULT IsCurrentFeature(ZORBaseUnknown* feature, ZORBoolean& current, ZORBoolean orUnder);
  // Call it before a child goes. When the child is the current feature, or lies in it, the father becomes
  // current. Only while HybridBodyAndOGSForDebug is on.
  static HRESULT ManageCurrentFeatureForRemoveChild(ZORBaseUnknown* father, ZORBaseUnknown* child);

  // Puts a shape beside the reference, into the chain of shapes of its body or, with `inCFSView`, of its
  // combining shape. `noOperation`: the caller has opened the host's insertion. Without `follow` the current
  // feature stays as it is.
  static HRESULT InsertInProceduralView(ZORBaseUnknown* feature, ZORBaseUnknown* reference,
                                        ZORBoolean noOperation, ZORBoolean follow, ZORBoolean inCFSView,
                                        ZORMbiPositionForInsertion position);
  // Takes a shape out of its chain. S_FALSE when it has no neighbour there. Without `follow` the current
  // feature stays as it is.
  static HRESULT ExtractFromProceduralView(ZORBaseUnknown* feature, ZORBoolean follow);
  // E_FAIL at the end of the chain.
  static HRESULT GetNextShape(ZORBaseUnknown* feature, ZORBaseUnknown** next);
  static HRESULT GetPreviousShape(ZORBaseUnknown* feature, ZORBaseUnknown** previous);
  static HRESULT ForceOrderedGeometricalSet(ZORBaseUnknown* set);

  // --- Tools: bodies and sets ---

  static HRESULT IsATool(ZORBaseUnknown* object, ZORMbiToolType type, ZORBoolean& answer);
  static HRESULT IsAGeometricalSet(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsAnOrderedGeometricalSet(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsAGeometricalSetOrAnOrderedGeometricalSet(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsASurfacicSet(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsASolidBody(ZORBaseUnknown* object, ZORBoolean& answer);
  // Whether the object is a body that isn't hybrid.
  static HRESULT IsAMechanicalTool(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsAnHybridBody(ZORBaseUnknown* object, ZORBoolean& answer);
  static ZORBoolean IsPrivateTool(ZORBaseUnknown* object);
  // The tool's own kind: a geometrical set, an ordered one, a body or a hybrid body. S_FALSE and none when it
  // can't be told.
  static HRESULT GetToolType(ZORBaseUnknown* tool, ZORMbiToolType& type);
  // Whether what lies in a tool of one kind may be put in a tool of the other.
  static HRESULT IsACompatibleToolType(ZORMbiToolType source, ZORMbiToolType destination,
                                       ZORBoolean& compatible);
  static HRESULT IsAnApplicativePrivateTool(ZORBaseUnknown* tool, ZORBaseUnknown* application,
                                            ZORBoolean& answer);
  // Whether the tool is the main body of its part.
  static HRESULT IsAPartBody(ZORBaseUnknown* tool, ZORBoolean& answer);
  static HRESULT IsAExternalReferencesTool(ZORBaseUnknown* tool, ZORBoolean& answer);
  // Finds the nearest tool of that type that holds the feature, or the feature itself when it is one.
  static HRESULT GetMasterFatherTool(ZORBaseUnknown* feature, ZORISpecObject** tool, ZORMbiToolType type);

  // Makes a tool in the part of the object, under the father (null: the part) and in the container (null: the
  // part's). Positions count from 0; a negative one asks for no particular place.
  static HRESULT CreateTool(ZORBaseUnknown* container, ZORBaseUnknown* object, ZORMbiToolType type,
                            const ZORUnicodeString& name, ZORBaseUnknown* father, ZORIBasicTool** tool,
                            int position);
  static HRESULT CreateTool(ZORBaseUnknown* object, ZORMbiToolType type, const ZORUnicodeString& name,
                            ZORBaseUnknown* father, ZORIBasicTool** tool, int position);
  // Makes a tool without a given name. `makeCurrent` makes it the current feature, which else stays as it
  // was.
  static HRESULT CreateTool(ZORBaseUnknown* container, ZORBaseUnknown* object, ZORBaseUnknown* father,
                            int position, ZORMbiToolType type, ZORBoolean makeCurrent, ZORISpecObject** tool);

  // --- Kinds of features ---

  static HRESULT IsAQORGeom(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsASolid(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsAMechanicalElement(ZORBaseUnknown* object, ZORBoolean& answer);
  static ZORBoolean IsAShapeFeature(ZORBaseUnknown* object);
  static ZORBoolean IsASolidShapeFeature(ZORBaseUnknown* object);
  // A sketch or profile.
  static HRESULT IsAProfilElement(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsAnImport(ZORBaseUnknown* object, ZORBoolean& answer);
  static HRESULT IsAAuthorizedInternalGeneratorFeature(ZORBaseUnknown* object, ZORBoolean& answer);
  // Whether the object is geometry of the kind; E_FAIL when it can't be told.
  static HRESULT IsAGeometricalElement(ZORBaseUnknown* object, const ZORMbiGeomElemType& kind,
                                       ZORBoolean& answer);
  // Whether the object is a boolean operation, be it one of a combining shape, of the host or of another
  // application. `operand` gets what it combines with the body so far.
  static HRESULT IsABooleanOperation(ZORBaseUnknown* object, ZORBoolean& answer,
                                     ZORISpecObject** operand = nullptr);
  // The same, with the type of the operation. With `genericOnly`, only those of combining shapes count. An
  // operation without operand always counts, but its type isn't told.
  static HRESULT IsABooleanOperation(ZORBaseUnknown* object, ZORBoolean& answer,
                                     ZORMbiBooleanOperationType& type, ZORISpecObject** operand,
                                     ZORBoolean genericOnly);
  // Whether the constraint or BRep only concerns results of that specification.
  static HRESULT IsACSTIntenalOf(ZORBaseUnknown* object, ZORBaseUnknown* feature, ZORBoolean& answer);
  // Whether the child is found below the father, also through the operands of boolean operations.
  static HRESULT IsAChildOf(ZORBaseUnknown* child, ZORBaseUnknown* father, ZORBoolean& answer);
  // Whether a boolean operation uses the tool as operand, and which; S_FALSE when the object is no tool.
  static HRESULT IsAToolUsedByBooleanOperation(ZORBaseUnknown* tool, ZORFmToolUsedByBooleanType type,
                                               ZORBoolean& answer, ZORISpecObject** operation);
  // Whether the designer doesn't see the feature by itself.
  static HRESULT IsInternal(ZORBaseUnknown* object, ZORBoolean& answer);

  // --- Removal and copies ---

  // Deletes one feature with its components, but nothing that depends on it. Like RemoveFeature and
  // RemoveFeatures it can't report: after a host error the feature may still be there.
  static void DeleteFeature(ZORBaseUnknown* feature);
  // These remove as the designer's Delete does, with what must go along.
  static void RemoveFeature(ZORBaseUnknown* feature);
  static void RemoveFeatures(const ZORListValZORBaseUnknown_var& features);
  static void RemoveFeatures(const ZORListValZORISpecObject_var& features);
  static HRESULT RemoveObject(ZORBaseUnknown* feature);
  // Whether the pointer is null or its feature was removed. With `release`, TRUE also for an object that
  // nobody holds, not even the caller; the object is freed then.
  static ZORBoolean DeletedObjPointer(ZORBaseUnknown* object, ZORBoolean release);
  static ZORBoolean DeletedObjPointerInList(const ZORListPtrZORBaseUnknown* objects, ZORBoolean release);
  static HRESULT CloneFeature(ZORISpecObject* feature, ZORIContainer* container, ZORISpecObject** clone,
                              ZORBoolean copyProperties);

  // --- Element numbers, interface names, surroundings ---

  // The number under which the document knows the feature; E_FAIL and 0 when there is none.
  static HRESULT GetDiezele(ZORBaseUnknown* object, unsigned int& number);
  static HRESULT GetDiezeleStr(ZORBaseUnknown* object, ZORUnicodeString& text);
  // Orders features by this number, for sorting; those without number come first.
  static int CompareDiezele(ZORBaseUnknown* a, ZORBaseUnknown* b);
  // The feature of that number in the container of the context.
  static HRESULT GetSpecObjFromDiezele(ZORBaseUnknown* context, unsigned int number,
                                       ZORISpecObject** feature);

  // The name of the interface; "ZORBaseUnknown" when it is unknown.
  static const char* GetClassIdFromIID(const IID& iid);
  static const IID* GetIIDFromClassId(const char* className);
  // Orders the names of attributes, for sorting; that of the ordered children comes last.
  static int CompareFunctionalAttributes(const ZORUnicodeString& a, const ZORUnicodeString& b);

  static HRESULT GetPart(ZORBaseUnknown* object, ZORIPrtPart** part);
  static ZORIContainer_var GetSpecContainer(ZORBaseUnknown* object);
  static ZORBoolean IsInSameSpecContainer(ZORBaseUnknown* a, ZORBaseUnknown* b);
  // The feature whose build makes the object.
  static ZORISpecObject_var GetMasterFeature(ZORBaseUnknown* object, ZORMfMasterType type);
  // Combines two transformations: `second` is applied first, then `first`. The caller deletes the new one.
  // Either may be null; S_FALSE and null when both are.
  static HRESULT ComposeTransfo(const ZORMathTransformation* first, const ZORMathTransformation* second,
                                ZORMathTransformation** composed);
  // Position of the object; the identity when it can't move.
  static HRESULT Get4x4Matrix(ZORBaseUnknown* object, ZOR4x4Matrix& matrix);

  // --- Links: who points at a feature, and at whom it points ---

  // Appends a record, for the caller to delete, for each attribute that is linked to this attribute.
  static HRESULT ListPointing(ZORBaseUnknown* feature, ZORISpecAttrKey* key,
                              ZORListPtrZORSpecPointing& records);
  // Appends the features that point at the given one and answer the interface, one entry for each link. With
  // `followAttributes` it goes on with the attributes that take their value from inputs or outputs of this
  // feature, and from there to the next. The lists of keys run parallel: the attribute that points, and the
  // one that it takes its value from (null: it points at the feature itself).
  static HRESULT GetPointingSpec(ZORBaseUnknown* feature, const IID& iid, ZORBoolean followAttributes,
                                 ZORListValZORBaseUnknown_var& pointing,
                                 ZORListValZORISpecAttrKey_var* pointingKeys = nullptr,
                                 ZORListValZORISpecAttrKey_var* pointedKeys = nullptr);
  // Appends the features that the feature's attributes point at. `type` and `status` (ZORMbiAttributeStatus)
  // choose the attributes. When `specs` is null and there is such an attribute, a new list is made, which the
  // caller deletes. With `names` and `indexes`, indexes[i] is the position in `names` and `keys` of the
  // attribute that holds specs[i]; without them each feature is listed once.
  static HRESULT GetAllPointedSpecs(ZORBaseUnknown* feature, const ZORMbiPointedSpecType& type,
                                    ZORListValZORBaseUnknown_var*& specs, const char* interfaceName,
                                    const unsigned int& status, ZORListValZORUnicodeString* names = nullptr,
                                    ZORRawCollint* indexes = nullptr,
                                    ZORListValZORISpecAttrKey_var* keys = nullptr);
  // Appends the keys of the attributes by which one feature points at the other or at what lies under it.
  // S_FALSE when `pointing` points at no feature that `type` and `status` choose; S_OK without keys when it
  // only points at others.
  static HRESULT RetrievePointingAttributesBetweenFeature(ZORBaseUnknown* pointing, ZORBaseUnknown* pointed,
                                                          const ZORMbiPointedSpecType& type,
                                                          ZORListValZORISpecAttrKey_var& keys,
                                                          const char* interfaceName,
                                                          const unsigned int& status);
  // Whether the link is one that the host keeps for its own structure, as a part's to its current feature.
  static ZORBoolean InternalModelLink(ZORISpecAttrAccess* access, ZORISpecAttrKey* key);
  static HRESULT IsReferencedBy(ZORBaseUnknown* feature, ZORBaseUnknown* referencing, ZORBoolean& referenced);
  // Whether nothing that matters points at the feature, so that it may go. Links from `accepted` features
  // don't matter, nor those from elements of another type. `mode`: bits of ZORFmSpecLinkAnalyze. S_FALSE when
  // the feature can't be analysed in this way; the answer is no then.
  static HRESULT NotPointedSpec(ZORBaseUnknown* feature, ZORBoolean& notPointed,
                                const ZORListValZORBaseUnknown_var* accepted, const ZORFmFuncElemType& type,
                                unsigned int mode);
  // Moves the links from the old feature to the new one; S_FALSE when some were left, as in lists, or there
  // were none.
  static HRESULT ReroutePointingFeature(ZORBaseUnknown* oldFeature, ZORBaseUnknown* newFeature);

  // --- Update ---

  // These update or build a feature without raising a host error. The error goes to `error`, for the caller
  // to release; without `error` it is discarded. A failure is answered by S_FALSE, with `failHard` by E_FAIL.
  // The last error that the host had before is kept.
  static HRESULT UpdateWithoutError(ZORBaseUnknown* feature, ZORError** error, ZORBoolean failHard);
  static HRESULT BuildWithoutError(ZORBaseUnknown* feature, ZORError** error, ZORBoolean failHard);

  static HRESULT IsUpToDate(ZORBaseUnknown* feature, ZORBoolean& upToDate);
  // Reads the update stamp; it is -1 when it can't be told.
  static HRESULT GetUpdateStamp(ZORBaseUnknown* feature, int& stamp);
  static HRESULT GetUpdateStamp(ZORBaseUnknown* feature, int& stamp, ZORBoolean& upToDate);
  // Marks a feature, or a single attribute object, for the next update.
  static HRESULT SwapNotUpToDate(ZORBaseUnknown* object);
  // Whether marking the feature makes sense. It makes none for functional results, imports, and features
  // without inputs.
  static HRESULT IsPossibleToSwapNotUpToDate(ZORBaseUnknown* feature, ZORBoolean& possible);
  // Tells the feature that its modifiers may have changed, and tells the same to all that it modifies, itself
  // or through modifiers in it.
  static HRESULT StatusLocalyModifiedMayChange(ZORBaseUnknown* feature);
  // Inverts the attribute "_ModifiedForUndo", so that undo records a change of the feature. The flag has no
  // effect.
  static HRESULT TouchForUndoRedoTransaction(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                             ZORBoolean flag);
  // The feature whose build produces the element's result.
  static HRESULT GetBuildedFeature(ZORBaseUnknown* element, ZORBaseUnknown** feature);

  // Tells why a feature isn't up to date. `features` gets the feature and all that it waits for. Two lists
  // run parallel: `names` has the attributes through which each feature waits, `parents` the position of the
  // feature that led to it (0 for the first). `origins` gets the positions of the features where the change
  // began: all that these point at is up to date. With `skipCFS`, features in combining shapes don't count as
  // origins. The last flag isn't read.
  static HRESULT WhyIsNotUpToDate(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var* features,
                                  ZORListValZORUnicodeString* names, ZORRawCollint* parents,
                                  ZORRawCollint* origins, ZORBoolean skipCFS, ZORBoolean unread);
  // Whether `target` may point at `explored` without closing a cycle. `visited` lists features that needn't
  // be looked at again, and grows with the search; those in `stops` count like the target. `cycle` gets the
  // features on a cycle.
  static HRESULT HasNoSpecCycle(ZORBaseUnknown* target, ZORBaseUnknown* explored,
                                ZORListValZORBaseUnknown_var& visited, ZORBoolean& noCycle,
                                const ZORListValZORBaseUnknown_var* stops = nullptr,
                                ZORListValZORBaseUnknown_var* cycle = nullptr);

  // --- Results and status ---

  // The result that a shape feature or contribution starts from; S_FALSE when it is the first of its chain.
  static HRESULT GetResultIn(ZORBaseUnknown* feature, ZORISpecObject** result);
  // The feature that carries what the object makes; of a body, the result of its last shape. With `hostOnly`
  // a body is asked like any feature.
  static ZORISpecObject_var GetResultOut(ZORBaseUnknown* object, ZORBoolean hostOnly);
  // The feature that the tree shows in place of the given one.
  static HRESULT GetVisibleFeature(ZORBaseUnknown* feature, ZORBaseUnknown** visible);
  // FALSE for a feature that says that the tree hides it and its parameters. If its father says that the
  // parameters are shown, `parametersShown` turns TRUE. Else it stays as it was.
  static ZORBoolean IsVisibleFeature(ZORBaseUnknown* feature, ZORBoolean& parametersShown);
  // Whether the feature is a ghost. `ghost` is TRUE also when the operation fails.
  static HRESULT IsGhost(ZORBaseUnknown* feature, ZORBoolean& ghost);
  // S_FALSE when nothing changes.
  static HRESULT SwapGhostStatus(ZORBaseUnknown* feature, ZORBoolean ghost);

 private:
  class CycleSearch;
  class StatusSearch;

  // Appends the features that make the given one: they point at it through an output attribute.
  static HRESULT GetRootSpec(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& makers);
  // The same as GetAllPointedSpecs, for one attribute. S_FALSE when `type` and `status` leave the attribute
  // out.
  static HRESULT GetAllPointedSpecs0(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                     const ZORMbiPointedSpecType& type, ZORListValZORBaseUnknown_var*& specs,
                                     const char* interfaceName, const unsigned int& status,
                                     ZORListValZORUnicodeString* names, ZORRawCollint* indexes,
                                     ZORListValZORISpecAttrKey_var* keys);
};
