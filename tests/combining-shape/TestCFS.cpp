/*
 * Gives the test types their behaviour by extensions that the framework finds through the
 * registrations. What TestCFS answers about versions, operands and functional bodies comes from
 * testcfs::Known(), which tests fill before they call the services, so one type can play many
 * parts. The versioned specification takes its limits from its own attributes instead.
 */
#include "TestCFS.h"

#include <sstream>

#include "KeyNamed.h"
#include "ZORECFSAdpt.h"
#include "ZORECFSInfosAdpt.h"
#include "ZORECFSReferenceAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecObject.h"

class ZORECFSInfosTestCFS : public ZORExtension<ZORECFSInfosTestCFS, ZORECFSInfosAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORICFSInfos::MetaObject, {"TestCFS_CFSInfos", "TestBareCFS_CFSInfos"}};

  // The version is read at each call, so a test can raise `newest` midway.
  HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const override {
    catalog = "CfsTests.feat";
    version = testcfs::Known().newest;
    return S_OK;
  }
  using ZORECFSInfosAdpt::GetCFSOperandsName;
  // A version or context that nobody told about gets an empty entry in the map and so yields no
  // operands, still with S_OK. The using declaration above keeps the base's other overloads
  // visible, which this one would hide.
  HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                             ZORListValZORUnicodeString& operands) const override {
    // The caller's list may hold names from an earlier call.
    operands.RemoveAll();
    std::istringstream names(testcfs::Known().versions[version][context]);
    // Splits at blanks: "Added Removed" gives two operands, and an empty text none.
    for (std::string name; names >> name;) operands.Append(name);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosTestCFS)

class ZORECFSTestCFS : public ZORExtension<ZORECFSTestCFS, ZORECFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORECFSAdpt::MetaObject, {"TestCFS"}};

  using ZORECFSAdpt::PrepareFunctionalBody;
  // Lets a test play a combining shape that fails at this step, by setting `refusesBodies`.
  HRESULT PrepareFunctionalBody(ZORIFunctionalBody*) override {
    return testcfs::Known().refusesBodies ? E_FAIL : S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFS, ZORECFSTestCFS)

class ZORECFSReferenceTestCFS : public ZORExtension<ZORECFSReferenceTestCFS, ZORECFSReferenceAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSReference::MetaObject, {"TestCFS"}};
};
ZOR_REGISTER_BOA(ZORICFSReference, ZORECFSReferenceTestCFS)

// Only the startup of the type makes combining shapes: the combining shapes themselves don't have this class.
static const int s_onlyStartups = [] {
  // The variable exists to run this once while the program starts; its value isn't used.
  ZORECFSReferenceTestCFS::MetaObject()->SetPrecondition(
      ZORICFSReference::ClassId(), [](ZORBaseUnknown* object, const IID&) -> int {
        ZORISpecObject_var startup;
        ZORISpecObject_var(object)->GetStartUp(startup.Receive());
        // A startup is its own startup, whereas a feature made from it has another one. An object
        // without any startup is refused too.
        return startup && startup->IsEqual(object);
      });
  return 0;
}();

class ZOREFunctionalSpecificationDescriptionVersioned
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionVersioned,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestVersionedSpecification"}};

  // None of its attributes counts as a shape that it gives out.
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey*, ZORBoolean& answer) override {
    answer = FALSE;
    return S_OK;
  }
  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override {
    catalog = "CfsTests.feat";
    type = "TestCFS";
    return S_OK;
  }
  // Limits are read from the feature at each call: with MinVersion 1 and MaxVersion 4 it accepts
  // versions 1 to 4. Catalog and type come from GetDefaultCFS(), so the two answers can't differ.
  HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                             int& maxVersion) override {
    const ZORISpecAttrAccess_var access(this);
    minVersion = access->GetInteger(KeyNamed(access, "MinVersion"));
    maxVersion = access->GetInteger(KeyNamed(access, "MaxVersion"));
    return GetDefaultCFS(catalog, type);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionVersioned)
