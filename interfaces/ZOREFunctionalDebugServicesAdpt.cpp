/*
 * Keeps a switch for each trace topic and writes the texts that name features in traces. Debug,
 * ForceDebug and RazDebug all go through Find, which makes the entry at the first request, so any
 * of them may come first. The DumpOBJ functions don't look at the switches.
 */
#include "ZOREFunctionalDebugServicesAdpt.h"

#include <algorithm>
#include <cctype>
#include <string>
#include <vector>

#include "ZOREnvironment.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORISpecObject.h"

namespace {

struct Topic {
  std::string name;
  bool defined;
  bool forced = false;
};

// Upper case makes "Build" ask for FM_DEBUG_BUILD.
bool IsDefined(std::string name) {
  std::transform(name.begin(), name.end(), name.begin(), [](unsigned char c) { return std::toupper(c); });
  return ZORGetEnvValue(("FM_DEBUG_" + name).c_str()) == 0;
}

// The environment is read only when a topic is new, so later changes to it go unnoticed. Adding a
// topic may move the others: don't keep the reference across another call.
Topic& Find(const char* name) {
  static std::vector<Topic> topics;
  for (Topic& topic : topics) {
    if (topic.name == name) return topic;
  }
  return topics.emplace_back(Topic{name, IsDefined(name)});
}

}  // namespace

ZORBoolean ZOREFunctionalDebugServicesAdpt::Debug(const char* topic) {
  const Topic& asked = Find(topic);
  return asked.forced || asked.defined;
}

void ZOREFunctionalDebugServicesAdpt::ForceDebug(const char* topic) { Find(topic).forced = true; }

// A topic that the environment defines stays on.
void ZOREFunctionalDebugServicesAdpt::RazDebug(const char* topic) { Find(topic).forced = false; }

ZORUnicodeString ZOREFunctionalDebugServicesAdpt::DumpOBJ(ZORBaseUnknown* object, int level) {
  const ZORISpecObject_var feature(object);
  if (!feature) return object ? object->IsA() : "null";

  ZORUnicodeString number;
  number.BuildFromNum(ZORGetUniqueIdentifier(feature));
  ZORUnicodeString text = feature->GetName() + " #" + number;
  // With level 0 the father stays null, which ends the text here. A positive level is passed on
  // unchanged, so the recursion climbs until there is no father.
  ZORISpecObject_var father;
  if (level > 0) feature->GetFather(father.Receive());
  return father ? text + " in " + DumpOBJ(father, level) : text;
}

ZORUnicodeString ZOREFunctionalDebugServicesAdpt::DumpOBJ(const ZORListValZORBaseUnknown_var& objects,
                                                          const ZORUnicodeString& title) {
  ZORUnicodeString text = title + " :";
  for (const ZORBaseUnknown_var& object : objects) text.Append(" " + DumpOBJ(object, 0));
  return text;
}
