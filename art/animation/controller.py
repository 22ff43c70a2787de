"""
Writes content/Match/footballer.json: what each state of a footballer means to the match, how it ends and what follows.
Clips and lengths come from made/clips.json. `build` calls it.
"""
import json
import os

from animation.table import CHEERS
from common.folders import ART, made

with open(made('animation', 'clips.json')) as file:
    CLIPS = json.load(file)['states']
OUT = os.path.join(ART, '..', 'content', 'Match', 'footballer.json')

DIVES = ['Top Right Save', 'Top Left Save', 'Goalkeeper Diving Save R', 'Goalkeeper Diving Save L']
BLOCKS = ['catch 2', 'catch 3', 'catch 4']
CATCHES = ['ReceiveHandsDown', 'ReceiveHandsMiddle', 'ReceiveHandsUp', 'HandGrabTop', 'HandGrabMiddle', 'HandGrabDown']
FALLS = ['Fall Back', 'Fall Face', 'Fall Side', 'Kick To The Groin 0']


def forms(*saves):
    """A save with its landing (" 0") and both with the ball in the hands (" grab"), as far as they are made."""
    return [save + form for save in saves for form in ('', ' grab', ' 0', ' 0 grab') if save + form in CLIPS]


# The match waits for these tags. Kicks carry theirs from the moment when foot and ball meet: see `tag`.
# The keeper's own loops have none: an "Idle" there would end a block in front of the body in its first frame.
TAGS = {
    'Idle': ['idle', 'Standing Idle (1)', 'Standing Idle', 'Offensive Idle 0', 'Standing Frente', 'Idle Look', 'Ball Grab Idle'],
    'Turn': ['U Turn', 'Turn to R', 'Turn to L'],
    'kick': ['Header', 'Header R', 'Header L', 'Chilena'],
    'standup': ['Jump Land', 'getting Hit', 'Receive_03', 'Stumble', 'Stand Up'],
    'tackle': ['Soccer Tackle', 'Scoop'],
    'dodge': ['Dodge', 'Dodge Air', 'Dodge Air Run'],
    'receive': ['ReceiveFeet', 'ReceiveFeet2', 'ReceiveChest', 'ReceiveHead', 'ReceiveChestSpeed', 'ReceiveHeadSpeed', *CATCHES],
    'release': ['Release Ball'],
    'Save': [*forms(*DIVES, *BLOCKS, 'Goalie Middle Backward', 'Goalie Middle Forward', 'clear chest ball', 'clear chest ball R', 'clear chest ball L'),
             'Bottom Right Save', 'Bottom Left Save', 'Bottom Right Save Fast', 'Bottom Left Save Fast'],
    'SaveArrive': ['Save Arrive'],
    'defeat': ['Defeat', 'Disappointed', 'Yelling', 'Dismissing', 'Defeat Idle'],
    'cheer': [name for names in CHEERS.values() for name in names],
}
TAG_OF = {name: tag for tag, names in TAGS.items() for name in names}

# What does not simply end in "idle".
ENDS = {
    'Cannot': '<back>',
    'Idle Look': 'Standing Idle (1)',
    **dict.fromkeys(CATCHES, 'Ball Grab Idle'),
    **dict.fromkeys(FALLS, 'Stand Up'),
    **dict.fromkeys(forms(*BLOCKS), 'Save Arrive'),
}

# Seconds for which the last pose is held: the body is in the air, and the code decides when it lands.
HOLDS = {
    'Jump Intro': 1.5, 'Jump Up': 1.5,
    **{save + form: 1.8 for save in DIVES for form in ('', ' grab')},
}

# Parameters that a state sets, and triggers that it clears, when it is entered.
SETS = {'Idle Look': {'IddleAmounts': 0}, **{name: {'State': 0} for name in ('Fall Back', 'Fall Face', 'Fall Side', 'Stumble')}}
CLEARS = {
    'Kick Push': ['ShootPush'], 'Throw In': ['PassSteal'], 'Push': ['Push'],
    # A goal that was scored during an old save must not spoil the next one; landings belong to the same save.
    **{name: ['Defeat'] for name in TAGS['Save'] if ' 0' not in name},
}

EXITS = {'Standing Idle (1)': [{'if': 'IddleAmounts>8', 'after': 1, 'to': 'Idle Look', 'fade': 0.1}]}

ANY = [
    {'if': 'ShootPush', 'to': 'Kick Push'},
    {'if': 'PassSteal', 'to': 'Throw In'},
    {'if': 'Push', 'to': 'Push'},
    {'if': 'State=11', 'to': 'Fall Back'},
    {'if': 'State=12', 'to': 'Fall Face'},
    {'if': 'State=14', 'to': 'Fall Side'},
    {'if': 'State=15', 'to': 'Stumble'},
    {'if': 'Defeat', 'tag': 'Save', 'atEnd': True, 'to': 'Defeat', 'fade': 0.1},
]

PARAMETERS = {
    'triggers': ['ShootPush', 'PassSteal', 'Push', 'Defeat'],
    'bools': ['Walking', 'Jogging', 'Running', 'HasBall', 'ModoAtaque', 'Injured', 'Tired', 'Angled', 'BallSideRight', 'Catch', 'CanSave'],
    'ints': ['State', 'IddleAmounts'],
    'floats': ['BallAngle'],
}

# For standing, walking, jogging and running.
FREE, BALL, KEEPER, HOLDING = 'Standing Idle (1)', 'Offensive Idle 0', 'def idle', 'Ball Grab Idle'
LISTS = {
    'free': {
        'forward': [FREE, 'Walk', 'Jog', 'Run'],
        'back': [FREE, 'Walk Back', 'Jog Back', 'Jog Back'],
        'left': [FREE, 'Side L', 'Side L', 'Side L'],
        'right': [FREE, 'Side R', 'Side R', 'Side R'],
    },
    'referee': {   # his jog is as fast as a footballer's sprint
        'forward': [FREE, 'Walk', 'Run', 'Run'],
        'back': [FREE, 'Walk Back', 'Jog Back', 'Jog Back'],
        'left': [FREE, 'Side L', 'Side L', 'Side L'],
        'right': [FREE, 'Side R', 'Side R', 'Side R'],
    },
    'ball': {
        'forward': [BALL, 'Walk_Ball', 'run_Dribble', 'Fast Run 0'],
        'back': [BALL, 'Walk_Ball', 'run_Dribble', 'Fast Run 0'],
        'left': [BALL, 'Dribble L', 'Dribble L', 'Dribble L'],
        'right': [BALL, 'Dribble R', 'Dribble R', 'Dribble R'],
    },
    'keeper': {
        'forward': [KEEPER, 'Keeper Walk', 'Keeper Run', 'Keeper Run'],
        'back': [KEEPER, 'Keeper Back', 'Keeper Back', 'Keeper Back'],
        'left': [KEEPER, 'Keeper Side L', 'Keeper Side L', 'Keeper Side L'],
        'right': [KEEPER, 'Keeper Side R', 'Keeper Side R', 'Keeper Side R'],
    },
    'holding': {side: [HOLDING, 'Grab Walk', 'Grab Walk', 'Grab Walk'] for side in ('forward', 'back', 'left', 'right')},
}

# The carrier's clips are drawn for 9 units a second at a sprint; the match moves him at 7.5.
SPEED_OF = dict.fromkeys(('Walk_Ball', 'run_Dribble', 'Fast Run 0', 'Dribble L', 'Dribble R'), 7.5 / 9)


def is_wind_up(name):
    return name + ' hit' in CLIPS


def tag(name):
    """Of kicks with a wind-up only the second half is tagged; " 0" is that half alone."""
    struck = name.endswith(' hit') or (name.endswith(' 0') and is_wind_up(name[:-2]))
    return 'kick' if struck else TAG_OF.get(name)


def end(name):
    if name.endswith(' grab'):
        return 'Ball Grab Idle'
    return ENDS.get(name, 'idle')


def behaviours(name):
    found = {}
    if name in SETS or name in CLEARS:
        values = SETS.get(name, {})
        settings = {'pNames': [*values], 'pValues': [*values.values()], 'resetTriggerNames': CLEARS.get(name)}
        found['SetAnimParametersBehaviour'] = {key: value for key, value in settings.items() if value}
    if name == 'Standing Idle (1)':
        found['iddleBehav'] = {}
    if tag(name) == 'Save':
        found['AllowSave'] = {}
    return found


def state(name):
    clip = CLIPS[name]
    row = {'name': name, 'tag': tag(name), 'clip': clip['clip'], 'length': clip['length']}
    if name in SPEED_OF:
        row['speed'] = round(SPEED_OF[name], 3)
    if clip['loop']:
        row['loop'] = True
    elif is_wind_up(name):
        row.update(end=name + ' hit', fade=0)
    else:
        row.update(end=end(name), hold=HOLDS.get(name))
    row.update(exits=EXITS.get(name), behaviours=behaviours(name))
    return {key: value for key, value in row.items() if value not in (None, {})}


def write():
    unknown = [name for name in [*TAG_OF, *ENDS, *HOLDS, *SPEED_OF, *SETS, *CLEARS] if name not in CLIPS]
    if unknown:
        raise SystemExit(f'No clip is made for {", ".join(unknown)}.')
    names = sorted(CLIPS, key=lambda name: (name != 'idle', name))   # everybody begins in the first state
    parts = [('clips', json.dumps('Models/footballer')), *((key, json.dumps(names)) for key, names in PARAMETERS.items()),
             ('lists', rows('{}', (f'{json.dumps(key)}: {json.dumps(sides)}' for key, sides in LISTS.items()))),
             ('any', rows('[]', map(json.dumps, ANY))), ('states', rows('[]', (json.dumps(state(name)) for name in names)))]
    with open(OUT, 'w') as out:
        out.write('{\n' + ',\n'.join(f'  "{key}": {text}' for key, text in parts) + '\n}\n')
    print(f'{len(names)} states in content/Match/footballer.json')


def rows(brackets, lines):
    return brackets[0] + '\n    ' + ',\n    '.join(lines) + '\n  ' + brackets[1]


if __name__ == '__main__':
    write()
