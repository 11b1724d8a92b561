import { readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import type { Plugin } from 'vite';
import type { OpenSourceLicence } from '../src/features/settings/about/openSourceLicences.ts';

/** Files of ours that were made from a package, which the build itself does not see. */
const madeFrom: Readonly<Record<string, string>> = {
  'src/ui/icons/paths.ts': 'node_modules/@tabler/icons',
};

/** What the map was cut from: `scripts/ground/cut.ts` */
const mapData: readonly OpenSourceLicence[] = [
  {
    name: 'GeoNames',
    author: 'GeoNames',
    year: null,
    licence: 'CC-BY-4.0',
    text: 'https://www.geonames.org\nhttps://creativecommons.org/licenses/by/4.0/',
  },
  {
    name: 'GSHHG',
    author: 'The GMT Team',
    year: '2014',
    licence: 'LGPL-3.0-or-later',
    text: 'https://www.soest.hawaii.edu/pwessel/gshhg/\nhttps://www.gnu.org/licenses/lgpl-3.0.html',
  },
  {
    name: 'OpenStreetMap',
    author: 'OpenStreetMap contributors',
    year: null,
    licence: 'ODbL-1.0',
    text: 'https://www.openstreetmap.org/copyright\nhttps://opendatacommons.org/licenses/odbl/1-0/',
  },
];

const packages = new Set<string>();

/** Notes whose work ends up in what is built. Workers are built on their own, so they need it, too. */
export const notePackages: Plugin = {
  name: 'note-packages',
  apply: 'build',
  generateBundle(_, bundle) {
    for (const file of Object.values(bundle)) {
      const sources = file.type === 'chunk' ? Object.keys(file.modules) : file.originalFileNames;
      for (const source of sources) {
        const own = Object.keys(madeFrom).find((path) => source.endsWith(path));
        const [folder] = /^.*node_modules\/(@[^/]+\/)?[^/]+/.exec(own ? madeFrom[own]! : source) ?? [];
        if (folder) packages.add(resolve(folder));
      }
    }
  },
};

/** Lays the licences of these packages beside the application, which shows them. */
export const writeLicences: Plugin = {
  name: 'write-licences',
  apply: 'build',
  generateBundle() {
    const { compare } = new Intl.Collator('en', { sensitivity: 'base' });
    const licences = [...mapData, ...[...packages].map(licenceOf)].sort((one, other) =>
      compare(one.name, other.name),
    );
    this.emitFile({ type: 'asset', fileName: 'licences.json', source: JSON.stringify(licences) });
  },
};

/** A line break inside a paragraph. On a phone, whose lines are shorter, every second line would be a stump. */
const brokenLine = /(?<=.{50}[^-])\n[ \t]*(?=[a-z("“])(?!copyright [\d(])/gi;

/** "Copyright (c) 2015-2018 Somebody", unlike "copyright owner" and "Copyright [yyyy]" */
const copyright =
  /^\W*copyright (?:\(c\) )?(?:(\d{4}(?:-\d{4})?),? )?(?!notice|owner|holder|license)(\w[^<(\n]*)/im;

export function licenceOf(folder: string): OpenSourceLicence {
  const { name, author, license } = JSON.parse(readFileSync(join(folder, 'package.json'), 'utf8'));
  const file = readdirSync(folder).find((candidate) => /^licen[cs]e/i.test(candidate));
  const text = file ? readFileSync(join(folder, file), 'utf8').trim() : '';
  const [, year = null, holder] = copyright.exec(text) ?? [];
  const maker = holder ?? String(author?.name ?? author ?? '').replace(/[<(].*/, '');
  return {
    name,
    author: maker.trim(),
    year,
    licence: String(license).replace(/[()]/g, ''),
    text: text.replace(brokenLine, ' '),
  };
}
