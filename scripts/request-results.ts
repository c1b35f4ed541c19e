import path from 'node:path';
import {compareWithExceptions, readFeatures, type Sources} from './form-safety';
import {main} from './run';

const LOADS = 'only loads data';
const CONTINUES = 'the module continues without the screen, and reports the result';
const STORED = 'the device stores the request until the server has responded';
const COVERED = 'a loader covers the screen until the response arrives';
const STAYS = 'the screen stays open until the response arrives';

/**
 * Files with requests that may end without a message after the customer has left the screen, and the reason
 * why that is fine.
 */
const ALLOWED_FILES: Readonly<Record<string, string>> = {
  'packages/account/fmodule-authorization/src/code.ts': 'a customer who leaves the sign-in stays a guest',
  'packages/account/fmodule-notification-center/src/update.ts': 'only marks notifications as read',
  'packages/account/fmodule-profile/src/removal/update.ts': COVERED,
  'packages/account/fmodule-support-contacts/src/chat/update.ts': LOADS,
  'packages/account/smodule-surveys/src/requests.ts': STORED,
  'packages/cart/fmodule-cart-stock-changes/src/update.ts': CONTINUES,
  'packages/catalogue/smodule-product-list-paginator/src/requests.ts': LOADS,
  'packages/checkout/fmodule-checkout/src/placing/complete.ts': STORED,
  'packages/checkout/fmodule-shipping-rate-select/src/post-order.ts': LOADS,
  'packages/goods/fmodule-product-screen/src/offers/requests.ts': LOADS,
  'packages/orders/fmodule-additional-order-product/src/update.ts': CONTINUES,
  'packages/orders/fmodule-change-comment/src/module.ts': STAYS,
  'packages/orders/fmodule-change-phone/src/module.ts': STAYS,
  'packages/orders/fmodule-order-rate/src/combined/requests.ts': CONTINUES,
  'packages/orders/fmodule-order-rate/src/steps/requests.ts': CONTINUES,
  'packages/orders/fmodule-order-tips-transfer/src/effects.ts': STORED,
  'packages/orders/fmodule-order-widgets/src/call-to-partner/module.ts': LOADS,
  'packages/parcels/fmodule-claims-history/src/comment/module.ts': STAYS,
  'packages/payment/fmodule-3d-secure/src/update.ts': STORED,
  'packages/payment/fmodule-bnpl-wait-for-push/src/status.ts': STORED,
  'packages/payment/fmodule-new-card/src/update.ts': LOADS,
  'packages/places/fmodule-address-map/src/order/checks.ts': LOADS,
  'packages/restaurants/fmodule-business-lunch/src/batch/add.ts': COVERED,
  'packages/restaurants/fmodule-business-lunch/src/customization/update.ts': LOADS,
  'packages/restaurants/fmodule-business-lunch/src/list/update.ts': LOADS,
  'packages/restaurants/fmodule-business-lunch/src/settings/update.ts': LOADS,
};

const WRITE = /\bpublicHttpApi\.(?:post|put|patch|delete)\b[^(]*\(/g;
/** With these options, a request reports its result otherwise, or its result doesn't matter. */
const HAS_OTHER_REPORT = /\b(?:ifScreenClosed|isLowPriority|replacesPrevious|queryOptions)\b/;

/** Returns the arguments of the call that start at this position. */
const readArguments = (text: string, start: number): string => {
  let depth = 1;
  let end = start;
  for (; depth > 0 && end < text.length; end++) depth += {'(': 1, ')': -1}[text[end]!] ?? 0;
  return text.slice(start, end);
};

const MODULE_OF_VIEW = /import \{[^}]*\bmoduleDefinition\b[^}]*\} from '(\.[^']*)'/g;

/**
 * Returns the folders of modules, and whether each module ends with its screen. That is true for modules with
 * many instances, class modules and modules that a screen starts.
 */
const findModuleFolders = (sources: Sources): ReadonlyMap<string, boolean> => {
  const moduleFolders = new Map<string, boolean>();
  const all = [...sources.values()].join('\n');
  const files = [...sources].map(([file, text]) => ({folder: path.dirname(file), text}));
  for (const {folder, text} of files)
    for (const [, name] of text.matchAll(/\b(\w+)\.define\(/g))
      moduleFolders.set(
        folder,
        moduleFolders.get(folder) || new RegExp(`\\b${name} = multiModule\\b`).test(all),
      );
  for (const {folder, text} of files) {
    if (/\bextends \w*Module\b/.test(text) && !moduleFolders.has(folder)) moduleFolders.set(folder, true);
    if (!text.includes('connectToRoute(')) continue;
    for (const [, module = ''] of text.matchAll(MODULE_OF_VIEW))
      moduleFolders.set(path.dirname(path.join(folder, module)), true);
  }
  return moduleFolders;
};

/**
 * Returns files with a writing request whose result the customer doesn't learn if they leave the screen too
 * early.
 */
export const findUnreportedRequests = (sources: Sources): readonly string[] => {
  const moduleFolders = findModuleFolders(sources);
  const endsWithPage = (folder: string): boolean =>
    moduleFolders.get(folder) ?? (folder === '.' || endsWithPage(path.dirname(folder)));
  return [...sources].flatMap(([file, text]) => {
    const calls = [...text.matchAll(WRITE)].map(({0: begun, index}) =>
      readArguments(text, index + begun.length),
    );
    return calls.some(call => !HAS_OTHER_REPORT.test(call)) && endsWithPage(path.dirname(file)) ? [file] : [];
  });
};

const ADVICE = `
These files send a request that saves something, but the customer doesn't learn its result after leaving the screen.
Add "ifScreenClosed" to the request: see "Requests" in CONTRIBUTING.md.
If it isn't needed, add the file with the reason to ALLOWED_FILES in scripts/request-results.ts.`;

/** Returns the same kind of result as the tools that `npm run check` runs. */
export const checkRequestResults = async () => {
  const unreported = readFeatures().flatMap(({folder, sources}) =>
    findUnreportedRequests(sources).map(file => path.join(folder, file)),
  );
  const found = compareWithExceptions(unreported, ALLOWED_FILES, ADVICE, 'scripts/request-results.ts');
  return {ok: found.length === 0, output: found.join('\n')};
};

if (require.main === module)
  main(async () => {
    const {ok, output} = await checkRequestResults();
    if (!ok) console.log(output);
    return ok;
  });
