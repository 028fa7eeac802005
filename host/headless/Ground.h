#pragma once

#include "host/headless/NavMesh.h"

// The ground of the scene, for those who walk on it.
namespace host::headless {

void MakeGround();  // of the floors, blocks and obstacles that the scene has now

const NavMesh& Mesh();
int MeshNumber();                 // each new mesh has the next one
Vec3 OnFloor(const Vec3& point);  // with the height of the highest floor there, if there is any

}  // namespace host::headless
