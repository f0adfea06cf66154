// General services on functional elements: their kinds, the functional tree below them, and the operand of
// the combining shape under which they count.
#pragma once

#include "ZORFmCreationMode.h"
#include "ZORFmFuncElemType.h"
#include "ZORIFmInit.h"
#include "ZORIFunctionalServices.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORIBasicTool;
class ZORICFS;
class ZORIFunctionalBody;
class ZORIFunctionalSpecification;
class ZORIMechanicalTool;
class ZORIVisitor;
class ZORPathElement;

class TrevalonServices {
 public:
  // --- Kinds of functional elements. Only those with the interface `interfaceName` count; null: all ---

  // Whether the element is of the kind. For a kind that names a place, such as InSet: whether the element may
  // be placed under the aggregator. For places in sets and specifications, the aggregator may be null: then
  // the answer only depends on the element. For the default specifications of a certain other application,
  // the answer is always no.
  static HRESULT IsAValidFuncElem(ZORBaseUnknown* element, const ZORFmFuncElemType& type, ZORBoolean& valid,
                                  ZORBaseUnknown* aggregator = nullptr, const char* interfaceName = nullptr);
  static ZORBoolean IsAGroup(ZORBaseUnknown* element);
  // Whether the element is a visible surface or wire.
  static ZORBoolean IsAValidQORGeom(ZORBaseUnknown* element);
  // Whether the element is of a family of features from other applications.
  static ZORBoolean IsAQXAFuncFeature(ZORBaseUnknown* element);
  // Whether the element may go under the father though the library's own rules refuse it. The combining
  // shape's application decides. If it leaves that open, the answer is yes when the father or the element is
  // of certain types of other applications. When one of them is of a type that is made for tests, the answer
  // is always yes.
  static ZORBoolean AuthorizedUserElementForAggregation(ZORBaseUnknown* father, ZORBaseUnknown* element);
  // Whether the element is at the newest level. If it is no specification or combining shape, its combining
  // shape of the type `cfsType` is asked. `mode`: the steps of the upgrade to look at. Where the tree doesn't
  // mark elements of older levels, the answer is always yes.
  static HRESULT IsUpgraded(ZORBaseUnknown* element, ZORBoolean& upgraded, unsigned int mode,
                            const ZORUnicodeString& cfsType);

  // --- The functional tree ---

  // Appends the elements of the kind that lie in a functional body, set or specification, and further down.
  // Leaves out results to connect and selections, which the tree hides. The search enters other
  // specifications only for the kinds from All to OtherInSpec19, and never hybrid bodies, ordered geometrical
  // sets or tools in a specification. A null list is made if anything is found. The caller deletes it.
  static HRESULT ListAllFunctionalChildren(ZORBaseUnknown* father, ZORListValZORBaseUnknown_var*& children,
                                           const char* interfaceName, const ZORFmFuncElemType& type);
  // Appends the direct children of the kind, also the hidden ones. A null list is made as soon as the father
  // has children with the interface, even if none is of the kind.
  static HRESULT ListDirectFunctionalChildren(ZORBaseUnknown* father, ZORListValZORBaseUnknown_var*& children,
                                              const char* interfaceName, const ZORFmFuncElemType& type);
  static HRESULT ExistsAtLeastOneElement(ZORBaseUnknown* father, ZORBoolean& exists,
                                         const char* interfaceName, const ZORFmFuncElemType& type);
  // Moves the entries of `toSplit` that are of the kind to `valid`, and the rest to `others`. Both lists must
  // be empty before. An entry that can't be judged stays in `toSplit`, and gives E_FAIL. An empty `toSplit`
  // is refused.
  static HRESULT SplitSpecsList(ZORListValZORBaseUnknown_var& toSplit, ZORListValZORBaseUnknown_var& valid,
                                ZORListValZORBaseUnknown_var& others, ZORFmFuncElemType type,
                                const char* interfaceName);
  // Puts the child into the functional tree, at the place that GetValidTargetDestination finds.
  static HRESULT AddFunctionalChild(ZORBaseUnknown* target, ZORBaseUnknown* child, ZORBaseUnknown* selection,
                                    const ZORBoolean& selectionFirst);
  static HRESULT RemoveFunctionalChild(ZORBaseUnknown* father, ZORBaseUnknown* child);

  // --- Bodies that functional specifications hold ---

  // Whether the element is a body that a functional specification holds or, with `pointed`, points at.
  static HRESULT IsAnAggregatedBody(ZORBaseUnknown* element, ZORBoolean& aggregated,
                                    ZORIFunctionalSpecification** specification = nullptr,
                                    ZORBoolean pointed = FALSE);
  static HRESULT GetAggregatedBody(ZORBaseUnknown* specification, ZORIMechanicalTool** body,
                                   ZORBoolean pointed = FALSE);
  // Begins with the tool that has the result of the element's functional body or, without such a body, with
  // the element's solid body. Goes up to the specification or boolean operation that holds this tool or, with
  // `pointed`, points at it, from there to the next tool, and so on. `tools` gets the tools for which a
  // specification or operation was found, and `links` gets in parallel what was found.
  static HRESULT GetAllChainAggregatedBody(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& tools,
                                           ZORListValZORBaseUnknown_var* links = nullptr,
                                           ZORBoolean pointed = FALSE);
  // The nearest functional specification around the element or, inside a combining shape, the functional
  // body. E_FAIL when the element lies in a body that this specification holds. The flag isn't read.
  static HRESULT RetrieveFuncSpecOrFuncBodyAggregator(ZORBaseUnknown* element, ZORBaseUnknown** aggregator,
                                                      ZORBoolean unread);

  // --- Where new elements go ---

  // Finds the feature that receives the element.
  static HRESULT GetValidTargetDestination(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                           ZORPathElement* path, const ZORBoolean& search,
                                           ZORBaseUnknown** destination, ZORBoolean& setFromPath,
                                           ZORBoolean& rootSet, int& position);
  // The functional set or body that receives a pasted element. `mode` tells whether a body may be made when
  // none is valid. `status`: bits of ZORFmFuncBodyStatus.
  static HRESULT CreateOrRetrieveValidRootFuncElem(ZORBaseUnknown* source, ZORBaseUnknown* target,
                                                   ZORMbiPositionForInsertion position,
                                                   ZORBaseUnknown* original, unsigned int status,
                                                   const ZORFmCreationMode& mode, ZORISpecObject** root,
                                                   ZORBoolean& bodyCreated);
  // Finds the feature to make current after an insertion. If the element lies where the designer works, at
  // any depth, the current feature stays current. Else the set around the element is taken, and for a root
  // set its functional body. The element's tool is taken when there is no set around the element, or when the
  // current feature belongs to no functional body.
  static HRESULT GetInWorkObjectAfterInsertion(ZORBaseUnknown* inserted, ZORISpecObject** inWork);
  // Finds the current tool of the part. When this is a main functional set, or a set in it, finds the tool
  // around the main set, if there is one.
  static HRESULT GetCurrentTool(ZORBaseUnknown* element, ZORISpecObject** tool);
  // Finds the tool that holds the element's functional body. For a specification in a body of the old form,
  // finds the tool that holds the body's result. A tool right under the part or outside of functional bodies
  // gives itself, and so does a body that a specification holds.
  static HRESULT GetExternalTool(ZORBaseUnknown* element, ZORISpecObject** tool);

  // --- Imports ---

  // Finds the counterpart that an import has for a feature of its source: the element of the target's
  // combining shape for the same operand, or a piece of the import. An import that isn't made of pieces has
  // counterparts only for elements of combining shapes: E_NOTIMPL for other features.
  static HRESULT RetrieveTargetFeature(ZORBaseUnknown* import, ZORBaseUnknown* sourceElement,
                                       ZORBaseUnknown* targetElement, ZORBaseUnknown* sourceCFS,
                                       ZORBaseUnknown* targetCFS, ZORISpecObject* source,
                                       ZORISpecObject** target);
  // Finds the counterparts of several features of the source, and appends them. S_OK when all are found.
  static HRESULT RetrieveTargetFeatures(ZORBaseUnknown* import, ZORBaseUnknown* sourceElement,
                                        ZORBaseUnknown* targetElement, ZORBaseUnknown* sourceCFS,
                                        ZORBaseUnknown* targetCFS,
                                        const ZORListValZORISpecObject_var& sources,
                                        ZORListValZORISpecObject_var& targets);

  // --- Operands of the combining shape ---

  // The operand that an element belongs to and, when asked for, the combining-shape element of that operand,
  // which the caller presets to null. It stays null for a sub result, and may do so without combining shape.
  // E_UNEXPECTED for an element that may have several operands, such as a specification. An ordinary body
  // or geometrical set gives S_OK and an empty name.
  static HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& operand,
                                ZORBaseUnknown** cfe = nullptr);
  // Appends the operands into which boolean operations take the element's solid; the combining shape itself
  // is called "CFS". In parallel, `fathers` gets the elements of these operands or the combining shape, and
  // `operations` the boolean operations. Without `fathers`, `operations` gets nothing.
  static HRESULT GetListOfFatherOperandName(ZORBaseUnknown* element, ZORListValZORUnicodeString& operands,
                                            ZORListValZORBaseUnknown_var* fathers = nullptr,
                                            ZORListValZORBaseUnknown_var* operations = nullptr);
  // Appends the boolean operations right under a combining shape or one of its elements. Without
  // `directOnly`, also appends those under the second operands of these operations, and so on.
  static HRESULT GetBooleanOperationList(ZORBaseUnknown* element, ZORListValZORISpecObject_var& operations,
                                         ZORBoolean directOnly);

  // --- After an element came under another father. `selected` and `prepareMode` aren't read ---

  // When the element came from `otherBody`, selections in its geometric children may still have that body as
  // support. They get the functional body around the target instead.
  static HRESULT InitAllImpactedBrepAfterAggregation(ZORBaseUnknown* target, ZORBaseUnknown* element,
                                                     const ZORIFmInit::FMAggregation& kind,
                                                     ZORListValZORBaseUnknown_var* selected,
                                                     unsigned int prepareMode, ZORBaseUnknown* cfs,
                                                     ZORIFunctionalBody* otherBody);
  // In one geometric child of the element, gives selections that have `otherBody` as support the new support
  // `body`: the functional body around the target.
  static HRESULT ManageBrepSupportIfNecessary(ZORBaseUnknown* target, ZORBaseUnknown* element,
                                              ZORBaseUnknown* child, const ZORIFmInit::FMAggregation& kind,
                                              ZORListValZORBaseUnknown_var* selected,
                                              unsigned int prepareMode, ZORIFunctionalBody* body,
                                              ZORIFunctionalBody* otherBody);
  // Lets the specifications that point at the moved one from other combining shapes adapt themselves.
  static HRESULT InitAllImpactedElementsByMove(ZORIFunctionalSpecification* specification, ZORICFS* cfs,
                                               ZORIFunctionalBody* body,
                                               const ZORIFmInit::FMAggregation& kind,
                                               unsigned int prepareMode, ZORIFunctionalBody* otherBody);

  // --- Status and update ---

  // Whether linking the element to the target would close a cycle of updates; `cycle` is TRUE also when that
  // can't be told. When asked for, appends features of this cycle. S_FALSE, and no cycle, for an element
  // without father and, with DetectUpdateCycle_WithCFE, for a specification in a template.
  static HRESULT DetectPotentialUpdateCycle(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                            ZORBoolean& cycle,
                                            const ZORIFunctionalServices::FMDetectUpdateCycle& mode,
                                            ZORListValZORBaseUnknown_var* cycleElements = nullptr);
  // Appends the combining-shape elements of the operands that the specification may connect to: those of the
  // given combining shape, or of its own.
  static HRESULT GetImplicitLinkedBuckets(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var& cfes,
                                          ZORICFS* cfs = nullptr);
  // Whether the element is active or modifies others. But the answer is no when a modifier shows a result of
  // its own in place of one of the element's.
  static HRESULT EvaluateTransparentStatus(ZORBaseUnknown* element, ZORBoolean& transparent);
  // Switches what the element holds on or off, not the element itself. After a failure, a part of it may have
  // been switched.
  static HRESULT ActivateOrDeactivateComponent(ZORBaseUnknown* element, ZORBoolean active,
                                               ZORBoolean allLevels, ZORBoolean updateResult);

  // --- Parameters ---

  // Calls the visitor for the parameters that the feature and its children publish, and for the children.
  // Without a `visitor`, hides these parameters.
  static HRESULT HideParms(ZORBaseUnknown* feature, ZORIVisitor* visitor = nullptr);

  // --- Inputs that a specification does without while it is a ghost ---

  // Makes the attributes that point at the element's inputs neutral, so that it doesn't depend on these;
  // attributes named in `kept` stay as they are. If the element is a modifier, only links to specifications
  // that it doesn't modify become neutral. The `further` features lose all their inputs in this
  // way. Each feature remembers which attributes were changed.
  static HRESULT SwapINAttributesToNeutral(ZORBaseUnknown* element, const ZORListValZORUnicodeString& kept,
                                           const ZORListValZORBaseUnknown_var& further);
  static HRESULT RestoreNeutralAttributeToIn(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& further);
  // Whether attributes of the element wait to be restored.
  static HRESULT SwappedAttributesCorrupted(ZORBaseUnknown* element, ZORBoolean& corrupted);

  // --- Links that are kept or listed ---

  // A specification may list features in its attribute "_InternalFeatures". The next two functions enter a
  // feature in this list, or take it out. E_FAIL when the specification's type has no such attribute.
  static HRESULT AddLinkWithInternalFeature(ZORBaseUnknown* specification, ZORISpecObject* feature);
  static HRESULT RemoveLinkWithInternalFeature(ZORBaseUnknown* specification, ZORISpecObject* feature);
  // Gives a new list of the features that the specification's attribute lists; E_FAIL when there are none.
  static HRESULT GetAllInternalFeatures(ZORBaseUnknown* specification,
                                        ZORListValZORBaseUnknown_var** features);
  // Lists a linked element once in `elements`. When it is new there, the optional lists get the name and
  // status of the link, and `pointing`. As `pointing`, the library passes the functional body that the link
  // leads to. Names are only listed together with `nameNumbers`, which numbers them by `nameCounter`.
  // `second` is a further feature that belongs to the link, such as a selection, or null. `seconds` lists
  // each of these once, and `secondIndexes` the position of its element in `elements`.
  static void AddLinkStatusInList(
      ZORBaseUnknown* element, ZORBaseUnknown* pointing, const ZORUnicodeString& name, int& nameCounter,
      ZORBaseUnknown* second, ZORListValZORBaseUnknown_var*& elements, const unsigned int& status,
      ZORListValZORUnicodeString* names = nullptr, ZORRawCollint* nameNumbers = nullptr,
      ZORListValZORBaseUnknown_var** pointingElements = nullptr, ZORRawCollint* statuses = nullptr,
      ZORListValZORBaseUnknown_var* seconds = nullptr, ZORRawCollint* secondIndexes = nullptr);

 private:
  // One step of GetAllChainAggregatedBody: appends the tool, and to `links` the specification or boolean
  // operation that uses it. `next` gets the next tool of the chain: after a specification the tool with the
  // result of its functional body, after an operation the body that holds the operation. When the chain ends
  // at the tool, the answer is S_FALSE, and nothing is appended.
  static HRESULT AddInChainAggregatedBody(ZORBaseUnknown* tool, ZORIBasicTool** next,
                                          ZORListValZORBaseUnknown_var& tools,
                                          ZORListValZORBaseUnknown_var* links, ZORBoolean pointed);
  static HRESULT IsABasicFuncElem(ZORBaseUnknown* element, const ZORFmFuncElemType& type, ZORBoolean& basic);
};
