// What a designer may copy and delete, and what goes along.
#include "Ancestors.h"
#include "Bracket.h"
#include "TrevalonCCPServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "ZOREFmGlobalFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORFormat.h"
#include "ZORICCPable.h"
#include "ZORICutAndPastable.h"
#include "ZORIFunctionalSet.h"

// Its place in the tree is as the test wants.
class ZOREFmGlobalPrism : public ZORExtension<ZOREFmGlobalPrism, ZOREFmGlobalFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmGlobalFuncSpec::MetaObject, {"GlobalPrism"}};
  static inline int s_place = -1;

  HRESULT GetPositionInSpecTree(int& position) override {
    position = s_place;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmGlobalFuncSpec, ZOREFmGlobalPrism)

namespace {

using Objects = ZORListValZORBaseUnknown_var;
using Copies = TrevalonCCPServices;

Objects ListOf(std::initializer_list<ZORISpecObject_var> objects) {
  Objects list;
  for (const ZORISpecObject_var& object : objects) list.Append(object);
  return list;
}

// As "1" or "0 0003".
std::string AskToDelete(const ZORISpecObject_var& feature, const Objects& selection) {
  int answer = -1;
  ZORUnicodeString message;
  EXPECT_EQ(ZORICCPable_var(feature)->CanBeDeleted(selection, answer, message), S_OK);
  return std::to_string(answer) + (message.IsEmpty() ? "" : std::string(" ") + message.GetText());
}

class Deletion : public Bracket {
 protected:
  ~Deletion() override { ZOREFmGlobalPrism::s_place = -1; }
  ZORISpecObject_var AddGlobal(const ZORISpecObject_var& father) {
    return m_designed->AddSpecification("GlobalPrism", "DeletionTests.feat", "Global", operand::Added, father);
  }
};

TEST_F(Deletion, AGlobalSpecificationThatIsNeededLeavesTheSetThatGoes) {
  const ZORISpecObject_var set = m_designed->AddSet();
  const ZORISpecObject_var global = AddGlobal(set);
  Objects boundary = ListOf({set});
  EXPECT_EQ(AskToDelete(global, boundary), "1");
  EXPECT_EQ(Copies::ManageGlobalFuncSpecsBeforeBoundaryRemove(boundary), S_OK);
  EXPECT_TRUE(FatherOf(global) == set);

  DesignedPart::SetNeeded(m_boss, global);
  EXPECT_EQ(AskToDelete(global, boundary), "0 \"Global\" can't be deleted.");
  EXPECT_EQ(Copies::ManageGlobalFuncSpecsBeforeBoundaryRemove(boundary), S_OK);
  EXPECT_FALSE(FatherOf(global) == set);
}

}  // namespace
