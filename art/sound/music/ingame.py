"""
Music under a match. It drives but never talks over anybody: melodies stay below 1 kHz,
the desk clears 1 to 4 kHz, and nothing sounds like a referee's whistle.
"""
from desk import doubled, rotary, spring
from players import Drums, Sampled, Synth, funk_bass, organ, talking_lead
from score import Song

UNDER_A_MATCH = dict(hall=.9, presence=3.0, glue=2.3)


def samba():
    """A drum school marches round the pitch; brass and saxophones call, the cuica laughs."""
    song = Song('INGAME01', bpm=118, bars=48, key='Dm', swing=.12)
    vamp = 'Dm7 | Dm7 | G7 | G7 | Dm7 | Dm7 | Gm7 | A7'
    for bar in (0, 8, 24, 40):
        song.harmony(bar, vamp)
    song.harmony(16, 'Bb6 | C | Am7 | Dm7 | Bb6 | C | Gm7 | A7')
    song.harmony(32, 'Dm7 | Dm7 | Dm7 | Dm7 | Gm7 | Am7 | Bb6 | A7')

    horns = song.part('horns', Sampled(66, alive=True), level=-4, pan=-.15, send=.2, low=120, high=6000, late=-8)
    alto = song.part('second sax', Sampled(65, alive=True), level=-9, pan=-.45, send=.25, low=150, high=6000, late=6, loose=12)
    bones = song.part('trombone', Sampled(57, alive=True), level=-6, pan=.2, send=.2, low=100, high=6000, late=-28)
    brass = song.part('brass', Sampled(61), level=-7, pan=.1, send=.25, low=180, high=7000, late=-28)
    guitar = song.part('nylon guitar', Sampled(24), level=-10, pan=-.45, send=.12, low=160, loose=5)
    keys = song.part('electric piano', Sampled(4), level=-13, pan=.4, send=.15, low=160, high=6000)
    bass = song.part('bass', Sampled(33), level=-3, low=36, high=2800, width=0, send=.01)
    surdos = song.part('surdos', Drums(seed=4), level=-7, low=48, high=3000, send=.08, loose=5)
    tamborims = song.part('tamborims', Drums(width=.6, seed=5), level=-12, pan=-.2, low=250, send=.25, loose=8)
    caixa = song.part('caixa', Sampled(32, drums=True), level=-8, pan=-.1, low=150, send=.2, loose=6)
    shakers = song.part('shakers', Sampled(0, drums=True), level=-11, pan=.25, low=400, send=.15, loose=6)
    bells = song.part('agogo and cuica', Sampled(0, drums=True), level=-11, pan=.35, low=250, send=.22, loose=6)
    kit = song.part('kit', Sampled(8, drums=True), level=-7, low=35, send=.08, loose=3)

    call = "D4:2' F4:2' r:1 G4:3 A4:2' r:6 | r:4 C5:2' A4:2' G4:3 F4:3 D4:2 | D4:2' F4:2' r:1 G4:3 B4:2' r:6 | r:4 D5:2' B4:2' G4:6 r:2 |"
    answer = "D4:2' F4:2' r:1 G4:3 A4:2' r:6 | r:4 C5:2' A4:2' G4:3 F4:3 D4:2 | Bb4:3 A4:3 G4:2 F4:2' D4:2' r:4 | C#4:3 E4:3 G4:2 A4:4 r:4 |"
    for bar in (8, 24, 40):
        horns.melody(bar, call + answer, .78)
    for bar in (24, 40):
        bones.melody(bar, call + answer, .7, up=-12)
    horns.melody(16, 'D4:6 F4:2 G4:6 r:2 | G4:3 E4:3 C4:2 G4:6 r:2 | E4:6 G4:2 C5:6 r:2 | A4:3 F4:3 D4:2 A4:6 r:2 | D4:6 F4:2 D5:6 r:2 | C5:3 G4:3 E4:2 C5:6 r:2 | Bb4:3 A4:3 G4:2 D4:4 r:4 | C#4:4 E4:4 A4:6 r:2 |', .68)
    bones.melody(16, 'Bb3:8 D4:8 | C4:8 E4:8 | C4:8 A3:8 | A3:8 F3:8 | Bb3:8 D4:8 | C4:8 E4:8 | D4:8 Bb3:8 | A3:8 C#4:6 r:2 |', .6)
    alto.notes = list(horns.notes)                           # two saxophones in unison, never quite together
    # the break: the drums ask, the brass answers a little higher each time
    for bar, hit in ((33, 'A3:2'), (35, 'C4:2'), (36, 'D4:2'), (37, 'E4:2')):
        bones.melody(bar, "r:6 %s' r:2 %s' r:4 |" % (hit, hit), .85)
    horns.melody(38, 'F4:3 D4:3 F4:2 Bb4:3 F4:3 A4:2 | C#5:3 A4:3 G4:2 E4:4 r:4 |', .8)

    brass.comp(range(0, 7), '.... .... .... ....' '.... .... ...x ..x.', 57, 74, 3, .8)
    brass.comp(range(7, 8), 'x..x ..x. x... ....', 57, 74, 3, .82)
    brass.comp(range(8, 16), '.... .... .... x.x.' '.... .... .... ....', 57, 74, 3, .75)
    brass.comp(range(24, 32), '.... .... .... x.x.' 'x... .... .... ....', 57, 74, 3, .8)
    brass.comp(range(33, 38), '.... ..x. ..x. ....', 57, 74, 3, .8)
    brass.comp(range(40, 48), '.... .... .... x.x.' 'x... .... .... ..x.', 57, 74, 3, .85)

    guitar.comp(range(0, 32), 'x.xo .x.x .xo. x.x.' 'x.xo .x.x o.x. xx.x', 55, 72, 3, .62, strum=.03)
    guitar.comp(range(40, 48), 'x.xo .x.x .xo. x.x.' 'x.xo .x.x o.x. xx.x', 55, 72, 3, .66, strum=.03)
    keys.comp(range(16, 32), 'x--- ...x ---- ....', 52, 69, 4, .55)
    keys.comp(range(36, 48), 'x--- ...x ---- ....', 52, 69, 4, .58)
    bass.bass(range(0, 8), 'R--r 5--5 R--r 5--.')
    bass.bass(range(8, 32), 'R--R 5--5 8--r 5-.a')
    bass.bass(range(32, 36), 'R... ..r. 5... ....')
    bass.bass(range(36, 48), 'R--R 5--5 8--r 5-.a')

    surdos.beat(range(0, 48), 'surdo2', 'x... .... x... ....', .75)
    surdos.beat(range(0, 48), 'surdo', '.... X... .... X...' '.... X... .... X..x', .9)
    surdos.beat(range(0, 48), 'mute', '..x. ..x. ..x. .xx.', .5)
    caixa.beat(range(0, 48), 'snare', 'XooX ooXo oXoo Xoxo' 'XooX ooXo oXox XoXo', .55)
    shakers.beat(range(0, 48), 'cabasa', 'XoxX XoxX XoxX XoxX', .7)
    shakers.beat(range(8, 48), 'tamb', 'x..x x.xx x..x x.x.', .5)
    tamborims.beat(range(4, 48), 'tamborim', 'x.x. xx.x .x.x .xx.', .68)
    bells.beat(range(0, 48), 'agogo', 'x..x .... x.x. ....' '..x. x... x..x ....', .6)
    bells.beat(range(0, 48), 'agogo2', '.... .x.x .... x.x.' 'x... ..x. .... .xx.', .6)
    for bar in (3, 11, 19, 27, 32, 34, 43):
        bells.beat(range(bar, bar + 1), 'cuica2', '.... .... x..x ..x.', .8)
        bells.beat(range(bar, bar + 1), 'cuica', '.... .... .x.. x..x', .7)
    for bars in (range(8, 32), range(40, 48)):
        kit.beat(bars, 'kick', 'X..x X..x X..x X..x', .62)
        kit.beat(bars, 'hat', '..x. ..x. ..x. ..x.', .42)
    for kind, bar in enumerate((7, 15, 23, 31, 39, 47)):
        caixa.beat(range(bar, bar + 1), 'snare', '.... .... x.xx xxxx' if kind % 2 else 'x..x ..x. x..x xxxx', .8)
        kit.fill(bar, kind, .7)
    for bar in (8, 16, 24, 40):
        kit.beat(range(bar, bar + 1), 'crash', 'x...............', .5)
    return song, dict(UNDER_A_MATCH)


def surf():
    """Guitars from the beach, a bubbling organ, and a ska band that comes round the corner."""
    song = Song('INGAME02', bpm=160, bars=64, key='Em')
    verse = 'Em | Em | C | D | Em | Em | Am B7 | Em'
    for bar in (0, 8, 24, 56):
        song.harmony(bar, verse)
    song.harmony(16, 'Am | Am | Em | Em | C | C | B7 | B7')
    for bar in (32, 40):
        song.harmony(bar, 'G | Em | C | D | G | Em | Am7 D7 | G')
    song.harmony(48, 'Em | Em | Em | Em | Am | C | B7 | B7')

    twang = song.part('twang', Sampled(27), level=-2, pan=-.1, send=.1, low=110, high=5000, loose=4, bells=((2700, -6, 1.3),), effects=(spring,))
    tune = song.part('organ lead', Synth(organ), level=-5, pan=.2, send=.15, low=150, high=4500, effects=(rotary,))
    bubble = song.part('organ', Synth(organ), level=-11, pan=.35, send=.12, low=200, high=4500, effects=(rotary,))
    skank = song.part('guitar', Sampled(28, bank=8), level=-11, pan=-.5, send=.1, low=250, high=6000, loose=4)
    bones = song.part('trombone', Sampled(57, alive=True), level=-3, pan=.15, send=.22, low=100, high=6500, late=-28)
    sax = song.part('sax', Sampled(66, alive=True), level=-6, pan=-.25, send=.22, low=110, high=6500, late=-8)
    bass = song.part('bass', Sampled(34), level=-3, low=38, high=3200, width=0, send=.01)
    drums = song.part('drums', Sampled(0, drums=True), level=-4, low=35, send=.1, loose=3)
    shaker = song.part('shaker', Sampled(0, drums=True), level=-13, pan=.3, low=400, send=.15, loose=5)
    hands = song.part('hands', Drums(width=.4), level=-14, low=300, send=.25, loose=7)

    riff = 'E4:2 E4:2 G4:2 E4:2 B4:4 A4:2 G4:2 | G4:2 F#4:2 E4:4 B3:6 r:2 | E4:2 E4:2 G4:2 E4:2 C5:4 A4:2 G4:2 | A4:2 F#4:2 D4:4 A3:6 r:2 | E4:2 E4:2 G4:2 E4:2 B4:4 A4:2 G4:2 |'
    one = 'G4:2 F#4:2 E4:4 B3:6 r:2 | C5:2 B4:2 A4:2 C5:2 B4:2 A4:2 F#4:2 D#4:2 | E4:8 r:8 |'
    two = 'D5:2 B4:2 G4:4 E4:6 r:2 | C5:2 B4:2 A4:2 E4:2 F#4:2 A4:2 B4:2 D#5:2 | E5:8 r:8 |'
    twang.melody(0, riff + one, .82)
    twang.melody(8, riff + two, .85)
    twang.melody(24, riff + one, .85)
    twang.melody(56, riff + two, .88)
    # fast picking on one string: the wave builds up
    for bar, p in ((48, 'E4'), (49, 'G4'), (50, 'A4'), (51, 'B4'), (52, 'C5'), (53, 'E5'), (54, 'D#5'), (55, 'B4')):
        twang.melody(bar, ' '.join('%s:1%s' % (p, '!' if k % 4 == 0 else '') for k in range(16)) + ' |', .5 + (bar - 48) * .035)

    tune.melody(16, 'E4:6 C4:2 A3:4 C4:4 | E4:4 D4:4 C4:6 r:2 | B3:6 E4:2 G4:4 E4:4 | B4:8 G4:6 r:2 | C5:6 D5:2 G4:4 E4:4 | C4:4 E4:4 G4:6 r:2 | F#4:4 A4:4 B4:4 A4:4 | F#4:4 D#4:4 B3:6 r:2 |', .8)
    tune.melody(25, 'r:12 G4:2 F#4:2 | r:16 | r:12 F#4:2 A4:2 | r:16 | r:12 G4:2 E4:2 |', .6)

    ska = 'G4:4 D4:4 B3:4 D4:4 | E4:6 G4:2 E4:4 r:4 | E4:4 G4:4 C5:4 G4:4 | A4:6 F#4:2 D4:4 r:4 | G4:4 D4:4 B3:4 D4:4 | E4:6 G4:2 B4:4 r:4 | C5:4 A4:4 F#4:4 A4:4 | G4:8 r:8 |'
    bones.melody(32, ska, .78)
    bones.melody(40, ska, .82)
    sax.melody(40, 'B4:4 G4:4 D4:4 G4:4 | G4:6 B4:2 G4:4 r:4 | G4:4 C5:4 E5:4 D5:4 | F#4:6 A4:2 F#4:4 r:4 | B4:4 G4:4 D4:4 G4:4 | G4:6 B4:2 E5:4 r:4 | E5:4 C5:4 A4:4 C5:4 | B4:8 r:8 |', .75)
    sax.melody(33, "r:12 B4:2' B4:2' | r:16 | r:12 A4:2' A4:2' | r:16 | r:12 E4:2' G4:2' | r:16 | r:8 D5:2' B4:2' G4:4 |", .7)

    for bars in (range(8, 48), range(56, 64)):
        bubble.comp(bars, '..x. ..x. ..x. ..x.', 55, 71, 3, .6)
    skank.comp(range(0, 8), '.... x... .... x...', 57, 74, 3, .7)
    skank.comp(range(8, 48), '..x. ..x. ..x. ..x.', 57, 74, 3, .68)
    skank.comp(range(52, 64), '..x. ..x. ..x. ..x.', 57, 74, 3, .7)
    bass.bass(range(0, 32), 'R-.. R-5- 8-.. 5-..' 'R-.. R-5- 8-.. 5-a-')
    bass.bass(range(32, 48), 'R--- 3--- 5--- 3---' 'R--- 3--- 5--- ..a-')
    bass.bass(range(48, 56), 'R-R- R-R- R-R- R-R-', force=.75)
    bass.bass(range(56, 64), 'R-.. R-5- 8-.. 5-..' 'R-.. R-5- 8-.. 5-a-')

    for bars in (range(0, 32), range(56, 64)):
        drums.beat(bars, 'kick', 'X... ..x. X... ....', .8)
        drums.beat(bars, 'snare', '.... X.x. .... X...', .75)
        drums.beat(bars, 'ride', 'x.x. x.x. x.x. x.x.', .42)
    drums.beat(range(32, 48), 'kick', 'X... .... X... ....', .75)
    drums.beat(range(32, 48), 'snare', '.... X... .... X..o', .7)
    drums.beat(range(32, 48), 'hat', 'o.x. o.x. o.x. o.x.', .55)
    drums.beat(range(48, 56), 'tom4', 'X..o X..o X..o X.oo', .7)
    drums.beat(range(48, 56), 'kick', 'X... X... X... X...', .75)
    drums.beat(range(52, 55), 'tom2', '..x. .x.. ..x. .x..', .6)
    drums.beat(range(55, 56), 'snare', 'x.x. x.x. xxxx xxxx', .75)
    for kind, bar in enumerate((7, 15, 23, 31, 39, 47, 63)):
        drums.fill(bar, kind, .8)
    for bar in (0, 16, 32, 56):
        drums.beat(range(bar, bar + 1), 'crash', 'x...............', .5)
    shaker.beat(range(0, 48), 'cabasa', 'x.x. x.x. x.x. x.x.', .6)
    hands.beat(range(32, 48), 'clap', '.... x... .... x...', .7)
    return song, dict(UNDER_A_MATCH)


def funk():
    """Machines at a street party: a growling bass, hand claps and a synthesiser that says 'wa'."""
    song = Song('INGAME03', bpm=112, bars=48, key='Gm', swing=.16)
    for bar in (0, 8, 24, 40):
        song.harmony(bar, 'Gm7 | Gm7 | C9 | C9 | Gm7 | Gm7 | Ebmaj7 | D7')
    song.harmony(16, 'Ebmaj7 | F | Gm7 | Gm7 | Ebmaj7 | F | Bb6 | D7')
    song.harmony(32, 'Gm7 | Gm7 | Gm7 | Gm7 | Cm7 | Cm7 | Ebmaj7 | D7')

    lead = song.part('lead', Synth(talking_lead), level=-3, pan=.05, send=.22, low=150, high=5000, loose=4, effects=(doubled,))
    brass = song.part('brass', Sampled(61), level=-6, pan=-.2, send=.2, low=200, high=7000, late=-28)
    clav = song.part('clavinet', Sampled(7), level=-7, pan=.45, send=.08, low=200, high=6000, loose=4, bells=((900, 3, 1),))
    keys = song.part('electric piano', Sampled(5), level=-15, pan=-.35, send=.2, low=180, high=6000)
    guitar = song.part('funk guitar', Sampled(28, bank=8), level=-8, pan=-.55, send=.08, low=300, high=7000, loose=4)
    bass = song.part('bass', Synth(funk_bass), level=-2, low=40, high=4500, width=0, send=.01, duck=3, loose=2)
    slap = song.part('slap bass', Sampled(36), level=-8, pan=.05, low=180, high=7000, width=.3, send=.03, loose=2)
    drums = song.part('drums', Drums(seed=8), level=-4, low=38, send=.06, loose=2, ducks=True)
    kit = song.part('kit', Sampled(16, drums=True), level=-6, low=120, send=.1, loose=3)
    hats = song.part('hats', Sampled(8, drums=True), level=-12, pan=.15, low=300, send=.08, loose=4)
    hands = song.part('hands', Drums(width=.45, seed=9), level=-4, low=300, send=.25, loose=6)

    # the bass has its own two bars and takes them along to every chord
    groove = "G1:3 r:1 G2:1 r:2 F2:1 G2:2' r:2 D2:2 F2:2 | G1:3 r:1 G2:1 r:2 G1:1 Bb1:2 r:1 C2:2 r:1 C#2:1 D2:1 |"
    for bars in (0, 4, 8, 12, 24, 28, 40, 44):
        bass.melody(bars, groove, .85)
    for bar in (2, 10, 26, 42):
        bass.melody(bar, groove.replace('Bb1', 'B1'), .85, up=5)
    for bar in (6, 14, 30, 46):
        bass.melody(bar, "Eb2:3 r:1 Eb2:1 r:2 D2:1 Eb2:2' r:2 Bb1:2 C2:2 | D2:3 r:1 D2:1 r:2 C2:1 D2:2' F#2:2 A2:2 C3:2 |", .85)
    bass.bass(range(16, 24), 'R--. .8.. R-.5 .-8.' 'R--. .8.. R-.5 7-8.')
    bass.bass(range(32, 36), 'R... .... .... ....')
    bass.bass(range(36, 40), 'R-R- R-R- R-R- R-8-', force=.75)

    slap.notes = [(step, p + 12, steps * .7, force) for step, p, steps, force in bass.notes if step // 16 not in range(16, 24)]     # a second player snaps the same line an octave up

    hook = "r:4 D4:2' F4:2' G4:4 F4:2' D4:2' | F4:3 D4:3 C4:2 D4:6 r:2 | r:4 E4:2' G4:2' Bb4:4 G4:2' E4:2' | G4:3 E4:3 D4:2 C4:6 r:2 |"
    close = "r:4 D4:2' F4:2' G4:4 F4:2' D4:2' | F4:3 G4:3 Bb4:2 G4:6 r:2 | Bb4:3 G4:3 Eb4:2 G4:4 r:4 | F#4:3 A4:3 C5:2 A4:4 r:4 |"
    lead.melody(8, hook + close, .8)
    lead.melody(24, hook + close, .82)
    lead.melody(40, hook + close, .85)
    lead.melody(16, 'G4:8 Bb4:4 G4:4 | A4:6 F4:2 C4:6 r:2 | D4:8 F4:4 G4:4 | D4:12 r:4 | G4:8 Bb4:4 G4:4 | A4:6 C5:2 A4:6 r:2 | Bb4:6 F4:2 D4:6 r:2 | F#4:6 D4:2 A4:6 r:2 |', .7)
    for bar, p in ((33, 'G4:2 F4:2 D4:4'), (35, 'G4:2 Bb4:2 G4:4'), (37, 'Eb4:2 G4:2 C5:4')):
        lead.melody(bar, 'r:8 %s |' % p, .8)

    brass.comp(range(0, 8), '.... .... .... ....' '.... .... ..x. x...', 58, 75, 3, .75)
    brass.comp(range(24, 32), '.... .... .... ....' '.... .... ..x. x...', 58, 75, 3, .78)
    brass.comp(range(40, 48), 'x... .... .... ....' '.... .... ..x. x...', 58, 75, 3, .8)
    brass.comp(range(36, 40), 'x------- --------', 58, 75, 3, .6)
    clav.comp(range(0, 16), 'x.ox .ox. .x.o x.xo', 55, 70, 2, .65)
    clav.comp(range(24, 32), 'x.ox .ox. .x.o x.xo', 55, 70, 2, .68)
    clav.comp(range(40, 48), 'x.ox .ox. .x.o x.xo', 55, 70, 2, .7)
    keys.comp(range(8, 32), 'x------- --x---..', 55, 72, 4, .55)
    keys.comp(range(40, 48), 'x------- --x---..', 55, 72, 4, .58)
    guitar.comp(range(16, 32), '..xo ..x. o.xo ..xx', 62, 79, 3, .6, strum=.03)
    guitar.comp(range(36, 48), '..xo ..x. o.xo ..xx', 62, 79, 3, .6, strum=.03)

    for bars in (range(0, 32), range(40, 48)):
        drums.beat(bars, 'kick', 'X... ..x. ..x. ....' 'X..x ..x. ..x. ...x', .9)
        drums.beat(bars, 'snare', '.... X... .... X...' '.... X... .... X.o.', .75)
    drums.beat(range(32, 36), 'kick', 'X... .... .... ..x.', .9)
    drums.beat(range(36, 40), 'kick', 'X... X... X... X...', .9)
    drums.beat(range(38, 39), 'snare', '.... x... .... x...', .7)
    drums.beat(range(39, 40), 'snare', 'x... x... x.x. xxxx', .7)
    for bar in (7, 15, 23, 31, 47):
        drums.beat(range(bar, bar + 1), 'tom1', '.... .... x..x ....', .8)
        drums.beat(range(bar, bar + 1), 'tom2', '.... .... .... ..x.', .8)
        drums.beat(range(bar, bar + 1), 'tom3', '.... .... .... ...x', .85)
    for bars in (range(0, 32), range(40, 48)):
        kit.beat(bars, 'snare', '.... X..o .o.. X..o' '.... X..o .oo. X.o.', .8)
    hats.beat(range(0, 48), 'hat', 'XoxoXoxxXoxoXox.', .6)
    hats.beat(range(0, 48), 'open', '.... .... .... ...x' '..x. .... .... ...x', .5)
    hands.beat(range(0, 32), 'clap', '.... X... .... X...', .85)
    hands.beat(range(32, 40), 'clap', '.... X... .... X.X.' '.... X..X ..X. X...', .95)
    hands.beat(range(40, 48), 'clap', '.... X... .... X...' '.... X... .... X.xx', .9)
    hands.beat(range(8, 48), 'cowbell', 'x... .x.. x..x ....', .4)
    return song, dict(UNDER_A_MATCH)


SONGS = [samba, surf, funk]
