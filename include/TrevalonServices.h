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
  // --- Kinds of functional elements. An interface name is that of a class; null takes any ---

  // Whether the element is of the kind and, for the kinds "In...", may be placed under the aggregator. A
  // default specification is of no kind.
  static HRESULT IsAValidFuncElem(ZORBaseUnknown* element, const ZORFmFuncElemType& type, ZORBoolean& valid,
                                  ZORBaseUnknown* aggregator = nullptr, const char* interfaceName = nullptr);
  static ZORBoolean IsAGroup(ZORBaseUnknown* element);
  // A visible surface, curve or point.
  static ZORBoolean IsAValidQORGeom(ZORBaseUnknown* element);
  // Whether the element is of a family of features from other applications.
  static ZORBoolean IsAQXAFuncFeature(ZORBaseUnknown* element);
  // Whether the element may go under the father though the library's own rules refuse it. The combining
  // shape's application decides. While it leaves that open, some types of other applications may. Types that
  // are made for tests always may.
  static ZORBoolean AuthorizedUserElementForAggregation(ZORBaseUnknown* father, ZORBaseUnknown* element);
  // Whether the element, or its combining shape of that type, is at the newest level. `mode`: the steps of
  // the upgrade to look at. The answer is yes, with S_FALSE, when its type doesn't show older levels in the
  // tree.
  static HRESULT IsUpgraded(ZORBaseUnknown* element, ZORBoolean& upgraded, unsigned int mode,
                            const ZORUnicodeString& cfsType);

  // --- The functional tree ---

  // Appends the elements of the kind at all depths. A null list is made if there are any, and stays null if
  // there are none. The caller deletes it.
  static HRESULT ListAllFunctionalChildren(ZORBaseUnknown* father, ZORListValZORBaseUnknown_var*& children,
                                           const char* interfaceName, const ZORFmFuncElemType& type);
  // The same for direct children. Here a null list is made as soon as the father has children with that
  // interface, even if none is of the kind.
  static HRESULT ListDirectFunctionalChildren(ZORBaseUnknown* father, ZORListValZORBaseUnknown_var*& children,
                                              const char* interfaceName, const ZORFmFuncElemType& type);
  static HRESULT ExistsAtLeastOneElement(ZORBaseUnknown* father, ZORBoolean& exists,
                                         const char* interfaceName, const ZORFmFuncElemType& type);
  // Moves each entry of the list to one of the other two, which must be empty; what can't be judged stays,
  // and gives E_FAIL. An empty list is refused.
  static HRESULT SplitSpecsList(ZORListValZORBaseUnknown_var& toSplit, ZORListValZORBaseUnknown_var& valid,
                                ZORListValZORBaseUnknown_var& others, ZORFmFuncElemType type,
                                const char* interfaceName);
  // Puts the child into the functional tree, at the place that the target or the selection leads to.
  static HRESULT AddFunctionalChild(ZORBaseUnknown* target, ZORBaseUnknown* child, ZORBaseUnknown* selection,
                                    const ZORBoolean& selectionFirst);
  static HRESULT RemoveFunctionalChild(ZORBaseUnknown* father, ZORBaseUnknown* child);

  // --- Bodies that functional specifications hold ---

  // Whether the element is a body that lies under a functional specification or, with `pointed`, that such a
  // specification points at.
  static HRESULT IsAnAggregatedBody(ZORBaseUnknown* element, ZORBoolean& aggregated,
                                    ZORIFunctionalSpecification** specification = nullptr,
                                    ZORBoolean pointed = FALSE);
  static HRESULT GetAggregatedBody(ZORBaseUnknown* specification, ZORIMechanicalTool** body,
                                   ZORBoolean pointed = FALSE);
  // Goes up from the element's tool, from body to body: each is held by a specification or used by a boolean
  // operation, which leads to the next one. `tools` gets the bodies, `links` in parallel these specifications
  // and operations.
  static HRESULT GetAllChainAggregatedBody(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& tools,
                                           ZORListValZORBaseUnknown_var* links = nullptr,
                                           ZORBoolean pointed = FALSE);
  // The functional specification that the element belongs to or, inside a combining shape, the functional
  // body. E_FAIL for what lies in a body that a specification holds. The flag isn't read.
  static HRESULT RetrieveFuncSpecOrFuncBodyAggregator(ZORBaseUnknown* element, ZORBaseUnknown** aggregator,
                                                      ZORBoolean unread);

  // --- Where new elements go ---

  static HRESULT GetValidTargetDestination(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                           ZORPathElement* path, const ZORBoolean& search,
                                           ZORBaseUnknown** destination, ZORBoolean& setFromPath,
                                           ZORBoolean& rootSet, int& position);
  // The functional set or body that receives a pasted element. When none is valid, a body is made, if `mode`
  // allows that. `status`: bits of ZORFmFuncBodyStatus.
  static HRESULT CreateOrRetrieveValidRootFuncElem(ZORBaseUnknown* source, ZORBaseUnknown* target,
                                                   ZORMbiPositionForInsertion position,
                                                   ZORBaseUnknown* newElement, unsigned int status,
                                                   const ZORFmCreationMode& mode, ZORISpecObject** root,
                                                   ZORBoolean& bodyCreated);
  // Finds the feature to make current after an insertion. This is the present current feature when the
  // element was put into the same set, else the set that took the element in. When the current feature lies
  // outside of functional bodies, or the element outside of functional sets, it is the element's tool.
  static HRESULT GetInWorkObjectAfterInsertion(ZORBaseUnknown* inserted, ZORISpecObject** inWork);
  // The current tool of the part, as the tree shows it.
  static HRESULT GetCurrentTool(ZORBaseUnknown* element, ZORISpecObject** tool);
  static HRESULT GetExternalTool(ZORBaseUnknown* element, ZORISpecObject** tool);

  // --- Imports ---

  // Finds the counterpart that an import has for a feature of its source: the element of the target's
  // combining shape for the same operand, or the elementary import. An import without elementary imports only
  // has counterparts for elements of combining shapes: E_NOTIMPL for other features.
  static HRESULT RetrieveTargetFeature(ZORBaseUnknown* import, ZORBaseUnknown* sourceElement,
                                       ZORBaseUnknown* targetElement, ZORBaseUnknown* sourceCFS,
                                       ZORBaseUnknown* targetCFS, ZORISpecObject* source,
                                       ZORISpecObject** target);
  // The same for several features: appends what is found; S_OK when all are.
  static HRESULT RetrieveTargetFeatures(ZORBaseUnknown* import, ZORBaseUnknown* sourceElement,
                                        ZORBaseUnknown* targetElement, ZORBaseUnknown* sourceCFS,
                                        ZORBaseUnknown* targetCFS,
                                        const ZORListValZORISpecObject_var& sources,
                                        ZORListValZORISpecObject_var& targets);

  // --- Operands of the combining shape ---

  // The operand that an element belongs to and, when asked for, the combining-shape element of that operand,
  // which the caller presets to null. E_UNEXPECTED for an element that may have several operands, such as a
  // specification. A tool outside of combining shapes gives S_OK and an empty name.
  static HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& operand,
                                ZORBaseUnknown** cfe = nullptr);
  // Appends the operands into which boolean operations take the element; the combining shape itself is called
  // "CFS". In parallel, `fathers` gets the elements of these operands or the combining shape, and
  // `operations` the boolean operations. Without `fathers`, `operations` gets nothing.
  static HRESULT GetListOfFatherOperandName(ZORBaseUnknown* element, ZORListValZORUnicodeString& operands,
                                            ZORListValZORBaseUnknown_var* fathers = nullptr,
                                            ZORListValZORBaseUnknown_var* operations = nullptr);
  // Appends the boolean operations under a combining shape or one of its elements, with those of their
  // operands unless only direct ones are asked for.
  static HRESULT GetBooleanOperationList(ZORBaseUnknown* element, ZORListValZORISpecObject_var& operations,
                                         ZORBoolean directOnly);

  // --- After an element came under another father. `selected` and `prepareMode` aren't read ---

  // Selections inside the element whose support is `otherBody`, where the element came from, get the
  // functional body around the target as support.
  static HRESULT InitAllImpactedBrepAfterAggregation(ZORBaseUnknown* target, ZORBaseUnknown* element,
                                                     const ZORIFmInit::FMAggregation& kind,
                                                     ZORListValZORBaseUnknown_var* selected,
                                                     unsigned int prepareMode, ZORBaseUnknown* cfs,
                                                     ZORIFunctionalBody* otherBody);
  // The same for one geometric child of the element; `body` is the one around the target.
  static HRESULT ManageBrepSupportIfNecessary(ZORBaseUnknown* target, ZORBaseUnknown* element,
                                              ZORBaseUnknown* child, const ZORIFmInit::FMAggregation& kind,
                                              ZORListValZORBaseUnknown_var* selected,
                                              unsigned int prepareMode, ZORIFunctionalBody* body,
                                              ZORIFunctionalBody* otherBody);
  // Lets the specifications that point at the moved one adapt themselves.
  static HRESULT InitAllImpactedElementsByMove(ZORIFunctionalSpecification* specification, ZORICFS* cfs,
                                               ZORIFunctionalBody* body,
                                               const ZORIFmInit::FMAggregation& kind,
                                               unsigned int prepareMode, ZORIFunctionalBody* otherBody);

  // --- Status and update ---

  // Whether linking the element to the target would close a cycle of updates; `cycle` is TRUE also when that
  // can't be told. Appends the features on the cycle when asked for.
  static HRESULT DetectPotentialUpdateCycle(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                            ZORBoolean& cycle,
                                            const ZORIFunctionalServices::FMDetectUpdateCycle& mode,
                                            ZORListValZORBaseUnknown_var* cycleElements = nullptr);
  // Appends the combining-shape elements of the operands that the specification may connect to: those of the
  // given combining shape, or of its own.
  static HRESULT GetImplicitLinkedBuckets(ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var& cfes,
                                          ZORICFS* cfs = nullptr);
  // Whether the element is active, or modifies others, and no modifier of its own has replaced its results.
  static HRESULT EvaluateTransparentStatus(ZORBaseUnknown* element, ZORBoolean& transparent);
  // Switches what the element holds, not the element itself. After a failure some may have been switched.
  static HRESULT ActivateOrDeactivateComponent(ZORBaseUnknown* element, ZORBoolean active,
                                               ZORBoolean allLevels, ZORBoolean updateResult);

  // --- Parameters ---

  // Hides the parameters that the feature publishes. With a `visitor`, calls it for each of them instead.
  static HRESULT HideParms(ZORBaseUnknown* feature, ZORIVisitor* visitor = nullptr);

  // --- Inputs that a specification does without while it is a ghost ---

  // Makes the element's attributes that point at features neutral, so that it doesn't depend on these;
  // attributes named in `kept` stay inputs. It does the same for the further features. Each feature remembers
  // which attributes were changed.
  static HRESULT SwapINAttributesToNeutral(ZORBaseUnknown* element, const ZORListValZORUnicodeString& kept,
                                           const ZORListValZORBaseUnknown_var& further);
  static HRESULT RestoreNeutralAttributeToIn(ZORBaseUnknown* element, ZORListValZORBaseUnknown_var& further);
  // Whether attributes of the element wait to be restored, which is only right while it is a ghost.
  static HRESULT SwappedAttributesCorrupted(ZORBaseUnknown* element, ZORBoolean& corrupted);

  // --- Links that are kept or listed ---

  // These enter a feature inside a specification in the attribute that lists such features, or take it out.
  // E_FAIL when the type has no such attribute.
  static HRESULT AddLinkWithInternalFeature(ZORBaseUnknown* specification, ZORISpecObject* feature);
  static HRESULT RemoveLinkWithInternalFeature(ZORBaseUnknown* specification, ZORISpecObject* feature);
  // Lists these features in a new list; E_FAIL when there are none.
  static HRESULT GetAllInternalFeatures(ZORBaseUnknown* specification,
                                        ZORListValZORBaseUnknown_var** features);
  // Lists a linked element once in `elements`. When it is new there, the optional lists get what is known of
  // this link: the feature that points at the element, and the name and status of the link. Names are only
  // listed together with `nameNumbers`, which numbers them by `nameCounter`. `second` is a further feature
  // that belongs to the link, such as a selection, or null. `seconds` lists each of these once, and
  // `secondIndexes` the position of its element in `elements`.
  static void AddLinkStatusInList(
      ZORBaseUnknown* element, ZORBaseUnknown* pointing, const ZORUnicodeString& name, int& nameCounter,
      ZORBaseUnknown* second, ZORListValZORBaseUnknown_var*& elements, const unsigned int& status,
      ZORListValZORUnicodeString* names = nullptr, ZORRawCollint* nameNumbers = nullptr,
      ZORListValZORBaseUnknown_var** pointingElements = nullptr, ZORRawCollint* statuses = nullptr,
      ZORListValZORBaseUnknown_var* seconds = nullptr, ZORRawCollint* secondIndexes = nullptr);

 private:
  // One step of GetAllChainAggregatedBody: appends the tool, and to `links` the specification or boolean
  // operation that uses it. `next` gets the next tool of the chain: after a specification the tool with the
  // result of its functional body, after an operation the body that holds the operation. When nothing uses
  // the tool, the answer is S_FALSE, and nothing is appended.
  static HRESULT AddInChainAggregatedBody(ZORBaseUnknown* tool, ZORIBasicTool** next,
                                          ZORListValZORBaseUnknown_var& tools,
                                          ZORListValZORBaseUnknown_var* links, ZORBoolean pointed);
  static HRESULT IsABasicFuncElem(ZORBaseUnknown* element, const ZORFmFuncElemType& type, ZORBoolean& basic);
};
