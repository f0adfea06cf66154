// Operands of the combining shape, seen from its elements and boolean operations.
#include "Structure.h"
#include "TrevalonCFEServices.h"
#include "TrevalonServices.h"

namespace {

// Looks up the elements of an initialised combining shape by operand name and asks the services
// the reverse question: which operand an element is, and which operation and shape lie above it.
// Init runs in the constructor, before any test asks for an element. The error cases use features
// that belong to no combining shape.
class Operands : public Structure {
 protected:
  Operands() { EXPECT_EQ(ZORICFS_var(m_cfs)->Init(nullptr), S_OK); }

  ZORISpecObject_var Element(const char* name) const {
    ZORISpecObject_var element;
    EXPECT_EQ(TrevalonCFEServices::GetCFEByName(m_cfs, name, &element.Receive()), S_OK);
    return element;
  }
};

TEST_F(Operands, EachElementTellsItsOwn) {
  for (const char* name : {operand::Added, operand::Removed}) {
    ZORUnicodeString found;
    ZORBaseUnknown_var cfe;
    EXPECT_EQ(TrevalonServices::GetOperandName(Element(name), found, &cfe.Receive()), S_OK);
    EXPECT_EQ(found.GetText(), std::string(name));
    EXPECT_EQ(cfe, Element(name));
  }
  ZORUnicodeString none;
  ZORBaseUnknown_var cfe;
  // An ordinary body is a success with an empty name and no element, so a caller has to look at
  // the name as well as the return code.
  EXPECT_EQ(TrevalonServices::GetOperandName(Child(m_part, "PartBody"), none, &cfe.Receive()), S_OK);
  EXPECT_TRUE(none.IsEmpty() && !cfe);
  EXPECT_EQ(TrevalonServices::GetOperandName(m_body, none), E_UNEXPECTED);
  EXPECT_EQ(TrevalonServices::GetOperandName(Add("plain"), none), E_FAIL);
}

TEST_F(Operands, OperationsTellWhatTheyCombine) {
  ZORListValZORISpecObject_var operations;
  EXPECT_EQ(TrevalonServices::GetBooleanOperationList(m_cfs, operations, FALSE), S_OK);
  // The loop below reads the second operation, so the test must stop here if the list is shorter.
  // Lists count from 1.
  ASSERT_EQ(operations.Size(), 2);

  // The removed element and the second operation must give the same answer. The casts give the
  // list one pointer type.
  for (ZORBaseUnknown* below : {static_cast<ZORBaseUnknown*>(Element(operand::Removed)),
                                static_cast<ZORBaseUnknown*>(operations[2])}) {
    ZORListValZORUnicodeString names;
    ZORListValZORBaseUnknown_var fathers, between;
    EXPECT_EQ(TrevalonServices::GetListOfFatherOperandName(below, names, &fathers, &between), S_OK);
    ASSERT_EQ(names.Size(), 1);
    EXPECT_EQ(names[1].GetText(), std::string("CFS"));
    EXPECT_EQ(fathers[1], m_cfs);
    // For the operation itself, the operation in between is that same one.
    EXPECT_EQ(between[1], operations[2]);
  }
  EXPECT_EQ(TrevalonServices::GetBooleanOperationList(Add("plain"), operations, TRUE), E_FAIL);
}

}  // namespace
