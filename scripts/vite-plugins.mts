import type {Plugin} from 'vite';

/**
 * A browser never fetches a script again whose import has failed, nor any that this one imports. So the files of a late
 * part come as plain data first: what fails then can be asked for again, and the import finds them in the browser's store.
 * What has come to this browser before isn't read twice: that would take a cheap phone half a second at each start.
 */
export const repeatableImports = (): Plugin => {
  const loader = (assets: string) => `
const KEPT = 'kept_code';
const [keptBuild, ...names] = (localStorage.getItem(KEPT) ?? '').split(' ');
const kept = new Set(keptBuild === import.meta.url ? names : []);
const isStyle = file => file.endsWith('.css');
const files = new Map();
const fetchFile = async address => {
  const answer = await fetch(address);
  // A network that wants a sign-in first answers every request with its page.
  if (!answer.ok || /html/.test(answer.headers.get('content-type')))
    throw new TypeError('A part of the app did not come: ' + address);
  await answer.arrayBuffer();
  if (isStyle(address)) await layStyles(address);
};
const layStyles = address =>
  new Promise((resolve, reject) => {
    const link = document.createElement('link');
    link.rel = 'stylesheet';
    link.href = address;
    link.onload = resolve;
    link.onerror = () => {
      link.remove();
      reject(new TypeError('A part of the app did not come: ' + address));
    };
    document.head.append(link);
  });
const bring = file => {
  const address = ${assets} + file;
  if (!files.has(address)) {
    if (document.querySelector('[src="' + address + '"], [href="' + address + '"]')) return;
    files.set(address, fetchFile(address));
    files.get(address).catch(() => files.delete(address));
  }
  return files.get(address);
};
let isLost = false;
export const __vitePreload = async (load, needed = []) => {
  const isTrusted = !isLost && needed.some(file => kept.has(file));
  await Promise.all(needed.filter(file => isLost || isStyle(file) || !kept.has(file)).map(bring));
  if (isLost) {
    // Without a network a new page would be none.
    await fetch(location.href, {cache: 'no-store'});
    location.reload();
    return new Promise(() => {});
  }
  const part = await load().catch(error => {
    // The browser has let go of the code, and there is no network. Once there is, only a new page imports it. If that one
    // can't either, something else is wrong.
    if (isTrusted && !sessionStorage.getItem(KEPT) && /dynamically imported module|importing a module/i.test(error.message)) {
      localStorage.removeItem(KEPT);
      sessionStorage.setItem(KEPT, 'lost');
      isLost = true;
      throw new TypeError('A part of the app did not come: ' + needed[0]);
    }
    throw error;
  });
  const before = kept.size;
  for (const file of needed) if (!isStyle(file)) kept.add(file);
  if (kept.size > before) localStorage.setItem(KEPT, [import.meta.url, ...kept].join(' '));
  return part;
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
      // Vite's own loader would come to three times as much.
      handler(code) {
        const [, assets] = /assetsURL = function\(dep\) { return ("[^"]*")\+dep }/.exec(code) ?? [];
        if (!assets || !code.includes('export const __vitePreload ='))
          this.error('Vite loads late parts in a new way');
        return {code: loader(assets), map: null};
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

/** Has a browser prepare all functions while the first script arrives, beside the page's thread, and not one by one. */
export const quickFirstScript = (): Plugin => ({
  name: 'quick-first-script',
  apply: 'build',
  generateBundle: {
    // It must stand above all else, what Vite adds last included.
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle)) {
        if (file.type !== 'chunk' || !file.isEntry) continue;
        file.code = `//# allFunctionsCalledOnLoad\n${file.code}`;
        const map = bundle[`${file.fileName}.map`];
        // All has moved down by a line.
        if (map?.type === 'asset') map.source = String(map.source).replace('"mappings":"', '"mappings":";');
      }
    },
  },
});

/** Most of `app.json` is for those who build the phones' projects. A browser needs what `core-device` reads of it. */
export const shortManifest = (): Plugin => ({
  name: 'short-manifest',
  enforce: 'pre',
  apply: 'build',
  transform: {
    filter: {id: /\/app\.json$/},
    handler(code) {
      const {name, version, scheme, android} = JSON.parse(code).expo;
      const expo = {name, version, scheme, android: {package: android.package, scheme: android.scheme}};
      return {code: JSON.stringify({expo}), map: null};
    },
  },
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

/** By the ends of the files whose place they take. */
const quickHelpers: Readonly<Record<string, string>> = {
  'esm/objectSpread2': 'export default Object.assign;',
  'esm/objectWithoutPropertiesLoose': `
const sets = new WeakMap();
export default (record, left) => {
  let names = sets.get(left);
  if (!names) sets.set(left, names = new Set(left));
  const rest = {};
  for (const name in record) if (!names.has(name) && Object.hasOwn(record, name)) rest[name] = record[name];
  return rest;
};`,
  // What browsers of the last years still know by a name of their own. The library's list begins in 2010, and weighs 3 KB.
  'dist/modules/prefixStyles/index': `
const owned = /^(userSelect|backdropFilter|hyphens|textSizeAdjust|boxDecorationBreak|mask([A-Z].*)?)$/;
export default style => {
  for (const name of Object.keys(style))
    if (owned.test(name)) style['Webkit' + name[0].toUpperCase() + name.slice(1)] = style[name];
  return style;
};`,
  // A browser reads colours by itself, their 148 names included.
  'dist/exports/StyleSheet/compiler/normalizeColor': `
export default (color, opacity = 1) =>
  opacity === 1 ? color ?? undefined : 'color-mix(in srgb, ' + color + ' ' + opacity * 100 + '%, transparent)';`,
  // All navigators here are made of views, none of a table.
  'lib/module/createNavigatorFactory': `
import {Group} from './Group.js';
import {Screen} from './Screen.js';
export const createNavigatorFactory = Navigator => () => ({Navigator, Screen, Group});`,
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

/** A view that nobody measures isn't told to the browser's observer, neither when it comes nor when it goes. */
const QUICK_LAYOUT = `export default function useElementLayout(ref, onLayout) {
  var observer = getResizeObserver();
  useLayoutEffect(() => {
    var node = ref.current;
    if (node != null && (onLayout || node[DOM_LAYOUT_HANDLER_NAME])) node[DOM_LAYOUT_HANDLER_NAME] = onLayout;
  }, [ref, onLayout]);
  useLayoutEffect(() => {
    var node = ref.current;
    if (observer == null || typeof node?.[DOM_LAYOUT_HANDLER_NAME] !== 'function') return undefined;
    observer.observe(node);
    return () => observer.unobserve(node);
  }, [ref, observer]);
}
`;

/** By the files of react-native-web: what is found there, and what takes its place. */
const quickParts: Readonly<Record<string, readonly (readonly [before: RegExp, after: string])[]>> = {
  'exports/StyleSheet': [[/function customStyleq.*?\n}\n/s, QUICK_STYLES]],
  'exports/Text': [
    // All texts run from left to right. Told to look at each letter for it, the browser does, and two views more stand
    // around each text.
    [/supportedProps\.dir = componentDirection != null \? componentDirection : 'auto';/, ''],
    // Nothing inside needs to know that it stands in a text. A live one keeps its element whatever it comes to hold.
    [
      /return hasTextAncestor \?/,
      "return hasTextAncestor || (typeof props.children === 'string' && !props['aria-live']) ?",
    ],
  ],
  'modules/useElementLayout': [[/export default function useElementLayout.*$/s, QUICK_LAYOUT]],
  // While no finger is down, a step of a scroll concerns nobody there: it needn't be described, with all views around it.
  'modules/useResponderEvents/ResponderSystem': [
    [
      /(?=var isStartEvent = isStartish)/,
      "if (eventType === 'scroll' && trackedTouchCount === 0 && currentResponder.id == null) return;\n",
    ],
  ],
};

/**
 * For each view that it draws, react-native-web copies its properties with helpers for browsers of 2015, and looks through
 * a list of a hundred names for each of them. Screens have hundreds of views.
 */
export const quickViews = (): Plugin => ({
  name: 'quick-views',
  load: {
    filter: {id: new RegExp(`/(${Object.keys(quickHelpers).join('|')})\\.js$`)},
    handler: id => quickHelpers[Object.keys(quickHelpers).find(name => id.endsWith(`/${name}.js`))!],
  },
  transform: {
    filter: {
      id: /react-native-web\/dist\/(exports\/(StyleSheet|Text)\/index|modules\/(useElementLayout\/index|useResponderEvents\/ResponderSystem))\.js$/,
    },
    handler(code, id) {
      let quick = code;
      for (const [before, after] of quickParts[/dist\/(.+?)(\/index)?\.js$/.exec(id)![1]!]!) {
        if (!before.test(quick)) this.error('react-native-web draws views and texts in a new way');
        quick = quick.replace(before, after);
      }
      return {code: quick, map: null};
    },
  },
});
