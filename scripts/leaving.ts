import path from 'node:path';
import {main} from './run';
import {compare, readFeatures, type Sources} from './saving';

const ASKS = 'it only asks';
const GOES_ON = 'its module goes on without the page, and tells';
const KEPT = 'the device keeps it until the service has answered';
const COVERED = 'a loader lies over the page until the answer is there';
const STAYS = 'the page stays until the answer is there';

/**
 * Files with requests that may end without a message after the customer has left the screen, and the reason
 * why that is fine.
 */
const TOLD_OTHERWISE: Readonly<Record<string, string>> = {
  'packages/account/fmodule-authorization/src/code.ts': 'who leaves the sign-in stays a guest',
  'packages/account/fmodule-notification-center/src/update.ts': 'it only notes what was read',
  'packages/account/fmodule-profile/src/removal/update.ts': COVERED,
  'packages/account/fmodule-support-contacts/src/chat/update.ts': ASKS,
  'packages/account/smodule-surveys/src/requests.ts': KEPT,
  'packages/cart/fmodule-cart-stock-changes/src/update.ts': GOES_ON,
  'packages/catalogue/smodule-product-list-paginator/src/requests.ts': ASKS,
  'packages/checkout/fmodule-checkout/src/placing/complete.ts': KEPT,
  'packages/checkout/fmodule-shipping-rate-select/src/post-order.ts': ASKS,
  'packages/goods/fmodule-product-screen/src/offers/requests.ts': ASKS,
  'packages/orders/fmodule-additional-order-product/src/update.ts': GOES_ON,
  'packages/orders/fmodule-change-comment/src/module.ts': STAYS,
  'packages/orders/fmodule-change-phone/src/module.ts': STAYS,
  'packages/orders/fmodule-order-rate/src/combined/requests.ts': GOES_ON,
  'packages/orders/fmodule-order-rate/src/steps/requests.ts': GOES_ON,
  'packages/orders/fmodule-order-tips-transfer/src/effects.ts': KEPT,
  'packages/orders/fmodule-order-widgets/src/call-to-partner/module.ts': ASKS,
  'packages/parcels/fmodule-claims-history/src/comment/module.ts': STAYS,
  'packages/payment/fmodule-3d-secure/src/update.ts': KEPT,
  'packages/payment/fmodule-bnpl-wait-for-push/src/status.ts': KEPT,
  'packages/payment/fmodule-new-card/src/update.ts': ASKS,
  'packages/places/fmodule-address-map/src/order/checks.ts': ASKS,
  'packages/restaurants/fmodule-business-lunch/src/batch/add.ts': COVERED,
  'packages/restaurants/fmodule-business-lunch/src/customization/update.ts': ASKS,
  'packages/restaurants/fmodule-business-lunch/src/list/update.ts': ASKS,
  'packages/restaurants/fmodule-business-lunch/src/settings/update.ts': ASKS,
};

const WRITE = /\bpublicHttpApi\.(?:post|put|patch|delete)\b[^(]*\(/g;
/** With these options, a request reports its result otherwise, or its result doesn't matter. */
const NEEDS_NO_END = /\b(?:ifScreenClosed|isLowPriority|replacesPrevious|queryOptions)\b/;

/** Returns the arguments of the call that start at this position. */
const readCall = (text: string, start: number): string => {
  let depth = 1;
  let end = start;
  for (; depth > 0 && end < text.length; end++) depth += {'(': 1, ')': -1}[text[end]!] ?? 0;
  return text.slice(start, end);
};

const VIEWED = /import \{[^}]*\bmoduleDefinition\b[^}]*\} from '(\.[^']*)'/g;

/**
 * Returns the folders of modules, and whether each module ends with its screen. That is true for modules with
 * many instances, class modules and modules that a screen starts.
 */
const findHomes = (sources: Sources): ReadonlyMap<string, boolean> => {
  const homes = new Map<string, boolean>();
  const all = [...sources.values()].join('\n');
  const files = [...sources].map(([file, text]) => ({home: path.dirname(file), text}));
  for (const {home, text} of files)
    for (const [, name] of text.matchAll(/\b(\w+)\.define\(/g))
      homes.set(home, homes.get(home) || new RegExp(`\\b${name} = multiModule\\b`).test(all));
  for (const {home, text} of files) {
    if (/\bextends \w*Module\b/.test(text) && !homes.has(home)) homes.set(home, true);
    if (!text.includes('connectToRoute(')) continue;
    for (const [, module = ''] of text.matchAll(VIEWED))
      homes.set(path.dirname(path.join(home, module)), true);
  }
  return homes;
};

/**
 * Returns files with a writing request whose result the customer doesn't learn if they leave the screen too
 * early.
 */
export const findUntold = (sources: Sources): readonly string[] => {
  const homes = findHomes(sources);
  const endsWithPage = (folder: string): boolean =>
    homes.get(folder) ?? (folder === '.' || endsWithPage(path.dirname(folder)));
  return [...sources].flatMap(([file, text]) => {
    const calls = [...text.matchAll(WRITE)].map(({0: begun, index}) => readCall(text, index + begun.length));
    return calls.some(call => !NEEDS_NO_END.test(call)) && endsWithPage(path.dirname(file)) ? [file] : [];
  });
};

const ADVICE = `
Who has decided something and closes the page before the answer hears of its failure wherever they are: 'ifScreenClosed' of the request
says what. Where nobody has decided anything, or somebody else tells them, scripts/leaving.ts says why.`;

/** Returns the same kind of result as the tools that `npm run check` runs. */
export const checkLeaving = async () => {
  const untold = readFeatures().flatMap(({folder, sources}) =>
    findUntold(sources).map(file => path.join(folder, file)),
  );
  const found = compare(untold, TOLD_OTHERWISE, ADVICE, 'scripts/leaving.ts');
  return {ok: found.length === 0, output: found.join('\n')};
};

if (require.main === module)
  main(async () => {
    const {ok, output} = await checkLeaving();
    if (!ok) console.log(output);
    return ok;
  });
