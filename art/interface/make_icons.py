"""Draws all icons into made/icons, or only those named:  python3 -m interface.make_icons [NAME ...]"""
import sys
from concurrent.futures import ThreadPoolExecutor

from interface.drawing import Drawing
from interface.icons import ICONS, avatars, divisions, match, money, offers, prizes, signs, wardrobe, weather  # noqa: F401, they register themselves
from interface.style import MADE


# The game shows these as large as a hand, too, so they have three times as many pixels.
LARGE = ('trophy', 'medal', 'medal001', 'cup', 'globe', 'challenge', 'hair', 'hat', 'beard', 'sneaker', 'glove', 'wristband', 'leg', 'shirt', 'cheer', 'nose',
         'league', 'gift', 'energy', 'coins', 'bills', 'suitcase', 'sofa', 'school', 'whistle', 'star_full', 'controller',
         *(f'{name}_{number}' for name in ('cup', 'league') for number in range(1, 4)), *(f'pack{number:03}' for number in range(1, 4)),
         *(f'{name}_{number}' for name in ('coins', 'drink') for number in range(1, 7)), *(f'level_{number:02}' for number in range(12)))


def make(name):
    drawing = Drawing(128, 128)
    ICONS[name](drawing)
    drawing.save(f'{MADE}/icons/{name}.png', 384 if name in LARGE else 128, drawing.whole_view())


with ThreadPoolExecutor(3) as workers:
    list(workers.map(make, sys.argv[1:] or ICONS))
