import {mkdtemp, readFile, rm} from 'node:fs/promises';
import {SourceMap} from 'node:module';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {gzipSync} from 'node:zlib';
import {main} from './run';
import {buildWeb} from './web-build';

const SHOWN = 60;
const MADE_BY_BUNDLER = '(the bundler)';
const SCRIPT = /<script src="([^"]+)"/g;

interface Weights {
  /** Bytes by file, as they stand in the bundle. */
  files: Map<string, number>;
  compressed: number;
}

/** The file of a line. Parts that the bundler has written stand in between, so it looks in several places. */
const fileOf = (line: string, row: number, map: SourceMap): string | undefined => {
  for (const place of [0.5, 0.7, 0.3, 0.8, 0.2]) {
    const entry = map.findEntry(row, Math.floor(line.length * place)) as {originalSource?: string};
    if (entry.originalSource) return entry.originalSource.replace(/^\//, '');
  }
  return undefined;
};

/** A bundle has a module a line, save for those that keep a line break: a licence, a text. */
const weighScript = (code: string, map: SourceMap, files: Map<string, number>) => {
  let file = MADE_BY_BUNDLER;
  for (const [row, line] of code.split('\n').entries()) {
    file = fileOf(line, row, map) ?? (line.startsWith('__d(') ? MADE_BY_BUNDLER : file);
    files.set(file, (files.get(file) ?? 0) + line.length);
  }
};

/** What the page itself names: everything that must have come before the app begins. */
const weighFirstLoad = async (build: string): Promise<Weights> => {
  const files = new Map<string, number>();
  let compressed = 0;
  const page = await readFile(path.join(build, 'index.html'), 'utf8');
  for (const [, address] of page.matchAll(SCRIPT)) {
    const code = await readFile(path.join(build, address!), 'utf8');
    const map = new SourceMap(JSON.parse(await readFile(path.join(build, `${address}.map`), 'utf8')));
    weighScript(code, map, files);
    compressed += gzipSync(code).length;
  }
  return {files, compressed};
};

const packageOf = (file: string) => /^(?:.*node_modules\/)?(?:packages\/|@[^/]+\/)?[^/]+/.exec(file)![0];

const sumUp = (files: Map<string, number>) => {
  const packages = new Map<string, number>();
  for (const [file, bytes] of files)
    packages.set(packageOf(file), (packages.get(packageOf(file)) ?? 0) + bytes);
  return packages;
};

const inKilobytes = (bytes: number) => (bytes / 1024).toFixed(1).padStart(7);

/** `npx tsx scripts/weight.ts` shows the heaviest packages of the first load, with a pattern the files that fit it. */
main(async () => {
  const build = await mkdtemp(path.join(tmpdir(), 'weight-'));
  try {
    await buildWeb(build, {sourceMaps: true});
    const {files, compressed} = await weighFirstLoad(build);
    const pattern = process.argv[2];
    const chosen = pattern
      ? [...files].filter(([file]) => new RegExp(pattern).test(file))
      : [...sumUp(files)];
    const heaviest = chosen.sort(([, a], [, b]) => b - a).slice(0, SHOWN);
    for (const [name, bytes] of heaviest) console.log(`${inKilobytes(bytes)}  ${name}`);
    const total = [...files.values()].reduce((sum, bytes) => sum + bytes, 0);
    console.log(`${inKilobytes(total)}  KB in all, ${inKilobytes(compressed).trim()} compressed`);
    return true;
  } finally {
    await rm(build, {recursive: true, force: true});
  }
});
