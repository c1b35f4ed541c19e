import {mkdtemp, readFile, rm} from 'node:fs/promises';
import {SourceMap} from 'node:module';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {gzipSync} from 'node:zlib';
import {BUNDLES, findFirstLoad, readBundles} from './chunks';
import {main} from './run';
import {buildWeb} from './web-build';

const SHOWN = 60;

const readMap = async (folder: string, bundle: string) =>
  new SourceMap(JSON.parse(await readFile(path.join(folder, BUNDLES, `${bundle}.map`), 'utf8')));

/** The file of a module. Parts that the bundler has written stand in between, so it looks in several places. */
const fileOf = (row: number, length: number, map: SourceMap): string => {
  for (const place of [0.5, 0.7, 0.3, 0.8, 0.2]) {
    const entry = map.findEntry(row, Math.floor(length * place)) as {originalSource?: string};
    if (entry.originalSource) return entry.originalSource.replace(/^\//, '');
  }
  return '(the bundler)';
};

interface Weighed {
  file: string;
  code: string;
}

/** What the page loads before the app begins, by file. */
const weighFirstLoad = async (folder: string): Promise<Weighed[]> => {
  const bundles = await readBundles(folder);
  const maps = new Map<string, SourceMap>();
  const first = new Set(findFirstLoad(bundles).flatMap(script => [...script.modules]));
  const weighed: Weighed[] = [];
  for (const id of first) {
    const {code, from, row} = bundles.modules.get(id)!;
    if (!maps.has(from)) maps.set(from, await readMap(folder, from));
    // A licence may stand in lines of its own before the code.
    const lines = code.split('\n');
    const longest = lines.reduce((best, line, i) => (line.length > lines[best]!.length ? i : best), 0);
    weighed.push({file: fileOf(row + longest, lines[longest]!.length, maps.get(from)!), code});
  }
  return weighed;
};

const packageOf = (file: string) => /^(?:.*node_modules\/)?(?:packages\/|@[^/]+\/)?[^/]+/.exec(file)![0];

const inKilobytes = (bytes: number) => (bytes / 1024).toFixed(1).padStart(7);

/** `npx tsx scripts/weight.ts` shows the heaviest packages of the first load, with a pattern the files that fit it. */
main(async () => {
  const folder = await mkdtemp(path.join(tmpdir(), 'weight-'));
  try {
    await buildWeb(folder, {isRaw: true});
    const weighed = await weighFirstLoad(folder);
    const [, , pattern] = process.argv;
    const sums = new Map<string, number>();
    for (const {file, code} of weighed) {
      if (pattern && !new RegExp(pattern).test(file)) continue;
      const name = pattern ? file : packageOf(file);
      sums.set(name, (sums.get(name) ?? 0) + code.length);
    }
    const heaviest = [...sums].sort(([, a], [, b]) => b - a).slice(0, SHOWN);
    for (const [name, bytes] of heaviest) console.log(`${inKilobytes(bytes)}  ${name}`);
    const all = weighed.map(({code}) => code).join('\n');
    console.log(
      `${inKilobytes(all.length)}  KB in all, ${inKilobytes(gzipSync(all).length).trim()} compressed`,
    );
    return true;
  } finally {
    await rm(folder, {recursive: true, force: true});
  }
});
