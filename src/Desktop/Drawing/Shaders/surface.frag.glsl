#version 330
// Toon shading for all meshes: two light tones, rim light, shadows and fog.

// Each shader variant defines CHOSEN and only the features it needs. Without CHOSEN, all features are on.
#ifndef CHOSEN
#define PICTURE
#define HOLES
#define GRASS
#define WATER
#endif
#ifdef EDGE                  // the variant that draws only the outline
const bool isEdge = true;
#else
#define isEdge (outline > 0.0)
#endif

uniform sampler2D picture, grassDetail;
uniform sampler2DShadow sunMap;
uniform mat4 toSunMap;
uniform vec3 eye, toSun;

// material
uniform vec4 tint;           // multiplied with the texture and the vertex colours
uniform bool hasPicture;
uniform bool isPictureOnTop; // blend the texture over the tint, like a face on skin
uniform float outline;       // see surface.vert
uniform float rim;           // rim light strength: 1 for people, 0 for buildings
uniform float glow;          // emission: how much of the colour ignores light and shadow
uniform float soft;          // reduces self-shadowing; 1 for people, so that a head does not darken its face and shirt
uniform float grass, wet, snow;
uniform float calm;          // lowers contrast with distance, so that a colourful crowd does not hide the ball

// lighting and weather, from Mood
uniform vec3 shade, lit, around, fog, fogReach, skyLow, skyHigh;
uniform float strength;
uniform vec3 lamps[4];

in vec3 place, facing;
in vec2 inPicture;
in vec4 ownColour;
out vec4 result;

const vec3 INK = vec3(0.035, 0.02, 0.045);

// Anisotropic filtering keeps the pitch's lines sharp at a shallow viewing angle.
vec4 readPicture() {
#ifdef SOFTWARE
  // Approximated with two samples here: with real anisotropic filtering, Mesa's software renderer can stall for a minute.
  vec2 across = dFdx(inPicture), down = dFdy(inPicture);
  bool isSteep = dot(down, down) > dot(across, across);
  vec2 longer = isSteep ? down : across, shorter = isSteep ? across : down;
  float slant = clamp(log2(length(longer) / max(length(shorter), 1e-7)), 0.0, 1.2);
  vec2 aside = longer * 0.25 * min(slant, 1.0);
  return 0.5 * (texture(picture, inPicture - aside, -slant) + texture(picture, inPicture + aside, -slant));
#else
  return texture(picture, inPicture);
#endif
}

// Metres outside the advertising boards; negative on the pitch.
float beyondBoards() { return max(abs(place.x) - 74.0, abs(place.z) - 46.0); }

// Shadow lookup: 1 in the sun, 0 in shadow. People sample from above their own head, so only roofs and posts shade them. Shadows fade out
// on the stands, where the shadow map's edge would visibly move with the camera.
float sunlight() {
  vec4 at = toSunMap * vec4(place + facing * 0.02 + toSun * mix(0.05, 2.3, soft), 1);
  vec3 q = at.xyz / at.w * 0.5 + 0.5;
  if (any(lessThan(q, vec3(0))) || any(greaterThan(q, vec3(1)))) return 1.0;
#ifdef SOFTWARE
  float open = texture(sunMap, q);
#else
  float open = 0.0;
  vec2 texel = 1.0 / vec2(textureSize(sunMap, 0));
  for (int i = 0; i < 4; i++) open += texture(sunMap, vec3(q.xy + (vec2(i & 1, i >> 1) - 0.5) * texel, q.z)) * 0.25;
#endif
  return mix(open, 1.0, smoothstep(1.0, 6.0, beyondBoards()));
}

#ifdef WATER
// Wet grass reflects the sky and shows long highlights of the floodlights.
vec3 puddles(vec3 seen, vec3 toEye) {
  seen = mix(seen, mix(skyLow, skyHigh, 0.3) + 0.25, wet * 0.34 * pow(1.0 - max(toEye.y, 0.0), 3.0));
  vec3 mirrored = reflect(-toEye, vec3(0, 1, 0));
  float sparkle = texture(grassDetail, place.xz / 4.0).r * texture(grassDetail, place.zx / 2.3).r * 4.0;
  for (int i = 0; i < 4; i++) {
    vec3 off = normalize(lamps[i] - place) - mirrored;
    seen += wet * vec3(0.95, 0.93, 0.75) * 0.30 * exp(-60.0 * off.x * off.x - 14.0 * off.y * off.y - 60.0 * off.z * off.z) * sparkle;
  }
  return seen;
}
#endif

void main() {
  float away = distance(eye, place);
  float mist = fogReach.z * smoothstep(fogReach.x, fogReach.y, away);
  vec4 base = ownColour * tint;
#ifdef PICTURE
  if (hasPicture) {
    vec4 shown = readPicture();
    base = isPictureOnTop ? vec4(mix(base.rgb, shown.rgb, shown.a), base.a) : base * shown;
  }
#endif
  base.rgb = mix(base.rgb, vec3(0.42, 0.46, 0.55), calm * smoothstep(10.0, 25.0, away));
#ifdef HOLES
  if (base.a < (isEdge ? 0.5 : 0.02)) discard;
#endif
  if (isEdge) { result = vec4(mix(INK, fog, mist), 1); return; }

  vec3 toEye = normalize(eye - place), normal = normalize(facing);
#ifdef GRASS
  if (grass > 0.0) base.rgb *= mix(vec3(1), texture(grassDetail, place.xz / 4.0).rgb * 2.0, 0.6 * grass * (1.0 - smoothstep(12.0, 50.0, away)));
#endif
  base.rgb = mix(base.rgb, vec3(0.95, 0.97, 1.0), snow * smoothstep(0.45, 0.6, normal.y));

  // People get a lower sun and wrap lighting, so that the shadow edge runs down beside the face and not across it.
  float open = sunlight();
  vec3 sun = normalize(toSun * vec3(1, mix(1.0, 0.45, soft), 1));
  float light = max(mix(dot(normal, sun), 0.3 + 0.7 * dot(normal, sun), soft), 0.0) * strength + 0.08 * normal.y;
  vec3 seen = base.rgb * mix(shade, lit, smoothstep(0.22, 0.34, light) * open);
  seen += rim * 0.45 * pow(1.0 - max(dot(normal, toEye), 0.0), 4.0) * (0.4 + 0.6 * open);

  // Floodlights light only the pitch: darken everything outside it.
  seen *= mix(vec3(1), around, smoothstep(-12.0, 14.0, beyondBoards()));
#ifdef WATER
  if (wet > 0.0) seen = puddles(seen, toEye);
#endif
  seen = mix(seen, base.rgb, glow);
  result = vec4(mix(seen, fog, mist * (1.0 - 0.7 * glow)), base.a);
}
