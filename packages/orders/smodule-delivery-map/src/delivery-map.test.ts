import {runtime} from '@lmco/core-models';
import {afterEach, beforeEach, expect, it, vi} from 'vitest';
import {getRouteParts, getStops, selectScreenData} from './markers';
import {createDGisDeliveryMapEffects, createDGisDeliveryMapModelFactory} from './model';
import type {MapParams} from './repository';
import {createDGisDeliveryMapHandler, createDGisDeliveryMapRepository} from './repository';
import type {DeliveryMapState} from './state';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const here = {shipment: {lat: 56, lon: 45}, ttl: 15};

const follow = async (answers: readonly unknown[], params: Partial<MapParams> = {}) => {
  const get = vi.fn(async () => {
    const answer = answers[Math.min(get.mock.calls.length, answers.length) - 1];
    if (answer instanceof Error) throw answer;
    return answer;
  });
  const repository = createDGisDeliveryMapRepository(createDGisDeliveryMapHandler({get}));
  const {init, update} = createDGisDeliveryMapModelFactory(
    createDGisDeliveryMapEffects(repository, () => {}),
  )({
    shipmentNumber: 'C1-2',
    shipmentState: 'shipping',
    isNeedFetchCourierData: true,
    ...params,
  });
  const states: DeliveryMapState[] = [];
  const running = runtime(init, update, state => void states.push(state));
  await vi.advanceTimersByTimeAsync(0);
  return {get, states, end: running.dispose, last: () => states.at(-1)!};
};

it('polls as often as the server wants, and stops when the map is gone', async () => {
  const {get, last, end} = await follow([here, {...here, ttl: 0}]);
  expect(last()).toMatchObject({type: 'Loaded', data: here});
  await vi.advanceTimersByTimeAsync(14_999);
  expect(get).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1);
  expect(get).toHaveBeenCalledTimes(2);
  // A pause of 0 seconds would cause endless requests.
  await vi.advanceTimersByTimeAsync(29_999);
  expect(get).toHaveBeenCalledTimes(2);
  end();
  await vi.advanceTimersByTimeAsync(120_000);
  expect(get).toHaveBeenCalledTimes(2);
});

it('keeps the last known position while the server doesn’t respond', async () => {
  const {last, end} = await follow([here, new Error('lost'), {shipment: 'nonsense'}, here]);
  await vi.advanceTimersByTimeAsync(15_000);
  expect(last()).toMatchObject({type: 'Error', data: here});
  await vi.advanceTimersByTimeAsync(15_000);
  expect(last()).toMatchObject({type: 'Error', data: here});
  await vi.advanceTimersByTimeAsync(15_000);
  expect(last().type).toBe('Loaded');
  end();
});

it.each([[{isNeedFetchCourierData: false}], [{shipmentState: undefined}], [{shipmentNumber: ''}]])(
  'sends nothing for %o',
  async params => {
    const {get, end} = await follow([here], params);
    await vi.advanceTimersByTimeAsync(120_000);
    expect(get).not.toHaveBeenCalled();
    end();
  },
);

const point = (kind: string, lat: number, status = 'next') => ({kind, status, location: {lat, lon: 45}});

it('lists the courier after both ends of the route, faded while the position is uncertain', () => {
  const ends = [point('store', 55), point('home', 57), {kind: 'home'}];
  const show = (type: DeliveryMapState['type'], prevType?: DeliveryMapState['type'], isRestaurant = false) =>
    selectScreenData(
      {type, data: {courierLocation: here, prevType}},
      {isRestaurant, shipmentState: 'shipping'},
      ends,
    ).markers.map(marker => marker.type);
  expect(show('Loaded')).toEqual(['store', 'home', 'courier']);
  expect(show('Loading', 'Loaded')).toContain('courier');
  expect(show('Loading', 'Error')).toContain('courierInactive');
  expect(show('Error', undefined, true)).toContain('courierInactiveRte');
  const {hasCourierLocation, markers} = selectScreenData(
    {type: 'Loaded', data: {courierLocation: {shipment: {lat: 0, lon: 45}}}},
    {isRestaurant: false, shipmentState: 'shipping'},
    ends,
  );
  expect([hasCourierLocation, markers.length]).toEqual([false, 3]);
});

it('splits the route at the position of the courier', () => {
  const points = [
    point('store', 55, 'passed'),
    point('turn', 55.5, 'passed'),
    point('turn', 56.5),
    point('home', 57),
  ];
  const way = getRouteParts({...here, points});
  expect(way?.passed.map(({lat}) => lat)).toEqual([55, 55.5, 56]);
  expect(way?.ahead.map(({lat}) => lat)).toEqual([56, 56.5, 57]);
  expect(getRouteParts({points})).toBeUndefined();
});

it('marks the stops before the customer, and the one that the courier is heading for', () => {
  const points = [
    point('store', 55, 'passed'),
    point('stop', 55.3, 'passed'),
    point('turn', 55.5),
    {...point('stop', 56), name: '2'},
    point('stop', 56.5),
    {kind: 'stop'},
    {location: {lat: 56.7, lon: 45}},
    point('home', 57),
  ];
  expect(
    getStops({...here, points}).map(({lat, name, isPassed, isNext}) => [lat, name, isPassed, isNext]),
  ).toEqual([
    [55.3, '', true, false],
    [56, '2', false, true],
    [56.5, '', false, false],
  ]);
  expect(getStops(here)).toEqual([]);
});
