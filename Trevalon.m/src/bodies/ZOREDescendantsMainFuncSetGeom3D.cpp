// The children of a main functional set with result are those of its root functional set.
#include "PlaceInPart.h"
#include "ZOREDescendantsFMAdpt.h"
#include "ZORExtension.h"

class ZOREDescendantsMainFuncSetGeom3D
    : public ZORExtension<ZOREDescendantsMainFuncSetGeom3D, ZOREDescendantsFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIDescendants::MetaObject, {"MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  void Append(const ZORISpecObject_var& child) override {
    if (const ZORIDescendants_var root = RootSet(); root) root->Append(child);
  }
  void Prepend(const ZORISpecObject_var& child) override {
    if (const ZORIDescendants_var root = RootSet(); root) root->Prepend(child);
  }
  void AddChild(const ZORISpecObject_var& child, int position) override {
    if (const ZORIDescendants_var root = RootSet(); root) root->AddChild(child, position);
  }
  void RemoveChild(const ZORISpecObject_var& child) override {
    if (const ZORIDescendants_var root = RootSet(); root) root->RemoveChild(child);
  }
  void ChangePosition(const ZORISpecObject_var& child, int position) override {
    if (const ZORIDescendants_var root = RootSet(); root) root->ChangePosition(child, position);
  }
  int GetPosition(const ZORISpecObject_var& child) override {
    const ZORIDescendants_var root = RootSet();
    return root ? root->GetPosition(child) : 0;
  }
  ZORISpecObject_var GetChildAtPosition(int position) override {
    const ZORIDescendants_var root = RootSet();
    return root ? root->GetChildAtPosition(position) : nullptr;
  }
  int GetNumberOfChildren() override {
    const ZORIDescendants_var root = RootSet();
    return root ? root->GetNumberOfChildren() : 0;
  }
  void GetDirectChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override {
    if (const ZORIDescendants_var root = RootSet(); root) root->GetDirectChildren(interfaceName, children);
  }
  void GetAllChildren(const char* interfaceName, ZORListValZORISpecObject_var& children) override {
    if (const ZORIDescendants_var root = RootSet(); root) root->GetAllChildren(interfaceName, children);
  }

 private:
  ZORIDescendants_var RootSet() { return RootSetOf(this); }
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsMainFuncSetGeom3D)
