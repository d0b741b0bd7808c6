#!/usr/bin/env python3
"""Renders music and sounds into content/sounds. Usage: python3 make.py NAMES, or "all" instead of the names."""
import json, os, sys, tempfile
from concurrent.futures import ProcessPoolExecutor
import effects, render, score, stings

INDEX = os.path.join(score.SOUNDS, 'sounds.json')
MUSIC_VOLUME = 0.6


def make_tune(job):
    tune, tmp = job
    level = render.render_tune(tune, os.path.join(score.SOUNDS, 'music', tune.name + '.ogg'), tmp)
    return dict(id=tune.id, name=tune.name, files=[f'music/{tune.name}.ogg'], kind='music', seconds=round(tune.length, 2),
                volume=round(MUSIC_VOLUME * 10 ** ((-20 - level) / 20), 2), meaning=tune.head['use'], title=tune.head['title'])


def main(names):
    """Renders the sounds and updates sounds.json. In existing rows, it only changes the measured values."""
    if not names:
        sys.exit(__doc__)
    is_wanted = lambda name: names == ['all'] or name in names
    with open(INDEX, encoding='utf-8') as f:
        rows = {row['id']: row for row in json.load(f)}
    with tempfile.TemporaryDirectory() as tmp, ProcessPoolExecutor() as pool:
        tunes = pool.map(make_tune, [(tune, tmp) for tune in score.tunes() if is_wanted(tune.name)])
        sounds = pool.map(effects.make, [(sound, os.path.join(score.SOUNDS, 'sfx'), tmp) for sound in effects.EFFECTS + stings.STINGS if is_wanted(sound[1])])
        for made in [*tunes, *sounds]:
            known = rows.setdefault(made['id'], made)
            known.update(seconds=made['seconds'], volume=made['volume'])
            print(made['name'], f"{made['seconds']} s, volume {made['volume']}")
    with open(INDEX, 'w', encoding='utf-8') as f:
        f.write('[\n' + ',\n'.join('  ' + json.dumps(rows[key], ensure_ascii=False) for key in sorted(rows)) + '\n]\n')


if __name__ == '__main__':
    main(sys.argv[1:])
