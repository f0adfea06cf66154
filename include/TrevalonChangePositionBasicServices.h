// Elementary moves of a feature in the tree, and what the rest of the library must hear of them. The moves of
// functional elements end here; what appends or removes children by itself calls the notifications.
//
// Positions count from 1, in the list attribute that a key names: the short forms take the ordered children.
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

  // `body`: given when the element comes from another functional body. `prepareMode`: bits of
  // TrevalonPrepareFuncBody. When a begun move fails, the element goes back, and error 0043 or a more exact
  // one tells why.
  [[nodiscard]] static HRESULT ChangePositionInOtherFather(
      ZORISpecAttrKey* oldKey, ZORISpecObject* oldFather, ZORISpecObject* element, ZORISpecAttrKey* newKey,
      ZORISpecObject* newFather, ZORISpecObject* reference, ZORMbiPositionForInsertion position,
      ZORListValZORBaseUnknown_var* selected, ZORIFunctionalBody* body, unsigned int prepareMode);
  [[nodiscard]] static HRESULT ChangePositionInOtherFather(
      ZORISpecObject* oldFather, ZORISpecObject* element, ZORISpecObject* newFather,
      ZORISpecObject* reference, ZORMbiPositionForInsertion position, ZORListValZORBaseUnknown_var* selected,
      ZORIFunctionalBody* body, unsigned int prepareMode);
  // When a begun move fails, the element goes back, and error 0044 tells why.
  [[nodiscard]] static HRESULT ChangePositionInSameFather(ZORISpecAttrKey* key, ZORISpecObject* father,
                                                          ZORISpecObject* element, ZORISpecObject* reference,
                                                          ZORMbiPositionForInsertion position);
  [[nodiscard]] static HRESULT ChangePositionInSameFather(ZORISpecObject* father, ZORISpecObject* element,
                                                          ZORISpecObject* reference,
                                                          ZORMbiPositionForInsertion position);
  // Only changes the father: the element becomes the last child of the new one, and nobody is told. S_FALSE
  // when the element has already left the old father for the new one.
  static HRESULT BasicChangeFather(ZORBaseUnknown* element, ZORBaseUnknown* oldFather,
                                   ZORBaseUnknown* newFather);
  // Moves a shape to another tool, and connects both tools again. The old tool is handed out when asked for.
  static HRESULT ChangeMechanicalFather(ZORBaseUnknown* element, ZORBaseUnknown* newFather,
                                        ZORIBasicTool** oldTool);

  // --- Call these after an element came or was reordered, and before it goes: names, events, ghost status,
  // specifications and the tree follow ---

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

  // Place of the element, or of what holds it, under that ancestor.
  static HRESULT GetPosition(ZORBaseUnknown* element, ZORBaseUnknown* ancestor, int& position);
  // The feature whose events the children of this one follow.
  static HRESULT GetConnectorFatherEvt(ZORBaseUnknown* feature, ZORISpecObject** connector);
  // Key of the ordered children, without a reference for the caller; null when there is none.
  static ZORISpecAttrKey* GetAggregationKey(ZORBaseUnknown* feature);
  // Keys of what a shape starts from, and of what it makes.
  static HRESULT GetResultInAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key);
  static HRESULT GetResultOutAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key);
  // Connects the tool to the result of its last shape, after an element came or went. E_FAIL when the element
  // came, but isn't the last shape.
  static HRESULT UpdateFatherToolPlugs(ZORBaseUnknown* element, ZORBaseUnknown* tool,
                                       FMFatherToolAction action);

 private:
  static HRESULT GetPositionForInsertion(ZORISpecAttrKey* key, ZORISpecAttrAccess* father,
                                         ZORISpecObject* reference, ZORMbiPositionForInsertion mode,
                                         int& position);
};
