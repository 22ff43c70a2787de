#version 330
// Arcade CRT filter: barrel distortion, coarse pixels, scan lines and a colour mask.

uniform sampler2D picture;
uniform vec4 part;           // the camera's viewport in the texture: lower left corner and size
uniform vec2 screen;         // viewport size in pixels

in vec2 at;
out vec4 result;

vec3 seen(vec2 q) { return texture(picture, part.xy + part.zw * q).rgb; }

void main() {
  vec2 edge = at * 2.0 - 1.0;
  vec2 bent = edge * (1.0 + 0.035 * dot(edge.yx, edge.yx) * vec2(1.0, 1.3));
  vec2 q = bent * 0.5 + 0.5;
  if (max(abs(bent.x), abs(bent.y)) > 1.0) { result = vec4(0.02, 0.02, 0.03, 1); return; }

  float rows = 270.0, across = rows * screen.x / screen.y;
  vec2 point = q * vec2(across, rows), middle = (floor(point) + 0.5) / vec2(across, rows);
  vec3 colour = mix(seen(middle), seen(q), 0.35);

  // Scan lines and colour mask span a whole number of screen pixels; curved or fractional ones would cause moire rings.
  float pitch = max(2.0, floor(screen.y / rows + 0.5));
  float line = mod(floor(gl_FragCoord.y), pitch) < 0.5 ? 0.0 : min(1.0, 0.5 * pitch / (pitch - 1.0));
  float third = mod(floor(gl_FragCoord.x), 3.0) + 0.5;
  vec3 mask = vec3(1.0) - 0.16 * vec3(step(1.0, third), 1.0 - step(1.0, third) * step(third, 2.0), step(third, 2.0));
  colour = pow(colour, vec3(0.92)) * mask * mix(0.68, 1.12, line) * 1.12;
  result = vec4(colour * (1.04 - 0.22 * dot(edge, edge)), 1);
}
