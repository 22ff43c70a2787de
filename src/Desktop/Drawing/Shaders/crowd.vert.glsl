#version 330
// Instanced spectators: each has a position and colours, and jumps according to its side's excitement. The mesh encodes its regions: vertex
// alpha 0 takes the team colour; uv.x is 0.25 for skin, 0.5 for hair, 0.75 for trousers; uv.y is how far the vertex sways.

uniform mat4 toScreen;
uniform vec3 eye;
uniform float outline, pixel;          // see surface.vert
uniform float time;
uniform vec3 excitement;               // of neutral, home and away fans

layout(location = 0) in vec3 point;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec2 uv;
layout(location = 3) in vec4 colour;

layout(location = 4) in vec4 stands;   // position, and yaw in degrees
layout(location = 5) in vec2 person;   // scale, side
layout(location = 6) in vec4 team;
layout(location = 7) in vec4 skin;
layout(location = 8) in vec4 hair;
layout(location = 9) in vec4 trousers;

out vec3 place, facing;
out vec2 inPicture;
out vec4 ownColour;

void main() {
  float yaw = radians(stands.w);
  mat3 turned = mat3(cos(yaw), 0, -sin(yaw), 0, 1, 0, sin(yaw), 0, cos(yaw));

  // A pseudo-random phase and speed per spectator, so that neighbours do not jump in step.
  float own = fract(sin(dot(stands.xz, vec2(12.9898, 78.233))) * 43758.5453);
  float joy = excitement[int(person.y)], beat = time * mix(5.0, 8.0, own) + own * 40.0;
  vec3 moved = point;
  moved.y += joy * (0.30 * max(sin(beat), 0.0) + 0.12 * uv.y * sin(beat + 1.0));
  moved.x += (0.02 + 0.14 * joy) * uv.y * sin(beat * 0.5 + own * 6.0);

  place = stands.xyz + turned * moved * person.x;
  facing = turned * normal;
  inPicture = vec2(0);
  ownColour = vec4(colour.rgb, 1);
  if (colour.a < 0.5) ownColour.rgb *= team.rgb;
  else if (uv.x > 0.7) ownColour.rgb = trousers.rgb;
  else if (uv.x > 0.4) ownColour.rgb = hair.rgb;
  else if (uv.x > 0.2) ownColour.rgb = skin.rgb;
  if (outline > 0.0) place += facing * clamp(outline * pixel * distance(eye, place), 0.004, 0.032);
  gl_Position = toScreen * vec4(place, 1);
}
