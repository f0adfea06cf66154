// What imports and elementary imports have in common when they describe themselves: their results to connect
// are copies, so the attributes tell which ones there are, and the combining shape that they fit is the one
// stored with the import.
#pragma once

#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORICFS.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

class ImportDescription : public ZOREFunctionalSpecificationDescriptionAdpt {
 public:
  HRESULT ComputeOperandsToConnect() override;
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override;
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override;
  HRESULT GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) override;
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override;
  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override;
  // S_OK also when nothing is known.
  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override;
  // All operands that an import of its type lists.
  virtual HRESULT GetCFSListOperands(ZORListValZORUnicodeString& operands);

 protected:
  // The stored results; the lists run parallel.
  struct StoredResults {
    ZORListValZORISpecAttrKey_var keys;
    ZORListValZORUnicodeString operands;
    ZORListValZORISpecObject_var frtcs;
  };

  // The import that keeps type and version of the combining shape.
  virtual ZORBaseUnknown_var GetKeeper() const = 0;
  // Whether its results come through elements inside: then it has none itself.
  virtual bool HasNoOwnResults() const = 0;
  // How imports of the first levels store their results.
  virtual HRESULT ReadOldResults(StoredResults&) { return E_FAIL; }
  virtual HRESULT FindOldResult(const ZORUnicodeString&, ZORISpecAttrKey**, ZORISpecObject**) {
    return E_FAIL;
  }

  HRESULT GetCFSType(ZORUnicodeString& type) const;
  // -1 when it can't be read.
  int GetVersion() const;
  ZORUnicodeString GetInformationKey() const;
  // The combining shape of the functional body, of the type that fits.
  ZORICFS_var GetBodyCFS();

 private:
  // Whether the results are stored as by imports of the first levels.
  HRESULT IsOld(bool& isOld);
  HRESULT ReadResults(StoredResults& results);
  HRESULT FindResult(const ZORUnicodeString& operand, ZORISpecAttrKey_var& key, ZORISpecObject_var& frtc);
};
