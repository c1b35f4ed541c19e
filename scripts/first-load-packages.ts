import {gzipSync} from 'node:zlib';
import type {Rolldown} from 'vite';
import {main} from './run';

const MAX_ROWS = 40;

const packageOf = (file: string) => /(?:node_modules\/|packages\/[^/]+\/)?(?:@[^/]+\/)?[^/]+/.exec(file)![0];

const print = (bytes: number, name: string) =>
  console.log(`${(bytes / 1024).toFixed(1).padStart(7)}  ${name}`);

/**
 * `npx tsx scripts/first-load-packages.ts` shows the largest packages of the first load. With a pattern, it
 * shows the matching files.
 */
main(async () => {
  const {build} = await import('vite');
  const {output} = (await build({logLevel: 'error', build: {write: false}})) as Rolldown.RolldownOutput;
  const chunks = output.filter(file => file.type === 'chunk');
  const entry = chunks.find(({isEntry}) => isEntry)!;
  const first = chunks.filter(chunk => chunk === entry || entry.imports.includes(chunk.fileName));

  const [, , pattern] = process.argv;
  const sums = new Map<string, number>();
  for (const [id, {renderedLength}] of first.flatMap(({modules}) => Object.entries(modules))) {
    const file = id.replace(`${process.cwd()}/`, '');
    if (pattern && !new RegExp(pattern).test(file)) continue;
    const name = pattern ? file : packageOf(file);
    sums.set(name, (sums.get(name) ?? 0) + renderedLength);
  }
  const heaviest = [...sums].sort(([, a], [, b]) => b - a).slice(0, MAX_ROWS);
  console.log('KB before minification:');
  for (const [name, bytes] of heaviest) print(bytes, name);
  console.log('\nKB of the whole first load:');
  const sum = (weigh: (code: string) => number) => first.reduce((total, {code}) => total + weigh(code), 0);
  print(
    sum(code => code.length),
    'minified',
  );
  print(
    sum(code => gzipSync(code).length),
    'minified and compressed, as customers download it',
  );
  return true;
});
