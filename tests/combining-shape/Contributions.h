// A functional body with its combining shape, to which block specifications contribute:
//
//   const auto plate = AddBlock({100, 60, 10}, {0, 0, 0}, {"Added"});
//   EXPECT_EQ(Manage(plate), S_OK);
//   EXPECT_EQ(OperandsOf(plate), "Added");
#pragma once

#include "FeatureTest.h"
#include "KeyNamed.h"
#include "Operands.h"
#include "PrismShape.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORICFS.h"

using Triple = std::initializer_list<double>;
using Services = TrevalonContributionServices;

// Base for tests that add blocks, manage them and then look at contributions or solids. Adding a
// block only prepares its attributes; it takes Manage, on the block or on the set above it, to
// make the contributions.
class Contributions : public FeatureTest {
 protected:
  // The three features at the end of the class exist by now. Here they are tied together: the body
  // goes under the part, the shape gets its version and is linked to the body, and the body gets
  // its root set. Derived fixtures can therefore already call AddBlock in their member
  // initialisers.
  Contributions() {
    EXPECT_EQ(TrevalonBasicServices::AppendChild(m_document->GetPart(), m_body), S_OK);
    Write(m_cfs, "_CFSVersion", 1);
    EXPECT_EQ(TrevalonCFSInternalServices::LinkFuncBodyWithCFS(m_body, ZORICFS_var(m_cfs)), S_OK);
    EXPECT_EQ(TrevalonFunctionalBodyInternalServices::SetRootFunctionalSet(m_body, m_rootSet), S_OK);
  }

  // Both size and corner must hold three values, since they are read by position. An empty list of
  // operands gives a block that contributes to nothing.
  ZORISpecObject_var AddBlock(Triple size, Triple corner, std::initializer_list<const char*> operands) {
    const ZORISpecObject_var block = Make("TestContributor", "ContributionTests.feat");
    EXPECT_EQ(TrevalonBasicServices::AppendChild(m_rootSet, block), S_OK);
    const double x = size.begin()[0], y = size.begin()[1];
    // The profile is a rectangle given as pairs of coordinates. For a size of 100 by 60 the
    // corners are (0,0), (100,0), (100,60) and (0,60).
    Write(block, prism::Profile, {0, 0, x, 0, x, y, 0, y});
    // The first nine numbers are the axes, left unrotated, and the last three are the corner. The
    // block thus spans from the corner to corner plus size.
    Write(block, prism::Placement,
          {1, 0, 0, 0, 1, 0, 0, 0, 1, corner.begin()[0], corner.begin()[1], corner.begin()[2]});
    const ZORISpecAttrAccess_var access(block);
    access->SetDouble(KeyNamed(access, prism::Height), size.begin()[2]);
    // This feature is what ResultOf reads back later.
    access->SetSpecObject(KeyNamed(access, prism::Shape),
                          Make("FunctionalSolidToConnect", "TrevalonFeatures.feat"));
    SetOperands(block, operands);
    return block;
  }
  // Replaces the whole list, so {} takes every operand away. The call only writes the attribute;
  // Manage must follow to bring the contributions into line.
  static void SetOperands(const ZORISpecObject_var& block, std::initializer_list<const char*> operands) {
    const ZORISpecAttrAccess_var access(block);
    access->SetListString(KeyNamed(access, "Operands"), Names(operands));
  }
  static HRESULT Manage(const ZORISpecObject_var& element, unsigned int mode = ZORFmManageContribution_All) {
    return Services::ManageAllContributions(element, nullptr, nullptr, mode);
  }

  // The operands that the block contributes to.
  static std::string OperandsOf(const ZORISpecObject_var& block) {
    ZORListValZORUnicodeString operands;
    EXPECT_EQ(Services::WhereAreTheContributions(block, operands, ZORFmManageContribution_All), S_OK);
    std::string text;
    // The names are joined by single blanks: "Added" and "Removed" give "Added Removed", and no
    // operand gives an empty text.
    for (const ZORUnicodeString& operand : operands)
      text += (text.empty() ? "" : " ") + std::string(operand.GetText());
    return text;
  }
  // The return code is left unchecked on purpose of use: a test can ask for a contribution that
  // doesn't exist and expect an empty pointer.
  static ZORISpecObject_var ContributionOf(const ZORISpecObject_var& element, const char* operand) {
    ZORISpecObject_var contribution;
    Services::GetContribution(element, operand, &contribution.Receive());
    return contribution;
  }
  static ZORISpecObject_var ResultOf(const ZORISpecObject_var& block) {
    const ZORISpecAttrAccess_var access(block);
    return In(block, KeyNamed(access, prism::Shape));
  }
  ZORListValZORISpecObject_var ContributionsIn(const ZORISpecObject_var& element) const {
    ZORListValZORISpecObject_var contributions;
    EXPECT_EQ(Services::GetContributionList(element, contributions, nullptr, ZORFmSearch_Std), S_OK);
    return contributions;
  }

  static ZORListValZORUnicodeString Names(std::initializer_list<const char*> names) {
    ZORListValZORUnicodeString list;
    for (const char* name : names) list.Append(name);
    return list;
  }
  static void Write(const ZORISpecObject_var& feature, const char* name, int value) {
    const ZORISpecAttrAccess_var access(feature);
    EXPECT_EQ(access->SetInteger(KeyNamed(access, name), value), S_OK);
  }
  // Despite the name of its type, the list may have any length: AddBlock passes 8 numbers for the
  // profile and 12 for the placement.
  static void Write(const ZORISpecObject_var& feature, const char* name, Triple values) {
    ZORListValdouble list;
    for (const double value : values) list.Append(value);
    const ZORISpecAttrAccess_var access(feature);
    EXPECT_EQ(access->SetListDouble(KeyNamed(access, name), list), S_OK);
  }

  const ZORISpecObject_var m_body = Make("MainFunctionalSetSolid", "TrevalonFeatures.feat");
  const ZORISpecObject_var m_cfs = Make("ThinPrtCFS", "ZORWNTCFS.feat");
  const ZORISpecObject_var m_rootSet = Make("RootFunctionalSet", "TrevalonFeatures.feat");
};
