// A functional result may always be copied. It may be deleted only with its functional body, and not while
// the part's main body builds on it. Without functional body, it may always be deleted.
#include "Features.h"
#include "PlaceInPart.h"
#include "Pointed.h"
#include "TrevalonErrorObjServices.h"
#include "ZORExtension.h"
#include "ZORICCPable.h"

namespace {

using Messages = TrevalonErrorObjServices;

bool IsSelected(const ZORIFunctionalBody_var& body, const Features& selection) {
  return std::ranges::any_of(selection, [&](const ZORBaseUnknown_var& selected) {
    const ZORPathElement_var path = AsPath(selected);
    if (!path) return body == selected;
    ZORIFunctionalBody_var inPath;
    TrevalonBaseUIServices::GetFunctionalBodyInPath(path, &inPath.Receive());
    return body == inPath;
  });
}

}  // namespace

class ZORECCPableFunctionalSolid : public ZORExtension<ZORECCPableFunctionalSolid, ZORICCPable> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICCPable::MetaObject, {"FunctionalSolid", "FunctionalQORGeom"}};

  HRESULT CanBeCopied(const Features&, int& answer, ZORUnicodeString& message) override {
    answer = 1;
    message = "";
    return S_OK;
  }

  HRESULT CanBeDeleted(const Features& selection, int& answer, ZORUnicodeString& message) override {
    const ZORIFunctionalBody_var body = BodyOf(this);
    const ZORISpecObject_var tool = ToolOfResult(this);
    const bool isInMainBody = GoesOnInMainBody(tool);
    // A result that has lost its body may always go.
    answer = !body || (!isInMainBody && IsSelected(body, selection)) ? 1 : 0;
    if (!body) {
      message = isInMainBody ? Messages::NewMsg_0032_CanBeDeleted(__FILE__, __LINE__, this, "")
                             : Messages::NewMsg_0031_CanBeDeleted(__FILE__, __LINE__, this, "");
    } else if (answer) {
      message = "";
    } else {
      message = isInMainBody ? Messages::NewMsg_0016_CanBeDeleted(__FILE__, __LINE__, body, this, "")
                             : Messages::NewMsg_0003_CanBeDeleted(__FILE__, __LINE__, body, this, tool, "");
    }
    return S_OK;
  }

 private:
  // Whether the tool is the part's main body, and has a later result than this one. A tool that is its own
  // result has no later result.
  bool GoesOnInMainBody(const ZORISpecObject_var& tool) {
    const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(tool, TRUE);
    return result && !(result == tool) && !(result == this) &&
           Says(&TrevalonBasicServices::IsAPartBody, tool);
  }
};
ZOR_REGISTER_BOA(ZORICCPable, ZORECCPableFunctionalSolid)
