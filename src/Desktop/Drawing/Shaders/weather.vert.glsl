#version 330
// Rain or snow as instanced screen-space quads. Each drop has a fixed distance from the camera and wraps around at the screen's edges.

uniform bool isSnow;
uniform float time;
uniform vec2 screen;         // viewport size in pixels
uniform vec2 halfSize;       // half the view size at distance 1
uniform vec2 eyeAside;       // camera position along its own right and up axes, for parallax

out vec2 inDrop;
out float opacity;

float chance(float seed) { return fract(sin(float(gl_InstanceID) * 12.9898 + seed) * 43758.5453); }

void main() {
  float near = pow(chance(1.7), 3.0), away = mix(26.0, 3.0, near);
  vec2 speed = isSnow ? vec2(0.5 * sin(time * 0.7 + 6.28 * chance(4.1)) - 0.6, -2.2) : vec2(-4.0, -22.0);
  vec2 gone = (speed * time - eyeAside) / (halfSize * away);
  vec2 at = mod(vec2(chance(2.3), chance(3.9)) * 2.4 + gone, 2.4) - 1.2;

  float scale = screen.y / 720.0;
  vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0 - 1.0, pixels;
  if (isSnow) {
    pixels = corner * (1.2 + 2.2 * near) * scale;
    opacity = 0.4 + 0.2 * near;
  } else {
    vec2 fall = (18.0 + 46.0 * near) * scale * vec2(0.18, 1.0);
    pixels = fall * corner.y * 0.5 + vec2(corner.x * (1.3 + 1.7 * near) * scale, 0);
    opacity = 0.23 + 0.28 * near;
  }
  inDrop = corner;
  gl_Position = vec4(at + pixels * 2.0 / screen, 0, 1);
}
