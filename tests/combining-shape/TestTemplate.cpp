/*
 * Keeps one template file in a scratch folder for the whole test program. Each write replaces its
 * text, and the combining-shape type answers its path, so a test has to write its template before
 * the shape reads it.
 */
#include "TestTemplate.h"
#include "ScratchFolder.h"

#include <fstream>

#include "ZORECFSTemplateAdpt.h"
#include "ZORExtension.h"

namespace {

std::string Path() {
  static const ScratchFolder folder;
  return folder / "template.xml";
}

}  // namespace

std::string testtemplate::Write(const std::string& text) {
  // The stream is a temporary, so the file is closed before the path is returned.
  std::ofstream(Path()) << text;
  return Path();
}

std::string testtemplate::WriteContent(const std::string& content) {
  return Write("<CFSTEMPLATE xmlns=\"urn:trevalon:cfs-template\">\n" + content + "\n</CFSTEMPLATE>\n");
}

class ZORECFSTemplateTest : public ZORExtension<ZORECFSTemplateTest, ZORECFSTemplateAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSTemplate::MetaObject, {"TestTemplateCFS"}};

  HRESULT GetTemplateFilePath(ZORUnicodeString& path) override {
    path = Path();
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSTemplate, ZORECFSTemplateTest)
