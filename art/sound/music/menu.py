"""Music of the menus and the tutorial. The first five whistled notes (D G B A G) are the theme of the whole game."""
from desk import rotary
from players import Drums, Sampled, Synth, Whistler, organ
from score import Song


def menu_1():
    """A walk to the ground on a sunny day: whistling, ukulele, later the brass band."""
    song = Song('MENU01', bpm=108, bars=48, key='G', swing=.22)
    verse = 'G | Bm7 | Em7 | C D | G | Bm7 | C D | G'
    for bar in (0, 24, 40):
        song.harmony(bar, verse)
    song.harmony(8, 'G | Bm7 | Em7 | C D | G | B7 | C D | G G7')
    song.harmony(16, 'C | D | Bm7 | Em7 | C | D | G | G7')
    song.harmony(32, 'Em7 | C | G | D | Em7 | C | Am7 | D7')

    whistle = song.part('whistle', Whistler(), level=-6, send=.3, low=400, loose=7, late=6)
    friend = song.part('second whistle', Whistler(), level=-10, pan=.4, send=.4, low=400, loose=12, late=14)
    bells = song.part('glockenspiel', Sampled(9), level=-12, pan=.35, send=.35, low=500)
    trumpet = song.part('trumpet', Sampled(56, alive=True), level=-3, pan=-.2, send=.28, low=150, late=-6)
    trombone = song.part('trombone', Sampled(57, alive=True), level=-8, pan=.25, send=.25, low=100, late=-25)
    ukulele = song.part('ukulele', Sampled(24, bank=8), level=-7, pan=-.4, send=.12, low=200, loose=4)
    guitar = song.part('guitar', Sampled(25), level=-12, pan=.5, send=.12, low=220, loose=6)
    keys = song.part('organ', Synth(organ), level=-15, pan=.15, send=.2, low=200, high=5000, effects=(rotary,))
    bass = song.part('bass', Sampled(33), level=-4, low=36, high=3500, width=0, send=.02, late=3)
    drums = song.part('drums', Sampled(8, drums=True), level=-5, low=35, send=.1, loose=3)
    shaker = song.part('shaker', Sampled(0, drums=True), level=-14, pan=.3, low=400, send=.15, loose=6)
    hands = song.part('hands', Drums(width=.5), level=-11, low=250, send=.3, loose=8)

    first = '''D5:2 G5:2 B5:3 A5:1 G5:4 r:2 D5:2 | F#5:2 A5:2 D6:3 B5:1 A5:4 r:4 | G5:2 B5:2 D6:3 E6:1 D6:2 B5:2 A5:2 G5:2 |'''
    whistle.melody(0, first + 'E5:3 G5:3 C6:2 A5:6 r:2 | D5:2 G5:2 B5:3 A5:1 G5:4 r:2 D5:2 | F#5:2 A5:2 D6:3 E6:1 D6:4 r:4 | E6:3 D6:3 C6:2 D6:3 C6:3 A5:2 | G5:6 r:10 |')
    whistle.melody(8, first + 'E5:3 G5:3 C6:2 A5:4 r:2 D5:2 | D5:2 G5:2 B5:3 A5:1 G5:4 r:2 B5:2 | D#6:3 B5:3 A5:2 F#5:4 r:4 | E6:3 D6:3 C6:2 D6:3 E6:3 F#6:2 | G6:8 r:8 |')
    whistle.melody(16, 'r:16 | r:8 D6:2 A5:2 F#5:4 | r:16 | r:8 B5:2 D6:2 E6:4 | r:16 | r:8 F#5:2 A5:2 D6:4 | r:4 B5:2 D6:2 G6:8 | F6:3 D6:3 B5:2 G5:4 r:4 |')
    whistle.melody(24, first + 'E5:3 G5:3 C6:2 A5:6 r:2 | D5:2 G5:2 B5:3 A5:1 G5:4 r:2 D5:2 | F#5:2 A5:2 D6:3 E6:1 D6:4 r:4 | E6:3 D6:3 C6:2 D6:3 C6:3 A5:2 | G5:6 r:10 |')
    whistle.melody(32, "B5:2 r:2 B5:2 r:2 G5:3 A5:3 B5:2 | C6:6 r:10 | B5:2 r:2 B5:2 r:2 G5:3 A5:3 B5:2 | A5:6 r:10 | B5:2 r:2 B5:2 r:2 G5:3 A5:3 B5:2 | C6:4 E6:4 G6:6 r:2 | E6:3 D6:3 C6:2 A5:4 C6:4 | D6:12 r:4 |")
    whistle.melody(40, first + 'E5:3 G5:3 C6:2 A5:4 r:2 D5:2 | D5:2 G5:2 B5:3 A5:1 G5:4 r:2 D5:2 | F#5:2 A5:2 D6:3 E6:1 D6:4 r:4 | E6:3 D6:3 C6:2 D6:3 C6:3 A5:2 | G5:6 r:10 |')

    friend.second(whistle, range(24, 32))
    friend.second(whistle, range(40, 48))

    # small bells answer where the whistler breathes
    for bar in (7, 31, 47):
        bells.melody(bar, 'r:6 D6:2 G6:2 B6:2 D7:4 |', .6)
    bells.melody(9, 'r:12 F#6:2 A6:2 | r:16 | r:16 | r:16 | r:12 A6:2 F#6:2 |', .5)
    bells.melody(33, 'r:8 G6:2 E6:2 C6:4 | r:16 | r:8 F#6:2 D6:2 A5:4 |', .6)

    trumpet.melody(16, '''G4:3 G4:1 C5:4 E5:4 D5:2 C5:2 | D5:6 B4:2 A4:4 r:4 | F#4:3 F#4:1 B4:4 D5:4 B4:2 A4:2 | B4:6 A4:2 G4:4 r:4 |
                          G4:3 G4:1 C5:4 E5:4 G5:4 | F#5:6 E5:2 D5:4 r:4 | B4:3 D5:3 G5:10 | r:16 |''', .78)
    trombone.melody(16, 'G3:8 E4:8 | A3:8 F#4:8 | F#3:8 D4:8 | G3:8 B3:8 | G3:8 E4:8 | A3:8 F#4:8 | D4:16 | F4:6 r:2 D4:4 r:4 |', .6)
    # the band calls back in the break, then joins the last verse in thirds below the whistle
    for bar, answer in ((33, 'r:8 E5:2 G5:2 E5:4'), (35, 'r:8 D5:2 F#5:2 A5:4')):
        trumpet.melody(bar, answer + ' |', .85, up=-12)
        trombone.melody(bar, answer + ' |', .8, up=-24)
    trumpet.melody(39, "r:4 D5:2' D5:2' F#5:2 A5:2 C6:4 |", .8, up=-12)
    trumpet.melody(40, 'B4:8 D5:8 | D5:8 F#5:8 | B4:8 G4:8 | G4:8 F#4:8 | B4:8 D5:8 | D5:8 F#5:8 | G5:8 F#5:8 | G5:6 r:10 |', .6)
    trombone.melody(40, 'G3:8 B3:8 | F#3:8 A3:8 | G3:8 E4:8 | E4:8 D4:8 | G3:8 B3:8 | F#3:8 A3:8 | E4:8 D4:8 | B3:6 r:2 D4:2 B3:2 G3:4 |', .6)

    ukulele.comp(range(0, 16), 'x.o. x.xo ..xo x.xo' 'x.o. x.xo ..xo xoxo', 60, 76, 4, .62, strum=.07)
    ukulele.comp(range(16, 24), 'x--. ..x. o.x- ..xo', 60, 76, 4, .62, strum=.07)
    ukulele.comp(range(24, 32), 'x.o. x.xo ..xo x.xo' 'x.o. x.xo ..xo xoxo', 60, 76, 4, .64, strum=.07)
    ukulele.comp(range(32, 39), 'x... .... ..xo x...', 60, 76, 4, .62, strum=.07)
    ukulele.comp(range(40, 48), 'x.o. x.xo ..xo x.xo', 60, 76, 4, .66, strum=.07)
    for bars in (range(8, 16), range(24, 32), range(40, 48)):
        guitar.comp(bars, '..x. ..x. ..x. ..xo', 55, 72, 3, .6, strum=.05)
    for bars in (range(16, 32), range(36, 48)):
        keys.comp(bars, 'x------- x-------', 55, 71, 3, .5)

    bass.bass(range(0, 8), 'R---..5. R---..5.')
    bass.bass(range(8, 16), 'R--.r.5. R--.5.a.')
    bass.bass(range(16, 24), 'R-----5. 8---5-a.')
    bass.bass(range(24, 32), 'R--.r.5. R--.5.a.')
    bass.bass(range(32, 39), 'R--- ..R. .... ....')
    bass.bass(range(39, 40), 'R-5-8-5-R-3-5-a-')
    bass.bass(range(40, 48), 'R--.r.5. R--.5.a.')

    drums.beat(range(0, 8), 'kick', 'x... .... x.o. ....', .7)
    drums.beat(range(0, 8), 'stick', '.... x... .... x...', .6)
    for bars in (range(8, 32), range(40, 48)):
        drums.beat(bars, 'kick', 'X... ..x. x.o. ....' 'X... ..x. x... ..o.', .8)
        drums.beat(bars, 'snare', '.... X..o .o.. X...', .68)
        drums.beat(bars, 'hat', 'x.ox x.ox x.ox x.o.', .5)
        drums.beat(bars, 'open', '.... .... .... ..x.', .42)
    drums.beat(range(32, 39), 'kick', 'X... ..x. .... ....', .8)
    for kind, bar in enumerate((7, 15, 23, 31, 39, 47)):
        drums.fill(bar, kind, .7)
    for bar in (8, 16, 24, 40):
        drums.beat(range(bar, bar + 1), 'crash', 'x...............', .5)
        hands.add(bar * 16 - 8, 'rise', 8, .5)

    shaker.beat(range(0, 48), 'cabasa', 'oxox oxox oxox oxox', .7)
    hands.beat(range(0, 8), 'snap', '.... X... .... X...', .8)
    for bars in (range(8, 32), range(40, 48)):
        hands.beat(bars, 'clap', '.... X... .... X...', .8)
    hands.beat(range(32, 40), 'clap', '.... X... .... X.X.' '.... X..X ..X. X...', .95)
    return song, dict(hall=1.2)


def menu_2():
    """Beach football: steel drums over a Caribbean beat, the trumpet sings the middle part."""
    song = Song('MENU02', bpm=112, bars=48, key='C', swing=.08)
    verse = 'C | Am7 | Dm7 | G7 | C | Am7 | Dm7 G7 | C'
    for bar in (0, 8, 24, 40):
        song.harmony(bar, verse)
    song.harmony(16, 'F | C/E | Dm7 | C | F | Em7 Am7 | D7 | G7sus4 G7')
    song.harmony(32, 'Am7 | F | C | G | Am7 | F | Dm7 | G7')

    pans = song.part('steel drums', Sampled(114), level=-2, pan=.1, send=.2, low=200, loose=5)
    marimba = song.part('marimba', Sampled(12), level=-9, pan=-.45, send=.2, low=150)
    trumpet = song.part('trumpet', Sampled(56, alive=True), level=-2, pan=-.1, send=.3, low=180, late=-6)
    sax = song.part('sax', Sampled(66, alive=True), level=-7, pan=.3, send=.25, low=120, late=6)
    guitar = song.part('guitar', Sampled(27), level=-11, pan=.5, send=.12, low=250, loose=4)
    keys = song.part('organ', Synth(organ), level=-13, pan=-.25, send=.15, low=200, high=5000, effects=(rotary,))
    bass = song.part('bass', Sampled(33), level=-5, low=36, high=3000, width=0, send=.02)
    drums = song.part('drums', Sampled(0, drums=True), level=-7, low=35, send=.1, loose=3)
    congas = song.part('congas', Sampled(0, drums=True), level=-11, pan=-.3, low=100, send=.2, loose=5)
    shaker = song.part('shaker', Sampled(0, drums=True), level=-14, pan=.3, low=400, send=.15, loose=6)
    hands = song.part('hands', Drums(width=.5), level=-14, low=250, send=.25, loose=7)

    first = 'E5:3 E5:3 G5:2 C6:4 r:2 B5:2 | A5:3 A5:3 G5:2 E5:4 r:4 | F5:3 F5:3 A5:2 D6:4 r:2 C6:2 | B5:3 A5:3 G5:2 D5:4 r:4 |'
    close = 'E5:3 E5:3 G5:2 C6:4 r:2 D6:2 | E6:3 D6:3 C6:2 A5:4 r:2 C6:2 | D6:3 C6:3 A5:2 B5:3 A5:3 B5:2 | C6:4 r:12 |'
    for bar in (0, 24, 40):
        pans.melody(bar, first + close)
    pans.melody(8, first + 'E5:3 E5:3 G5:2 C6:4 r:2 D6:2 | E6:2 E6:2 D6:2 C6:2 A5:4 r:2 C6:2 | D6:3 E6:3 F6:2 D6:3 B5:3 D6:2 | C6:4 r:4 G5:2 E5:2 C5:4 |')
    pans.second(pans, range(24, 32), .7)
    pans.second(pans, range(40, 48), .7)
    # in the middle part the pans roll softly under the trumpet
    pans.melody(16, 'A5:2 C6:2 A5:2 F5:2 r:8 | G5:2 C6:2 G5:2 E5:2 r:8 | A5:2 D6:2 A5:2 F5:2 r:8 | r:16 | A5:2 C6:2 A5:2 F5:2 r:8 | r:16 | r:8 F#5:2 A5:2 D6:4 | r:16 |', .5)
    pans.melody(32, "r:8 A5:2' C6:2' E6:4 | r:16 | r:8 G5:2' C6:2' E6:4 | r:16 | r:8 A5:2' C6:2' E6:4 | r:16 | F6:3 E6:3 D6:2 C6:3 A5:3 C6:2 | B5:3 D6:3 G5:10 |", .8)

    trumpet.melody(16, 'C5:6 D5:2 F5:6 r:2 | E5:3 D5:3 C5:2 G4:6 r:2 | A4:4 D5:4 F5:4 A5:4 | G5:6 E5:2 C5:4 r:4 | A5:6 G5:2 F5:4 C5:4 | G5:6 D5:2 E5:4 C5:4 | F#5:6 A5:2 D5:8 | G5:8 F5:2 D5:2 B4:4 |', .75)
    for bar, answer in ((33, "A4:2' A4:2' C5:2 F5:6 r:4"), (35, "B4:2' B4:2' D5:2 G5:6 r:4"), (37, "A4:2' C5:2' F5:2 A5:6 r:4")):
        trumpet.melody(bar, answer + ' |', .85)
        sax.melody(bar, answer.replace('4:', '3:').replace('5:', '4:') + ' |', .8)
    sax.melody(24, 'r:16 | r:12 C5:2 A4:2 | r:16 | r:12 D5:2 B4:2 | r:16 | r:12 A4:2 G4:2 | F4:8 D4:8 | E4:4 r:12 |', .65)
    sax.melody(40, 'E4:8 G4:8 | E4:8 C4:8 | F4:8 A4:8 | G4:8 D4:8 | E4:8 G4:8 | E4:8 C4:8 | F4:8 D4:8 | E4:4 r:12 |', .6)
    trumpet.melody(47, "r:6 G4:2' C5:2' E5:2' G5:4 |", .8)
    marimba.comp(range(8, 16), 'x..x ..x. x..x ..x.', 60, 76, 2, .6)
    marimba.comp(range(24, 32), 'x..x ..x. x..x ..x.', 60, 76, 2, .6)
    marimba.comp(range(32, 48), 'x..x ..x. x..x ..x.', 60, 76, 2, .65)

    guitar.comp(range(0, 48), '..x. ..xo ..x. ..x.', 57, 74, 3, .62, strum=.03)
    for bars in (range(8, 24), range(36, 48)):
        keys.comp(bars, '..x. ..x. ..x. .xx.', 55, 71, 3, .55)
    bass.bass(range(0, 8), 'R--.5.8. ..5.R.a.')
    bass.bass(range(8, 32), 'R--5..8. ..5.R.a.')
    bass.bass(range(32, 40), 'R--- ..R. 5--- ....')
    bass.bass(range(40, 48), 'R--5..8. ..5.R.a.')

    for bars in (range(0, 32), range(40, 48)):
        drums.beat(bars, 'kick', 'X... X... X... X...', .75)
        drums.beat(bars, 'stick', '...x ..x. ...x ..x.', .6)
        drums.beat(bars, 'hat', 'o.x. o.x. o.x. o.x.', .55)
    for bars in (range(8, 32), range(40, 48)):
        drums.beat(bars, 'snare', '...x ..x. ...x ..X.' '...x ..x. ...x ..xo', .55)
    drums.beat(range(32, 40), 'kick', 'X... ..x. X... ....', .75)
    drums.beat(range(32, 40), 'stick', '...x ..x. ...x ..x.', .6)
    for bar in (7, 23, 39):
        drums.beat(range(bar, bar + 1), 'timbale', '.... .... ..xx .x..', .62)
        drums.beat(range(bar, bar + 1), 'timbale2', '.... .... .... x.xx', .68)
    for bar in (15, 31, 47):
        drums.beat(range(bar, bar + 1), 'timbale', '.... ..x. xxx. ....', .6)
        drums.beat(range(bar, bar + 1), 'timbale2', '.... .... ...x x.x.', .68)
    for bar in (8, 16, 24, 40):
        drums.beat(range(bar, bar + 1), 'crash', 'x...............', .5)
        hands.add(bar * 16 - 8, 'rise', 8, .5)
    congas.beat(range(0, 48), 'conga', '..x. ..xx ..x. ..xx', .6)
    congas.beat(range(0, 48), 'slap', '.... x... .... x...', .55)
    congas.beat(range(0, 48), 'conga2', 'o..o .... o..x ....', .55)
    congas.beat(range(16, 40), 'cowbell', 'x... x... x.x. x...', .42)
    shaker.beat(range(0, 48), 'maracas', 'xoxo xoxo xoxo xoxo', .7)
    hands.beat(range(32, 40), 'clap', '.... X... .... X...' '.... X... ..X. X...', .9)
    return song, dict(hall=1.2)


def tutorial():
    """On tiptoe: plucked strings, xylophone and wood blocks; a bassoon comments."""
    song = Song('TUTORIAL', bpm=96, bars=24, key='D', swing=.25)
    song.harmony(0, 'D | D | G | A7 | D | B7 | Em A7 | D')
    song.harmony(8, 'G | D/F# | Em7 | A7 | F#m | Bm | E7 | A7')
    song.harmony(16, 'D | D | G | A7 | D | B7 | Em A7 | D')

    strings = song.part('plucked strings', Sampled(45), level=0, pan=-.15, width=.6, send=.3, low=120, loose=8)
    xylophone = song.part('xylophone', Sampled(13), level=-5, pan=.35, send=.25, low=300, loose=4)
    marimba = song.part('marimba', Sampled(12), level=-10, pan=.15, width=.5, send=.2, low=120)
    bassoon = song.part('bassoon', Sampled(70, alive=True), level=-6, pan=.25, send=.25, low=80, late=6)
    clarinet = song.part('clarinet', Sampled(71, alive=True), level=-8, pan=-.4, send=.28, low=150, late=6)
    bass = song.part('plucked bass', Sampled(32), level=-6, low=38, high=4000, width=.3, send=.1)
    blocks = song.part('wood', Sampled(0, drums=True), level=-10, pan=.2, low=200, send=.25, loose=4)
    soft = song.part('soft drums', Sampled(40, drums=True), level=-13, low=40, send=.12, loose=4)

    first = "D5:2' F#5:2' A5:2' r:2 F#5:2' r:2 A5:2' r:2 | B5:2' A5:2' F#5:2' r:2 D5:2' r:6 | G5:2' B5:2' D6:2' r:2 B5:2' r:2 G5:2' r:2 | A5:2' G5:2' E5:2' r:2 C#5:2' r:6 |"
    close = "D5:2' F#5:2' A5:2' r:2 D6:2' r:2 A5:2' r:2 | D#6:2' r:2 B5:2' r:2 A5:2' F#5:2' r:4 | G5:2' B5:2' E5:2' r:2 A5:2' G5:2' E5:2' C#5:2' | D5:2' r:2 D5:1' D5:1' D5:2' r:8 |"
    strings.melody(0, first + close, .85)
    strings.melody(16, first + close, .85)
    strings.melody(8, "B4:2' r:2 D5:2' r:2 G5:2' r:6 | A4:2' r:2 D5:2' r:2 F#5:2' r:6 | G4:2' r:2 B4:2' r:2 E5:2' r:6 | r:16 | F#5:2' r:2 C#5:2' r:2 A4:2' r:6 | F#5:2' r:2 D5:2' r:2 B4:2' r:6 | G#5:2' r:2 E5:2' r:2 D5:2' r:6 | A5:2' r:2 G5:2' r:2 E5:2' r:2 C#5:2' r:2 |", .75)
    xylophone.melody(3, 'r:10 A6:1 G6:1 E6:2 C#6:2 |', .6)
    xylophone.melody(7, 'r:8 D6:1 F#6:1 A6:2 D7:4 |', .65)
    xylophone.melody(8, "r:8 B6:2' G6:2' D6:4' | r:8 A6:2' F#6:2' D6:4' | r:8 G6:2' E6:2' B5:4' | A5:1 B5:1 C#6:1 D6:1 E6:2' G6:2' r:8 | r:8 A6:2' F#6:2' C#6:4' | r:8 F#6:2' D6:2' B5:4' | r:8 G#6:2' E6:2' B5:4' | r:16 |", .7)
    xylophone.melody(16, first.replace('6:', '7:').replace('5:', '6:') + 'r:16 | r:16 | r:16 | r:8 D6:1 F#6:1 A6:2 D7:4 |', .55)
    bassoon.melody(1, "r:8 D3:2' F#3:2' A3:4 |", .75)
    bassoon.melody(5, "r:8 D#3:2' F#3:2' A3:2 F#3:2 |", .75)
    bassoon.melody(11, "r:8 E3:2' C#3:2' A2:4 | r:16 | r:16 | r:16 | r:8 E3:2' G3:2' A3:2' C#4:2' |", .8)
    bassoon.melody(17, "r:8 D3:2' F#3:2' A3:4 | r:16 | r:8 A2:2' C#3:2' E3:4 | r:16 | r:8 D#3:2' F#3:2' A3:2 F#3:2 | r:16 | r:4 D3:2' D3:2' r:8 |", .75)
    clarinet.melody(8, 'D4:8 G4:8 | F#4:8 D4:8 | E4:8 G4:8 | C#5:4 r:12 | C#4:8 F#4:8 | D4:8 F#4:8 | E4:8 G#4:8 | G4:12 r:4 |', .55)
    clarinet.melody(20, 'F#4:8 A4:8 | A4:8 F#4:8 | G4:8 E4:8 | F#4:4 r:12 |', .55)
    marimba.comp(range(0, 8), '..x. ..x. ..x. ..x.', 57, 72, 2, .6)
    marimba.comp(range(8, 16), '..x. ..x. ..x. .xx.', 57, 72, 2, .6)
    marimba.comp(range(16, 24), '..x. ..xo ..x. ..xx', 57, 72, 2, .65)
    bass.bass(range(0, 24), 'R-.. .... 5-.. ....' 'R-.. .... 5-.. ..a-', force=.8)

    blocks.beat(range(0, 24), 'block', 'x... ..x. .... x...' 'x... ..x. ..x. x...', .6)
    blocks.beat(range(0, 24), 'block2', '.... x... ..x. ....' '.... x... .... ..xx', .6)
    blocks.beat(range(8, 24), 'claves', '.... .... x... ....', .5)
    blocks.beat(range(7, 8), 'guiro', '........ x...x...', .5)
    blocks.beat(range(15, 16), 'guiro', '........ x...x...', .5)
    blocks.beat(range(8, 24), 'triangle', '.... .... .... ..x.' '................', .35)
    soft.beat(range(0, 24), 'kick', 'x... .... o... ....', .6)
    soft.beat(range(8, 24), 'snare', '.... x... .... x..o', .5)
    soft.beat(range(8, 24), 'hat', 'x.ox x.ox x.ox x.ox', .4)
    return song, dict(hall=1.0)


SONGS = [menu_1, menu_2, tutorial]
