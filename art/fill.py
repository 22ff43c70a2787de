"""Lays what the folders have made into ../content, under the paths by which the game asks for it. `build` calls it.

Pictures in these folders belong to this script: it throws away what is no longer made."""
import filecmp
import json
import os
import shutil
from fnmatch import fnmatch
from glob import glob

from PIL import Image

from common.folders import ART, made
from countries.kit_pictures import file_names, seen_from_afar

CONTENT = os.path.join(ART, '..', 'content')
BALLS = 'classic blades leather beach globe eight golden watermelon winter tennis eyeball disco ladybird doughnut sunflower'.split()

# Where pictures go: what the folder has made -> the game's folder. A later line may take single files out of an earlier one.
PICTURES = {
    'footballer/faces/*': 'customization items',
    'footballer/happy_faces/*': 'customization items',
    'footballer/glum_faces/*': 'customization items',
    'wardrobe/sneakers/*': 'customization items',
    'wardrobe/legs/*': 'customization items',
    'wardrobe/torso/*': 'customization items',
    'wardrobe/hands/*': 'customization items',
    'footballer/keeper/*': 'Kits',
    'footballer/referee/*': 'Kits',
    'countries/kits/*': 'Kits',
    'stadium/effects/*': 'Effects',
    'stadium/pitch*.jpg': 'Ground',
    'stadium/grass-detail.png': 'Ground',
    'stadium/seats.json': 'Ground',
    'interface/flags/*.png': 'Flags',
    'interface/flags/LICENSE': 'Flags',
    'interface/flags/round/*': 'Flags/round',
    'interface/fonts/*': 'Fonts',
    'interface/glyphs/*': 'Glyphs',
    'interface/logo/*': 'Logo',
    'interface/ui/*': 'UI',
    'interface/coaches/*': 'Coaches',
    'interface/icons/*': 'Icons',
    'interface/icons/avatar icon *': 'AvatarUI',
    'interface/icons/level_*': 'DivisionImages',
    'interface/icons/medal0*': 'Icons/medals',
    'interface/icons/cup_[1-3].png': 'Icons/trophies',
    'interface/icons/coins_*': 'Icons/coins',
    'interface/icons/drink_*': 'Icons/drinks',
    **{f'wardrobe/pictures/{kind}/*': f'Icons/{kind}' for kind in 'balls cheer hair1 hair2 hands head legs shirts snicker stadium stadiums torso'.split()},
}
NAMES = {   # the game's own names where ours differ
    'footballer/keeper/gloves.png': 'keeper_gloves.png', 'footballer/keeper/sleeves.png': 'keeper_sleeves.png',
    'footballer/referee/black.png': 'referee_black.png', 'footballer/referee/yellow.png': 'referee_yellow.png', 'footballer/referee/pink.png': 'referee_pink.png',
    **{f'interface/icons/drink_{number}.png': f'drinks_{number}.png' for number in range(1, 7)},
    **{f'interface/coaches/coach_0{number}.json': f'coach_0{number}.figure' for number in range(1, 9)},
}
# Every line is a picture in "customization items", and line n is item n.
LISTS = {'caras': 'footballer/faces', 'caras_happy': 'footballer/happy_faces', 'caras_glum': 'footballer/glum_faces', 'sneakers': 'wardrobe/sneakers', 'piernas': 'wardrobe/legs', 'torsos': 'wardrobe/torso', 'manos': 'wardrobe/hands'}

def files():
    """Path under ../content -> a file to copy, or a text."""
    for pattern, folder in PICTURES.items():
        found = sorted(glob(made(*split(pattern))))
        if not found:
            raise SystemExit(f'Nothing is in {made(*split(pattern))}: run build without a name first.')
        for path in found:
            name = os.path.relpath(path, ART).replace(os.sep + 'made', '').replace(os.sep, '/')
            if os.path.isfile(path) and home(name) == folder:
                yield f'{folder}/{NAMES.get(name, os.path.basename(path))}', path
    for number, ball in enumerate(BALLS):
        yield f'Ball/Textures/ball_0{number}.jpg', made('stadium', 'balls', ball + '.jpg')
    for icon in ('goal', 'experience', 'power_tackle', 'shop'):
        yield f'Icons/missions/{icon}.png', made('interface', 'icons', icon + '.png')
    yield 'Icons/coins/coins_bills.png', made('interface', 'icons', 'bills.png')
    yield 'Models/palette.json', made('footballer', 'palette.json')
    for name, folder in LISTS.items():
        yield f'ItemLists/{name}.txt', ''.join(picture[:-4] + '\n' for picture in sorted(os.listdir(made(*split(folder)))))
    yield 'ItemLists/headwear.json', headwear()
    yield from icon_sizes()
    yield from countries()
    yield from coaches()
    yield from stadiums()

def split(pattern):
    folder, rest = pattern.split('/', 1)
    return folder, rest

def home(name):
    """The last line that fits counts."""
    return [folder for pattern, folder in PICTURES.items() if fnmatch(name, pattern) and name.count('/') == pattern.count('/')][-1]

def icon_sizes():
    """Some icons have more pixels than others, but all are equally large on the canvas."""
    folders = {}
    for path in sorted(glob(made('interface', 'icons', '*'))):
        if Image.open(path).width > 128:
            name = 'interface/icons/' + os.path.basename(path)
            folders.setdefault(home(name), {})[NAMES.get(name, os.path.basename(path))[:-4]] = {'size': [128, 128], 'borders': [0, 0, 0, 0], 'margin': 0}
    for folder, rows in folders.items():
        yield f'{folder}/slices.json', text(rows)

def headwear():
    """Which hair shows under which hat."""
    rows = read('wardrobe', 'wardrobe.json')
    number = lambda row: int(row['name'].split('_')[1])
    hidden = {what: [number(row) for row in rows if what in row.get('hides', [])] for what in ('fringe', 'big hair', 'hair')}
    return text({'bigHair': [number(row) for row in rows if row.get('big')], 'bareTemples': [number(row) for row in rows if row.get('bare temples')],
                 'hidesFringe': hidden['fringe'], 'hidesBigHair': hidden['big hair'], 'hidesHair': hidden['hair']})

def countries():
    for path in sorted(glob(made('countries', 'Countries', '*.json'))):
        name, team = os.path.basename(path)[:-5], read('countries', 'Countries', os.path.basename(path))
        for length in ('short', 'long'):
            yield f'Flags/{length}/{name}.png', made('countries', 'strips', f'{name}_{length}.png')
        yield f'Countries/{name}.json', text({
            'ID': team['ID'], 'shortName': team['shortName'], 'longName': team['longName'], 'continent': team['continent'],
            **dict(zip(('camisetaLight', 'camisetaDark', 'camisetaUpgrade', 'camisetaUpgrade2'), (f'Kits/{name}_{number}' for number in range(4)))),
            'camisetaArquero': f'Kits/{name}_gk0', 'camisetaArquero2': f'Kits/{name}_gk1',
            'kitColors': [jersey['colors'][:2] for jersey in team['jerseys']],
            'kitShades': [seen_from_afar(path) for path, _ in file_names(team)],
            'keeperSleeves': [jersey['colors'][0] for jersey in team['keeperJerseys']],
            'colorNumCamiseta': team['colorNumCamiseta'], 'colorNumCamisetaSuplente': team['colorNumCamisetaSuplente'],
            'shirtIcons': f'Icons/shirts/{name}', 'uiFlag': f'Flags/round/{name}', 'bandera': f'Flags/{name}', 'banderaStadium': f'Flags/{name}', 'banderaManagement': f'Flags/{name}',
            'banderaStadiumLargas': f'Flags/long/{name}', 'banderaStadiumCortas': f'Flags/short/{name}',
            'fanColors': team['flag']['colors'],
            'jugador': team['jugador'], 'DT': team['DT'].replace('Coaches/', 'DTs/'), 'audios': team['audios']})

def coaches():
    """Only moods that no score can contradict: intro, pause and result draw one at random."""
    for path in sorted(glob(made('interface', 'coaches', 'coach_0?.json'))):
        name = os.path.basename(path)[:-5]
        yield f'DTs/{name}.json', text({'ID': int(name[-2:]), 'DTName': read('interface', 'coaches', name + '.json')['name'], 'DTSkeleton': f'Coaches/{name}',
                                        'Skin': 'default', 'Animations': ['idle', 'talk'],
                                        'DTImage': f'Coaches/{name}_head', 'DTImageLarge': f'Coaches/{name}_large'})

def stadiums():
    light = {'noon': 'midday', 'evening': 'evening', 'night': 'night', 'rain': 'night', 'snow': 'midday'}
    for key, mood in read('stadium', 'moods.json').items():
        look = {name: value for name, value in mood.items() if name not in ('stadium', 'pitch', 'weather')}
        yield f'Stadiums/{mood["stadium"]}.json', text({'name': mood['stadium'], 'light': light[key], 'weather': mood['weather'].replace('clear', 'normal'),
                                                       'pitch': 'Ground/' + mood['pitch'][:-4], **look})

def read(*path):
    with open(made(*path)) as file:
        return json.load(file)

def text(record):
    """One line for each field, and for each man of a squad."""
    flat = lambda value: json.dumps(value, ensure_ascii=False)
    men = lambda value: '[\n' + ',\n'.join('    ' + flat(man) for man in value) + '\n  ]'
    return '{\n' + ',\n'.join(f'  "{name}": {men(value) if name == "jugador" else flat(value)}' for name, value in record.items()) + '\n}\n'

def once(wanted):
    """Equal pictures lie there once; the game learns their other names from aliases.txt."""
    known, aliases = {}, []
    for path, source in list(wanted.items()):
        if os.path.isabs(source):
            with open(source, 'rb') as file:
                first = known.setdefault(file.read(), path)
            if first != path:
                aliases.append(f'{path[:-4]} = {first[:-4]}\n')
                del wanted[path]
    wanted['aliases.txt'] = ''.join(aliases)

def fill():
    wanted = dict(files())
    once(wanted)
    for path, source in wanted.items():
        target = os.path.join(CONTENT, path)
        os.makedirs(os.path.dirname(target), exist_ok=True)
        if not os.path.isabs(source):
            with open(target, 'w', encoding='utf-8') as file:
                file.write(source)
        elif not os.path.exists(target) or not filecmp.cmp(source, target, shallow=False):
            shutil.copyfile(source, target)
    for folder in {os.path.dirname(path) for path in wanted} - {'', 'Models'}:
        for name in os.listdir(os.path.join(CONTENT, folder)):
            if f'{folder}/{name}' not in wanted and name.endswith(('.png', '.jpg')):
                os.remove(os.path.join(CONTENT, folder, name))
                print(f'{folder}/{name} is no longer made: removed.')
    print(f'{len(wanted)} files in ../content')

if __name__ == '__main__':
    fill()
