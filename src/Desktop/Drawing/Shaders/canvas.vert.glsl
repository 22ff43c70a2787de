#version 330
// UI vertices are in pixels from the lower left corner of the screen.

uniform vec2 screen;

layout(location = 0) in vec2 point;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 colour;

out vec2 inPicture;
out vec4 ownColour;

void main() {
  inPicture = uv;
  ownColour = colour;
  gl_Position = vec4(point / screen * 2 - 1, 0, 1);
}
