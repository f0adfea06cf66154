// Host service object on geometry, made anew for each call.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZOR3DBagRep;
class ZOR4x4Matrix;
class ZORMbiColor;
using ZORListPtrZORMbiColor = ZORListPtr<ZORMbiColor>;

class ZORIMbiGeometryServices : public ZORInterface<ZORIMbiGeometryServices> {
 public:
  // Whether the body is valid; FALSE also when it is empty or null. The feature and the level aren't read.
  virtual ZORBoolean CheckValidBody(const ZORBody_var& body, ZORISpecObject* feature, int level) = 0;

  // ---- Bodies on error. They show where a feature failed, and lie in its attributes "listErrorGeom1" to
  // "listErrorGeom3".

  // Tells whether the feature has bodies on error, and appends them to the lists, each of which may be null.
  // `colours` gets those of the bodies in the third attribute, as new objects that the caller deletes.
  virtual HRESULT HasBodyOnError(ZORISpecObject* feature, ZORBoolean& has,
                                 ZORListValZORBaseUnknown_var* first, ZORListValZORBaseUnknown_var* second,
                                 ZORListValZORBaseUnknown_var* third, ZORListPtrZORMbiColor* colours) = 0;
  // Copies the bodies on error to the target, in place of its own in the same attributes. S_FALSE when there
  // are none to copy.
  virtual HRESULT DuplicateBodyOnError(ZORISpecObject* source, ZORISpecObject* target) = 0;
  // Copies the bodies on error of several sources together to one target. Here the target comes first.
  virtual HRESULT DuplicateBodyOnError(ZORISpecObject* target,
                                       const ZORListValZORISpecObject_var& sources) = 0;
  // Makes what a view shows for the bodies on error in this attribute, with a reference; null without bodies.
  // Colours that the feature keeps for these bodies win over `colour`.
  virtual HRESULT BuildRepBodyOnError(ZORISpecObject* feature, const ZORUnicodeString& attribute,
                                      const ZOR4x4Matrix& matrix, const ZORMbiColor& colour,
                                      ZOR3DBagRep*& representation) = 0;
};
using ZORIMbiGeometryServices_var = ZORHandle<ZORIMbiGeometryServices>;

HRESULT ZORCreateZORIMbiGeometryServices(ZORIMbiGeometryServices*& services);
