"""Where things stand, and the colours they share. The sizes of pitch, goals and yard are those of ../../content/Match/pitch.json."""
import math

from common.pictures import rgb

GOAL_LINE, TOUCHLINE = 68.5, 40.0
PICTURE = (72.5, 42.5)                    # half the size of the ground that the pitch texture covers
BOARDS = (75.6, 47.6)                     # the ball's yard ends here: it bounces off the boards
GOAL = dict(half=6.5, height=4.0, depth=3.0, post=.1)

# The bowl: one profile drawn along the far side, both ends and the two corners between them
FAR_STAND, END_STAND, CORNER = 52.0, 80.0, 12.0
END_OPENS = -44.0                         # where the stands behind the goals end, on the camera's side
ROW, SEAT = 1.3, 1.22                     # from row to row, from seat to seat
LOWER, UPPER = 10, 8                      # rows
FIRST_STEP, LOWER_RISE, UPPER_RISE = 1.7, .62, .82
GANGWAY, BALCONY = 2.4, 2.3               # between the tiers: depth of the walk, height of the wall above it

# The terrace on the camera's side: all of it, heads and flags too, stays lower than half its distance from the touchline
NEAR_STAND, NEAR_ROWS, NEAR_RISE, NEAR_STEP = -51.0, 9, .42, .9

INK = rgb('#2b2036')
CREAM, CORAL, SUN = rgb('#fff0d2'), rgb('#f0583f'), rgb('#ffc43a')
TEAL, DEEP_TEAL, NAVY = rgb('#2aa7a0'), rgb('#1c6f7a'), rgb('#27345f')
CONCRETE, PALE_CONCRETE, DARK_CONCRETE = rgb('#c9b6a0'), rgb('#e0d0b8'), rgb('#8f7f86')
CINDER, MEADOW, STEEL, WOOD = rgb('#cf6a45'), rgb('#4a9440'), rgb('#8e93a8'), rgb('#b5763f')


def bowl_path(bend=8, piece=None):
    """The front edge of the stands as (x, z, outward x, outward z), from the left end's open side round to the right end's.
    With a piece length the straight parts are divided too."""
    x, z = END_STAND - CORNER, FAR_STAND - CORNER
    path = []

    def straight(a, b, outward):
        length = math.dist(a, b)
        steps = max(1, round(length / piece)) if piece else 1
        path.extend((a[0] + (b[0] - a[0]) * i / steps, a[1] + (b[1] - a[1]) * i / steps, *outward) for i in range(steps))

    def corner(cx, start):
        for i in range(bend):
            turn = math.radians(start - 90 * i / bend)
            path.append((cx + CORNER * math.cos(turn), z + CORNER * math.sin(turn), math.cos(turn), math.sin(turn)))

    straight((-END_STAND, END_OPENS), (-END_STAND, z), (-1, 0))
    corner(-x, 180)
    straight((-x, FAR_STAND), (x, FAR_STAND), (0, 1))
    corner(x, 90)
    straight((END_STAND, z), (END_STAND, END_OPENS), (1, 0))
    path.append((END_STAND, END_OPENS, 1, 0))
    return path


def rows():
    """Every row of the bowl as (distance behind the front edge, height of its step)."""
    lower = [(.5 + ROW * i, FIRST_STEP + LOWER_RISE * i) for i in range(LOWER)]
    back, height = lower[-1][0] + ROW + GANGWAY, lower[-1][1] + BALCONY
    return lower, [(back + ROW * i, height + UPPER_RISE * i) for i in range(UPPER)]
