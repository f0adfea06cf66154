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
  // --- The tree: each feature has at most one father, whose ordered children have positions from 1 ---

  // Puts the child before the reference or, by default, after it. When the reference is no child of the
  // father, the new one comes last.
  static HRESULT AddChild(ZORBaseUnknown* father, ZORBaseUnknown* child, ZORBaseUnknown* reference,
                          ZORMbiPositionForInsertion position);
  // Puts the child at that position; it may be a child of the father already. E_FAIL when it already has this
  // position. When the father refuses a new child, the last error says so. AppendChild and PrependChild tell
  // a refusal in the same way.
  static HRESULT AddChildAtPosition(ZORBaseUnknown* father, ZORBaseUnknown* child, int position);
  static HRESULT AppendChild(ZORBaseUnknown* father, ZORBaseUnknown* child);
  static HRESULT PrependChild(ZORBaseUnknown* father, ZORBaseUnknown* child);
  // Takes a feature from its father; S_FALSE when it had none.
  static HRESULT Disaggregate(ZORBaseUnknown* feature);

  // The nearest ancestor that answers the interface, as that interface. The feature itself doesn't count.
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

  // Appends the features that lie right under this one and answer the interface; S_FALSE without any. With
  // `fixedOrder` they come in the order of their attributes' names, and the ordered children last.
  static HRESULT GetComponents(ZORBaseUnknown* feature, const IID& iid,
                               ZORListValZORBaseUnknown_var& components, ZORBoolean fixedOrder);
  // Appends the features at all depths under this one that answer the interface, each before those under it.
  // A search for BRep features leaves out those that lie right under another one. `allBReps` lists them, too,
  // but only right under the given feature. `fixedOrder` also sorts only what lies right under the given
  // feature. S_FALSE only when nothing at all lies under it.
  static HRESULT GetAllComponents(ZORBaseUnknown* feature, const IID& iid,
                                  ZORListValZORBaseUnknown_var& components, ZORBoolean allBReps,
                                  ZORBoolean fixedOrder);
  // Appends the elements that a functional specification keeps inside; `kinds` are ZORFmInternalFuncElemType
  // bits.
  static HRESULT GetListOfInternalFuncElem(ZORBaseUnknown* specification,
                                           ZORListValZORBaseUnknown_var& elements, unsigned int kinds);

  // --- The current feature of a part, and chains of shapes ---

  // S_OK also when the part has no current feature.
  static HRESULT GetCurrentFeature(ZORBaseUnknown* object, ZORISpecObject** feature);
  // Makes the feature current, for a root set its functional body. S_FALSE when the feature was current
  // already. S_OK doesn't tell whether the host has accepted the feature: read the current one back.
  static HRESULT SetCurrentFeature(ZORBaseUnknown* feature, ZORBaseUnknown* context);
  // Whether the feature is the current one or, with `orUnder`, lies under it.
  static HRESULT IsCurrentFeature(ZORBaseUnknown* feature, ZORBoolean& current, ZORBoolean orUnder);
  // Call it before a child is removed. When the child is the current feature, or lies in it, the father
  // becomes current (see SetCurrentFeature). While the flag HybridBodyAndOGSForDebug is off, nothing happens.
  static HRESULT ManageCurrentFeatureForRemoveChild(ZORBaseUnknown* father, ZORBaseUnknown* child);

  // Puts a solid into the chain of shapes of a body or, with `inCFSView`, of a combining shape. A surface
  // only gets its place in the tree. When the reference holds shapes itself, the feature goes into it, else
  // behind it. `noOperation`: the caller has already told the host that an insertion begins. Without `follow`
  // the current feature stays as it is.
  static HRESULT InsertInProceduralView(ZORBaseUnknown* feature, ZORBaseUnknown* reference,
                                        ZORBoolean noOperation, ZORBoolean follow, ZORBoolean inCFSView,
                                        ZORMbiPositionForInsertion position);
  // Takes a shape out of its chain. S_FALSE when it has no neighbour there. Without `follow` the current
  // feature stays as it is.
  static HRESULT ExtractFromProceduralView(ZORBaseUnknown* feature, ZORBoolean follow);
  // These answer E_FAIL when there is no such shape.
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
  // Whether the object is a tool that an application keeps to itself.
  static ZORBoolean IsPrivateTool(ZORBaseUnknown* object);
  // The tool's own kind: a geometrical set, an ordered one, a body or a hybrid body. When it can't be told,
  // the answer is S_FALSE, with ZORMbiToolType_None.
  static HRESULT GetToolType(ZORBaseUnknown* tool, ZORMbiToolType& type);
  // Whether what lies in a tool of one kind may be put in a tool of the other.
  static HRESULT IsACompatibleToolType(ZORMbiToolType source, ZORMbiToolType destination,
                                       ZORBoolean& compatible);
  // Asks the tool whether `application` is an element of a combining shape. When the tool can't tell, the
  // answer is no.
  static HRESULT IsAnApplicativePrivateTool(ZORBaseUnknown* tool, ZORBaseUnknown* application,
                                            ZORBoolean& answer);
  // Whether the tool is the main body of its part.
  static HRESULT IsAPartBody(ZORBaseUnknown* tool, ZORBoolean& answer);
  static HRESULT IsAExternalReferencesTool(ZORBaseUnknown* tool, ZORBoolean& answer);
  // Finds the nearest tool of that type that holds the feature, or the feature itself when it is one.
  static HRESULT GetMasterFatherTool(ZORBaseUnknown* feature, ZORISpecObject** tool, ZORMbiToolType type);

  // Makes a tool in the part of the object, under the father (null: the part) and in the container (null: the
  // part's). Positions count from 0; with a negative one the tool comes last.
  static HRESULT CreateTool(ZORBaseUnknown* container, ZORBaseUnknown* object, ZORMbiToolType type,
                            const ZORUnicodeString& name, ZORBaseUnknown* father, ZORIBasicTool** tool,
                            int position);
  static HRESULT CreateTool(ZORBaseUnknown* object, ZORMbiToolType type, const ZORUnicodeString& name,
                            ZORBaseUnknown* father, ZORIBasicTool** tool, int position);
  // Makes a tool that gets no name from the caller. With `makeCurrent` the tool becomes the current feature,
  // else the current feature stays the same.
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
  // Whether the object is a feature of the host that may lie in a specification to make its results.
  static HRESULT IsAAuthorizedInternalGeneratorFeature(ZORBaseUnknown* object, ZORBoolean& answer);
  // Whether the object is geometry of the kind; E_FAIL when it can't be told.
  static HRESULT IsAGeometricalElement(ZORBaseUnknown* object, const ZORMbiGeomElemType& kind,
                                       ZORBoolean& answer);
  // Whether the object is a boolean operation, be it one of a combining shape, of the host or of another
  // application. `operand` gets what it combines with the body so far.
  static HRESULT IsABooleanOperation(ZORBaseUnknown* object, ZORBoolean& answer,
                                     ZORISpecObject** operand = nullptr);
  // Whether the object is a boolean operation, and of which type. An operation without operand has no type.
  // `operand` mustn't be null here. With `genericOnly`, the answer is no for an operation that has an
  // operand, but belongs to no combining shape.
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

  // Deletes one feature with its components, and what they contribute to combining shapes. Other features
  // that depend on it stay. Like RemoveFeature and RemoveFeatures it can't report a failure: the feature may
  // still be there afterwards.
  static void DeleteFeature(ZORBaseUnknown* feature);
  // These remove features as the designer's Delete does, together with what can't stay without them.
  static void RemoveFeature(ZORBaseUnknown* feature);
  static void RemoveFeatures(const ZORListValZORBaseUnknown_var& features);
  static void RemoveFeatures(const ZORListValZORISpecObject_var& features);
  static HRESULT RemoveObject(ZORBaseUnknown* feature);
  // Whether the pointer is null, or has no living feature behind it. With `release`, TRUE also for an object
  // that nobody holds, not even the caller; the object is freed then.
  static ZORBoolean DeletedObjPointer(ZORBaseUnknown* object, ZORBoolean release);
  static ZORBoolean DeletedObjPointerInList(const ZORListPtrZORBaseUnknown* objects, ZORBoolean release);
  static HRESULT CloneFeature(ZORISpecObject* feature, ZORIContainer* container, ZORISpecObject** clone,
                              ZORBoolean copyProperties);

  // --- Element numbers, interface names, surroundings ---

  // The number under which the document knows the feature; E_FAIL and 0 when there is none.
  static HRESULT GetDiezele(ZORBaseUnknown* object, unsigned int& number);
  static HRESULT GetDiezeleStr(ZORBaseUnknown* object, ZORUnicodeString& text);
  // Compares features by this number: negative when that of `a` is the smaller one. Features without number
  // count as smaller than all others.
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
  // The feature that makes the object as its result; null when there is none.
  static ZORISpecObject_var GetMasterFeature(ZORBaseUnknown* object, ZORMfMasterType type);
  // Combines two transformations: `second` is applied first, then `first`. The caller deletes the new one.
  // Either may be null; S_FALSE and null when both are.
  static HRESULT ComposeTransfo(const ZORMathTransformation* first, const ZORMathTransformation* second,
                                ZORMathTransformation** composed);
  // Position of the object; the identity when it can't move.
  static HRESULT Get4x4Matrix(ZORBaseUnknown* object, ZOR4x4Matrix& matrix);

  // --- Links: who points at a feature, and at whom it points ---

  // Appends a record, for the caller to delete, for each attribute that is linked to the attribute `key`.
  static HRESULT ListPointing(ZORBaseUnknown* feature, ZORISpecAttrKey* key,
                              ZORListPtrZORSpecPointing& records);
  // Appends the features that answer the interface and hold `feature` or point at it, one entry for each
  // link. `followAttributes` adds the features with an attribute that takes its value from an input or output
  // of `feature`, directly or through other inputs and outputs. Features in the clipboard are left out. For
  // each entry, `pointingKeys` gets the attribute with the link, and `pointedKeys` the attribute that this
  // one takes its value from (null: the link leads to the feature itself).
  static HRESULT GetPointingSpec(ZORBaseUnknown* feature, const IID& iid, ZORBoolean followAttributes,
                                 ZORListValZORBaseUnknown_var& pointing,
                                 ZORListValZORISpecAttrKey_var* pointingKeys = nullptr,
                                 ZORListValZORISpecAttrKey_var* pointedKeys = nullptr);
  // Appends the features that the feature's attributes hold or point at. `type` and `status`
  // (ZORMbiAttributeStatus) choose the attributes. When `specs` is null, it may get a new list, which the
  // caller deletes. With `names` and `indexes`, indexes[i] is the position in `names` and `keys` of the
  // attribute with specs[i]; without them each feature is listed once.
  static HRESULT GetAllPointedSpecs(ZORBaseUnknown* feature, const ZORMbiPointedSpecType& type,
                                    ZORListValZORBaseUnknown_var*& specs, const char* interfaceName,
                                    const unsigned int& status, ZORListValZORUnicodeString* names = nullptr,
                                    ZORRawCollint* indexes = nullptr,
                                    ZORListValZORISpecAttrKey_var* keys = nullptr);
  // Finds the links from one feature to the other, or to what lies under it, and appends for each link the
  // key of its attribute. `type`, `status` and `interfaceName` choose the links that are looked at. S_FALSE
  // when they choose no link; S_OK without keys when all chosen links lead elsewhere.
  static HRESULT RetrievePointingAttributesBetweenFeature(ZORBaseUnknown* pointing, ZORBaseUnknown* pointed,
                                                          const ZORMbiPointedSpecType& type,
                                                          ZORListValZORISpecAttrKey_var& keys,
                                                          const char* interfaceName,
                                                          const unsigned int& status);
  // Whether the link is one of these, which the host keeps for its own structure: a tool's to its children or
  // result, a part's to its current feature, a 2D constraint's to its father.
  static ZORBoolean InternalModelLink(ZORISpecAttrAccess* access, ZORISpecAttrKey* key);
  static HRESULT IsReferencedBy(ZORBaseUnknown* feature, ZORBaseUnknown* referencing, ZORBoolean& referenced);
  // Whether nothing that matters points at the feature, so that it may go. Links from `accepted` features
  // don't matter, nor those from elements that aren't of `type`. `mode`, with bits of ZORFmSpecLinkAnalyze,
  // tells how links are found, and what else is checked. S_FALSE when the feature can't be analysed in this
  // way; the answer is no then.
  static HRESULT NotPointedSpec(ZORBaseUnknown* feature, ZORBoolean& notPointed,
                                const ZORListValZORBaseUnknown_var* accepted, const ZORFmFuncElemType& type,
                                unsigned int mode);
  // Lets what points at the old feature point at the new one. S_FALSE when there were no links, or when some
  // still lead to the old feature, as those in lists do.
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
  // Marks a feature for the next update. For an attribute object, the features that it refers to are marked.
  static HRESULT SwapNotUpToDate(ZORBaseUnknown* object);
  // The answer is no for functional results, main sets with result, linked imports, and features without
  // inputs.
  static HRESULT IsPossibleToSwapNotUpToDate(ZORBaseUnknown* feature, ZORBoolean& possible);
  // Call it when the feature is switched on or off, hidden or shown. With the next update, its modifiers look
  // again at what they modify.
  static HRESULT StatusLocalyModifiedMayChange(ZORBaseUnknown* feature);
  // Inverts the attribute "_ModifiedForUndo", so that undo records a change. `flag` isn't read.
  static HRESULT TouchForUndoRedoTransaction(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                             ZORBoolean flag);
  // The feature that makes the element as its result; the element itself when there is none.
  static HRESULT GetBuildedFeature(ZORBaseUnknown* element, ZORBaseUnknown** feature);

  // Tells why a feature isn't up to date. `features` gets the feature and those that it waits for. For each
  // of them, `names` gets the attributes through which it waits, and `parents` the position of the feature
  // that led to it (0 for the first). `origins` gets the positions of the features without late inputs: the
  // change began among them. With `skipCFS`, `origins` leaves out features in combining shapes. The last flag
  // isn't read.
  static HRESULT WhyIsNotUpToDate(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var* features,
                                  ZORListValZORUnicodeString* names, ZORRawCollint* parents,
                                  ZORRawCollint* origins, ZORBoolean skipCFS, ZORBoolean unread);
  // Whether `target` may point at `explored` without closing a cycle. `visited` lists features that needn't
  // be looked at again, and grows with the search; those in `stops` count like the target. When there is a
  // cycle, `cycle` gets the target or stop that was reached, and the features on the way to it.
  static HRESULT HasNoSpecCycle(ZORBaseUnknown* target, ZORBaseUnknown* explored,
                                ZORListValZORBaseUnknown_var& visited, ZORBoolean& noCycle,
                                const ZORListValZORBaseUnknown_var* stops = nullptr,
                                ZORListValZORBaseUnknown_var* cycle = nullptr);

  // --- Results and status ---

  // The result that a shape feature or contribution starts from; S_FALSE when it is the first of its chain.
  static HRESULT GetResultIn(ZORBaseUnknown* feature, ZORISpecObject** result);
  // The feature that carries the result of a shape: a separate one, or the shape itself. A body has the
  // result of its last shape. When this last shape is itself only the result of another feature, the body has
  // no result, unless `hostOnly` is set.
  static ZORISpecObject_var GetResultOut(ZORBaseUnknown* object, ZORBoolean hostOnly);
  // The feature itself or, when the tree hides it, its nearest ancestor that the tree shows.
  static HRESULT GetVisibleFeature(ZORBaseUnknown* feature, ZORBaseUnknown** visible);
  // FALSE for a feature that says that the tree hides it and its parameters. If its father says that the
  // parameters are shown, `parametersShown` turns TRUE. Else `parametersShown` stays as it was.
  static ZORBoolean IsVisibleFeature(ZORBaseUnknown* feature, ZORBoolean& parametersShown);
  // Whether the feature is a ghost. `ghost` is TRUE also when the operation fails.
  static HRESULT IsGhost(ZORBaseUnknown* feature, ZORBoolean& ghost);
  // S_FALSE when nothing changes.
  static HRESULT SwapGhostStatus(ZORBaseUnknown* feature, ZORBoolean ghost);

 private:
  class CycleSearch;
  class StatusSearch;

  // Appends the features that make the given one: they hold it in an output attribute, or point at it from
  // there.
  static HRESULT GetRootSpec(ZORBaseUnknown* feature, ZORListValZORBaseUnknown_var& makers);
  // Appends the features that this one attribute holds or points at, as GetAllPointedSpecs does for all
  // attributes.
  static HRESULT GetAllPointedSpecs0(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                     const ZORMbiPointedSpecType& type, ZORListValZORBaseUnknown_var*& specs,
                                     const char* interfaceName, const unsigned int& status,
                                     ZORListValZORUnicodeString* names, ZORRawCollint* indexes,
                                     ZORListValZORISpecAttrKey_var* keys);
};
