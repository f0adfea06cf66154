// Children of functional features: the base of every ZORIDescendants of the library. It refuses what the
// functional model doesn't accept, sends a child that belongs elsewhere to the feature that should hold it,
// and completes each change. Derived classes say what differs.
//
// These operations don't answer whether a child was refused. Look at the child's father: after a refusal the
// child still has its old father, or none. The last error may say why. With the debug switch FM_CHECK_APPEND,
// refusals are raised as errors.
#pragma once

#include "FMDescendants_Mode.h"
#include "ZORIDescendants.h"
#include "ZORIFmInit.h"
#include "ZORISpecAttrAccess.h"

class ZOREDescendantsFMAdpt : public ZORIDescendants {
 public:
  void Append(const ZORISpecObject_var& child) override;
  void Prepend(const ZORISpecObject_var& child) override;
  void AddChild(const ZORISpecObject_var& child, int position) override;
  // Deletes the child if this feature holds it.
  void RemoveChild(const ZORISpecObject_var& child) override;
  void ChangePosition(const ZORISpecObject_var& child, int position) override;
  int GetPosition(const ZORISpecObject_var& child) override;
  ZORISpecObject_var GetChildAtPosition(int position) override;
  int GetNumberOfChildren() override;
  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override;
  void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override;

  // The feature that is to hold the child in place of this feature; null: this feature holds the child
  // itself.
  virtual ZORISpecObject_var GetWorkObject(const ZORISpecObject_var& child);
  // The feature that gets a child which doesn't belong here, such as a constraint. Null: the child stays
  // here.
  virtual ZORISpecObject_var GetToolForInsertion(const ZORISpecObject_var& child);
  virtual ZORISpecObject_var GetAutoNameFather();
  // Nobody calls this. TrevalonChangePositionBasicServices::GetConnectorFatherEvt tells whose events the
  // children follow.
  virtual ZORISpecObject_var GetConnectorFatherEvt();
  // Keys of the lists that hold the children and the other components; the second may be null.
  virtual ZORISpecAttrKey_var GetAggregationListKey();
  virtual ZORISpecAttrKey_var GetComponentListKey();
  virtual HRESULT IsAuthorized(const ZORISpecObject_var& child, ZORBoolean& authorized);
  // Called after each change that the operations above make to the children of this feature. E_NOTIMPL: the
  // feature has nothing to do then. This isn't called with FMDescendants_Mode_Insertion for a specification
  // or set that comes from another functional body, and not at all after changes made in other ways.
  virtual HRESULT FinalTreatment(const ZORISpecObject_var& child, FMDescendants_Mode mode);
  virtual ZORIFmInit::FMAggregation GetAppendType();
  virtual ZORIFmInit::FMAggregation GetRemoveType();

  // Appends the features of one list that answer the interface.
  void GetDirectChildren0(const char* interfaceName, const ZORISpecAttrKey_var& key,
                          ZORListValZORISpecObject_var& children);

 protected:
  // The tool that holds the result of this feature's functional body. If there is none yet, the result gets
  // the current tool or, when that can't hold it, a new one.
  ZORISpecObject_var GetResultTool();

 private:
  // Hands an operation over to the feature that GetWorkObject answers for the child. False when the answer is
  // null or this feature.
  template <class Operation>
  bool SendOn(const ZORISpecObject_var& child, Operation&& operation);
  // Changes the list of children, if IsAuthorized accepts the child.
  template <class Change>
  void ChangeList(const char* operation, const ZORISpecObject_var& child, Change&& change);

  void TakeIn(const char* operation, const ZORISpecObject_var& child, int position);
  // Whether the child is a specification or set that brings its shapes from another functional body to this
  // one.
  bool ComesFromOtherBody(const ZORISpecObject_var& child);
  HRESULT MoveOver(const ZORISpecObject_var& child, int position);
  // Tells what kind of insertion this is: a child that stays in its functional body isn't new there. Must be
  // called before the child is moved.
  ZORIFmInit::FMAggregation AppendTypeOf(const ZORISpecObject_var& child);
  HRESULT AppendCompleted(const ZORISpecObject_var& child, const ZORIFmInit::FMAggregation& kind);
  HRESULT ModifyCompleted(const ZORISpecObject_var& child);
  HRESULT RemoveCompleted(const ZORISpecObject_var& child);
  HRESULT Finish(const ZORISpecObject_var& child, FMDescendants_Mode mode);
};
