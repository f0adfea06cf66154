// The point where the user picked; it stands in the path of the selection, and is found there by its class.
#pragma once

#include "ZORInterface.h"
#include "ZORMathPoint.h"

class ZORGraphicElementIntersection : public ZORBaseUnknown {
 public:
  explicit ZORGraphicElementIntersection(const ZORMathPoint& point) : m_point(point) {}

  const ZORMathPoint& GetMathPoint() const { return m_point; }

  static ZORMetaClass* MetaObject() {
    static ZORMetaClass* const metaObject =
        fct_RetrieveMetaObject("ZORGraphicElementIntersection", 1, ZORBaseUnknown::MetaObject(), nullptr,
                               "ZORHost", static_cast<int>(sizeof(ZORGraphicElementIntersection)));
    return metaObject;
  }
  static const CLSID& ClassId() { return MetaObject()->GetClassId(); }
  ZORMetaClass* GetMetaObject() const override { return MetaObject(); }

 private:
  ZORMathPoint m_point;
};
