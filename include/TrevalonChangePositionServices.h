// Moves of functional elements: which are allowed.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORMbiPositionForInsertion.h"

class ZORFMChangePositionInfos;
class ZORICFS;
class ZORISpecObject;

class TrevalonChangePositionServices {
 public:
  // Whether the target may hold the element: what its kind accepts, with a combining shape that fits, or what an
  // application allows. A target that is no functional element accepts everything.
  static HRESULT IsAuthorizedFuncElemForAggreg(ZORBaseUnknown* target, ZORBaseUnknown* element,
                                               ZORBoolean& authorized);
  // Surfaces may stand in any order: always valid, with S_FALSE.
  static HRESULT CheckSurfacicLinearity(ZORBaseUnknown* element, ZORBaseUnknown* target, ZORBoolean& valid);

  // Moves an element to a place beside or in the target, in its functional body or another one. `sameBodyOnly`
  // refuses the latter. The body that it leaves, the one that it comes to and that one's combining shape are
  // handed out when asked for.
  static HRESULT ChangePosition(ZORISpecObject* element, ZORISpecObject* target, ZORBoolean sameBodyOnly,
                                ZORISpecObject** oldBody, ZORISpecObject** newBody, ZORICFS** newCFS,
                                ZORMbiPositionForInsertion position, ZORFMChangePositionInfos& infos);

  // --- Elements that a functional specification takes or gives away ---

  static HRESULT ChangePositionInFuncSpec(ZORBaseUnknown* target, ZORISpecObject* element,
                                          ZORISpecObject* reference, ZORMbiPositionForInsertion position);
  // A feature that the host made for a selection.
  static HRESULT AggregateUnderFuncSpecCreatedOnFlyFeature(ZORBaseUnknown* element, ZORISpecObject* feature,
                                                           ZORBoolean& aggregated);
  static HRESULT ManageSketchPosition(ZORBaseUnknown* sketch, ZORBaseUnknown* element, ZORBoolean& placed,
                                      ZORISpecObject* context);
};
