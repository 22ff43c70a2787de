#version 330
// Vertex shader for all meshes. Skinned meshes blend up to four bones per vertex.

uniform mat4 toScreen;
uniform mat4 stands;         // world matrix of a rigid mesh
uniform bool bends;
layout(std140) uniform Bones { mat4 bones[32]; };
uniform vec3 eye;
uniform float outline;       // 0 draws the mesh itself; otherwise the outline width in pixels, drawn as enlarged back faces
uniform float pixel;         // world size of a pixel at distance 1

layout(location = 0) in vec3 point;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 colour;
layout(location = 4) in vec4 joints;
layout(location = 5) in vec4 weights;

out vec3 place, facing;
out vec2 inPicture;
out vec4 ownColour;

void main() {
  mat4 moved = stands;
  if (bends)
    moved = weights.x * bones[int(joints.x)] + weights.y * bones[int(joints.y)] + weights.z * bones[int(joints.z)] + weights.w * bones[int(joints.w)];
  place = (moved * vec4(point, 1)).xyz;
  facing = normalize(mat3(moved) * normal);
  inPicture = uv;
  ownColour = colour;
  // The outline has a constant width on screen, clamped in metres so that it does not swallow small or distant parts.
  if (outline > 0.0) place += facing * clamp(outline * pixel * distance(eye, place), 0.004, 0.032);
  gl_Position = toScreen * vec4(place, 1);
}
