"""made/goal.glb: the frame and its net. The goal opens towards +z and stands on the goal line.

The back of the net, which the ball pushes, is a mesh of its own: a flat grid of 26 x 12 points, in rows from below. The game moves its points
along the mesh's own y axis, which points to the pitch; its x runs along the rows, its z upwards. The rim never moves, so sides and roof fit on."""

import numpy as np
from PIL import Image, ImageDraw

from common.folders import made
from common.glb_writer import GlbWriter
from stadium.measures import GOAL
from stadium.mesh import Mesh

BACK = (26, 12)                           # nodes across and up
FOLD = 6                                  # nodes from the back to the front, on the roof and on both sides
COLUMNS, ROWS = BACK[0] + 2 * FOLD, BACK[1] + FOLD
TWINE = .3                                # width of a mesh of the net
MIDDLE = (0, GOAL['height'] / 2, -GOAL['depth'])
UPRIGHT = (0, .5 ** .5, .5 ** .5, 0)      # turns a flat grid so that it stands, its upper side to the pitch


def frame():
    mesh = Mesh()
    half, high, deep, post = GOAL['half'], GOAL['height'], GOAL['depth'], GOAL['post']
    white, grey = (.98, .98, 1), (.80, .82, .90)
    bar = high + post
    for side in (-1, 1):
        mesh.rod((side * half, 0, 0), (side * half, bar, 0), post, white, 12)
        mesh.lathe([(0, post * 1.9), (.1, post * 1.7), (.14, post)], 12, grey, (side * half, 0, 0), close=(False, False))
        mesh.rod((side * half, .04, 0), (side * half, .04, -deep), .05, grey, 6)
        mesh.rod((side * half, bar, 0), (side * half, high, -deep), .045, grey, 6)
        mesh.rod((side * half, 0, -deep), (side * half, high, -deep), .055, grey, 6)
        mesh.rod((side * half, high, -deep), (side * half, 0, -deep - .9), .045, grey, 6)       # keeps the frame from tipping
    mesh.rod((-half - post, bar, 0), (half + post, bar, 0), post, white, 12)
    mesh.rod((-half, high, -deep), (half, high, -deep), .045, grey, 6)
    mesh.rod((-half, .04, -deep), (half, .04, -deep), .05, grey, 6)
    return mesh


def net():
    """The back, in its own axes, and the rest. Both come from one large grid: side wall, back, other side wall; the rows above the back
    fold forward over the roof. Where roof and side meet, cells have no area."""
    half, high, deep = GOAL['half'], GOAL['height'], GOAL['depth']
    points, normals, uv = [], [], []
    for row in range(ROWS):
        over = max(0, row - BACK[1] + 1)                                # nodes forward on the roof
        y = high * min(row, BACK[1] - 1) / (BACK[1] - 1)
        for column in range(COLUMNS):
            beside = max(FOLD - column, column - (COLUMNS - 1 - FOLD), 0)   # nodes forward on a side wall
            inner = min(max(column - FOLD, 0), BACK[0] - 1)
            x = half - 2 * half * inner / (BACK[0] - 1)                 # seen from the pitch the grid starts on the left
            z = -deep + deep * max(over, beside) / FOLD
            points.append((x, y, z))
            wall = np.sign(x) if beside else 0
            normals.append((-wall, -float(over > 0 and not beside), float(not over and not beside)))
            along = (deep * (FOLD - beside) / FOLD if column < FOLD else deep + half - x + (deep * beside / FOLD if beside else 0))
            uv.append((along / TWINE / 4, -(y + deep * over / FOLD) / TWINE / 4))
    points, normals, uv = np.array(points), np.array(normals) / np.linalg.norm(normals, axis=1, keepdims=True), np.array(uv)
    order = np.arange(ROWS * COLUMNS).reshape(ROWS, COLUMNS)
    inner = order[:BACK[1], FOLD:FOLD + BACK[0]].ravel()
    corner = {number: i for i, number in enumerate(inner)}
    cells = [t for r in range(ROWS - 1) for c in range(COLUMNS - 1) for a, b, d, e in [(*order[r, c:c + 2], *order[r + 1, c:c + 2])] for t in ((a, b, e), (a, e, d))]

    back, rest = Mesh(), Mesh()
    own = (points[inner] - MIDDLE) * (-1, 1, 1)
    back.add(own[:, [0, 2, 1]], (0, 1, 0), [[corner[i] for i in t] for t in cells if all(i in corner for i in t)], uv=uv[inner])
    outer = [t for t in cells if not all(i in corner for i in t)]
    used, outer = np.unique(outer, return_inverse=True)
    rest.add(points[used], normals[used], outer.reshape(-1, 3), uv=uv[used])
    return back, rest


def net_picture(path, size=256, cells=4):
    """Twine on nothing: four by four meshes, repeated."""
    picture = Image.new('RGBA', (size * 4, size * 4), (255, 255, 255, 0))
    draw = ImageDraw.Draw(picture)
    step, thick = size * 4 // cells, 19
    for i in range(cells + 1):
        draw.line((i * step, 0, i * step, size * 4), (255, 255, 255, 255), thick)
        draw.line((0, i * step, size * 4, i * step), (255, 255, 255, 255), thick)
    for i in range(cells + 1):
        for j in range(cells + 1):
            draw.ellipse((i * step - 20, j * step - 20, i * step + 20, j * step + 20), (255, 255, 255, 255))
    small = np.array(picture.resize((size, size), Image.LANCZOS))
    small[..., :3] = 255
    Image.fromarray(small).save(path, optimize=True)


def main():
    picture = made('stadium', 'net.png')
    net_picture(picture)
    file = GlbWriter()
    file.add('Frame', file.material('Posts', glow=.5), **frame().for_file())
    twine = file.material('Net', picture=picture, alpha='BLEND', both_sides=True, glow=.75)
    back, rest = net()
    file.add('Net', twine, **back.for_file(), place=(MIDDLE, UPRIGHT))
    file.add('NetSides', twine, **rest.for_file())
    file.write(made('stadium', 'goal.glb'))


if __name__ == '__main__':
    main()
