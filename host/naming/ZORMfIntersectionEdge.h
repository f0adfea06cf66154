// Host class of a kept selection of the edges between two groups of features. Made from a picked edge, it
// means only edges between the same two faces, until a group is set that has neither face.
#pragma once

#include "ZORIMfIntersectionEdge.h"
#include "ZORMfBRep.h"

class ZORBRepAccess;

class ZORMfIntersectionEdge : public ZORExtension<ZORMfIntersectionEdge, ZORMfBRep, ZORIMfIntersectionEdge> {
 public:
  static constexpr ZORClassInfo Info{4, ZORMfBRep::MetaObject, {"BRepIntersectionEdge"}};

  // Makes a selection of the picked edge. Without one, the groups are still to be set.
  static HRESULT Make(ZORFeatureContainer& container, ZORBRepAccess* picked, ZORIMfBRep*& brep);

  HRESULT GetFirstOperand(ZORListValZORISpecObject_var& features) override;
  HRESULT GetSecondOperand(ZORListValZORISpecObject_var& features) override;
  HRESULT SetFirstOperand(const ZORListValZORISpecObject_var& features) override;
  HRESULT SetSecondOperand(const ZORListValZORISpecObject_var& features) override;
  HRESULT GetResolutionMode(ZORMfResolutionMode& mode, ZORISpecObject_var& feature) override;
  HRESULT SetResolutionMode(ZORMfResolutionMode mode, const ZORISpecObject_var& feature) override;
  int GetOrientation() const override;
  void SetOrientation(int value) override;
  HRESULT GetAllInit(int selector, ZORListValZORISpecObject_var& features) override;

 protected:
  // The solid that the features of both groups make together. Inactive ones are left out.
  ZORBody_var GetOwnBody() const override;
  std::vector<ZORCell_var> FindIn(ZORBody& body) const override;

 private:
  ZORListValZORISpecObject_var GetGroup(const char* attribute) const;
  HRESULT SetGroup(const char* attribute, const ZORListValZORISpecObject_var& features);
  std::vector<ZORCell_var> FindBetweenGroups(ZORBody& body) const;
};
