import {expect, it} from 'vitest';
import {findForbiddenPatterns} from './forbidden-patterns';

it.each([
  ['class Cart extends BaseModule {}', 'a class module'],
  ["import {\n  createSignal,\n  next,\n} from '@lmco/core-runtime';", 'a signal outside a module'],
  ["import type {Atom} from '@lmco/core-models';", 'a model, an atom or a query'],
  ["import {apiClient, Paths} from '@lmco/smodule-http';", 'the old HTTP client'],
  ['const answer = await fetch(url);', 'a request without the HTTP module'],
  ["import {makeFunctionEffect} from '@lmco/core-runtime';", 'an effect that is a function'],
  ['const url = product.images[0]?.smallUrl;', 'a photo without the age check'],
  [
    'publicHttpApi.put({path, requestId: id, replacesPrevious: true, invoker: {moduleId}})',
    'a saving request with `replacesPrevious`',
  ],
  [
    'runAfterLateFeatures(() => {\n  if (isOver) return;\n  void badges.spawn().then(show);\n});',
    'an instance that a view starts itself',
  ],
  ['put({path: Paths.changeCartStore(uuid)})', "a change of the cart's address or store without a question"],
  ['const order = z.parse(OrderSchema, answer);', 'a response that is parsed too strictly'],
  [
    'export const selectIsCodeChanging = (from: StateSource): boolean => codes.read(from)?.isChanging ?? false;',
    'a selector that reports "not busy" before its module runs',
  ],
  ['<ScrollView onScroll={save} scrollEventThrottle={100} />', 'a `scrollEventThrottle` above 16'],
  ['post({path: payPath(id), data: {total: debt as Agreed}})', 'a cast to `Agreed`'],
  ['usePressWithAgreedSum({shown, onPress, isSending, isOwnChange: true})', '`isOwnChange: true`'],
  [
    'post({path: payPath(id), body: stringifyJSON({toolId, total}), invoker})',
    'a total in a request body that is a text',
  ],
  [
    'const sum = amounts.reduce((all, one) => all + Math.round(one * 100), 0) / 100;',
    'a sum of roubles with fractions',
  ],
  ['<Text>{format(sum)}\\u00a0₽</Text>', 'a price that is formatted by hand'],
  ['await new Promise<void>(resolve => setTimeout(resolve, pause));', 'a delay with `setTimeout`'],
  [
    'const photo = useMemo(\n  () => (url ? {uri: getSizedImageUrl(url, SIDE)} : undefined),\n  [url],\n);',
    'a memoized image source',
  ],
  [
    "import {next} from '@lmco/core-runtime';\nimport {Paths} from '@lmco/smodule-http';\nrefetch();",
    undefined,
  ],
  ['export const isSaving = ({type, data}: State) => type === "Ready" && data.isSaving === true;', undefined],
])('%j contains the forbidden pattern: %s', (text, name) =>
  expect(findForbiddenPatterns(text)).toEqual(name ? [name] : []),
);
