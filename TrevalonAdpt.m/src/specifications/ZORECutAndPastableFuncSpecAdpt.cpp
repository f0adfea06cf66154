/*
 * Registers ZORECutAndPastableFuncSpecAdpt as the implementation of the ZORICutAndPastable
 * interface.
 */
#include "ZORECutAndPastableFuncSpecAdpt.h"

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORECutAndPastableFuncSpecAdpt)
