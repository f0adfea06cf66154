// What the host's commands do with an import that follows a body of its own part.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "KeyNamed.h"
#include "TrevalonBasicServices.h"
#include "TrevalonMMLServices.h"
#include "ZORError.h"
#include "ZORIContainer.h"
#include "ZORIDescendants.h"
#include "ZORIMf3DAxisSystem.h"
#include "ZORIMmiInternalCopyWithLink.h"
#include "ZORIMmiInternalCopyWithLinkEdition.h"
#include "ZORIMmiPositioningSet.h"
#include "ZORIMmiResultFreeze.h"
#include "ZORMbiErrorServices.h"
#include "ZOROsmSUHandler.h"

namespace {

class CopyWithLink : public testing::Test {
 protected:
  CopyWithLink() {
    const ZORISpecAttrAccess_var access(m_import);
    access->SetInteger(KeyNamed(access, "_ImportType"), ZORFmImportType_FunctionalBody);
    DesignedPart::MoveInto(m_second, m_import);
    EXPECT_EQ(TrevalonMMLServices::CreateMML(m_import, m_part.GetBody(), ZORFmInputLinkMode_LocalInput),
              S_OK);
  }

  ZORISpecObject_var MakeImport() const {
    ZORISpecObject_var startup;
    ZOROsmSUHandler("ImportFunctionalSpecification", "", "TrevalonFeatures.feat").RetrieveSU(startup);
    return ZORISpecObject_var::Adopt(
        startup->Instanciate("Import", TrevalonBasicServices::GetSpecContainer(m_part.GetPart())));
  }
  ZORISpecObject_var SourceOfImport() const {
    ZORISpecObject_var source;
    TrevalonMMLServices::GetSourceMML(m_import, &source.Receive(), FALSE);
    return source;
  }

  DesignedPart m_part;
  const ZORISpecObject_var m_second = m_part.AddBody();
  const ZORISpecObject_var m_import = MakeImport();
};

TEST_F(CopyWithLink, TakesAnotherSourceUnlessItIsFrozen) {
  const ZORIMmiInternalCopyWithLink_var copy(m_import);
  ASSERT_TRUE(copy);
  ZORISpecObject_var relay;
  EXPECT_EQ(copy->GetRelayFeature(ZORISpecObject::ClassId(), reinterpret_cast<void**>(&relay.Receive())),
            S_OK);
  EXPECT_TRUE(relay == m_part.GetBody());

  const ZORISpecObject_var third = m_part.AddBody();
  const ZORIMmiInternalCopyWithLinkEdition_var edition(m_import);
  const ZORIMmiResultFreeze_var result(m_import);
  ASSERT_TRUE(edition && result);
  EXPECT_EQ(result->Freeze(), S_OK);
  EXPECT_TRUE(result->IsFrozen());
  const auto refusal = [&](const ZORISpecObject_var& element) -> std::string {
    if (Succeeded(edition->ReplaceInput(element, FALSE))) return "";
    ZORError* error = ZORMbiErrorServices::GetLastError(__FILE__, __LINE__);
    const std::string id = error ? error->GetNLSMessage().GetText() : "no error";
    if (error) ZORMbiErrorServices::ReleaseError(__FILE__, __LINE__, error);
    return id;
  };
  const std::string frozen = refusal(third);
  EXPECT_NE(frozen, "");
  EXPECT_TRUE(SourceOfImport() == m_part.GetBody());
  EXPECT_EQ(result->Unfreeze(), S_OK);
  EXPECT_FALSE(result->IsFrozen());
  EXPECT_NE(refusal(nullptr), frozen) << "another reason";
  EXPECT_EQ(refusal(third), "");
  EXPECT_TRUE(SourceOfImport() == third);
}

TEST_F(CopyWithLink, GetsOneSetToPositionIt) {
  const ZORIMmiPositioningSet_var positioning(m_import);
  ASSERT_TRUE(positioning);
  ZORISpecObject_var made, found;
  EXPECT_EQ(positioning->HasPositioningSet(), S_FALSE);
  EXPECT_EQ(positioning->GetPositioningSet(found.Receive()), S_FALSE);
  ASSERT_EQ(positioning->GetOrCreatePositioningSet(&made.Receive()), S_OK);
  EXPECT_EQ(made->GetDisplayName(), "Positioning Set");
  EXPECT_EQ(positioning->GetOrCreatePositioningSet(&found.Receive()), S_FALSE);
  EXPECT_TRUE(found == made);
  EXPECT_EQ(positioning->HasPositioningSet(), S_OK);

  ZORListValZORISpecObject_var systems;
  ZORIDescendants_var(made)->GetDirectChildren(ZORIMf3DAxisSystem::ClassName(), systems);
  ASSERT_EQ(systems.Size(), 1);
  ZORMathAxis axis{.origin = {1, 1, 1}};
  EXPECT_EQ(ZORIMf3DAxisSystem_var(systems[1])->GetAxis(axis), S_OK);
  EXPECT_EQ(axis.origin, ZORMathPoint{}) << "there is no shape yet";
}

}  // namespace
