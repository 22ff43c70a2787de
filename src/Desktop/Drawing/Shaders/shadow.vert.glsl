#version 330
// Shadow pass: transforms rigid and skinned meshes into the shadow map.

uniform mat4 toSunMap;
uniform mat4 stands;
uniform bool bends;
layout(std140) uniform Bones { mat4 bones[32]; };

layout(location = 0) in vec3 point;
layout(location = 4) in vec4 joints;
layout(location = 5) in vec4 weights;

void main() {
  mat4 moved = stands;
  if (bends)
    moved = weights.x * bones[int(joints.x)] + weights.y * bones[int(joints.y)] + weights.z * bones[int(joints.z)] + weights.w * bones[int(joints.w)];
  gl_Position = toSunMap * moved * vec4(point, 1);
}
