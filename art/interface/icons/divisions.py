"""The badges of the eleven divisions: from a chalked ball to a golden one with wings. The first is for beginners, and levels above 10 have a star for the number."""
from common.lettering import word
from interface.icons import icons_from
from interface.shapes import draw_ball, rounded, shield, star

METALS = ('#A58A72', '#C08A56', '#D9975A', '#A9B4C2', '#C9D4DE', '#E4EAF0', '#F0B429', '#FFC91F', '#FFC91F', '#FFC91F', '#FFC91F')
FIELDS = ('#6F8F6A', '#3E8E57', 'grass', 'lagoon', '#2F74C0', '#4C5FA8', 'plum', '#9A2F7E', 'tomato', '#D92B4B', 'ink')


def wings(d, paint, feathers):
    for how in ({}, {'mirror': 64}):
        for feather in range(feathers):
            y = 40 + feather * 15
            d.path(rounded([(46, y), (6 + feather * 6, y - 18), (10 + feather * 6, y + 2), (46, y + 18)], 6), paint, **how)


def laurel(d):
    for how in ({}, {'mirror': 64}):
        for x, y, turn in ((14, 50, 10), (14, 70, -10), (20, 89, -32), (34, 104, -56)):
            d.oval(x, y, 6, 12, 'grass', turn=(turn, x, y)) if not how else d.oval(128 - x, y, 6, 12, 'grass', turn=(-turn, 128 - x, y))


def badge(d, level):
    metal, field = METALS[min(level, 10)], FIELDS[min(level, 10)]
    if level >= 9:
        wings(d, 'white' if level == 9 else 'sun', 3)
    elif level >= 6:
        laurel(d)
    width = 66 if level >= 6 else 82
    top = 24 if level >= 3 else 14
    if level == 0:
        d.circle(64, 64, 48, metal)
        draw_ball(d, 64, 64, 32)
        return
    d.path(shield(64, top, width, 116 - top), metal)
    d.path(shield(64, top + 9, width - 20, 116 - top - 20), field, outlined=False)
    if level > 10:
        d.path(star(64, 74, 30, .5, corner=3), 'white')
    else:
        figure = word(str(level), 62, 88 if level >= 3 else 84, 54 if level < 10 else 44, align='centre', spacing=-2)[0]
        d.detail(f'<path d="{figure}" stroke="#26102F" stroke-width="8" stroke-linejoin="round"/>', 'ink')
        d.detail(f'<path d="{figure}"/>', 'white')
    if level >= 8:
        crown = [(38, 4), (52, 16), (64, 0), (76, 16), (90, 4), (86, 34), (42, 34)]
        d.path(rounded([(x, y + 6) for x, y in crown], 3), 'sun')
        d.detail('<circle cx="52" cy="31" r="4"/><circle cx="76" cy="31" r="4"/>', 'lagoon')
        d.detail('<circle cx="64" cy="31" r="5"/>', 'tomato')
    elif level >= 3:
        stars = (level - 3) % 3 + 1
        for number in range(stars):
            x = 64 + (number - (stars - 1) / 2) * 25
            d.path(star(x, 18 + 4 * (x != 64), 14, .5, corner=2), 'sun')


icons_from([f'level_{number:02}' for number in range(12)], badge)
