// A functional body of the old form may be copied or deleted only if each of its results may be copied or
// deleted with it.
#include "Features.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "TrevalonCCPServices.h"
#include "ZORExtension.h"
#include "ZORICCPable.h"
#include "ZORIFunctionalBody.h"

class ZORECCPableFunctionalBody : public ZORExtension<ZORECCPableFunctionalBody, ZORICCPable> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICCPable::MetaObject, {"FunctionalBody"}};
  HRESULT CanBeCopied(const Features&, int& answer, ZORUnicodeString& message) override {
    AskResults(&ZORICCPable::CanBeCopied, answer, message);
    return S_OK;
  }
  HRESULT CanBeDeleted(const Features&, int& answer, ZORUnicodeString& message) override {
    return AskResults(&ZORICCPable::CanBeDeleted, answer, message);
  }

 private:
  using Question = HRESULT (ZORICCPable::*)(const Features&, int&, ZORUnicodeString&);

  // Asks one result after the other, until one refuses. A result that can't be asked counts as a refusal,
  // with E_FAIL.
  HRESULT AskResults(Question question, int& answer, ZORUnicodeString& message) {
    answer = 0;
    message = "";
    const ZORIFunctionalBody_var body(this);
    if (!body) return E_FAIL;
    answer = 1;
    Features results, selection;
    selection.Append(body);
    const HRESULT listed = InHostFrame([&] {
      TrevalonCCPServices::AppendFunctionalResults(body, results);
      return S_OK;
    });
    if (Failed(listed)) return E_FAIL;
    const HRESULT asked = ForEach(results, [&](ZORBaseUnknown& result) {
      if (!answer || body == &result) return S_OK;
      const ZORICCPable_var ability(&result);
      return ability ? (ability->*question)(selection, answer, message) : E_FAIL;
    });
    if (Succeeded(asked)) return S_OK;
    answer = 0;
    message = "";
    return E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORICCPable, ZORECCPableFunctionalBody)
