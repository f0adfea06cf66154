// Links of specifications into other functional bodies.
#include <gtest/gtest.h>

#include "DesignedPart.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "TrevalonFunctionalBodyServices.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORFeatureContainer.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORISpecAttribute.h"
#include "ZOROsmSUHandler.h"

namespace {

using Bodies = TrevalonFunctionalBodyServices;

// Dress-ups whose attribute "Reference" may point into other functional bodies.
class DressupDescription
    : public ZORExtension<DressupDescription, ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  // Ties the description to one type of feature, the same that `m_dressup` is made from below.
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"FunctionalDressupSpecification"}};

  // Names the attributes whose links may leave the body. Only "Reference" is appended, so links
  // through "Under" and "Inside" stay forbidden.
  HRESULT GetExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys) override {
    keys.Append(KeyNamed(ZORISpecAttrAccess_var(this), "Reference"));
    return S_OK;
  }
};
// Without this registration, the services would not find the description, and "Reference" would
// have no permission.
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, DressupDescription)

class LinksToOtherBodies : public testing::Test {
 protected:
  // Puts the dress-up into the body of the plate and gives it four links. "On" stays within this
  // body and must never be listed. "Reference" and "Under" lead to blocks in the other body,
  // "Inside" to the other body itself.
  LinksToOtherBodies() {
    DesignedPart::MoveInto(m_part.GetBody(), m_dressup);
    for (const auto& [attribute, pointed] : {std::pair{"On", m_plate}, std::pair{"Reference", m_rim},
                                             std::pair{"Under", m_lid}, std::pair{"Inside", m_other}}) {
      ZORHandle<ZORISpecAttribute> added;
      m_dressup->AddAttribute(attribute, tk_specobject, sp_IN, added.Receive());
      const ZORISpecAttrAccess_var access(m_dressup);
      // The key is looked up by name, so the attribute must have been added before.
      access->SetSpecObject(KeyNamed(access, attribute), pointed);
    }
  }
  // Makes a feature from the startup of this type in the catalog and puts it into the container of
  // the part. `Adopt` takes over the reference that `Instanciate` returns, so it is not counted
  // twice.
  ZORISpecObject_var Make(const char* type) const {
    ZORISpecObject_var startup;
    ZORIContainer_var container;
    ZOROsmSUHandler(type, "", "TrevalonFeatures.feat").RetrieveSU(startup);
    m_part.GetPart()->GetFeatContainer(container.Receive());
    return ZORISpecObject_var::Adopt(startup->Instanciate("", container));
  }
  // Lists the attributes that point into other bodies without being allowed to. With `withStatus`, lists the
  // allowed ones, too, and the status of each link.
  std::string List(bool withStatus) const {
    // Both lists are handed out by the service and belong to the caller. `OwnedList` frees them,
    // also when an expectation fails.
    OwnedList<ZORListValZORBaseUnknown_var> pointed, bodies;
    ZORListValZORUnicodeString names;
    ZORRawCollint indexes, statuses;
    EXPECT_EQ(Bodies::GetExternalFuncBodyPointedSpecs(
                  m_dressup, m_plate, ZORMbiPointedSpecType_All, ZORFmFuncElemType_SpecSetBodyResult,
                  pointed.Receive(), ZORISpecObject::ClassName(),
                  ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink, &names, &indexes, &bodies.Receive(),
                  withStatus ? &statuses : nullptr),
              S_OK);
    std::string text;
    for (int i = 1; i <= pointed.Size(); ++i) {
      EXPECT_EQ(bodies[i], m_other);
      // `indexes` runs parallel to `pointed` and tells where in `names` the attribute of a link
      // stands. All these lists count from 1. With a status, the link through "Under" becomes
      // "Under2 ".
      text += names[indexes[i]].GetText() + (withStatus ? std::to_string(statuses[i]) : "") + ' ';
    }
    return text;
  }

  DesignedPart m_part;
  // The order of these members matters, as each is made from earlier ones: the lid and the rim
  // need the other body, and all of them need the part.
  const ZORISpecObject_var m_other = m_part.AddBody();
  const ZORISpecObject_var m_plate = m_part.AddBlock("Plate", {100, 100, 10}, {0, 0, 0});
  const ZORISpecObject_var m_lid = m_part.AddBlock("Lid", {9, 9, 9}, {0, 0, 0}, operand::Added, m_other);
  const ZORISpecObject_var m_rim = m_part.AddBlock("Rim", {9, 9, 9}, {0, 0, 0}, operand::Added, m_other);
  const ZORISpecObject_var m_dressup = Make("FunctionalDressupSpecification");
};

TEST_F(LinksToOtherBodies, AreListedUnlessTheyAreAllowed) {
  // The names come in the order in which the constructor adds the attributes. "On" is missing from
  // both lists, as the plate is in the same body as the dress-up.
  EXPECT_EQ(List(false), "Under Inside ");
  EXPECT_EQ(List(true), "Reference3 Under2 Inside2 ");  // 3: allowed, 2: not allowed
  // Here only the key is asked about, not where its link leads. "Under" is a plain no and not an
  // error.
  for (const char* attribute : {"Reference", "Under"}) {
    ZORBoolean isAllowed = FALSE;
    EXPECT_EQ(Bodies::IsExternalFuncBodyAttrKey(
                  m_dressup, KeyNamed(ZORISpecAttrAccess_var(m_dressup), attribute), isAllowed),
              S_OK);
    EXPECT_EQ(isAllowed != FALSE, std::string(attribute) == "Reference");
  }
}

// The lid lies in the other body, so it can't stand for the body of the dress-up. The call must
// fail and hand out no list, which is why `pointed` is a bare pointer here: there is nothing to
// free.
TEST_F(LinksToOtherBodies, AreListedOnlyForAReferenceInTheSameBody) {
  ZORListValZORBaseUnknown_var* pointed = nullptr;
  EXPECT_EQ(Bodies::GetExternalFuncBodyPointedSpecs(m_dressup, m_lid, ZORMbiPointedSpecType_All,
                                                    ZORFmFuncElemType_SpecSetBodyResult, pointed, nullptr, 0),
            E_FAIL);
  EXPECT_FALSE(pointed);
}

}  // namespace
