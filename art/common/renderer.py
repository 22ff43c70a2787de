"""Draws models as the game does, without a screen: the same shaders, the same five moods of light.

    scene = Scene('evening')
    scene.add(Model('footballer.glb'), at=(1, 0, 0), turn=30, clip='Run', time=.2, paint={'Kit': 'kit.png', 'Skin': '#8a5230'})
    scene.draw((960, 540), eye=(0, 1.5, 6), target=(0, 1, 0), fov=28).save('out.png')

Needs Debian's python3-moderngl, libegl1 and libgl1-mesa-dri."""
import fnmatch
import json
import math
import os
from functools import lru_cache

import moderngl
import numpy as np
from PIL import Image

from common.glb_reader import standing
from common.pictures import rgb

HERE = os.path.dirname(os.path.abspath(__file__))
SHADERS = os.path.join(HERE, '..', '..', 'src', 'Desktop', 'Drawing', 'Shaders')         # light is the game's own
with open(os.path.join(HERE, 'moods.json')) as file:
    MOODS = json.load(file)

OUTLINE = 1.0                                              # pixels; more in pictures higher than 720
PERSON = dict(rim=1.0, outline=True, soft=1.0)
THING = dict(rim=0.0, soft=0.0)
SURFACE = dict(tint=(1, 1, 1, 1), glow=0.0, grass=0.0, wet=0.0, snow=0.0, calm=0.0)          # what the shader is told of a thing that says nothing


@lru_cache(None)
def graphics():
    """One for all pictures: making it takes longer than drawing one."""
    gl = moderngl.create_standalone_context(backend='egl', require=330)
    gl.gc_mode = 'auto'                                    # else every picture keeps its memory until the script ends
    read = lambda folder, name: open(os.path.join(folder, name + '.glsl')).read()
    program = lambda name, place: gl.program(vertex_shader=read(place, name + '.vert'), fragment_shader=read(SHADERS, name + '.frag'))
    return gl, program('surface', HERE), program('shadow', HERE), program('sky', SHADERS)


@lru_cache(64)
def kept_texture(path, changed):
    return texture(Image.open(path))


def texture(picture, sharp=True):
    """sharp: clear at a slant too. Not for pictures that repeat: Mesa's software renderer would need minutes."""
    if isinstance(picture, str):
        return kept_texture(picture, os.path.getmtime(picture))
    made = graphics()[0].texture(picture.size, 4, picture.convert('RGBA').tobytes())
    made.build_mipmaps()
    made.filter = (moderngl.LINEAR_MIPMAP_LINEAR, moderngl.LINEAR)
    made.anisotropy = 8 if sharp else 1
    return made


@lru_cache(2048)
def buffers(part):
    """A part's numbers on the graphics card: once for the picture, once for its shadow."""
    gl, surface, shadow, _ = graphics()
    count = len(part.points)
    colours = np.ones((count, 4)) if part.colours is None else np.hstack([part.colours, np.ones((count, 4 - part.colours.shape[1]))])
    columns = [('point', part.points, 3), ('normal', part.normals, 3), ('uv', np.zeros((count, 2)) if part.uv is None else part.uv, 2), ('colour', colours, 4)]
    if part.bones is not None:
        columns += [('joints', part.joints, 4), ('weights', part.weights, 4)]
    data = gl.buffer(np.hstack([rows for _, rows, _ in columns]).astype('f4').tobytes())
    order = gl.buffer(np.ascontiguousarray(part.triangles, 'u4').tobytes())
    names, form = [name for name, _, _ in columns], ' '.join(f'{width}f' for _, _, width in columns)
    seen = gl.vertex_array(surface, [(data, form, *names)], order)
    bends = part.bones is not None
    cast = gl.vertex_array(shadow, [(data, '3f 36x 4f 4f' if bends else '3f 36x', *(['point', 'joints', 'weights'] if bends else ['point']))], order)
    return seen, cast


class Scene:
    def __init__(self, mood='noon', match=False):
        """match: the sun stands where the game has it, over the left shoulder of the match camera, which looks along +z. Else it stands
        there for somebody who looks at the face of a model."""
        self.mood, self.things = MOODS[mood], []
        x, y, z = self.mood['sun']
        toward = np.array((-x, y, z) if match else (x, y, -z))
        self.sun = toward / np.linalg.norm(toward)
        self.lamps, self.grass_detail = [(0, 30, 0)] * 4, None

    # ---- what is there

    def add(self, model, at=(0, 0, 0), turn=0.0, scale=1.0, clip=None, time=0.0, pose=None, place=None, hide=(), only=(), paint=None, looks=None, **look):
        """A model, posed and dressed.

        place: a matrix instead of at, turn and scale. hide, only: names of parts or materials, * for any letters.
        paint: material -> colour, picture or path of one. looks: material -> what the shader is to know of it."""
        pose = model.pose(clip, time) if pose is None else pose
        place = standing(at, turn, scale) if place is None else place
        paint, look = paint or {}, {**PERSON, **look}
        for part in model.parts:
            material = part.material
            name, surface = material['name'], material.get('pbrMetallicRoughness', {})
            fits = lambda patterns: any(fnmatch.fnmatch(part.name, x) or fnmatch.fnmatch(name, x) for x in patterns)
            own = paint.get(name)
            tint, picture = [on_screen(v) for v in surface.get('baseColorFactor', (1, 1, 1, 1))[:3]], model.picture(material)
            unseen = surface.get('baseColorFactor', (1, 1, 1, 1))[3] < .02 and not own           # a layer with nothing worn
            if fits(hide) or only and not fits(only) or unseen:
                continue
            if own:
                flat = isinstance(own, str) and own.startswith('#')
                tint, picture = rgb(own) if flat else (1, 1, 1), None if flat else own
            thin = material.get('alphaMode', 'OPAQUE') != 'OPAQUE'
            self.put(part, place @ part.places(pose), **{
                **look, 'tint': (*tint, 1), 'picture': picture, 'clear': thin, 'casts': not thin, 'outline': look['outline'] and material.get('alphaMode') != 'BLEND',
                'both_sides': material.get('doubleSided', False), 'glow': material.get('emissiveFactor', [0])[0], **(looks or {}).get(name, {})})

    def put(self, part, places=np.eye(4)[None], picture=None, clear=False, casts=True, outline=False, both_sides=False, **look):
        """One part, with everything said about it."""
        seen, cast = buffers(part)
        bones = np.zeros((32, 4, 4), 'f4')
        bones[:len(places)] = np.transpose(places, (0, 2, 1))
        self.things.append(dict(seen=seen, cast=cast if casts else None, bones=bones.tobytes(), bends=part.bones is not None, clear=clear, outline=outline,
                                both_sides=both_sides, picture=texture(picture) if picture else None, look={**THING, **SURFACE, **look}))

    # ---- the picture

    def draw(self, size, eye, target, fov, shadows=None, see_through=False, sharp=2, ink=1.0):
        """shadows: middle and radius of the ground that has exact ones; without it, what the camera looks at.
        see_through: nothing but what was added, for pictures that are laid over others. ink: how much thicker the outlines are."""
        gl, surface, _, _ = graphics()
        eye, target = np.array(eye, float), np.array(target, float)
        half = math.tan(math.radians(fov) / 2)
        middle, reach = shadows or (target, 1.6 * half * np.linalg.norm(eye - target) * max(1, size[0] / size[1]) + 1)
        to_sun_map = box(reach) @ towards(np.array(middle) + self.sun * reach * 2, np.array(middle, float))
        shadow = self.cast(to_sun_map, 8192 if reach > 30 else 4096)
        self.to_screen = lens(fov, size[0] / size[1]) @ towards(eye, target)

        width, height = size[0] * sharp, size[1] * sharp
        frame = gl.framebuffer([gl.renderbuffer((width, height), 4, samples=4)], gl.depth_renderbuffer((width, height), samples=4))
        frame.use()
        frame.clear()
        if not see_through:
            self.draw_sky(towards(eye, target)[:3, :3], half, size[0] / size[1])
        mood, fog, sky = self.mood, self.mood['fog'], self.mood['sky']
        tell(surface, eye=eye, toSun=self.sun, pixel=2 * half / size[1], strength=mood['strength'], shade=mood['shade'], lit=mood['lit'], around=mood['around'],
             fog=rgb(fog['colour']), fogReach=(fog['from'], fog['to'], fog['most']), skyLow=rgb(sky['horizon']), skyHigh=rgb(sky['top']),
             toScreen=self.to_screen, toSunMap=to_sun_map, lamps=self.lamps, picture=0, sunMap=1, grassDetail=2)
        shadow.use(1)
        (self.grass_detail or blank()).use(2)
        gl.enable(moderngl.DEPTH_TEST | moderngl.BLEND)
        gl.blend_func = moderngl.SRC_ALPHA, moderngl.ONE_MINUS_SRC_ALPHA, moderngl.ONE, moderngl.ONE_MINUS_SRC_ALPHA
        for thing in sorted(self.things, key=lambda thing: thing['clear']):
            self.draw_thing(thing, OUTLINE * ink * max(1, size[1] / 720))
        done = gl.simple_framebuffer((width, height), 4)
        gl.copy_framebuffer(done, frame)
        picture = Image.frombytes('RGBA', (width, height), done.read(components=4)).transpose(Image.FLIP_TOP_BOTTOM)
        picture = picture.resize(size, Image.LANCZOS)
        return cut_out(picture) if see_through else picture.convert('RGB')

    def cast(self, to_sun_map, size):
        gl, _, program, _ = graphics()
        shadow = gl.depth_texture((size, size))
        shadow.compare_func = '<='
        target = gl.framebuffer(depth_attachment=shadow)
        target.use()
        gl.enable(moderngl.DEPTH_TEST)
        gl.disable(moderngl.CULL_FACE)
        target.clear(depth=1.0)
        tell(program, toSunMap=to_sun_map)
        for thing in self.things:
            if thing['cast']:
                program['bones'].write(thing['bones'])
                program['bends'].value = thing['bends']
                thing['cast'].render()
        return shadow

    def draw_sky(self, axes, half, ratio):
        gl, _, _, program = graphics()
        gl.disable(moderngl.DEPTH_TEST | moderngl.CULL_FACE)
        tell(program, right=axes[0] * half * ratio, up=axes[1] * half, forward=-axes[2], stars=self.mood['stars'],
             **{name: rgb(self.mood['sky'][name]) for name in ('top', 'middle', 'horizon')})
        gl.vertex_array(program, []).render(vertices=3)

    def draw_thing(self, thing, outline):
        gl, program, _, _ = graphics()
        (thing['picture'] or blank()).use(0)
        tell(program, hasPicture=thing['picture'] is not None, bends=thing['bends'], outline=0.0, **thing['look'])
        program['bones'].write(thing['bones'])
        gl.enable(moderngl.CULL_FACE)
        gl.cull_face = 'back'
        if thing['both_sides']:
            gl.disable(moderngl.CULL_FACE)
        thing['seen'].render()
        if thing['outline']:
            gl.enable(moderngl.CULL_FACE)
            gl.cull_face = 'front'
            program['outline'].value = outline
            thing['seen'].render()


@lru_cache(None)
def blank():
    return graphics()[0].texture((1, 1), 4, b'\xff' * 4)


def tell(program, **values):
    """Numbers for a shader; those that it has no use for are left out."""
    for name, value in values.items():
        if name in program:
            if np.ndim(value) == 2 and np.shape(value) == (4, 4):
                program[name].write(np.transpose(value).astype('f4').tobytes())
            else:
                program[name].value = [tuple(map(float, row)) for row in value] if np.ndim(value) == 2 else tuple(map(float, value)) if np.ndim(value) else value


def cut_out(picture):
    """Colours that stood before black, as they are without it."""
    pixels = np.asarray(picture, float)
    alpha = pixels[..., 3:]
    return Image.fromarray(np.concatenate([pixels[..., :3] * 255 / np.maximum(alpha, 1), alpha], 2).clip(0, 255).astype('u1'))


def on_screen(v):
    """Files tell colours as amounts of light."""
    return 12.92 * v if v <= .0031308 else 1.055 * v ** (1 / 2.4) - .055


def towards(eye, target):
    """The world as seen from the eye."""
    back = (eye - target) / np.linalg.norm(eye - target)
    right = np.cross((0, 1, 0) if abs(back[1]) < .999 else (0, 0, -1), back)
    right = right / np.linalg.norm(right)
    turn = np.eye(4)
    turn[:3, :3] = [right, np.cross(back, right), back]
    turn[:3, 3] = -turn[:3, :3] @ eye
    return turn


def lens(fov, ratio, near=.3, far=900.0):
    f = 1 / math.tan(math.radians(fov) / 2)
    return np.array([[f / ratio, 0, 0, 0], [0, f, 0, 0], [0, 0, (far + near) / (near - far), 2 * far * near / (near - far)], [0, 0, -1, 0]])


def box(reach):
    """How the sun sees: without perspective."""
    return np.array([[1 / reach, 0, 0, 0], [0, 1 / reach, 0, 0], [0, 0, -.5 / reach, -1], [0, 0, 0, 1.0]])
