// What an application knows about a type of combining shape: its newest version, its operands, what fits it.
// Asked on a plain object of the late type "<type>_CFSInfos", without any feature.
#pragma once

#include "ZORFMActionContext.h"
#include "ZORFmDesignMode.h"
#include "ZORFmFuncBodyType.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFSInfos : public ZORInterface<ZORICFSInfos> {
 public:
  // Which operands are asked for.
  enum FM_CFSOperandsContext {
    FM_CFSOperandsContext_All = 0,
    FM_CFSOperandsContext_ImportSource = 1,  // those that an import lists
    FM_CFSOperandsContext_ToImport = 2,      // those among them whose geometry it takes
    FM_CFSOperandsContext_Leaf = 3,
    FM_CFSOperandsContext_Dressup = 4,
    FM_CFSOperandsContext_Optional = 5,  // a combining shape may lack them; they get no new contribution
  };

  // Catalog and highest version of the type. Without it no combining shape can be made.
  virtual HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const = 0;
  virtual HRESULT GetCFSOperandsName(int version, const ZORUnicodeString& informationKey,
                                     FM_CFSOperandsContext context,
                                     ZORListValZORUnicodeString& operands) const = 0;
  // Client application that owns the type; E_NOTIMPL counts as empty.
  virtual HRESULT GetExternalClientId(ZORUnicodeString& clientId) const = 0;
  // Equal types, and equal catalogs when both are given; E_FAIL with one catalog only.
  virtual HRESULT IsCompatibleCFSType(const ZORUnicodeString& catalog1, const ZORUnicodeString& type1,
                                      const ZORUnicodeString& catalog2, const ZORUnicodeString& type2,
                                      ZORBoolean& compatible) const = 0;
  // Compares the operands of both versions.
  virtual HRESULT IsCompatibleCFSVersion(int version, int referenceVersion,
                                         const ZORUnicodeString& informationKey, ZORFMActionContext context,
                                         ZORBoolean& compatible) const = 0;
  // E_NOTIMPL counts as ZORFmDesignMode_NeverHybrid.
  virtual HRESULT DesignModeAuthorization(ZORFmDesignMode& mode) const = 0;
  // Bits of ZORFmBagRepType; E_NOTIMPL counts as the standard one.
  virtual HRESULT BagRepTypeAuthorization(unsigned int& mask) const = 0;
  // E_NOTIMPL counts as ZORFmFuncBodyType_Default.
  virtual HRESULT GetFuncBodyType(ZORFmFuncBodyType& type) const = 0;
  // For types whose versions have no information key.
  virtual HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                                     ZORListValZORUnicodeString& operands) const = 0;
};
using ZORICFSInfos_var = ZORHandle<ZORICFSInfos>;
