import {createHash} from 'node:crypto';
import {readdir, readFile, rm, writeFile} from 'node:fs/promises';
import path from 'node:path';
import {Script} from 'node:vm';

// The bundler puts whatever two late parts of the app share into the first load, and so every new feature would make the
// start heavier. Here the modules are dealt out anew: the first load has what the start runs, the rest comes with the
// parts that need it.

export const BUNDLES = '_expo/static/js/web';

/** A module: its function, its number, and the numbers of those that it requires. */
const MODULE = /^__d\((function\([\s\S]*?\}),(\d+),(\[[\d,]*\]|\{.*\})\);$/gm;
/** A module that is imported while the app runs is named together with the paths of its files. */
const IMPORTED = /\b(\w+)\[(\d+)\],\1\.paths\b/g;
const RUN = /^__r\((\d+)\);$/gm;
const SCRIPT = /<script src="([^"]+)"[^>]*><\/script>/g;

/** So much may come twice, with two parts; what is larger gets a file of its own. */
const LARGEST_TWIN = 12 * 1024;

export interface Module {
  id: number;
  code: string;
  /** In the order in which the function names them. */
  deps: readonly number[];
  required: readonly number[];
  /** They come when the function asks for them. */
  imported: readonly number[];
  /** The bundle that had it, and the line where it began. */
  from: string;
  row: number;
}

type Modules = ReadonlyMap<number, Module>;
type Part = ReadonlySet<number>;

export interface Bundles {
  modules: Modules;
  /** What runs before any module: the function that keeps them. */
  prelude: string;
  /** What the page runs, in order; the last is the app's entry. */
  runs: readonly number[];
  files: readonly string[];
  page: string;
}

const readModule = ([, code, id, list]: RegExpExecArray, from: string, row: number): Module => {
  const {paths, ...known} = JSON.parse(list!);
  const deps = Object.values(known) as number[];
  const places = new Set([...code!.matchAll(IMPORTED)].map(([, , place]) => Number(place)));
  return {
    id: Number(id),
    code: code!,
    deps,
    required: deps.filter((_, place) => !places.has(place)),
    imported: deps.filter((_, place) => places.has(place)),
    from,
    row,
  };
};

const countLines = (text: string) => text.split('\n').length - 1;

export const readBundles = async (folder: string): Promise<Bundles> => {
  const page = await readFile(path.join(folder, 'index.html'), 'utf8');
  const first = [...page.matchAll(SCRIPT)].map(([, address]) => path.basename(address!));
  const all = (await readdir(path.join(folder, BUNDLES))).filter(name => name.endsWith('.js'));
  const files = [...first, ...all.filter(name => !first.includes(name))];
  const modules = new Map<number, Module>();
  const runs: number[] = [];
  let prelude = '';
  for (const file of files) {
    const text = await readFile(path.join(folder, BUNDLES, file), 'utf8');
    let row = 0;
    let end = 0;
    for (const found of text.matchAll(MODULE)) {
      row += countLines(text.slice(end, found.index));
      modules.set(Number(found[2]), readModule(found, file, row));
      row += countLines(found[0]);
      end = found.index + found[0].length;
    }
    if (!first.includes(file)) continue;
    runs.push(...[...text.matchAll(RUN)].map(([, id]) => Number(id)));
    prelude += text
      .replace(MODULE, '')
      .replace(RUN, '')
      .replace(/^\/\/#.*$/gm, '')
      .trim();
  }
  return {modules, prelude, runs, files, page};
};

/** Everything that must be there for these modules to run, save for what is known to be. */
const reach = (modules: Modules, ids: readonly number[], known: Part = new Set()): Set<number> => {
  const reached = new Set<number>();
  const open = [...ids];
  for (let id = open.pop(); id !== undefined; id = open.pop()) {
    if (known.has(id) || reached.has(id)) continue;
    reached.add(id);
    open.push(...modules.get(id)!.required);
  }
  return reached;
};

/**
 * The scripts of the page. With `isInTwo` what the entry imports first gets one of its own, which runs while the other is
 * on its way.
 */
export const findFirstLoad = ({modules, runs}: Bundles, isInTwo = false) => {
  if (!isInTwo) return [{runs, modules: reach(modules, runs)}];
  const entry = runs.at(-1)!;
  const before = [...runs.slice(0, -1), modules.get(entry)!.required[0]!];
  const begin = {runs: before, modules: reach(modules, before)};
  return [begin, {runs: [entry], modules: reach(modules, [entry], begin.modules)}];
};

/** Which parts need a module, for all modules that come late. */
const findUsers = (modules: Modules, known: Part): Map<number, number[]> => {
  const users = new Map<number, number[]>();
  const targets = new Set([...modules.values()].flatMap(({imported}) => imported));
  for (const target of targets)
    for (const id of reach(modules, [target], known)) users.set(id, [...(users.get(id) ?? []), target]);
  return users;
};

/**
 * What fetches parts, each of one file or several. Their modules are made known at once, when all files and the page's own
 * scripts have come: one that lacks another would stay broken for good.
 */
const loader = (parts: Readonly<Record<number, string>>) => `var __parts=${JSON.stringify(parts)};
var __arrive;
(() => {
  const scripts = new Map();
  const arrived = new Map();
  __arrive = (name, define) => arrived.set(name, define);
  const fetchScript = name => {
    if (!scripts.has(name)) {
      scripts.set(name, new Promise((resolve, reject) => {
        const script = document.createElement('script');
        script.src = '/${BUNDLES}/' + name + '.js';
        script.onload = () => resolve(script.remove());
        script.onerror = () => {
          script.remove();
          scripts.delete(name);
          reject(new Error('A part of the app did not come: ' + name));
        };
        document.head.append(script);
      }));
    }
    return scripts.get(name);
  };
  const isPageWhole = new Promise(resolve => addEventListener('DOMContentLoaded', resolve));
  const load = async list => {
    const names = list.split(' ').filter(Boolean);
    await Promise.all([isPageWhole, ...names.map(fetchScript)]);
    for (const name of names) {
      arrived.get(name)?.();
      arrived.delete(name);
    }
  };
  Object.defineProperty(globalThis, '__loadBundleAsync', {get: () => load, set() {}});
})();
`;

/**
 * Modules stand in brackets. Browsers read a bare function twice, first only to find its end; one in brackets they take
 * for a function that runs at once, and nearly all of these do: the first screen comes a sixth sooner.
 */
const write = ({id, code, deps, imported}: Module): string => {
  const list = imported.length > 0 ? `{${deps.map((dep, i) => `${i}:${dep}`)},paths:__parts}` : `[${deps}]`;
  return `__d((${code}),${id},${list});\n`;
};

/** Has browsers that know it make the functions ready while the script is still on its way, and not one by one later. */
const AT_ONCE = '//# allFunctionsCalledOnLoad\n';

/** A file is named after what it holds, and so learns its name last. */
const OWN_NAME = '%own-name%';

/** Deals the modules of a build out to new bundles, and has the page load them. */
export const dealOut = async (folder: string, isInTwo: boolean): Promise<void> => {
  const bundles = await readBundles(folder);
  const {modules, prelude, files} = bundles;
  const place = path.join(folder, BUNDLES);
  for (const file of files) await rm(path.join(place, file));

  const save = async (name: string, code: string): Promise<string> => {
    // Throws where the code isn't whole.
    new Script(code);
    const full = `${name}-${createHash('sha1').update(code).digest('hex').slice(0, 12)}`;
    await writeFile(path.join(place, `${full}.js`), code.replace(OWN_NAME, full));
    return full;
  };
  const savePart = (name: string, code: string) => save(name, `__arrive('${OWN_NAME}',(()=>{\n${code}}));\n`);
  const print = (ids: Iterable<number>) => [...ids].map(id => write(modules.get(id)!)).join('');

  const scripts = findFirstLoad(bundles, isInTwo);
  const users = findUsers(modules, new Set(scripts.flatMap(script => [...script.modules])));
  const groups = new Map<string, number[]>();
  for (const [id, targets] of users) {
    const key = targets.join(' ');
    groups.set(key, [...(groups.get(key) ?? []), id]);
  }

  const parts = new Map<number, {own: string; names: string[]}>();
  for (const target of [...users.values()].flat()) parts.set(target, {own: '', names: []});
  for (const [key, ids] of groups) {
    const targets = key.split(' ').map(Number);
    const code = print(ids);
    const isShared = targets.length > 1 && code.length > LARGEST_TWIN;
    const name = isShared ? await savePart('shared', code) : undefined;
    for (const target of targets) {
      const part = parts.get(target)!;
      if (name) part.names.push(name);
      else part.own += code;
    }
  }
  const paths: Record<number, string> = {};
  // The first script may ask for what comes with the second.
  for (const {imported} of modules.values()) for (const target of imported) paths[target] = '';
  for (const [target, {own, names}] of parts) {
    const name = modules
      .get(target)!
      .from.replace(/-[^-]*$/, '')
      .replace(/^_.*/, 'part');
    paths[target] = [...(own ? [await savePart(name, own)] : []), ...names].join(' ');
  }

  const tags: string[] = [];
  for (const [i, {runs, modules: ids}] of scripts.entries()) {
    const start = i === 0 ? `${prelude}\n${loader(paths)}` : '';
    const name = await save('app', AT_ONCE + start + print(ids) + runs.map(id => `__r(${id});\n`).join(''));
    tags.push(`<script src="/${BUNDLES}/${name}.js" defer></script>`);
  }
  let isPlaced = false;
  const page = bundles.page.replace(SCRIPT, () => {
    if (isPlaced) return '';
    isPlaced = true;
    return tags.join('');
  });
  await writeFile(path.join(folder, 'index.html'), page);
};
