// Imports between the parts of an assembly: an import stands where the assembly shows its source.
#include <gtest/gtest.h>

#include "Attribute.h"
#include "DesignedAssembly.h"
#include "ScratchFolder.h"
#include "TrevalonMMLServices.h"
#include "ZORIBRepAccess.h"
#include "ZORIBreak.h"
#include "ZORIConnector.h"
#include "ZORIDescendants.h"
#include "ZORILinkableObject.h"
#include "ZORMathTransformation.h"

namespace {

// In the assembly, the plate overlaps the cover by 20 x 10 x 10.
class AssemblyTest : public testing::Test {
 protected:
  AssemblyTest() {
    m_flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    m_housing.AddBlock("Cover", {120, 60, 10}, {0, 0, 0});
    EXPECT_EQ(m_flange.Update() + m_housing.Update(), "");
    m_cover = m_assembly.Add(m_housing, {0, 50, 0});
    m_plate = m_assembly.Add(m_flange, {100, 0, 0});
  }

  DesignedPart m_flange, m_housing;
  DesignedAssembly m_assembly;
  ZORIProduct_var m_cover, m_plate;  // the instances of the housing and the flange
};

}  // namespace

TEST_F(AssemblyTest, AnImportStandsWhereItsInstanceDoes) {
  const ZORISpecObject_var import =
      DesignedAssembly::Import(m_plate, m_flange.GetBody(), m_cover, m_housing.GetBody());
  ASSERT_TRUE(import);
  EXPECT_EQ(m_housing.Update(), "");
  EXPECT_NEAR(m_housing.GetVolume(), 130000, 1e-6);

  const int flangeStamp = m_flange.GetPart()->GetUpdateStamp();
  DesignedAssembly::Move(m_plate, {10, 0, 0});
  EXPECT_FALSE(m_housing.IsUpToDate());
  EXPECT_EQ(m_housing.Update(), "");
  EXPECT_NEAR(m_housing.GetVolume(), 131000, 1e-6);
  EXPECT_EQ(m_flange.GetPart()->GetUpdateStamp(), flangeStamp);
  EXPECT_TRUE(m_housing.IsUpToDate());
}

// While the assembly is closed, the import keeps the place that it had there.
TEST_F(AssemblyTest, AnImportFollowsItsInstanceAfterReopening) {
  const ScratchFolder folder;
  const auto file = [&](const char* name) { return (folder / name).string(); };
  {
    DesignedPart flange, housing;
    flange.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
    housing.AddBlock("Cover", {120, 60, 10}, {0, 0, 0});
    EXPECT_EQ(flange.Update(), "");
    DesignedAssembly assembly;
    const ZORIProduct_var cover = assembly.Add(housing, {0, 50, 0}),
                          plate = assembly.Add(flange, {100, 0, 0});
    DesignedAssembly::Import(plate, flange.GetBody(), cover, housing.GetBody());
    EXPECT_EQ(housing.Update(), "");
    flange.Save(file("Flange"));
    housing.Save(file("Housing"));
    assembly.Save(file("Assembly"));
  }
  {
    DesignedPart housing(file("Housing"));
    housing.AddBlock("Foot", {10, 10, 10}, {0, 0, -10});
    DesignedPart::SetHeight(housing.Find("Cover"), 20);
    EXPECT_EQ(housing.Update(), "") << "the assembly isn't open";
    EXPECT_NEAR(housing.GetVolume(), 203000, 1e-6);
    DesignedPart flange(file("Flange"));
    DesignedPart::SetHeight(flange.Find("Plate"), 20);
    EXPECT_EQ(flange.Update(), "");
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 261000, 1e-6) << "the plate stands where it stood in the assembly";
  }
  {
    DesignedAssembly assembly(file("Assembly"));
    DesignedPart housing(file("Housing")), flange(file("Flange"));
    EXPECT_TRUE(housing.IsUpToDate());
    DesignedAssembly::Move(assembly.ListInstances()[1], {10, 0, 0});
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 131000, 1e-6);
    DesignedPart::SetHeight(flange.Find("Plate"), 20);
    EXPECT_EQ(flange.Update(), "");
    EXPECT_FALSE(housing.IsUpToDate());
    EXPECT_EQ(housing.Update(), "");
    EXPECT_NEAR(housing.GetVolume(), 191000, 1e-6);
  }
}

// The source is mended while the assembly is closed. Once the assembly is open again, the import is in its
// new place.
TEST_F(AssemblyTest, AnImportGoesWhereItsInstanceWentWhileItsSourceFailed) {
  const ScratchFolder folder;
  const std::string file = (folder / "Assembly").string();
  {
    const DesignedAssembly assembly;
    const ZORIProduct_var cover = assembly.Add(m_housing, {0, 0, 0}),
                          plate = assembly.Add(m_flange, {0, 0, 0});
    m_housing.Save((folder / "Housing").string());
    m_flange.Save((folder / "Flange").string());
    DesignedAssembly::Import(plate, m_flange.GetBody(), cover, m_housing.GetBody());
    EXPECT_EQ(m_housing.Update(), "");
    DesignedPart::SetHeight(m_flange.Find("Plate"), -1);
    EXPECT_NE(m_flange.Update(), "");
    DesignedAssembly::Move(plate, {200, 0, 0});
    m_housing.Update();
    assembly.Save(file);
  }
  DesignedPart::SetHeight(m_flange.Find("Plate"), 10);
  EXPECT_EQ(m_flange.Update(), "");
  EXPECT_EQ(m_housing.Update(), "");
  const DesignedAssembly assembly(file);
  EXPECT_EQ(m_housing.Update(), "");
  EXPECT_NEAR(m_housing.GetVolume(), 132000, 1e-6);
}

// In the flange, an instance of a template is switched off and can't be built. The flange has a solid without
// it, so an import still follows when the flange moves in the assembly.
TEST_F(AssemblyTest, AnImportFollowsItsInstanceWhileWhatIsOffFails) {
  const ZORISpecObject_var rib = m_flange.AddBlock("Rib", {10, 10, 10}, {0, 100, 0}),
                           instance = m_flange.Instantiate(DesignedPart::MakeTemplate("Ribs", {rib}));
  DesignedPart::Remove(rib);
  EXPECT_EQ(m_flange.Update(), "");
  DesignedAssembly::Import(m_plate, m_flange.GetBody(), m_cover, m_housing.GetBody());
  EXPECT_EQ(m_housing.Update(), "");
  DesignedPart::SetActive(instance, false);
  ZORListValZORISpecObject_var inside;
  ZORIDescendants_var(instance)->GetDirectChildren("ZORIFunctionalSpecification", inside);
  DesignedPart::SetHeight(inside[1], -1);
  EXPECT_NE(m_flange.Update(), "");
  DesignedAssembly::Move(m_plate, {10, 0, 0});
  EXPECT_EQ(m_housing.Update(), "");
  EXPECT_NEAR(m_housing.GetVolume(), 131000, 1e-6);
}

// The cover is an instance of the housing. When the housing imports through the assembly, the cover becomes a
// context of the housing. It stays one until the last of these links is broken.
TEST_F(AssemblyTest, ABrokenLinkLeavesNothingOfTheAssembly) {
  const auto import = [&] {
    return DesignedAssembly::Import(m_plate, m_flange.GetBody(), m_cover, m_housing.GetBody());
  };
  const ZORISpecObject_var first = import(), second = import();
  EXPECT_EQ(m_housing.Update(), "");
  EXPECT_EQ(m_cover->GetContextCount(), 1);
  for (const auto& [broken, contexts] : {std::pair(first, 1), std::pair(second, 0)}) {
    EXPECT_EQ(ZORIBreak_var(broken)->Break(), S_OK);
    EXPECT_EQ(m_cover->GetContextCount(), contexts);
  }
  DesignedAssembly::Move(m_plate, {10, 0, 0});
  EXPECT_EQ(m_housing.Update(), "");
  EXPECT_NEAR(m_housing.GetVolume(), 130000, 1e-6);
}

// Both pins are imported from one part. When the one with the chamfer is deleted, the chamfer fails: it
// mustn't cut the other one.
TEST_F(AssemblyTest, AChamferDoesntGoOverToAnotherInstance) {
  DesignedPart pin(DressedBody), base(DressedBody);
  pin.AddBlock("Pin", {10, 10, 20}, {0, 0, 0});
  base.AddBlock("Base", {200, 50, 5}, {0, 0, -5});
  EXPECT_EQ(pin.Update() + base.Update(), "");
  const ZORIProduct_var seat = m_assembly.Add(base, {0, 0, 0});
  const auto import = [&](const Triple& place) {
    return DesignedAssembly::Import(m_assembly.Add(pin, place), pin.GetBody(), seat, base.GetBody());
  };
  const ZORISpecObject_var first = import({20, 20, 0});
  import({120, 20, 0});
  EXPECT_EQ(base.Update(), "");
  const ZORISpecObject_var chamfer = base.AddChamfer("Chamfer", base.Pick(1, {25, 20, 20}), 2);
  EXPECT_EQ(base.Update(), "");
  DesignedPart::Remove(first);
  EXPECT_TRUE(base.Update().starts_with("Chamfer: The edge isn't there any more."));
  DesignedPart::Remove(chamfer);
  EXPECT_EQ(base.Update(), "");
  EXPECT_NEAR(base.GetVolume(), 52000, 1e-6);
}

TEST_F(AssemblyTest, AConnectorTellsItsElementAndInstanceWheneverItIsAsked) {
  ZORIConnector_var connector;
  m_plate->CreateConnector(ZORILinkableObject_var(m_flange.GetBody()), nullptr, connector.Receive());
  for (int i = 0; i < 2; ++i) {
    ZORBaseUnknown_var element;
    ZORIProduct_var instance;
    connector->GetPointedElement(element.Receive());
    connector->GetProduct(instance.Receive());
    EXPECT_TRUE(element == m_flange.GetBody() && instance == m_plate) << i;
  }
}

TEST_F(AssemblyTest, ALinkTellsItsInstances) {
  DesignedPart::Publish(m_flange.GetBody(), "Mating");
  const ZORISpecObject_var import =
      DesignedAssembly::Import(m_plate, m_flange.GetBody(), m_cover, m_housing.GetBody());
  ZORISpecObject_var from, to;
  EXPECT_EQ(TrevalonMMLServices::GetSourceProductMML(import, &from.Receive()), S_OK);
  EXPECT_EQ(TrevalonMMLServices::GetTargetProductMML(import, &to.Receive()), S_OK);
  EXPECT_EQ(from, m_plate);
  EXPECT_EQ(to, m_cover);
  ZORUnicodeString name;
  EXPECT_EQ(TrevalonMMLServices::GetPublicationNameMML(import, {}, name), S_OK);
  EXPECT_EQ(name, ZORUnicodeString("Mating"));
}

// A part may open an assembly itself, to follow its links. Such an assembly doesn't keep the part open.
TEST_F(AssemblyTest, APartStaysOpenAsLongAsAnAssemblyShowsIt) {
  const ScratchFolder folder;
  const auto file = [&](const char* name) { return (folder / name).string(); };
  const auto documentOf = [](const ZORBaseUnknown_var& feature) { return ZORSpecGetObjectDocument(feature); };
  const auto isShownIn = [](const DesignedAssembly& assembly) {
    return !!Attribute(assembly.ListInstances()[0], "Part").GetExternal();
  };
  ZORUuid wheelUuid, cartUuid;
  {
    auto wheel = std::make_unique<DesignedPart>();
    const DesignedAssembly cart, barrow;
    for (const DesignedAssembly* const each : {&cart, &barrow}) each->Add(*wheel, {0, 0, 0});
    wheel->Save(file("Wheel")), cart.Save(file("Cart")), barrow.Save(file("Barrow"));
    wheelUuid = documentOf(wheel->GetPart())->GetUuid(), cartUuid = documentOf(cart.GetRoot())->GetUuid();
    wheel.reset();
    EXPECT_TRUE(isShownIn(cart));
  }
  {
    auto cart = std::make_unique<DesignedAssembly>(file("Cart"));
    const DesignedAssembly barrow(file("Barrow"));
    cart.reset();
    EXPECT_TRUE(isShownIn(barrow));
  }
  {
    const DesignedPart wheel(file("Wheel"));
    ZORUnicodeString reason;
    EXPECT_TRUE(documentOf(wheel.GetPart())->OpenSource(file("Cart"), cartUuid, reason));
  }
  EXPECT_FALSE(ZORDocument::FindOpen(wheelUuid, nullptr));
}
