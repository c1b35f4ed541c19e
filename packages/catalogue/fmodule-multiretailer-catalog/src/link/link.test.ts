import {asModuleId} from '@lmco/core-runtime';
import {instanceModuleId as adultId} from '@lmco/smodule-adult';
import {instId as orderId} from '@lmco/smodule-current-order';
import {parseDeepLink} from '@lmco/smodule-root';
import type {Category, TaxonsEntry} from '@lmco/smodule-taxons';
import {listTaxons, instId as taxonsId} from '@lmco/smodule-taxons';
import {describe, expect, it} from 'vitest';
import {categoryLinkHandler} from './deeplink';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {update} from './update';

const customerLocation = {lat: 56.3, lon: 44};
const otherLocation = {lat: 55, lon: 37};
const category = (id: number, fields: Partial<Category> = {}): Category => ({
  id,
  name: 'Полка',
  productsCount: 3,
  ...fields,
});
const wine = {title: 'Алкоголь', type: 'alcohol'} as const;
const taxons = listTaxons([category(11), category(22, {requirements: [wine]})]);
const loaded = (coords = customerLocation): TaxonsEntry => ({type: 'loaded', data: {taxons, coords}});
const entryOf = (type: 'loading' | 'failed' | 'empty', coords = customerLocation): TaxonsEntry => ({
  type,
  data: {coords},
});

type World = {
  readonly at?: object | undefined;
  readonly entry?: TaxonsEntry;
  readonly isAgeConfirmed?: boolean;
  readonly categoryId?: string;
  readonly routes?: readonly object[];
};

const inWorld = (world: World) => {
  const {
    at = customerLocation,
    entry,
    isAgeConfirmed = false,
    categoryId = '11',
    routes = [{name: 'StoreScreen'}],
  } = world;
  const states = new Map<string, unknown>([
    [orderId, {type: 'Ready', data: {lastShipAddress: 'at' in world ? world.at : at}}],
    [taxonsId, {data: new Map(entry ? [['supermarket', entry]] : [])}],
    [adultId, {isAgeConfirmed}],
  ]);
  return {
    id: asModuleId('link'),
    flags: {label: 'supermarket', categoryId},
    state: {get: (id: string) => states.get(id)},
    navigationRootState: {routes},
  } as never;
};

const fresh: State = {isCartServiceEnabled: false};
const changed = msgs.CurrentOrderUpdated(0);

/** Returns the names of the effects in their order. */
const getEffectNames = (effects: unknown): readonly string[] =>
  [
    ...JSON.stringify(effects).matchAll(
      /START_LOADING_TAXONS|PROCESS_BY_HANDLER_(?:START|END)|AdultUpdated|effects\/reset|dispose/gi,
    ),
  ].map(([name]) => name.toLowerCase().replace(/.*[_/]/, ''));

const step = (world: World, state = fresh, msg: Msg = changed) => {
  const [after, effects] = update(msg, state, inWorld(world));
  return {after, effects, does: [...new Set(getEffectNames(effects))]};
};

describe('a link to a category of all stores', () => {
  it('waits until the address is known', () => {
    for (const at of [undefined, {lat: 0, lon: 0}]) expect(step({at}).does).toEqual([]);
  });

  it('requests the categories once for each address, and reports one running process', () => {
    const first = step({});
    expect(first.does).toEqual(['taxons', 'start']);
    expect(step({}, first.after).does).toEqual([]);
    expect(step({entry: entryOf('loading')}, first.after).does).toEqual([]);
    const afterMove = step({at: otherLocation, entry: loaded()}, first.after);
    expect(afterMove.does).toEqual(['taxons']);
    expect(step({at: otherLocation, entry: loaded(otherLocation)}, afterMove.after).does).toEqual([
      'end',
      'reset',
      'dispose',
    ]);
  });

  it.each([
    ['had failed to load before the link was opened', entryOf('failed'), ['taxons', 'start']],
    ['were loaded for another location', loaded(otherLocation), ['taxons', 'start']],
    ['another module is loading', entryOf('loading'), []],
    ['are empty, because no store delivers there', entryOf('empty'), ['end', 'dispose']],
  ])('handles categories that %s', (_, entry, expected) => expect(step({entry}).does).toEqual(expected));

  it('ends when its own request fails', () =>
    expect(step({entry: entryOf('failed')}, {...fresh, requestedLocation: customerLocation}).does).toEqual([
      'end',
      'dispose',
    ]));

  it('opens the products of all stores above the first screen', () => {
    const {effects} = step({
      entry: loaded(),
      routes: [{name: 'StoreScreen', key: 'main'}, {name: 'HomeTabs'}],
    });
    const text = JSON.stringify(effects);
    expect(text).toContain('"index":1,"routes":[{"name":"StoreScreen","key":"main"},{"key":"link"');
    expect(text).toContain(
      '"storeId":0,"label":"supermarket","lat":56.3,"lon":44,"shippingMethod":"by_courier","taxonId":11',
    );
    expect(step({entry: loaded(), routes: []}).does).toEqual(['end', 'dispose']);
  });

  it('asks for the age once, and doesn’t open unless it is confirmed', () => {
    const world = {entry: loaded(), categoryId: '22'};
    const askingAge = step(world);
    expect(askingAge.does).toEqual(['end', 'adultupdated']);
    expect(step(world, askingAge.after).does).toEqual([]);
    const answered = msgs.AdultUpdated(0);
    expect(step(world, askingAge.after, answered).does).toEqual(['dispose']);
    expect(step({...world, isAgeConfirmed: true}, askingAge.after, answered).does).toEqual([
      'reset',
      'dispose',
    ]);
  });

  it.each([
    ['?label=supermarket&category_id=11', true],
    ['?label=supermarket&category_id=milk', false],
    ['?category_id=11', false],
  ])('opens the category only if the link has a label and a numeric id: %s', (query, isRead) => {
    const data = {deeplink: parseDeepLink(`torven://ght_crosscategory_landing${query}`)} as never;
    const effects = categoryLinkHandler.wakeUp(inWorld({}), {type: 'deeplink', data});
    expect(JSON.stringify(effects).includes('"flags":{"label":"supermarket","categoryId":"11"}')).toBe(
      isRead,
    );
  });
});
