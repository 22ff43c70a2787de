#version 330

uniform bool isSnow;

in vec2 inDrop;
in float opacity;
out vec4 result;

void main() {
  float edge = isSnow ? 1.0 - smoothstep(0.6, 1.0, length(inDrop)) : 1.0 - smoothstep(0.4, 1.0, abs(inDrop.x));
  result = vec4(isSnow ? vec3(1) : vec3(0.80, 0.88, 1.0), opacity * edge);
}
