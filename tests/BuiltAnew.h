// Checks what must hold after any changes: when all open parts are up to date, building everything anew gives
// the same solids.
//
//   CheckBuiltAnew();  // raises std::runtime_error when a solid differs, or something can't be built
//
// While a part is late, nothing is checked. Everything is built anew in a process of its own, so the parts
// stay as they are.
#pragma once

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "TrevalonBasicServices.h"
#include "TrevalonGNServices.h"
#include "ZORBody.h"
#include "ZORDocument.h"
#include "ZORDynMassProperties3D.h"
#include "ZORError.h"
#include "ZORI3DGeometricalElement.h"
#include "ZORICFS.h"
#include "ZORIFunctionalBody.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMechanicalProperties.h"

namespace anew {

inline std::vector<ZORISpecObject_var> ListLateParts() {
  std::vector<ZORISpecObject_var> late;
  for (const ZORDocument* document : ZORDocument::ListOpen()) {
    const ZORISpecObject_var part = document->GetPart();
    if (part && !part->IsUpToDate(nullptr)) late.push_back(part);
  }
  return late;
}

// All features with this interface, in all open parts.
inline std::vector<ZORISpecObject_var> ListAll(const IID& kind) {
  ZORListValZORBaseUnknown_var all;
  for (const ZORDocument* document : ZORDocument::ListOpen())
    TrevalonBasicServices::GetAllComponents(document->GetPart(), kind, all, TRUE, FALSE);
  return {all.begin(), all.end()};
}

// The volume and the centre of a body's solid, as text. A body that is off counts as one without solid: it
// keeps its result, but nobody sees that.
inline std::string SolidOf(const ZORISpecObject_var& body) {
  const ZORIMechanicalProperties_var properties(body);
  ZORICFS_var shape;
  ZORHandle<ZORI3DGeometricalElement> result;
  ZORBody_var solid;
  ZORIFunctionalBody_var(body)->GetCFS(&shape.Receive());
  shape->GetCFSResult(&result.Receive());
  if (result) TrevalonGNServices::GetBody(result, solid);
  if (!solid || solid->GetFaces().empty() || (properties && properties->IsInactive())) return "nothing";
  const std::unique_ptr<ZORDynMassProperties3D> mass(ZORPGMDynCreateMassProperties3D(nullptr, solid));
  const ZORMathPoint centre = mass->GetCenterOfGravity();
  std::string text;
  for (const double each : {mass->GetVolume(), centre.x, centre.y, centre.z})
    text += (text.empty() ? "" : " ") + std::to_string(std::lround(each * 100) / 100.0);
  return text;
}

// Updates all late parts, in several rounds: a source may be updated after its import, and each round takes
// a change one import further. Answers what went wrong in the last round, or that a part stays late.
inline std::string Update() {
  const std::size_t mostRounds = 1 + ListAll(ZORIMechanicalImportInternal::ClassId()).size();
  std::string trouble;
  for (std::size_t round = 0; round < mostRounds && !ListLateParts().empty(); ++round) {
    trouble.clear();
    for (const ZORISpecObject_var& part : ListLateParts()) {
      try {
        part->Update(nullptr);
      } catch (ZORError* error) {
        trouble += error->GetNLSMessage().GetText();
        error->Flush();
      }
    }
  }
  return trouble.empty() && !ListLateParts().empty() ? "It stays late." : trouble;
}

// Marks all features late, updates them, and answers what went wrong and which bodies have another solid.
inline std::string Compare() {
  const auto bodies = ListAll(ZORIFunctionalBody::ClassId());
  std::vector<std::string> before;
  std::ranges::transform(bodies, std::back_inserter(before), SolidOf);
  for (const ZORISpecObject_var& feature : ListAll(ZORISpecObject::ClassId()))
    TrevalonBasicServices::SwapNotUpToDate(feature);
  std::string difference = Update();
  for (std::size_t i = 0; i < bodies.size(); ++i) {
    const std::string after = SolidOf(bodies[i]);
    if (after != before[i])
      difference +=
          " " + std::string(bodies[i]->GetName().GetText()) + " was " + before[i] + ", is " + after + ".";
  }
  return difference;
}

}  // namespace anew

inline void CheckBuiltAnew() {
  if (!anew::ListLateParts().empty()) return;
  const std::unique_ptr<std::FILE, int (*)(std::FILE*)> told(std::tmpfile(), std::fclose);
  const pid_t child = fork();
  if (!child) {
    // An error that got out of here would let the child go on with the tests. `noexcept` ends it instead.
    [&]() noexcept {
      std::fputs(anew::Compare().c_str(), told.get());
      std::fflush(told.get());
      _exit(0);
    }();
  }
  int status = 0;
  waitpid(child, &status, 0);
  std::rewind(told.get());
  std::string difference = status ? "The process ends." : "";
  for (int letter; (letter = std::fgetc(told.get())) != EOF;) difference += char(letter);
  if (!difference.empty()) throw std::runtime_error("Built anew, something is different: " + difference);
}
