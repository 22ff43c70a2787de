"""Which key plays what, and how loud: writes content/Sound/match.json and UISoundsManager.json, and checks that every sound is there and used.

A row with several clips plays one of them at random. {lang} is en or es, the languages in which somebody speaks."""
import json
import os
import sys

CONTENT = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', '..', 'content')
LANGUAGES = ('en', 'es')

# Lines of the commentator, each with the number of its variants; 0 stands alone.
COMMENTARY = dict(
    voiceGoal=12, voiceShoot=4, voiceGoalKick=4, voiceCorner=4, voiceKickOff=5, voiceThrowIn=4, voiceSuperBSave=3, voiceReplay=3, voiceCenter=4, voiceTackle=3,
    voicePenaltyKick=4, voiceEndMatch=4, voiceHalfTime=4, voiceNearGoal=2, voiceHeader=3, postSavedThem=2, hattrick=2, onlyOne=2, goalkeeperImpossible=2,
    matchIncredible=2, hurryUpVoice=2, alonePlayer=2, mustWin=2, weatherSunny=2, weatherAfternoon=2, weatherRain=2, weatherSnow=2, weatherNight=2,
    powerUpSpeed=1, powerUpTackle=1, powerUpPowerBar=1, powerUpDoubleGoal=1, vs=3, voicePause=0, voiceFormations=0, voiceExit=0, voiceTimesUp=0, voiceSecondHalf=0,
    tutorialMove=2, tutorialRun=2, tutorialPass=2, tutorialJump=2, tutorialSpin=2, tutorialShoot=2, tutorialSlideTackle=0)
SCORES = [f'voice{goals}' for goals in range(21)]
ANNOUNCER = dict(
    africa=2, america=2, asia=2, europe=2, oceania=2, selectSide=2, QuickMatch=3, internationalCup=3, worldRanking=5, worldLeague=5, locker=2, formations=2, toFormations=0,
    groupStage=2, intcupBegins=3, playOff=2, letsgo=2, tie=2, credits=2, options=2, startGame=0, youWin=0, youLose=0, tournamentWin=0, lockerBalls=2, lockerJerseys=2,
    lockerSnickers=2, lockerAccessories=0, lockerCheers=0, lockerComprado=0, lockerEquipado=2, lockerNoSePuedeComprar=2, levelUp=0, voiceNextMatch=0, vs=3)
BESIDE_TABLES = ['title1', 'win1', 'win2', 'eliminated1', 'eliminated2', *(f'country_{number:02}{cut}' for number in range(52) for cut in ('', '_b'))]

EFFECTS = ['whistle', 'whistle2', 'whistle3', 'shoot low', 'shoot mid', 'shoot high', 'pase suave', 'pase medio', 'pase fuerte', 'center', 'catch', 'goalkeeperclear',
           'goalkeeperPass', 'personajeCae', 'ballbounce', 'tackle', 'pushTry', 'empuja1', 'empuja2', 'empuja3', 'goalPost', 'playerJump1', 'playerJump2', 'playerJumpTry',
           'playerHeader1', 'playerHeader2', 'coins', 'powerup', 'shoot', 'walk', 'run', 'fast run', 'dtin', 'dtout', 'great']
CROWD = ['goal', 'nearGoal', 'ambienteAbucheando', 'ambienteMurmurando', 'ambiente', 'oleole', 'ambienteAtacando', 'shootOnomatopeya2']
VOLUMES = {   # all others: 1
    'whistle': .35, 'whistle2': .35, 'whistle3': .35, 'goal': .65, 'nearGoal': .45, 'ambienteAbucheando': .75, 'ambienteMurmurando': .75, 'ambiente': .8, 'oleole': .65,
    'tackle': .65, 'walk': .6, 'run': .6, 'fast run': .6, 'ballbounce': .3, 'shootOnomatopeya2': .5}

# Menus: sound -> the keys that play it.
CLICKS = {
    'UIMove': ['moveSelection', 'moveSelectionLower', 'next', 'previous', 'nextTeam', 'prevTeam', 'nextCountry', 'prevCountry', 'nextContinent', 'prevContinent',
               'PlayerControlLeft', 'PlayerControlRight'],
    'UISelect': ['select', 'tapButton', 'countrySelect', 'selectSideFX', 'confirmPopupAccept'],
    'UIBack': ['cancel', 'continentBack', 'countryBack', 'confirmPopupCancel'],
    'UIPage': ['nextTab', 'prevTab'], 'UITick': ['tutorialTalk', 'confirmPopupChange'], 'UICount': ['coinsFall'],
    'UIOpen': ['menuPausa', 'confirmPopupAppear', 'transitionIn'], 'UIClose': ['transitionOut', 'tutorialFinishTalk'],
    'UIStart': ['start'], 'UIBuy': ['duplicateCoins'], 'UILevelUp': ['tutorialFinish'], 'coins': ['coinsLoaded'], 'powerup': ['addEnergy']}

# Menus: event of the game -> the key that it plays. For an announcer's line with variants the game draws one.
EVENTS = dict(
    UISelect='select', UICancel='cancel', UINext='next', UIPrevious='previous', UIStart='start', UIPrevTab='prevTab', UINextTab='nextTab', UIPrevTeam='prevTeam',
    UINextTeam='nextTeam', UINextContinent='nextContinent', UIPrevContinent='prevContinent', UIContinentBack='continentBack', UINextCountry='nextCountry',
    UIPrevCountry='prevCountry', UICountryBack='countryBack', moveSelection='moveSelection', moveSelectionLower='moveSelectionLower', tapButton='tapButton',
    UISelectPlayerControlRight='PlayerControlRight', UISelectPlayerControlLeft='PlayerControlLeft', SFX_SideSelect='selectSideFX', sideSelect='selectSide',
    TabQuickMatch='QuickMatch', TabIntCup='internationalCup', TabWRanking='worldRanking', TabWLeague='worldLeague', TabLocker='locker', formations='formations',
    toFormations='toFormations', groupStage='groupStage', intCupBegins='intcupBegins', playOffDraw='playOff', letsgo='letsgo', tie='tie', credits='credits',
    options='options', startGame='startGame', youWin='youWin', youLose='youLose', SFX_tournamentWin='tournamentWin', lockerBalls='lockerBalls',
    lockerJerseys='lockerJerseys', lockerSnickers='lockerSnickers', lockerAccessories='lockerAccessories', lockerCheers='lockerCheers',
    lockerComprado='lockerComprado', lockerEquipado='lockerEquipado', lockerNoSePuedeComprar='lockerNoSePuedeComprar', SFX_addEnergy='addEnergy',
    duplicateCoins='duplicateCoins', coinsFall='coinsFall', coinsLoaded='coinsLoaded', levelUp='levelUp', confirmPopupAppear='confirmPopupAppear',
    confirmPopupChange='confirmPopupChange', confirmPopupCancel='confirmPopupCancel', confirmPopupAccept='confirmPopupAccept', transitionIn='transitionIn',
    transitionOut='transitionOut', tutorialTalk='tutorialTalk', tutorialFinishTalk='tutorialFinishTalk', tutorialFinish='tutorialFinish')


def spoken(lines):
    return [row(key, [f'voice/{{lang}}/{key}']) for name, variants in lines.items() for key in ([f'{name}{n + 1}' for n in range(variants)] or [name])]


def effect(key, sound):
    return row(key, [path for path in (f'Sound/effects/{sound}{cut}' for cut in ('', '_b', '_c')) if exists(path)] or [f'Sound/effects/{sound}'])


def row(key, clips):
    return {'key': key, 'clips': clips, 'volume': VOLUMES.get(key, 1)}


def exists(path):
    return all(os.path.exists(os.path.join(CONTENT, path.format(lang=language) + '.ogg')) for language in LANGUAGES)


def write(name, fields, **tables):
    lines = [f'  "{field}": {json.dumps(value)},' for field, value in fields.items()]
    lines.append(',\n'.join(f'  "{table}": [\n' + ',\n'.join('    ' + json.dumps(row) for row in rows) + '\n  ]' for table, rows in tables.items()))
    with open(os.path.join(CONTENT, 'Sound', name + '.json'), 'w') as file:
        file.write('// Written by art/sound/tables.py: change it there.\n{\n' + '\n'.join(lines) + '\n}\n')


def faults(rows, others):
    keys = [row['key'] for row in rows]
    yield from (f'"{key}" stands twice in one table' for key in set(keys) if keys.count(key) > 1)
    named = {clip.format(lang=language) for clip in [*others, *(clip for row in rows for clip in row['clips'])] for language in LANGUAGES}
    yield from (f'{clip} is missing' for clip in sorted(named) if not exists(clip))


match = [*spoken(COMMENTARY), *(row(key, [f'voice/{{lang}}/{key}']) for key in SCORES), *(effect(key, key) for key in EFFECTS), *(row(key, [f'Sound/crowd/{key}']) for key in CROWD)]
shouts, tracks, menu_tracks = [f'Sound/crowd/onomatopeya{n}' for n in range(1, 7)], [f'Music/INGAME0{n}' for n in range(1, 4)], ['Music/MENU01', 'Music/MENU02']
menus = [*spoken(ANNOUNCER), *(effect(key, sound) for sound, keys in CLICKS.items() for key in keys)]

wrong = [*faults(match, shouts + tracks + ['Music/TUTORIAL']), *faults(menus, menu_tracks + [f'voice/{{lang}}/{key}' for key in BESIDE_TABLES])]
used = {clip.format(lang=language) for row in match + menus for clip in row['clips'] for language in LANGUAGES} | set(shouts + tracks + menu_tracks + ['Music/TUTORIAL'])
used |= {f'voice/{language}/{key}' for key in BESIDE_TABLES for language in LANGUAGES}
for folder in ('Sound/effects', 'Sound/crowd', 'Music', 'voice/en', 'voice/es'):
    wrong += [f'{folder}/{name} is played by nobody' for name in sorted(os.listdir(os.path.join(CONTENT, folder))) if f'{folder}/{name[:-4]}' not in used]
if wrong:
    sys.exit('\n'.join(wrong))

write('match', {'SimultaneousSoundsQuantity': 3, 'onomatopeyas': shouts, 'musicVolume': [.25] * 3, 'music_tutorialVolume': .35}, rows=match)
events = [{'event': event, 'key': key, **({'variants': ANNOUNCER[key]} if ANNOUNCER.get(key) else {})} for event, key in EVENTS.items()]
write('UISoundsManager', {'SimultaneousSoundsQuantity': 3, 'ambientMusic': menu_tracks, 'ambientMusicVolume': [.35] * 2}, events=events, rows=menus)
print(f'{len(match)} keys for the match, {len(menus)} for the menus')
