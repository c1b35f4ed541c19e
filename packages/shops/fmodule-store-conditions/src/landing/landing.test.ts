import type {Env} from '@lmco/core-runtime';
import type {DeeplinkEventData} from '@lmco/smodule-root';
import {expect, it, vi} from 'vitest';
import {deeplinkHandler} from './deeplink';
import type {Flags} from './ids';
import {checkLink} from './links';
import {msgs} from './messages';
import {init, update} from './update';

const configuration = vi.hoisted(() => ({page: undefined as string | undefined}));
vi.mock('@lmco/smodule-app-config', async original => ({
  ...(await original<object>()),
  getAppConfigFromEnv: () => ({mobileExtend: {deliveryAndPaymentsLanding: configuration.page}}),
}));

const readLink = (page: string | undefined, flags?: Flags) => {
  configuration.page = page;
  return init({flags} as Env<Flags | undefined>)[0].link;
};

it('shows the page from the configuration at the requested section', () => {
  const page = 'https://torven.example/delivery';
  expect(readLink(page)).toBe(`${page}?mobile=true&ios=false`);
  expect(readLink(page, {anchor: 'цены&ios=true'})).toBe(
    `${page}?anchor=%D1%86%D0%B5%D0%BD%D1%8B%26ios%3Dtrue&mobile=true&ios=false`,
  );
  expect(readLink(undefined)).toBeUndefined();
  expect(readLink('http://torven.example/delivery')).toBeUndefined();
});

it.each([
  ['https://torven.example/delivery?anchor=price#price', {isPressed: false, opensHere: true}],
  ['https://bank.example', {isPressed: true, opensHere: true}],
  // The local service, and a URL that only looks like it.
  ['http://127.0.0.1:4010/site/delivery', {isPressed: true, opensHere: true}],
  ['http://127.0.0.1:4010@bank.example/', {isPressed: true, opensHere: false}],
  ['http://bank.example', {isPressed: true, opensHere: false}],
  ['javascript:alert(1)', {isPressed: true, opensHere: false}],
  ['file:///etc/hosts', {isPressed: true, opensHere: false}],
])('opens only safe links: %s', (url, expected) => {
  expect(checkLink(url, 'https://torven.example/delivery?mobile=true')).toEqual(expected);
});

it('handles only links of its own kind', () => {
  const open = (kind: string, query: Record<string, string>) =>
    JSON.stringify(
      deeplinkHandler.wakeUp({} as Env, {
        type: 'deeplink',
        data: {deeplink: {pathFragments: [kind], query}} as unknown as DeeplinkEventData,
      }),
    );
  expect(open('delivery_and_payments', {anchor: 'a%20b'})).toContain('{"flags":{"anchor":"a b"}}');
  expect(open('delivery_and_payments', {})).toContain('"params":{"flags":{}}');
  expect(open('delivery', {})).toBe('[]');
});

it('explains payment in instalments on the app’s own screen', () => {
  const press = (url: string) => JSON.stringify(update(msgs.interceptPress({url}), {}, {} as never)[1]);
  expect(press('https://torven.example/landings/bnpl?a=1')).toMatch(
    /MODAL_BNPL_INSTALLMENT_INFO.*"source":"lk"/,
  );
  expect(press('https://torven.example/landings/prime')).toBe('[]');
});
