"""Writes GLB files: shapes, materials with their pictures, a skeleton, clips. Axes of the file: y up, looking along +z, x to the left."""
import json
import os
import struct

import numpy as np

from common import glb_reader

CODE = {'<f4': 5126, 'u1': 5121, '<u2': 5123, '<u4': 5125}
SHAPE = {1: 'SCALAR', 2: 'VEC2', 3: 'VEC3', 4: 'VEC4', 16: 'MAT4'}


class GlbWriter:
    def __init__(self, body=None):
        """body: a GLB file to go on with, without its clips."""
        if body:
            self.json, self.bytes = glb_reader.read(body)
        else:
            self.json, self.bytes = {'asset': {'version': '2.0'}, 'scene': 0, 'scenes': [{'nodes': []}]}, b''
        self.bytes = bytearray(self.bytes)
        self.json.pop('animations', None)
        self.known, self.clip_numbers, self.clip_view = {}, bytearray(), None

    # ---- numbers

    def list(self, name):
        return self.json.setdefault(name, [])

    def put(self, name, entry):
        """Into one of the file's lists; returns its place there."""
        self.list(name).append(entry)
        return len(self.list(name)) - 1

    def view(self, data):
        self.bytes += b'\0' * (-len(self.bytes) % 4)
        self.bytes += data
        return self.put('bufferViews', {'buffer': 0, 'byteOffset': len(self.bytes) - len(data), 'byteLength': len(data)})

    def array(self, rows, kind='<f4', limits=False, of_a_clip=False):
        """Equal arrays are stored once: many joints stand still. The thousands of a file's clips share one view."""
        rows = np.ascontiguousarray(rows, kind)
        data = rows.tobytes()
        key = data, kind, rows.shape, limits
        if key not in self.known:
            entry = {'componentType': CODE[kind], 'count': len(rows), 'type': SHAPE[rows.shape[1] if rows.ndim > 1 else 1]}
            if of_a_clip:
                if self.clip_view is None:
                    self.clip_view = self.put('bufferViews', {'buffer': 0})
                entry.update(bufferView=self.clip_view, byteOffset=len(self.clip_numbers))
                self.clip_numbers += data
            else:
                entry['bufferView'] = self.view(data)
            if limits:
                entry.update(min=np.atleast_1d(rows.min(0)).tolist(), max=np.atleast_1d(rows.max(0)).tolist())
            self.known[key] = self.put('accessors', entry)
        return self.known[key]

    # ---- what is seen

    def material(self, name, picture=None, colour=None, alpha=None, glow=0, both_sides=False):
        """picture: a PNG or JPG to pack into the file. colour: four numbers, linear. alpha: 'MASK' or 'BLEND'.
        glow: how much of its colour no shadow can take, 0 to 1."""
        surface = {'metallicFactor': 0, 'roughnessFactor': 1}
        if picture:
            kind = 'image/png' if picture.endswith('png') else 'image/jpeg'
            with open(picture, 'rb') as file:
                image = self.put('images', {'name': os.path.basename(picture), 'mimeType': kind, 'bufferView': self.view(file.read())})
            surface['baseColorTexture'] = {'index': self.put('textures', {'source': image})}
        if colour:
            surface['baseColorFactor'] = list(colour)
        made = {'name': name, 'pbrMetallicRoughness': surface}
        if alpha:
            made['alphaMode'] = alpha
        if glow:
            made['emissiveFactor'] = [glow] * 3
        if both_sides:
            made['doubleSided'] = True
        return self.put('materials', made)

    def add(self, name, material, points, normals, triangles, uv=None, colours=None, weights=None, place=None):
        """A shape. Under a name that stands already, the part of that shape with another material.
        weights: a column for each joint of the skeleton; the four strongest count. place: where its own axes lie, as a point and a quaternion."""
        has = {'POSITION': self.array(points, limits=True), 'NORMAL': self.array(normals)}
        if uv is not None:
            has['TEXCOORD_0'] = self.array(uv)
        if colours is not None:
            opaque = np.ones((len(colours), 4 - colours.shape[1]))
            has['COLOR_0'] = self.array(np.round(np.clip(np.hstack([colours, opaque]), 0, 1) * 255), 'u1')
            self.list('accessors')[has['COLOR_0']]['normalized'] = True
        if weights is not None:
            strongest = np.argsort(-weights, axis=1, kind='stable')[:, :4]
            shares = np.take_along_axis(weights, strongest, 1)
            has['JOINTS_0'] = self.array(np.where(shares > 0, strongest, 0), 'u1')
            has['WEIGHTS_0'] = self.array(shares / shares.sum(1, keepdims=True))
        order = self.array(np.ravel(triangles), '<u2' if len(points) < 65536 else '<u4')
        part = {'attributes': has, 'indices': order, 'material': material}
        if self.number(name) is not None:
            self.list('meshes')[self.list('nodes')[self.number(name)]['mesh']]['primitives'].append(part)
            return
        node = {'name': name, 'mesh': self.put('meshes', {'name': name, 'primitives': [part]})}
        if weights is not None:
            node['skin'] = 0
        if place:
            node['translation'], node['rotation'] = map(list, place)
        self.list('scenes')[0]['nodes'].append(self.put('nodes', node))

    # ---- what moves

    def number(self, name):
        return next((i for i, node in enumerate(self.list('nodes')) if node.get('name') == name), None)

    def node(self, name, place, parent=None):
        """An empty place: a joint, or where something will be held."""
        made = self.put('nodes', {'name': name, 'translation': [round(float(v), 6) for v in place]})
        siblings = self.list('scenes')[0]['nodes'] if parent is None else self.list('nodes')[self.number(parent)].setdefault('children', [])
        siblings.append(made)
        return made

    def skeleton(self, name, joints):
        """joints: (name, parent or None, place in the world), parents first. All of them rest unturned."""
        self.node(name, (0, 0, 0))
        places, back = {None: np.zeros(3)}, np.tile(np.eye(4), (len(joints), 1, 1))
        for i, (joint, parent, place) in enumerate(joints):
            places[joint], back[i, :3, 3] = np.asarray(place), -np.asarray(place)
            self.node(joint, places[joint] - places[parent], parent or name)
        self.put('skins', {'name': name, 'joints': [self.number(joint) for joint, *_ in joints],
                           'inverseBindMatrices': self.array(back.transpose(0, 2, 1).reshape(-1, 16))})

    def animate(self, name, times, tracks):
        """tracks: (joint, 'rotation' or 'translation') -> a row for each time. What never moves takes a single row."""
        samplers, channels = [], []
        for (joint, path), values in tracks.items():
            still = samplers and np.abs(values - values[0]).max() < 1e-4       # the first track always tells the clip's length
            count = 1 if still else len(times)
            samplers.append({'input': self.array(times[:count], limits=True, of_a_clip=True), 'output': self.array(values[:count], of_a_clip=True)})
            channels.append({'sampler': len(samplers) - 1, 'target': {'node': self.number(joint), 'path': path}})
        self.put('animations', {'name': name, 'samplers': samplers, 'channels': channels})

    # ---- the file

    def write(self, path):
        if self.clip_view is not None:
            self.bytes += b'\0' * (-len(self.bytes) % 4)
            self.list('bufferViews')[self.clip_view].update(byteOffset=len(self.bytes), byteLength=len(self.clip_numbers))
            self.bytes += self.clip_numbers
        self.bytes += b'\0' * (-len(self.bytes) % 4)
        self.json['buffers'] = [{'byteLength': len(self.bytes)}]
        text = json.dumps({name: entry for name, entry in self.json.items() if entry != []}, separators=(',', ':')).encode()
        text += b' ' * (-len(text) % 4)
        os.makedirs(os.path.dirname(os.path.abspath(path)), exist_ok=True)
        with open(path, 'wb') as file:
            file.write(struct.pack('<4sII', b'glTF', 2, 28 + len(text) + len(self.bytes)))
            file.write(struct.pack('<I4s', len(text), b'JSON') + text + struct.pack('<I4s', len(self.bytes), b'BIN\0') + self.bytes)
        corners = sum(self.list('accessors')[part['indices']]['count'] for mesh in self.list('meshes') for part in mesh['primitives'])
        print(f'{os.path.basename(path)}: {corners // 3} triangles, {os.path.getsize(path) // 1024} KB')
