// Elementary moves of a feature in the tree, and the notifications by which the rest of the library learns of
// changes there.
//
// A key names the list attribute that holds the element. Functions without a key use the list of the ordered
// children. Positions count from 1.
#pragma once

#include "ZORIFmInit.h"
#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

class ZORIBasicTool;
class ZORIFunctionalBody;
class ZORISpecAttrAccess;

class TrevalonChangePositionBasicServices {
 public:
  enum FMFatherToolAction { FMFatherToolAction_Arrived = 1, FMFatherToolAction_Left = 2 };

  // --- Moves. The element goes beside the reference. If the reference is no child of the new father, the
  // element becomes the first or last child, as `position` tells ---

  // `body`: the functional body that the element leaves; null when it stays in its body. `prepareMode`: bits
  // of TrevalonPrepareFuncBody. When a begun move fails, an ordered child goes back to its old place.
  [[nodiscard]] static HRESULT ChangePositionInOtherFather(
      ZORISpecAttrKey* oldKey, ZORISpecObject* oldFather, ZORISpecObject* element, ZORISpecAttrKey* newKey,
      ZORISpecObject* newFather, ZORISpecObject* reference, ZORMbiPositionForInsertion position,
      ZORListValZORBaseUnknown_var* selected, ZORIFunctionalBody* body, unsigned int prepareMode);
  [[nodiscard]] static HRESULT ChangePositionInOtherFather(
      ZORISpecObject* oldFather, ZORISpecObject* element, ZORISpecObject* newFather,
      ZORISpecObject* reference, ZORMbiPositionForInsertion position, ZORListValZORBaseUnknown_var* selected,
      ZORIFunctionalBody* body, unsigned int prepareMode);
  // When a begun move fails, an ordered child goes back to its old place.
  [[nodiscard]] static HRESULT ChangePositionInSameFather(ZORISpecAttrKey* key, ZORISpecObject* father,
                                                          ZORISpecObject* element, ZORISpecObject* reference,
                                                          ZORMbiPositionForInsertion position);
  [[nodiscard]] static HRESULT ChangePositionInSameFather(ZORISpecObject* father, ZORISpecObject* element,
                                                          ZORISpecObject* reference,
                                                          ZORMbiPositionForInsertion position);
  // Only changes the father: the element becomes the last child of the new one. S_FALSE when the element has
  // already left the old father for the new one.
  static HRESULT BasicChangeFather(ZORBaseUnknown* element, ZORBaseUnknown* oldFather,
                                   ZORBaseUnknown* newFather);
  // Moves a shape to another tool, which may pass it on to another feature. If the shape stays in the new
  // tool, UpdateFatherToolPlugs is called for both tools. `oldTool`, which may be null, gets the old tool.
  static HRESULT ChangeMechanicalFather(ZORBaseUnknown* element, ZORBaseUnknown* newFather,
                                        ZORIBasicTool** oldTool);

  // --- Adapt names, events, ghost marks, specifications and the tree. Call `Append...` after an element
  // came, `Modify...` after it was reordered, `Remove...` after it was removed or before it moves to another
  // father ---

  static HRESULT AppendSpecCompleted(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                     ZORISpecObject* autoNameFather, ZORISpecObject* connector,
                                     const ZORIFmInit::FMAggregation& kind,
                                     ZORListValZORBaseUnknown_var* selected, unsigned int prepareMode,
                                     ZORIFunctionalBody* body);
  static HRESULT ModifySpecCompleted(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                     const ZORIFmInit::FMAggregation& kind);
  static HRESULT RemoveSpecCompleted(ZORBaseUnknown* father, ZORBaseUnknown* element,
                                     const ZORIFmInit::FMAggregation& kind,
                                     ZORListValZORBaseUnknown_var* selected);

  // --- Helpers ---

  // Tells which child of the ancestor the element is, or lies in: `position` is the place of this child.
  static HRESULT GetPosition(ZORBaseUnknown* element, ZORBaseUnknown* ancestor, int& position);
  // Finds the feature whose events the children of `feature` follow.
  static HRESULT GetConnectorFatherEvt(ZORBaseUnknown* feature, ZORISpecObject** connector);
  // Key of the ordered children; null when there is none. The caller doesn't release it.
  static ZORISpecAttrKey* GetAggregationKey(ZORBaseUnknown* feature);
  // These give the keys of two attributes of a shape feature: the input that it starts from, and its result.
  static HRESULT GetResultInAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key);
  static HRESULT GetResultOutAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key);
  // Connects the tool to the result of its last shape, after an element came or went. S_FALSE when the tool
  // is no body, E_FAIL when the element came, but isn't the last shape.
  static HRESULT UpdateFatherToolPlugs(ZORBaseUnknown* element, ZORBaseUnknown* tool,
                                       FMFatherToolAction action);

 private:
  static HRESULT GetPositionForInsertion(ZORISpecAttrKey* key, ZORISpecAttrAccess* father,
                                         ZORISpecObject* reference, ZORMbiPositionForInsertion mode,
                                         int& position);
};
