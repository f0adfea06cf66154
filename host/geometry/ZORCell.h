// Face, edge or vertex of a body: the same object in every body that shares it, made when it is asked for.
#pragma once

#include <string>

#include "Modeler.h"
#include "ZORGeometry.h"

class ZORCell : public ZORKind<ZORCell, ZORGeometry> {
 public:
  ~ZORCell() override;

  // 2 a face, 1 an edge, 0 a vertex.
  virtual int GetDimension() const = 0;
  unsigned int GetTag() const override;
  ZORGeoFactory* GetFactory() const { return m_factory; }

 protected:
  // The identity tells cells of one factory apart.
  ZORCell(ZORGeoFactory* factory, std::string identity);
  virtual unsigned int MakeTag() const;

 private:
  ZORGeoFactory_var m_factory;
  std::string m_identity;
  mutable unsigned int m_tag = 0;
};
