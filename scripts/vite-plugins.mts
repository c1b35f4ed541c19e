import type {Plugin} from 'vite';

/**
 * A browser never fetches a script again whose import has failed, nor any that this one imports. So the files of a late
 * part come as plain data first: what fails then can be asked for again, and the import finds them in the browser's store.
 */
export const repeatableImports = (): Plugin => {
  const before = 'export const __vitePreload =';
  const after = `
const files = new Map();
const fetchFile = async address => {
  const answer = await fetch(address);
  // A network that wants a sign-in first answers every request with its page.
  if (!answer.ok || /html/.test(answer.headers.get('content-type')))
    throw new TypeError('A part of the app did not come: ' + address);
  await answer.arrayBuffer();
};
const bring = file => {
  const address = assetsURL(file);
  if (!files.has(address)) {
    if (document.querySelector('[src="' + address + '"], [href="' + address + '"]')) return;
    files.set(address, fetchFile(address));
    files.get(address).catch(() => files.delete(address));
  }
  return files.get(address);
};
export const __vitePreload = async (load, needed = [], importer) => {
  await Promise.all(needed.map(bring));
  // Scripts are at hand now: a link for each would only cost time.
  return importPart(load, needed.filter(file => file.endsWith('.css')), importer);
};`;
  return {
    name: 'repeatable-imports',
    apply: 'build',
    config: () => ({
      build: {
        modulePreload: {
          polyfill: false,
          // Vite names no files for a part that stands alone: name the part itself.
          resolveDependencies: (file, files, {hostType}) =>
            hostType === 'js' && !files.includes(file) ? [file, ...files] : files,
        },
      },
    }),
    transform: {
      filter: {id: /vite\/preload-helper/},
      handler(code) {
        if (!code.includes(before)) this.error('Vite loads late parts in a new way');
        return {code: code.replace(before, 'const importPart =') + after, map: null};
      },
    },
  };
};

const MOST_SCRIPTS = 3;

const SPLIT = `
What the first screen needs must come in one script: each more costs time on bad networks. Bundlers split it when two late
imports bring the same door by different ways. Import a neighbour's door late by itself, as in
import('@lmco/smodule-name/views'), and not through a file of your own that imports it.`;

/** Fails where the first load has fallen apart: nobody would see it, since the app works all the same. */
export const wholeFirstLoad = (): Plugin => ({
  name: 'whole-first-load',
  apply: 'build',
  generateBundle(_, bundle) {
    for (const file of Object.values(bundle)) {
      if (file.type !== 'chunk' || !file.isEntry) continue;
      const scripts = new Set([file.fileName]);
      for (const name of scripts) {
        const script = bundle[name];
        if (script?.type === 'chunk') for (const imported of script.imports) scripts.add(imported);
      }
      if (scripts.size > MOST_SCRIPTS) this.error(`The first load has ${scripts.size} scripts.${SPLIT}`);
    }
  },
});

/** Without another setting a build speaks to the service of this computer, which has no certificate. */
const makePolicy = (service = 'http://127.0.0.1') => ({
  'default-src': "'self'",
  'script-src': "'self'",
  // The views' styles are written into the page.
  'style-src': "'self' 'unsafe-inline'",
  // Which hosts the app speaks to is a matter of settings, and those may come with the page.
  'connect-src': '* data: blob:',
  'img-src': '* data: blob:',
  'media-src': '* data: blob:',
  'frame-src': service.startsWith('http://127.0.0.1') ? 'https: http://127.0.0.1:*' : 'https:',
  'worker-src': "'self' blob:",
  'object-src': "'none'",
  'base-uri': "'none'",
});

/** The built page runs the app's own scripts and nothing else. While developing, the tools add theirs. */
export const contentPolicy = (service?: string): Plugin => ({
  name: 'content-policy',
  apply: 'build',
  transformIndexHtml: () => [
    {
      tag: 'meta',
      attrs: {
        'http-equiv': 'Content-Security-Policy',
        content: Object.entries(makePolicy(service))
          .map(rule => rule.join(' '))
          .join('; '),
      },
      injectTo: 'head-prepend',
    },
  ],
});

/** Other apps, like the gallery, have the same page and an entry of their own. */
export const entry = (file: string): Plugin => ({
  name: 'entry',
  transformIndexHtml: {order: 'pre', handler: html => html.replace('/index.web.ts', () => file)},
});

const NOTHING = '\0nothing';

/**
 * react-native-gesture-handler imports react-native-reanimated where it is installed. Browsers don't need it, since
 * `@lmco/core-animation` does its work there: 700 KB less.
 */
export const withoutAnimations = (): Plugin => ({
  name: 'without-animations',
  enforce: 'pre',
  resolveId: {
    filter: {id: /^react-native-reanimated$/},
    handler: (_, importer) => (importer?.includes('/react-native-gesture-handler/') ? NOTHING : undefined),
  },
  load: {filter: {id: /^\0nothing$/}, handler: () => 'export {}'},
});

/**
 * `useWindowDimensions` tells the width of the whole window. In a wide one the app is a frame in its middle, which the body
 * keeps: see `device.web.ts` of the theme.
 */
export const framedWindow = (): Plugin => {
  const before = 'dimensions.window = {';
  const measured = `width = Math.min(width, win.document.body.clientWidth);\n  ${before}`;
  return {
    name: 'framed-window',
    transform: {
      filter: {id: /react-native-web\/dist\/exports\/Dimensions\//},
      handler(code) {
        if (!code.includes(before)) this.error('react-native-web measures the window in a new way');
        return {code: code.replace(before, measured), map: null};
      },
    },
  };
};

const quickHelpers: Readonly<Record<string, string>> = {
  objectSpread2: 'export default Object.assign;',
  objectWithoutPropertiesLoose: `
const sets = new WeakMap();
export default (record, left) => {
  let names = sets.get(left);
  if (!names) sets.set(left, names = new Set(left));
  const rest = {};
  for (const name in record) if (!names.has(name) && Object.hasOwn(record, name)) rest[name] = record[name];
  return rest;
};`,
};

const QUICK_STYLES = `const makeStyleq = isRTL => styleq.factory({
  transform: style => {
    const compiled = staticStyleMap.get(style);
    return compiled == null ? preprocess(style, defaultPreprocessOptions) : localizeStyle(compiled, isRTL);
  },
});
const [ltr, rtl] = [makeStyleq(false), makeStyleq(true)];
const customStyleq = (styles, {writingDirection}) => (writingDirection === 'rtl' ? rtl : ltr)(styles);
`;

/**
 * For each view that it draws, react-native-web copies its properties with helpers for browsers of 2015, and looks through
 * a list of a hundred names for each of them. Screens have hundreds of views.
 */
export const quickViews = (): Plugin => {
  const styles = /function customStyleq.*?\n}\n/s;
  return {
    name: 'quick-views',
    load: {
      filter: {id: /@babel\/runtime\/helpers\/esm\/(objectSpread2|objectWithoutPropertiesLoose)\.js$/},
      handler: id => quickHelpers[/(\w+)\.js$/.exec(id)![1]!],
    },
    transform: {
      filter: {id: /react-native-web\/dist\/exports\/StyleSheet\/index\.js$/},
      handler(code) {
        if (!styles.test(code)) this.error('react-native-web finds the styles of a view in a new way');
        return {code: code.replace(styles, QUICK_STYLES), map: null};
      },
    },
  };
};
