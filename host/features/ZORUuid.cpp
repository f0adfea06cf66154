/*
 * Fills an identifier with 16 bytes, drawn one by one from the random device.
 */
#include "ZORUuid.h"

#include <random>

ZORUuid ZORUuid::Make() {
  static std::random_device source;
  std::uniform_int_distribution<int> byte(0, 255);
  ZORUuid uuid;
  for (unsigned char& each : uuid.bytes) each = static_cast<unsigned char>(byte(source));
  return uuid;
}
