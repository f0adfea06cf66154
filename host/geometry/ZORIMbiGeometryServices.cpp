#include "ZORIMbiGeometryServices.h"

#include "BodiesOnError.h"
#include "ZOR3DBagRep.h"
#include "ZORBody.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

// The colours, as texts, that the feature keeps for the bodies on error in this attribute.
ZORListValZORUnicodeString ColorsOf(ZORISpecObject* feature, const ZORUnicodeString& list) {
  ZORListValZORUnicodeString texts;
  const ZORISpecAttrAccess_var access(feature);
  ZORISpecAttrKey_var key;
  if (access) access->GetAttrKey(ColorsOfBodiesOnError(list), key.Receive());
  if (key) access->GetListString(key, texts);
  return texts;
}

class GeometryServices : public ZORIMbiGeometryServices {
 public:
  ZORBoolean CheckValidBody(const ZORBody_var& body, ZORISpecObject*, int) override {
    return body && body->GetShape() && !modeler::WhatIsWrong(*body->GetShape());
  }

  HRESULT HasBodyOnError(ZORISpecObject* feature, ZORBoolean& hasBodies, ZORListValZORBaseUnknown_var* first,
                         ZORListValZORBaseUnknown_var* second, ZORListValZORBaseUnknown_var* third,
                         ZORListPtrZORMbiColor* colours) override {
    hasBodies = FALSE;
    if (!feature) return E_INVALIDARG;
    ZORListValZORBaseUnknown_var* const lists[] = {first, second, third};
    for (int i = 0; i < 3; ++i) {
      const ZORListValZORBaseUnknown_var bodies = GetBodiesOnError(feature, BodiesOnErrorLists[i]);
      if (bodies.Size()) hasBodies = TRUE;
      for (const ZORBaseUnknown_var& body : bodies) {
        if (lists[i]) lists[i]->Append(body);
      }
    }
    // Only the input bodies, in the third list, have colours of their own.
    if (!colours) return S_OK;
    for (const ZORUnicodeString& text : ColorsOf(feature, BodiesOnErrorLists[2])) {
      colours->Append(new ZORMbiColor(text));
    }
    return S_OK;
  }

  HRESULT DuplicateBodyOnError(ZORISpecObject* source, ZORISpecObject* target) override {
    if (!source) return E_INVALIDARG;
    ZORListValZORISpecObject_var sources;
    sources.Append(source);
    return DuplicateBodyOnError(target, sources);
  }

  HRESULT DuplicateBodyOnError(ZORISpecObject* target, const ZORListValZORISpecObject_var& sources) override {
    if (!target) return E_INVALIDARG;
    HRESULT code = S_FALSE;
    for (const char* const list : BodiesOnErrorLists) {
      ZORListValZORBaseUnknown_var copies;
      for (const ZORISpecObject_var& source : sources) {
        if (!target->IsEqual(source)) copies.Append(CopyBodiesOnError(source, list));
      }
      if (!copies.Size()) continue;
      if (Failed(SetBodiesOnError(target, list, copies))) return E_FAIL;
      code = S_OK;
    }
    return code;
  }

  HRESULT BuildRepBodyOnError(ZORISpecObject* feature, const ZORUnicodeString& attribute,
                              const ZOR4x4Matrix& matrix, const ZORMbiColor& colour,
                              ZOR3DBagRep*& representation) override {
    representation = nullptr;
    if (!feature) return E_INVALIDARG;
    const ZORListValZORBaseUnknown_var bodies = GetBodiesOnError(feature, attribute);
    if (!bodies.Size()) return S_OK;
    const ZORListValZORUnicodeString ownColours = ColorsOf(feature, attribute);
    representation = new ZOR3DBagRep(matrix);
    for (int i = 1; i <= bodies.Size(); ++i) {
      const ZORMbiColor shownColour = i <= ownColours.Size() ? ZORMbiColor(ownColours[i]) : colour;
      representation->AddChild(ZORHandle<ZORRep>::Adopt(new ZORRep(ZORBody_var(bodies[i]), shownColour)));
    }
    return S_OK;
  }
};

}  // namespace

HRESULT ZORCreateZORIMbiGeometryServices(ZORIMbiGeometryServices*& services) {
  services = new GeometryServices;
  return S_OK;
}
