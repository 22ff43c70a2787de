#version 330
// Video tape filter: blur, colour bleeding, line jitter and a rising band of noise.

uniform sampler2D picture;
uniform vec4 part;           // the camera's viewport in the texture: lower left corner and size
uniform float time;

in vec2 at;
out vec4 result;

float chance(vec2 q) { return fract(sin(dot(q, vec2(127.1, 311.7))) * 43758.5453); }

vec3 seen(vec2 q) { return texture(picture, part.xy + part.zw * clamp(q, vec2(0.001), vec2(0.999))).rgb; }

void main() {
  float line = floor(at.y * 288.0), moment = floor(time * 25.0);
  float band = smoothstep(0.06, 0.0, abs(at.y - fract(time * 0.11) * 1.3 + 0.15));
  float shift = 0.0009 * (chance(vec2(line, moment)) - 0.5) + band * 0.012 * (chance(vec2(line, moment + 3.0)) - 0.3);
  vec2 q = at + vec2(shift, 0);

  // Brightness is sharper than colour, which is smeared to the right.
  float bright = dot(seen(q), vec3(0.5, 0.35, 0.15)) * 0.5 + dot(seen(q - vec2(0.0012, 0)), vec3(0.299, 0.587, 0.114)) * 0.5;
  vec3 colour = vec3(0);
  for (int i = 0; i < 6; i++) colour += seen(q - vec2(0.0016 * float(i), 0)) / 6.0;
  colour = vec3(colour.r, colour.g, mix(colour.b, seen(q - vec2(0.006, 0)).b, 0.5));
  colour += bright - dot(colour, vec3(0.299, 0.587, 0.114));

  float snow = chance(vec2(floor(at.x * 360.0), line + moment * 7.0));
  colour += (snow - 0.5) * 0.05 + band * step(0.93, snow) * 0.5;
  colour = mix(vec3(0.05, 0.04, 0.07), vec3(0.97, 0.96, 0.93), colour) * (0.96 + 0.04 * cos(at.y * 288.0 * 6.2832));
  vec2 edge = at - 0.5;
  result = vec4(colour * (1.06 - 0.45 * dot(edge, edge)), 1);
}
