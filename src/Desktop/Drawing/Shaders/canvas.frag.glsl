#version 330

uniform sampler2D picture;
uniform bool isLetters;      // the texture is the glyph atlas, with alpha in its red channel

in vec2 inPicture;
in vec4 ownColour;
out vec4 result;

void main() {
  vec4 seen = texture(picture, inPicture);
  result = ownColour * (isLetters ? vec4(1, 1, 1, seen.r) : seen);
}
