#version 330
// World-space quads: unlit, but affected by fog. Outputs premultiplied alpha.

uniform sampler2D picture;
uniform bool isLetters;      // use only the texture's alpha
uniform float cover;         // 1 blends normally; lights use 0.5 (half additive), or an orange flame would look yellow on grass
uniform vec3 eye, fog, fogReach;

in vec3 place;
in vec2 inPicture;
in vec4 ownColour;
out vec4 result;

void main() {
  vec4 seen = texture(picture, inPicture);
  result = ownColour * (isLetters ? vec4(1, 1, 1, seen.a) : seen);
  if (result.a < 0.004) discard;
  float mist = 0.3 * fogReach.z * smoothstep(fogReach.x, fogReach.y, distance(eye, place));
  result = vec4(mix(result.rgb, fog, mist) * result.a, result.a * cover);
}
