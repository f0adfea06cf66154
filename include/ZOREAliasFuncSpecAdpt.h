// Names of functional specifications, as the designer sees them. Applications derive from this class to give
// their specifications other automatic names. Such a name is shown as long as no other one is set.
#pragma once

#include "ZOREOsmAlias.h"

class ZOREAliasFuncSpecAdpt : public ZOREOsmAlias {
 public:
  HRESULT SetAlias(const ZORUnicodeString& name) override;
  ZORUnicodeString GetAlias() override;
  // What the type is called in the designer's language. It takes the place of the type's name in automatic
  // names, as in "Bolt.1". When it is empty, automatic names keep the type's name.
  virtual HRESULT GetNlsName(ZORUnicodeString& name);

  // The name that was set; S_FALSE when there is none.
  HRESULT GetPersistentName(ZORUnicodeString& name);
  HRESULT HasPersistentName(ZORBoolean& has) override;
  HRESULT SetPersistentName(const ZORUnicodeString& name);
  HRESULT RedrawNode();

 private:
  ZORUnicodeString GetAutomaticName();
};
