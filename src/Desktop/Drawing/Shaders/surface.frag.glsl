#version 330
// Flat colours in two tones of light, with a pale rim. People, grass, stands and balls all take their light here.

// The game asks only for what a surface needs: what is not there costs no time. Without a wish there is everything.
#ifndef CHOSEN
#define PICTURE
#define HOLES
#define GRASS
#define WATER
#endif
#ifdef EDGE                  // nothing but its dark outline
const bool isEdge = true;
#else
#define isEdge (outline > 0.0)
#endif

uniform sampler2D picture, grassDetail;
uniform sampler2DShadow sunMap;
uniform mat4 toSunMap;
uniform vec3 eye, toSun;

// the thing
uniform vec4 tint;           // multiplies the picture and the colours at its corners
uniform bool hasPicture;
uniform bool isPictureOnTop; // it lies over the tint, like a face on skin
uniform float outline;       // see surface.vert
uniform float rim;           // how pale its edge against the sky is: 1 for people, 0 for buildings
uniform float glow;          // how much of its colour no shadow can take
uniform float soft;          // 1 for people: no head may darken its own face and shirt
uniform float grass, wet, snow;
uniform float calm;          // pulls the colours of distant things together: a loud crowd would hide the ball

// the mood of the day: moods.json
uniform vec3 shade, lit, around, fog, fogReach, skyLow, skyHigh;
uniform float strength;
uniform vec3 lamps[4];

in vec3 place, facing;
in vec2 inPicture;
in vec4 ownColour;
out vec4 result;

const vec3 INK = vec3(0.035, 0.02, 0.045);

// The pitch is seen at a slant: its lines stay sharp when several places along the slant are read.
vec4 readPicture() {
#ifdef SOFTWARE
  // Graphics cards do that themselves. Mesa's software renderer gets lost for a minute in single pixels.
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

// How far behind the boards.
float beyondBoards() { return max(abs(place.x) - 74.0, abs(place.z) - 46.0); }

// 1 in the sun, 0 in the shadow of something. People look for theirs beyond their own head: only roofs and posts reach them.
// The sun always shines on the crowd: there the exact shadows end, and the edge would wander with the camera.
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
// Wet grass shows the sky, and long reflections of the floodlights.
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

  // For people the sun stands lower and reaches further round: the edge of its light runs down beside the face, not across it.
  float open = sunlight();
  vec3 sun = normalize(toSun * vec3(1, mix(1.0, 0.45, soft), 1));
  float light = max(mix(dot(normal, sun), 0.3 + 0.7 * dot(normal, sun), soft), 0.0) * open * strength + 0.08 * normal.y;
  vec3 seen = base.rgb * mix(shade, lit, smoothstep(0.22, 0.34, light));
  seen += rim * 0.45 * pow(1.0 - max(dot(normal, toEye), 0.0), 4.0) * (0.4 + 0.6 * open);

  // Floodlights shine on the pitch and leave the rest to the night.
  seen *= mix(vec3(1), around, smoothstep(-12.0, 14.0, beyondBoards()));
#ifdef WATER
  if (wet > 0.0) seen = puddles(seen, toEye);
#endif
  seen = mix(seen, base.rgb, glow);
  result = vec4(mix(seen, fog, mist * (1.0 - 0.7 * glow)), base.a);
}
