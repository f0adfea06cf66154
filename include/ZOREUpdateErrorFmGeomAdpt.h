// Update errors of a functional feature that has a shape. BuildErrorRep shows the faulty bodies in the 3D
// view of the current editor. UnreferenceErrorRep takes them out of this view.
#pragma once

#include "ZORMfUpdateError.h"
#include "ZORModelForRep3D.h"

class ZOR4x4Matrix;
class ZORISO;

class ZOREUpdateErrorFmGeomAdpt : public ZORMfUpdateError {
 public:
  void UnsetUpdateError() override;
  void BuildErrorRep() override;
  void UnreferenceErrorRep() override;

  HRESULT UnsetUpdateErrorXUM(ZORBaseUnknown* feature);

 private:
  using Model = ZORHandle<ZORModelForRep3D>;

  HRESULT BuildErrorBodyRepAndPutInISO(const Model& model, ZORISO* iso, const ZORUnicodeString& list,
                                       const ZOR4x4Matrix& matrix, const ZORMbiColor& colour);
  static HRESULT GetVisuContext(ZORISO*& iso, ZOR4x4Matrix& matrix);
  HRESULT RazErrorBodyRepInISO();

  std::array<Model, 3> m_models;  // one for each list of faulty bodies; null before BuildErrorRep
};
