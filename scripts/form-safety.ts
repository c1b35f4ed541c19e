import {readdirSync, readFileSync} from 'node:fs';
import path from 'node:path';
import {findPackages} from './packages.mts';
import {main, root} from './run';

/** Controls that the customer can change, recognised by their component or by a prop. */
const FIELD =
  /\b(?:onChangeText|onValueChange|aria-checked)=|<(?:Chip|ChoiceTile|Counter|LineControlRadio|RadioRow|Rate|Slider|SMSCode)\b/;
/** The button of a form shows a loader while the form is being sent. */
const SAVE_BUTTON =
  /<\w*Button\w*(?:(?!<|\/>)[\s\S])*?\bisLoading=|(?<!readonly )\bisLoading:\s(?!boolean)|\busePressWithAgreedSum\(/;
const LOCK = /<LockWhileSaving\b/;
const WRITE = /\bpublicHttpApi\.(?:post|put|patch|delete)\(/;
const WAITS_FOR_PREVIOUS = /\bwaitsForPrevious: true\b/;

/** Files where another solution exists, or where there is no problem, with the reason. */
const ALLOWED_FORMS: Readonly<Record<string, string>> = {
  'packages/account/fmodule-authorization/src/code.ts':
    'a loader covers the field, and a new code starts a new check',
  'packages/account/fmodule-notification-center/src/update.ts': 'its tabs only filter the notifications',
  'packages/account/smodule-surveys/src/requests.ts': 'the answers are sent after the last question',
  'packages/cart/bundle-cart-cart-service-cart/src/rows/tab-content.tsx':
    'the cart sends one change after the other',
  'packages/checkout/fmodule-checkout/src/screen/checkout-screen.tsx': 'the next steps cover the screen',
  'packages/checkout/fmodule-shipping-rate-select/src/views/rates.tsx': 'the checkout saves the choice',
  'packages/company/fmodule-b2b-top-up/src/views/lx-requisites-screen.tsx':
    'the customer can change nothing on this screen',
  'packages/company/smodule-b2b-representatives/src/effects.ts': 'the screens that contain the list lock it',
  'packages/goods/fmodule-favorites/src/wishlist/removal.ts':
    'a removed product disappears from the list at once',
  'packages/goods/fmodule-product-feedback/src/views/own-review.tsx': 'a press on the stars opens the form',
  'packages/goods/fmodule-product-screen/src/offers/requests.ts': 'only loads data',
  'packages/goods/fmodule-products-feedback/src/update.ts':
    'the rating is sent after a pause without presses',
  'packages/orders/fmodule-change-shipping-rate/src/views/compare-modal.tsx':
    'the customer can change nothing on this screen',
  'packages/payment/fmodule-new-card-creation/src/views/new-card-creation-screen.tsx':
    'a loader replaces the form',
  'packages/places/fmodule-address-map/src/views/address-finder.tsx':
    'the field is locked together with the map',
  'packages/places/fmodule-pickup-map/src/views/pickup-map-screen.tsx':
    'the loader means that the location is being found',
  'packages/restaurants/fmodule-business-lunch/src/customization/views/customization-screen.tsx':
    'the loader means that dishes are loading',
  'packages/restaurants/fmodule-business-lunch/src/list/views/list-screen.tsx':
    'the loader means that dishes are loading',
  'packages/restaurants/fmodule-business-lunch/src/options/views/options-screen.tsx':
    'the loader means that options are loading',
};

/** Text fields that the customer fills in. Search fields are other components. */
const TEXT_INPUT = /<(?:Input(?:Outlined)?|PhoneInput)\b/;
const KEEPS_INPUT = /\buse(?:StoredDraft|Unsaved(?:State)?Warning)\b/;

const SHORT_INPUT = 'a number, a code or a sum, which is quickly typed again';

/** Packages whose input may be lost or is kept in another way, with the reason. */
const ALLOWED_LOSSES: Readonly<Record<string, string>> = {
  'packages/account/fmodule-authorization': SHORT_INPUT,
  'packages/benefits/fmodule-promocodes': SHORT_INPUT,
  'packages/benefits/fmodule-retailer-card-operations': SHORT_INPUT,
  'packages/checkout/fmodule-checkout': 'the text is saved to the order',
  'packages/company/fmodule-b2b-documents': SHORT_INPUT,
  'packages/company/fmodule-b2b-registration': SHORT_INPUT,
  'packages/company/fmodule-b2b-requisites': 'the text is restored when the customer returns',
  'packages/company/fmodule-b2b-top-up': SHORT_INPUT,
  'packages/company/smodule-b2b-company-contacts': 'the text is restored when the customer returns',
  'packages/kit/smodule-form': 'the forms that use these fields keep the input',
  'packages/orders/fmodule-order-tips-transfer': SHORT_INPUT,
  'packages/system/fmodule-debug-panel': 'customers never see this panel',
};

/** The files of one package: source code by relative path. */
export type Sources = ReadonlyMap<string, string>;

const IMPORT = /from '(\.[^']*)'/g;

const importsOf = (sources: Sources, file: string): readonly string[] =>
  [...(sources.get(file) ?? '').matchAll(IMPORT)].flatMap(([, target = '']) => {
    const view = `${path.join(path.dirname(file), target)}.tsx`;
    return sources.has(view) ? view : [];
  });

const collectAll = (file: string, next: (file: string) => readonly string[]): readonly string[] => {
  const found = new Set([file]);
  for (const one of found) for (const other of next(one)) found.add(other);
  return [...found];
};

const createFileTools = (sources: Sources) => {
  const views = [...sources.keys()].filter(file => file.endsWith('.tsx'));
  const down = (file: string) => importsOf(sources, file);
  const up = (file: string) => views.filter(view => down(view).includes(file));
  const has = (files: readonly string[], sign: RegExp) =>
    files.some(file => sign.test(sources.get(file) ?? ''));
  return {views, down, up, has};
};

const EXPORT = /export \{([^}]*)\} from '(\.[^']*)'/g;

/**
 * Returns patterns for imports of this package's components that contain fields without `LockWhileSaving`. The
 * screens that use them must add it.
 */
export const findExportedFields = (owner: string, sources: Sources): readonly string[] => {
  const {down, has} = createFileTools(sources);
  return [...(sources.get('views.ts') ?? '').matchAll(EXPORT)].flatMap(([, names = '', target = '']) => {
    const drawn = collectAll(`${path.join(target)}.tsx`, down);
    if (!has(drawn, FIELD) || has(drawn, LOCK)) return [];
    return String.raw`import \{[^}]*\b(?:${names.match(/\b[A-Z]\w*/g)?.join('|')})\b[^}]*\} from '@lmco/${owner}/views'`;
  });
};

/**
 * Returns the forms of a package that can be changed while they are being sent. A form is the smallest
 * component that contains both fields and a button with a loader. Also returns files with requests that save
 * a single choice at once without `waitsForPrevious`.
 */
export const findUnlockedForms = (
  sources: Sources,
  exportedFields: readonly string[] = [],
): readonly string[] => {
  const {views, down, up, has} = createFileTools(sources);
  const field = new RegExp([FIELD.source, ...exportedFields].join('|'));
  const isForm = (file: string) => [field, SAVE_BUTTON].every(sign => has(collectAll(file, down), sign));
  const forms = views.filter(file => isForm(file) && !down(file).some(isForm));
  if (forms.length > 0)
    return forms.filter(file => !has([...collectAll(file, down), ...collectAll(file, up)], LOCK));
  const writes = [...sources.keys()].filter(file => has([file], WRITE));
  return has(views, FIELD) && !has(writes, WAITS_FOR_PREVIOUS) ? writes : [];
};

/** Whether a package has text input that is lost without a question when its screen closes. */
export const losesInput = (sources: Sources): boolean => {
  const {views, has} = createFileTools(sources);
  return has(views, TEXT_INPUT) && !has(views, KEEPS_INPUT);
};

const isFeature = (owner: string): boolean => !/^(core|utils|effects|dsgn)-/.test(owner);

const readSources = (folder: string): Sources =>
  new Map(
    readdirSync(path.join(root, folder), {recursive: true, encoding: 'utf8'})
      .filter(file => /\.tsx?$/.test(file) && !/\.test\.tsx?$/.test(file))
      .map(file => [file, readFileSync(path.join(root, folder, file), 'utf8')]),
  );

export const readFeatures = () =>
  [...findPackages()]
    .filter(([owner]) => isFeature(owner))
    .map(([owner, folder]) => ({owner, folder, sources: readSources(folder)}));

const ADVICE = `
In these files, the customer can change a field or a choice while it is being saved.
The screen then shows something else than the server has.
- If a button saves the form, put its fields into <LockWhileSaving isSaving={…}>.
- If each choice is saved at once, add "waitsForPrevious: true" to the request.
If neither is needed, add the file with the reason to ALLOWED_FORMS in scripts/form-safety.ts.`;

const KEEP_ADVICE = `
These packages lose the typed text if the screen is closed or reloaded.
- "useUnsavedWarning" asks before the screen closes.
- "useStoredDraft" restores the text after a reload.
If neither is needed, add the package with the reason to ALLOWED_LOSSES in scripts/form-safety.ts.`;

/** Returns the problems that aren't exceptions, and the exceptions that are no longer needed. */
export const compareWithExceptions = (
  found: readonly string[],
  reasons: Readonly<Record<string, string>>,
  advice: string,
  file = 'scripts/form-safety.ts',
) => {
  const lines = [
    ...found.filter(place => !(place in reasons)),
    ...Object.keys(reasons)
      .filter(place => !found.includes(place))
      .map(place => `${file}: remove the exception for ${place}. It is no longer needed.`),
  ];
  return lines.length > 0 ? [...lines, advice] : [];
};

/** Returns the same kind of result as the tools that `npm run check` runs. */
export const checkForms = async () => {
  const packages = readFeatures();
  const exportedFields = packages.flatMap(({owner, sources}) => findExportedFields(owner, sources));
  const unlocked = packages.flatMap(({folder, sources}) =>
    findUnlockedForms(sources, exportedFields).map(file => path.join(folder, file)),
  );
  const losing = packages.filter(({sources}) => losesInput(sources)).map(({folder}) => folder);
  const found = [
    ...compareWithExceptions(unlocked, ALLOWED_FORMS, ADVICE),
    ...compareWithExceptions(losing, ALLOWED_LOSSES, KEEP_ADVICE),
  ];
  return {ok: found.length === 0, output: found.join('\n')};
};

if (require.main === module)
  main(async () => {
    const {ok, output} = await checkForms();
    if (!ok) console.log(output);
    return ok;
  });
