// Moves of functional elements, one or a selection, in their functional body or to another one. Commands,
// drag and drop and pasting come here. A move that isn't allowed leaves everything as it is, and a numbered
// error that says why.
//
// The record (ZORFMChangePositionInfos) brings options and gathers what was found. `fullCheck`: the element
// may leave its functional body.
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
  // Which father an element has in its functional body, or would get.
  enum FM_ValidFather { FM_ValidFather_Current = 0, FM_ValidFather_OfTarget = 1 };

  // --- What is allowed ---

  // A refused element stands in the record afterwards, with what stops it.
  static HRESULT ChangePositionAuthorized(ZORBaseUnknown* element, ZORBaseUnknown* target,
                                          const ZORBoolean& fullCheck, ZORBoolean& authorized,
                                          ZORFMChangePositionInfos& infos);
  // Whether the target may hold the element: its kind accepts it and their combining shapes fit, or an
  // application allows it. Fails with an error for most combining shapes that don't fit, for templates, for
  // what would leave an instance of a template or come into one, and for imports that would follow
  // themselves. A target that is no functional element accepts all others.
  static HRESULT IsAuthorizedFuncElemForAggreg(ZORBaseUnknown* target, ZORBaseUnknown* element,
                                               ZORBoolean& authorized);
  // Surfaces may stand in any order: always valid, with S_FALSE.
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
  // like that. `newBody` gets the body of the last one. What can't move stays: error 0041 with S_FALSE tells
  // what moved and what didn't. When nothing could move, it fails.
  static HRESULT ChangePosition(ZORListValZORBaseUnknown_var& elements, ZORISpecObject* target,
                                const ZORBoolean& sameBodyOnly, ZORListValZORISpecObject_var& oldBodies,
                                ZORISpecObject** newBody, ZORMbiPositionForInsertion position,
                                ZORFMChangePositionInfos& infos);
  // Whether the move that gave `result` may have stopped half way. With `severe`, an earlier move did: then
  // the answer is yes, and `kept` stays. Otherwise `kept` gets the error of this move, if it failed, in place
  // of an earlier error. The caller gives it back to ZORMbiErrorServices::ReleaseError.
  static ZORBoolean SeverErrorInChangePosition(long result, const ZORBoolean& severe, ZORError*& kept);

  // --- Elements that a functional specification takes or gives away ---

  static HRESULT ChangePositionInFuncSpec(ZORBaseUnknown* target, ZORISpecObject* element,
                                          ZORISpecObject* reference, ZORMbiPositionForInsertion position);
  // Puts a feature that the host made for a selection under the specification of the element that uses it.
  static HRESULT AggregateUnderFuncSpecCreatedOnFlyFeature(ZORBaseUnknown* element, ZORISpecObject* feature,
                                                           ZORBoolean& aggregated);
  // Puts a sketch that only the element uses under the element's specification, if the sketch lies in the
  // tool where this specification or its result does. With a context the sketch stays where it is, but
  // `placed` is TRUE all the same.
  static HRESULT ManageSketchPosition(ZORBaseUnknown* sketch, ZORBaseUnknown* element, ZORBoolean& placed,
                                      ZORISpecObject* context);

  // --- For those who follow a move ---

  // `_Current`: finds what holds the element. `_OfTarget`: finds what will hold another element that is put
  // at this position; for a place inside a set, the set. For a body, or without an element, both find what
  // holds the content of the body.
  static HRESULT RetrieveValidFather(ZORISpecObject* element, ZORIFunctionalBody* body, FM_ValidFather kind,
                                     ZORMbiPositionForInsertion position, ZORISpecObject** father);
  // Appends the specifications that point at the element from another combining shape than the reference's
  // (null: the element's). Two lists run parallel, and are made when null: `keys` has the attributes that
  // point, `breps` the BReps through which they do (null for other links). With both, a specification is
  // listed once for each link.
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

  static void AddInLocalList(ZORFMChangePositionInfos& infos, const ZORFMChangePositionInfos& found);
  // Empties the lists with what was found for one element. Options, selection and what holds for the whole
  // move stay.
  static void RemoveAllLocalList(ZORFMChangePositionInfos& infos);

  // --- What is allowed. Elementary specifications decide for themselves; no BRep may be cut off ---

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
  // Looks for impacted BReps among those that stand on one feature. `selected` and `bodies` are filled when
  // they are first needed: pass the same lists for all features of the element.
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

  // --- Moves, by where they lead. The reference is the place in the target that was aimed at ---

  // Runs all checks that may refuse the move, each with its error.
  static HRESULT CheckChangeFuncBody(ZORISpecObject* element, ZORIFunctionalBody* newBody,
                                     ZORISpecObject* reference, ZORMbiPositionForInsertion position,
                                     ZORFMChangePositionInfos& infos);
  [[nodiscard]] static HRESULT ChangeFuncBody(ZORIFunctionalBody* oldBody, ZORISpecObject* element,
                                              ZORIFunctionalBody* newBody, ZORISpecObject* reference,
                                              ZORICFS** newCFS, ZORMbiPositionForInsertion position,
                                              ZORFMChangePositionInfos& infos);
  // Sub results of a specification lie in its functional body, too: this brings them there after a move.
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
  // A functional body without result goes to a geometrical set.
  static HRESULT ChangePositionForMainFuncSetNone(ZORIFunctionalBody* body, ZORISpecObject* target,
                                                  ZORISpecObject* unread, ZORMbiPositionForInsertion position,
                                                  ZORFMChangePositionInfos& infos);

  // Sorts the elements: global specifications first, in the order of their fixed places.
  static HRESULT ManageGlobalFuncSpecsBeforeChangePosition(ZORListValZORBaseUnknown_var& elements);
};
