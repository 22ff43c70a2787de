"""The numbers of ../../content/UI/style.json for the scripts, and the check that texts can be read on their grounds."""
import json
import os

from common.folders import ART, made

HERE, MADE = os.path.join(ART, 'interface'), made('interface')
STYLE = json.load(open(os.path.join(ART, '..', 'content', 'UI', 'style.json')))
COLOURS = STYLE['colours']
SIZES = STYLE['text sizes']


def colour(name):
    """'ink' or '#26102F' alike."""
    return COLOURS.get(name, name)


def rgb(name):
    text = colour(name).lstrip('#')
    return tuple(int(text[i:i + 2], 16) for i in (0, 2, 4))


def mix(one, other, share):
    """share 0 is the first colour, 1 the other."""
    return '#%02X%02X%02X' % tuple(round(a + (b - a) * share) for a, b in zip(rgb(one), rgb(other)))


def contrast(one, other):
    def brightness(name):
        linear = [c / 12.92 if c <= .03928 else ((c + .055) / 1.055) ** 2.4 for c in (v / 255 for v in rgb(name))]
        return .2126 * linear[0] + .7152 * linear[1] + .0722 * linear[2]
    low, high = sorted((brightness(one), brightness(other)))
    return (high + .05) / (low + .05)


if __name__ == '__main__':
    for text, ground, wanted in STYLE['pairs that must be readable']:
        found = contrast(text, ground)
        print('%-6s on %-10s %5.1f' % (text, ground, found))
        if found < wanted:
            raise SystemExit(f'{text} on {ground} has a contrast of only {found:.1f}: {wanted} is needed. Change style.json.')
