"""Takes look.png: logo, coaches, and some of the icons, pieces and button signs."""
import os

from PIL import Image

from common.pictures import below
from interface.style import HERE, MADE, colour

WIDTH, ROOM = 1400, 12


def row(names, height, ground):
    """As many as fit, one beside the other."""
    sheet, x = Image.new('RGB', (WIDTH, height + 2 * ROOM), colour(ground)), ROOM
    for name in names:
        picture = Image.open(os.path.join(MADE, name)).convert('RGBA')
        picture = picture.resize((round(picture.width * height / picture.height), height), Image.LANCZOS)
        if x + picture.width > WIDTH - ROOM:
            break
        sheet.paste(picture, (x, ROOM), picture)
        x += picture.width + ROOM
    return sheet


def all_in(folder, skip=''):
    return [f'{folder}/{name}' for name in sorted(os.listdir(os.path.join(MADE, folder))) if name.endswith('.png') and not (skip and skip in name)]


if __name__ == '__main__':
    icons, coaches = all_in('icons'), [name for name in all_in('coaches') if name.endswith('_large.png')]
    rows = [row(coaches, 260, 'cream'), *(row(icons[i:], 80, 'ink') for i in range(0, len(icons), 15)), row(all_in('flags'), 50, 'cream'), row(all_in('glyphs')[::2], 44, 'ink')]
    below(rows, 0, colour('ink')).quantize(256).save(f'{HERE}/look.png', optimize=True)
