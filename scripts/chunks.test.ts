import {mkdir, mkdtemp, readdir, readFile, rm, writeFile} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {createContext, runInContext} from 'node:vm';
import {afterEach, beforeEach, expect, it} from 'vitest';
import {BUNDLES, dealOut} from './chunks';

/** Like the bundler's own: it keeps modules by number, and one that has failed stays broken. */
const RUNTIME = `var seen=[],known={};
var __d=(define,id,deps)=>{known[id]??={define,deps}};
var __r=id=>{
  const module=known[id]??{error:Error('No module '+id)};
  if(module.error)throw module.error;
  if(module.isMade)return;
  module.isMade=true;
  try{module.define(globalThis,__r,0,0,{},{},module.deps);seen.push(id)}catch(error){throw module.error=error}
};
var load=async(id,paths)=>{try{__r(id)}catch{await __loadBundleAsync(paths[id]);__r(id)}};
`;

const define = (id: number, deps: readonly number[], imported: readonly number[] = []) => {
  const all = [...deps, ...imported];
  const required = deps.map((_, i) => `r(d[${i}]);`).join('');
  const later = imported.map(
    (_, i) => `g.ask${all[deps.length + i]}=()=>load(d[${deps.length + i}],d.paths);`,
  );
  const list = imported.length > 0 ? JSON.stringify({...all, paths: {}}) : JSON.stringify(all);
  return `__d(function(g,r,i,a,m,e,d){${required}${later.join('')}},${id},${list});\n`;
};

const LARGE = `/*${'x'.repeat(20_000)}*/`;

let folder: string;
let requests: {arrive: () => Promise<void>; fail: () => void}[];

beforeEach(async () => {
  folder = await mkdtemp(path.join(tmpdir(), 'chunks-'));
  requests = [];
  const files = {
    '__runtime-1.js': RUNTIME,
    // What two late parts share, the first of all modules among it.
    '__common-1.js': define(7, []) + define(8, [7]).replace('{', `{${LARGE}`),
    'index-1.js': `${define(0, [1, 2])}${define(1, [3], [5, 2])}${define(2, [3], [6])}${define(3, [])}__r(0);\n`,
    'one-1.js': define(5, [7, 8, 2]),
    'two-1.js': define(6, [8]),
  };
  await mkdir(path.join(folder, BUNDLES), {recursive: true});
  for (const [name, code] of Object.entries(files)) await writeFile(path.join(folder, BUNDLES, name), code);
  const tags = Object.keys(files)
    .slice(0, 3)
    .map(name => `<script src="/${BUNDLES}/${name}" defer></script>`);
  await writeFile(path.join(folder, 'index.html'), `<body>${tags.join('')}</body>`);
});
afterEach(() => rm(folder, {recursive: true}));

const openPage = async () => {
  const page = await readFile(path.join(folder, 'index.html'), 'utf8');
  let endPage = () => {};
  const context = createContext({
    Promise,
    addEventListener: (_: string, listener: () => void) => {
      endPage = listener;
    },
    document: {
      createElement: () => ({remove: () => {}}),
      head: {
        append: (script: {src: string; onload: () => void; onerror: () => void}) =>
          requests.push({arrive: () => run(script.src).then(script.onload), fail: script.onerror}),
      },
    },
  });
  const run = async (address: string) =>
    runInContext(await readFile(path.join(folder, address), 'utf8'), context);
  const scripts = [...page.matchAll(/src="([^"]+)"/g)].map(([, address]) => address!);
  return {scripts, run, endPage: () => endPage(), read: (code: string) => runInContext(code, context)};
};

it('the first load has what the start runs, and each part brings what it needs, whatever comes first', async () => {
  await dealOut(folder, true);
  const {scripts, run, endPage, read} = await openPage();
  await run(scripts[0]!);
  // The first import of the entry has begun, and asks for parts before the rest is there.
  expect(read('seen')).toEqual([3, 1]);
  const asked = Promise.all([read('ask5()'), read('ask2()')]);
  for (const {arrive} of requests.splice(0)) await arrive();
  await run(scripts[1]!);
  expect(read('seen')).toEqual([3, 1, 2, 0]);
  endPage();
  await asked;
  expect(read('seen')).toEqual([3, 1, 2, 0, 7, 8, 5]);
  await Promise.all([read('ask6()'), ...requests.splice(0).map(({arrive}) => arrive())]);
  expect(read('seen')).toEqual([3, 1, 2, 0, 7, 8, 5, 6]);

  const names = (await readdir(path.join(folder, BUNDLES))).map(name => name.replace(/-.*/, '')).sort();
  expect(names).toEqual(['app', 'app', 'one', 'shared', 'two']);
});

it('a part of which a file was lost is whole when it is asked for again', async () => {
  await dealOut(folder, false);
  const {scripts, run, endPage, read} = await openPage();
  await run(scripts[0]!);
  endPage();
  const asked = read('ask5()');
  const [own, shared] = requests.splice(0);
  await own!.arrive();
  // Somebody else wants it too, while it isn't whole yet.
  const askedToo = read('ask5()');
  shared!.fail();
  await expect(asked).rejects.toThrow('did not come');
  await expect(askedToo).rejects.toThrow('did not come');

  const askedAgain = read('ask5()');
  for (const {arrive} of requests.splice(0)) await arrive();
  await askedAgain;
  expect(read('seen')).toEqual([3, 1, 2, 0, 7, 8, 5]);
});
