/*
 * Checks how a template file is loaded and searched. Root writes the text to the one template file
 * and loads it, so a null root means that the load was refused.
 */
#include "Elements.h"
#include "TrevalonXMLServices.h"
#include "ZORIDOMNodeList.h"
#include "ZORMbiErrorServices.h"

namespace {

using XML = TrevalonXMLServices;

ZORIDOMNode_var Root(const std::string& text, const char* schema = "") {
  ZORIDOMNode_var root;
  XML::GetRootNode(testtemplate::Write(text), root, "urn:trevalon:cfs-template", schema);
  return root;
}

TEST(XMLFile, IsReadWithoutRegardToCase) {
  const ZORIDOMNode_var root = Root("<a>text<!-- note --><Cfes First='1'/><CFES/></a>");
  ZORIDOMNode_var child;
  ASSERT_EQ(XML::GetFirstChildNode(root, "cfes", child), S_OK);
  ZORUnicodeString value = "before";
  // A missing attribute counts as success and leaves the value as it was, so "before" survives.
  EXPECT_EQ(XML::GetNodeAttribute(child, "Absent", value), S_OK);
  EXPECT_EQ(value.GetText(), "before");
  EXPECT_EQ(XML::GetNodeAttribute(child, "FIRST", value), S_OK);
  EXPECT_EQ(value.GetText(), "1");
  // Only children are searched: the first Cfes is empty, and the CFES beside it doesn't count.
  EXPECT_EQ(XML::GetFirstChildNode(child, "cfes", child), E_FAIL);
  ZORIDOMNodeList_var children;
  root->GetChildNodes(children);
  children->Item(0, child);  // a text, which has no attributes
  EXPECT_EQ(XML::GetNodeAttribute(child, "First", value), E_FAIL);
}

TEST(XMLFile, IsRefusedWithItsReason) {
  const Traces traces;
  EXPECT_FALSE(Root("<a>\n<b></a>"));
  EXPECT_NE(traces.GetText().find("Could not load the file \""), std::string::npos);
  // The newline puts the unclosed b on the second line.
  EXPECT_NE(traces.GetText().find("Line 2"), std::string::npos) << traces.GetText();
  EXPECT_FALSE(Root("<a/>", "Missing.xsd"));
  EXPECT_NE(traces.GetText().find("Could not load the schema file \"Missing.xsd"), std::string::npos);
  // The same text loads without a schema, so here the schema alone refuses it.
  EXPECT_FALSE(Root("<a/>", "TrevalonCFSTemplate.xsd"));
  EXPECT_TRUE(Root("<a/>"));
  EXPECT_FALSE(ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__));
}

}  // namespace
