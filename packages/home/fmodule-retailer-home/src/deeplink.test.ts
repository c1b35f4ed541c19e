import {none} from '@lmco/core-runtime';
import {expect, it, vi} from 'vitest';
import {handleDeeplinks} from './deeplink';

const known = vi.hoisted(() => ({address: null as object | null}));
vi.mock('@lmco/smodule-current-order', async original => ({
  ...(await original<object>()),
  getLastShippingAddress: () => known.address,
}));

const open = (...pathFragments: readonly string[]) =>
  handleDeeplinks.wakeUp(
    {currentRoute: undefined} as never,
    {type: 'deeplink', data: {deeplink: {pathFragments, query: {}}}} as never,
  );

it.each([[['retailer']], [['retailer', '']], [['retailer', '15', 'product', '777']], [['cart', '15']]])(
  'ignores the path %j',
  path => {
    known.address = {lat: 1};
    expect(open(...path)).toEqual(none());
  },
);

it('selects the retailer’s store at the address, and asks for an address if there is none', () => {
  known.address = {lat: 1};
  expect(JSON.stringify(open('retailer', '15', 'anything'))).toContain('"retailerId":"15"');
  known.address = null;
  expect(JSON.stringify(open('retailer', '15'))).toContain('HandleStartup');
});
