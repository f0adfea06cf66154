// What designers read when an import is refused, or has lost its source.
#include <gtest/gtest.h>

#include <functional>

#include "DesignedPart.h"
#include "OwnedList.h"
#include "ReasonOf.h"
#include "TestShapeInfos.h"
#include "TrevalonImportAttributesServices.h"
#include "ZORECFSTemplateAdpt.h"
#include "ZORExtension.h"
#include "ZORIBRepAccess.h"
#include "ZORIMmiInternalCopyWithLinkEdition.h"
#include "ZORMbiErrorServices.h"

class ZORECFSInfosGreedyPrtCFS : public ZORExtension<ZORECFSInfosGreedyPrtCFS, TestShapeInfos> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"GreedyPrtCFS_CFSInfos"}};

  using TestShapeInfos::GetCFSOperandsName;
  HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                             ZORListValZORUnicodeString& operands) const override {
    const HRESULT told = TestShapeInfos::GetCFSOperandsName(version, context, operands);
    if (operands.Locate(operand::Added)) operands.Append("Engraved");
    return told;
  }

 protected:
  const char* GetCatalog() const override { return "ImportRefusalTests.feat"; }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosGreedyPrtCFS)

class ZORECFSTemplateGreedyPrtCFS : public ZORExtension<ZORECFSTemplateGreedyPrtCFS, ZORECFSTemplateAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"GreedyPrtCFS"}};

  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override {
    path = "XMLData/ThinPrtCFS.xml";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSTemplate, ZORECFSTemplateGreedyPrtCFS)

namespace {

bool Names(const std::string& message, const char* cause) { return message.find(cause) != message.npos; }

TEST(RefusedImport, NamesTheOperationThatIsMissing) {
  constexpr BodyType Greedy{"GreedyPrtCFS", "ImportRefusalTests.feat"};
  DesignedPart flange(Greedy), housing(Greedy);
  const ZORISpecObject_var set = flange.AddSet();
  const ZORISpecObject_var plate = flange.AddBlock("Plate", {10, 10, 10}, {0, 0, 0}, operand::Added, set);
  EXPECT_EQ(flange.Update(), "");
  for (const ZORISpecObject_var& source : {plate, set, flange.GetBody()}) {
    const std::string message = ReasonOf([&] { housing.Import(source); });
    EXPECT_TRUE(Names(message, "missing: Engraved")) << message;
  }
}

// The lid's type accepts blocks that are made for the housing's type. But it refuses this import, because the
// version numbers differ. Each type counts its own versions, so no upgrade would help: the message names the
// type as the reason, not the version.
TEST(RefusedImport, OfAnotherTypeIsCalledSo) {
  DesignedPart flange, housing, lid(DressedBody);
  const ZORISpecObject_var plate = flange.AddBlock("Plate", {10, 10, 10}, {0, 0, 0});
  EXPECT_EQ(flange.Update(), "");
  const ZORISpecObject_var import = housing.Import(plate);
  EXPECT_EQ(housing.Update(), "");
  const std::string message = ReasonOf([&] { lid.Copy({import}, lid.GetBody()); });
  EXPECT_TRUE(Names(message, "another type")) << message;

  const ZORISpecObject_var ofBody = housing.Import(housing.GetBody(), housing.AddBody());
  const ZORISpecObject_var dressed = housing.AddBody(DressedBody);
  EXPECT_TRUE(Failed(ZORIMmiInternalCopyWithLinkEdition_var(ofBody)->ReplaceInput(dressed, FALSE)));
  ZORUnicodeString reason;
  EXPECT_TRUE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL, &reason));
  EXPECT_TRUE(Names(reason.GetText(), "another type")) << reason.GetText();
  EXPECT_EQ(housing.Update(), "");
}

// When the source of an import was deleted in another part, the import can't get a new source. The designer
// reads that he has to import another element instead.
TEST(LostSource, IsNotToBeReplacedFromOutside) {
  DesignedPart flange, housing;
  const ZORISpecObject_var plate = flange.AddBlock("Plate", {10, 10, 10}, {0, 0, 0});
  const ZORISpecObject_var boss = flange.AddBlock("Boss", {10, 10, 10}, {0, 0, 10});
  EXPECT_EQ(flange.Update(), "");
  const ZORISpecObject_var import = housing.Import(plate);
  EXPECT_EQ(housing.Update(), "");
  DesignedPart::Remove(plate);
  EXPECT_EQ(housing.Update(), "");
  const std::vector<std::string> told = housing.TakeFailures();
  ASSERT_EQ(told.size(), 1U);
  EXPECT_TRUE(Names(told[0], "import another one")) << told[0];
  EXPECT_EQ(ZORIMmiInternalCopyWithLinkEdition_var(import)->ReplaceInput(boss, FALSE), E_FAIL);
  ZORUnicodeString reason;
  EXPECT_TRUE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, E_FAIL, &reason));
  EXPECT_TRUE(Names(reason.GetText(), "its own part")) << reason.GetText();
}

TEST(LostSource, IsToldOnceWhereverItWas) {
  for (const bool isInside : {false, true}) {
    SCOPED_TRACE(isInside ? "same part" : "other part");
    DesignedPart housing, flange;
    DesignedPart& part = isInside ? housing : flange;
    const ZORISpecObject_var plate =
        part.AddBlock("Plate", {10, 10, 10}, {0, 0, 0}, operand::Added, part.AddBody());
    EXPECT_EQ(part.Update(), "");
    housing.Import(plate);
    EXPECT_EQ(housing.Update(), "");
    DesignedPart::Remove(plate);
    for (const std::size_t count : {1U, 0U}) {
      EXPECT_EQ(housing.Update(), "");
      EXPECT_EQ(housing.TakeFailures().size(), count);
      EXPECT_TRUE(housing.IsUpToDate());
      EXPECT_NEAR(housing.GetVolume(), 1000, 1e-6);
    }
  }
}

// While the body is copied, the instance's chamfer needs the solid before the copy of the second import is
// complete. That copy mustn't report its source as lost.
TEST(LostSource, IsNoneOfACopyThatIsStillMade) {
  DesignedPart source(DressedBody), part(DressedBody);
  const ZORISpecObject_var one = source.AddBlock("One", {20, 20, 20}, {0, 0, 0});
  const ZORISpecObject_var two = source.AddBlock("Two", {20, 20, 20}, {50, 0, 0});
  EXPECT_EQ(source.Update(), "");
  const ZORISpecObject_var pad = part.AddBlock("Pad", {10, 10, 10}, {100, 0, 0});
  EXPECT_EQ(part.Update(), "");
  const ZORISpecObject_var rim = part.AddChamfer("Rim", part.Pick(1, {105, 0, 10}), 2);
  const ZORISpecObject_var pads = DesignedPart::MakeTemplate("Pads", {pad, rim});
  for (const ZORISpecObject_var& each : {rim, pad}) DesignedPart::Remove(each);
  part.Import(one);
  part.Instantiate(pads);
  part.Import(two);
  EXPECT_EQ(part.Update(), "");
  const ZORISpecObject_var copy = part.Copy({part.GetBody()}).at(0);
  EXPECT_EQ(part.Update(), "");
  EXPECT_TRUE(part.TakeFailures().empty());
  EXPECT_NEAR(part.GetVolume(copy), 16980, 1e-6);
}

// An import that takes none of the operands remembers a word for this choice. The next import can be given
// that word.
TEST(EmptyChoice, CanBeUsedAgain) {
  DesignedPart flange, housing;
  flange.AddBlock("Plate", {10, 10, 10}, {0, 0, 0});
  EXPECT_EQ(flange.Update(), "");
  ZORListValZORUnicodeString none;
  OwnedList<ZORListValZORUnicodeString> remembered;
  ZORFmFunctionalImportContext options;
  options.operandNames = &none;
  const ZORISpecObject_var import = housing.Import(flange.GetBody(), {}, true, options);
  TrevalonImportAttributesServices::GetFRTCBucketNamesToImport(import, remembered.Receive());
  options.operandNames = remembered.Get();
  housing.Import(flange.GetBody(), {}, true, options);
  EXPECT_EQ(housing.Update(), "");
  EXPECT_EQ(housing.GetVolume(), 0);
}

}  // namespace
