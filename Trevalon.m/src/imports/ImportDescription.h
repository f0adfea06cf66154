// Base class for the descriptions of imports and elementary imports. Attributes of the import list its
// results to connect, which are copies, and store the type and version of the combining shape that the import
// fits.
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
  // Answers S_OK also when the combining shape isn't known.
  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override;
  // Lists all operands that an import of this type of combining shape can have.
  virtual HRESULT GetCFSListOperands(ZORListValZORUnicodeString& operands);

 protected:
  // The results to connect that the import stores: for each its key, its operand and the result itself.
  struct StoredResults {
    ZORListValZORISpecAttrKey_var keys;
    ZORListValZORUnicodeString operands;
    ZORListValZORISpecObject_var frtcs;
  };

  // The import that keeps type and version of the combining shape.
  virtual ZORBaseUnknown_var GetKeeper() const = 0;
  // Whether the import has no results to connect itself, because those of elements inside it take their
  // place.
  virtual bool HasNoOwnResults() const = 0;
  // Reads the results in the way in which imports of the first levels store them.
  virtual HRESULT ReadOldResults(StoredResults&) { return E_FAIL; }
  // Finds one of these results by its operand.
  virtual HRESULT FindOldResult(const ZORUnicodeString&, ZORISpecAttrKey**, ZORISpecObject**) {
    return E_FAIL;
  }

  HRESULT GetCFSType(ZORUnicodeString& type) const;
  // The version of the combining shape that the import fits; -1 when it can't be read.
  int GetVersion() const;
  ZORUnicodeString GetInformationKey() const;
  // The combining shape that the import fits, in the functional body that holds the import.
  ZORICFS_var GetBodyCFS();

 private:
  // Whether the import was made at a level below FirstLevelAsSynchronizable. Such imports store their results
  // in an older way, which ReadOldResults reads.
  HRESULT IsOld(bool& isOld);
  HRESULT ReadResults(StoredResults& results);
  HRESULT FindResult(const ZORUnicodeString& operand, ZORISpecAttrKey_var& key, ZORISpecObject_var& frtc);
};
