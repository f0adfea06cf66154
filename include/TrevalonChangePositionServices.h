// Moves of functional elements, one or a selection, in their functional body or to another one. A move that
// isn't allowed changes nothing. ChangePosition then leaves an error.
//
// The record (ZORFMChangePositionInfos) brings options and gathers what was found. `fullCheck`: the target
// may lie in another functional body.
#pragma once

#include <vector>

#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORError;
class ZORFMChangePositionInfos;
class ZORICFS;
class ZORIFunctionalBody;
class ZORIFunctionalSet;
class ZORIMfBRep;
class ZORISpecAttrAccess;
class ZORISpecObject;

class TrevalonChangePositionServices {
 public:
  // What RetrieveValidFather finds: the father that an element has in its functional body, or the father that
  // a moved feature would get when this element is the target.
  enum FM_ValidFather { FM_ValidFather_Current = 0, FM_ValidFather_OfTarget = 1 };

  // --- What is allowed ---

  // Tells whether the element may move to the target. If not, `infos` lists it, mostly with what stops it.
  static HRESULT ChangePositionAuthorized(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                          const ZORBoolean& fullCheck, ZORBoolean& authorized,
                                          ZORFMChangePositionInfos& infos);
  // Whether the target may hold the element. A failure means no, too, mostly with an error that says why. A
  // target that isn't functional may hold elements of any kind.
  static HRESULT IsAuthorizedFuncElemForAggreg(ZORBaseUnknown* target, ZORBaseUnknown* element,
                                               ZORBoolean& authorized);
  // Surfaces may stand in any order: so `valid` is always TRUE, and the answer S_FALSE.
  static HRESULT CheckSurfacicLinearity(ZORBaseUnknown* element, ZORBaseUnknown* target, ZORBoolean& valid);

  // --- Moves to a place beside or in the target. `sameBodyOnly` refuses to leave the functional body ---

  // Hands out, when asked for, the body that the element leaves, the body that it comes to (null with
  // `sameBodyOnly`) and, when these differ, the new combining shape. When a body moves to a geometrical set,
  // `newBody` gets the father of this set. S_FALSE for a target that is the element.
  static HRESULT ChangePosition(ZORISpecObject* element, ZORISpecObject* target,
                                const ZORBoolean& sameBodyOnly, ZORISpecObject** oldBody,
                                ZORISpecObject** newBody, ZORICFS** newCFS,
                                ZORMbiPositionForInsertion position, ZORFMChangePositionInfos& infos);
  // Moves global specifications first, then the others in the order of the selection; `elements` is sorted
  // like that. `newBody` gets the body that the last one came to (null with `sameBodyOnly`). What can't move
  // stays: error 0041 with S_FALSE tells what moved and what didn't. A failure means that nothing has moved.
  static HRESULT ChangePosition(ZORListValZORBaseUnknown_var& elements, ZORISpecObject* target,
                                const ZORBoolean& sameBodyOnly, ZORListValZORISpecObject_var& oldBodies,
                                ZORISpecObject** newBody, ZORMbiPositionForInsertion position,
                                ZORFMChangePositionInfos& infos);
  // Whether one of several moves may have stopped half way. `severe` is the answer for the earlier moves,
  // `result` comes from the last one. If `severe` is TRUE, `kept` stays as it is. Otherwise, if the last move
  // failed, its error takes the place of the one in `kept`. The caller gives `kept` back to
  // ZORMbiErrorServices::ReleaseError.
  static ZORBoolean SeverErrorInChangePosition(long result, const ZORBoolean& severe, ZORError*& kept);

  // --- Elements that a functional specification takes or gives away ---

  static HRESULT ChangePositionInFuncSpec(ZORBaseUnknown* target, ZORISpecObject* element,
                                          ZORISpecObject* reference, ZORMbiPositionForInsertion position);
  // Puts a feature that a command has made along the way, such as a plane, under the specification of the
  // element that uses the feature. S_FALSE for any other feature, for one that was placed so before, and for
  // one in another functional body.
  static HRESULT AggregateUnderFuncSpecCreatedOnFlyFeature(ZORBaseUnknown* element, ZORISpecObject* feature,
                                                           ZORBoolean& aggregated);
  // Puts a sketch under the element's specification, if nothing but the element uses the sketch. The sketch
  // must lie in the set around this specification, or in the tool that holds the result of its functional
  // body. With a context the sketch stays where it is, and `placed` only tells whether it would be moved.
  static HRESULT ManageSketchPosition(ZORBaseUnknown* sketch, ZORBaseUnknown* element, ZORBoolean& placed,
                                      ZORISpecObject* context);

  // --- For those who follow a move ---

  // Finds the set or body around the element or, with `_OfTarget`, the father of a feature that is moved to
  // the element. The answers differ only for a set: as a target, the set itself is the father, unless
  // `position` means a place beside it. For a body, or without an element, finds what holds the content of
  // the body.
  static HRESULT RetrieveValidFather(ZORISpecObject* element, ZORIFunctionalBody* body, FM_ValidFather kind,
                                     ZORMbiPositionForInsertion position, ZORISpecObject** father);
  // Appends the specifications that point at the element from another combining shape than its own. If there
  // is a reference, its combining shape counts in place of the element's. For each specification, `keys` gets
  // the attribute that points, and `breps` the BRep that this attribute belongs to (null for other links).
  // Both lists stay null when nothing is found. With `breps`, a specification may be listed several times.
  static HRESULT GetAllPointingFuncSpecImpactedByChangeFuncBody(ZORBaseUnknown* element,
                                                                ZORBaseUnknown* reference,
                                                                ZORListValZORBaseUnknown_var& specifications,
                                                                ZORListValZORISpecAttrKey_var** keys,
                                                                ZORListValZORBaseUnknown_var** breps);
  static HRESULT AddPointingFuncSpecImpactedByChangeFuncBody(ZORISpecAttrAccess* pointing,
                                                             ZORISpecAttrKey* key, ZORICFS* cfs,
                                                             ZORListValZORBaseUnknown_var& specifications,
                                                             ZORListValZORISpecAttrKey_var** keys,
                                                             ZORListValZORBaseUnknown_var** breps);

 private:
  class JointMove;

  // --- The record ---

  // Adds what was found for one element to the lists for the whole move.
  static void AddInLocalList(ZORFMChangePositionInfos& infos, const ZORFMChangePositionInfos& found);
  // Empties the lists with what was found for one element. Options, selection and what holds for the whole
  // move stay.
  static void RemoveAllLocalList(ZORFMChangePositionInfos& infos);

  // --- Parts of ChangePositionAuthorized ---

  static HRESULT ElementAuthorized(ZORBaseUnknown* element, ZORBaseUnknown* target, ZORBoolean fullCheck,
                                   ZORBoolean& authorized, ZORFMChangePositionInfos& infos);
  // Whether the set may move with all that it holds.
  static HRESULT FuncSetAuthorized(ZORBaseUnknown* set, ZORBaseUnknown* target, ZORBoolean fullCheck,
                                   ZORBoolean& authorized, ZORFMChangePositionInfos& infos);
  static HRESULT ChangeFuncBodyAuthorized(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                          ZORBoolean& authorized, ZORFMChangePositionInfos& infos);
  static HRESULT ChangeFuncBodyAuthorizedForEFS(ZORBaseUnknown* target, ZORBaseUnknown* targetBody,
                                                ZORBoolean& authorized, ZORFMChangePositionInfos& infos);
  static HRESULT RetrieveImpactedBRepForChangeFuncBody(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                                       ZORBoolean& impacted, ZORFMChangePositionInfos& infos);
  // Finds out whether BReps that stand on `feature` keep the element in its body. `selected` and `bodies` are
  // filled when they are first needed: pass the same lists for all features of the element.
  static HRESULT RetrieveImpactedBRepForChangeFuncBody0(ZORBaseUnknown* feature, ZORBaseUnknown* element,
                                                        ZORBaseUnknown* target,
                                                        ZORListValZORBaseUnknown_var& selected,
                                                        ZORListValZORBaseUnknown_var& bodies,
                                                        ZORBoolean& impacted,
                                                        ZORFMChangePositionInfos& infos);
  static HRESULT CheckAndAddBRepInfosInListIfImpacted(ZORBaseUnknown* feature, ZORBaseUnknown* element,
                                                      ZORBaseUnknown* brep, ZORBaseUnknown* impacting,
                                                      ZORBaseUnknown* target, ZORBoolean& impacted,
                                                      ZORFMChangePositionInfos& infos);

  // --- Moves, by where they lead. The reference is the element that was aimed at; null: the body itself ---

  // Checks whether the element may go to this place in the other body.
  static HRESULT CheckChangeFuncBody(ZORISpecObject* element, ZORIFunctionalBody* newBody,
                                     ZORISpecObject* reference, ZORMbiPositionForInsertion position,
                                     ZORFMChangePositionInfos& infos);
  [[nodiscard]] static HRESULT ChangeFuncBody(ZORIFunctionalBody* oldBody, ZORISpecObject* element,
                                              ZORIFunctionalBody* newBody, ZORISpecObject* reference,
                                              ZORICFS** newCFS, ZORMbiPositionForInsertion position,
                                              ZORFMChangePositionInfos& infos);
  // Brings sub results of the moved specifications from the old functional body to the new one.
  static void BringPartialResults(ZORISpecObject* element);
  static HRESULT ChangePositionInTheFuncBody(ZORIFunctionalBody* body, ZORISpecObject* element,
                                             ZORIFunctionalBody* targetBody, ZORISpecObject* reference,
                                             ZORMbiPositionForInsertion position,
                                             ZORFMChangePositionInfos& infos);
  static HRESULT ChangePositionInTheFuncSet(ZORIFunctionalSet* set, ZORISpecObject* element,
                                            ZORISpecObject* reference, ZORMbiPositionForInsertion position,
                                            ZORFMChangePositionInfos& infos);
  static HRESULT ChangeFuncSetInSameFuncBody(ZORIFunctionalSet* oldSet, ZORISpecObject* element,
                                             ZORIFunctionalSet* newSet, ZORISpecObject* reference,
                                             ZORMbiPositionForInsertion position,
                                             ZORFMChangePositionInfos& infos);
  // Moves a set to another place in its functional body.
  static HRESULT ChangeFuncSetPositionInTheFuncBody(ZORIFunctionalBody* body, ZORISpecObject* element,
                                                    ZORIFunctionalSet* targetSet, ZORISpecObject* reference,
                                                    ZORMbiPositionForInsertion position,
                                                    ZORFMChangePositionInfos& infos);
  // Moves a functional body without result to a geometrical set.
  static HRESULT ChangePositionForMainFuncSetNone(ZORIFunctionalBody* body, ZORISpecObject* target,
                                                  ZORISpecObject* unread, ZORMbiPositionForInsertion position,
                                                  ZORFMChangePositionInfos& infos);

  // Sorts the elements: global specifications first, in the order of their fixed places.
  static HRESULT ManageGlobalFuncSpecsBeforeChangePosition(ZORListValZORBaseUnknown_var& elements);
};
