// Names of functional specifications, as the designer sees them. Applications derive from it to give their
// specifications other automatic names, which stay until the designer names them.
#pragma once

#include "ZOREOsmAlias.h"

class ZOREAliasFuncSpecAdpt : public ZOREOsmAlias {
 public:
  HRESULT SetAlias(const ZORUnicodeString& name) override;
  ZORUnicodeString GetAlias() override;
  // What the type is called in the designer's language. It takes the place of the type's name in automatic
  // names, as in "Bolt.1". When it is empty, these names keep that of the type.
  virtual HRESULT GetNlsName(ZORUnicodeString& name);

  // The name that the designer gave; S_FALSE when there is none.
  HRESULT GetPersistentName(ZORUnicodeString& name);
  HRESULT HasPersistentName(ZORBoolean& has) override;
  HRESULT SetPersistentName(const ZORUnicodeString& name);
  HRESULT RedrawNode();

 private:
  ZORUnicodeString GetAutomaticName();
};
