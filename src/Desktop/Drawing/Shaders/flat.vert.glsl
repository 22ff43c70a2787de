#version 330
// Sprites, text, trails and particles. Their vertices are already in world space.

uniform mat4 toScreen;

layout(location = 0) in vec3 point;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;

out vec3 place;
out vec2 inPicture;
out vec4 ownColour;

void main() {
  place = point;
  inPicture = uv;
  ownColour = colour;
  gl_Position = toScreen * vec4(point, 1);
}
