import type {Action, ModelEffects, ModelUpdate} from '@lmco/core-models';
import {batch, createMapper} from '@lmco/core-models';
import {convertDtoToProduct, makeProductDTO} from '@lmco/smodule-products';
import {beforeEach, expect, it, vi} from 'vitest';
import {createAlcoPickupChecker, createPrescriptionDrugPickupChecker} from './checkers';
import {createPickupModule} from './module';

const product = convertDtoToProduct(makeProductDTO({id: 7}));
const navigate = vi.fn();
const {AlcoPickup, PrescriptionDrugPickup} = createPickupModule({
  coreModule: {Services: {navigationService: {navigate}}} as never,
}).Models;

type Host = {readonly packs: number; readonly slice: object};
const host: Host = {packs: 0, slice: {}};
const place = {
  extract: ({slice}: Host) => slice,
  merge: (state: Host, slice: Host['slice']) => ({...state, slice}),
  mapper: createMapper<Action>()('carried') as (action: Action) => Action,
};
const add = vi.fn();
const run = ([state, effects]: ModelUpdate<Host>) => {
  batch([effects as ModelEffects])(vi.fn(), vi.fn());
  return state;
};
beforeEach(() => vi.clearAllMocks());

it.each([
  ['delivery by courier', true, 'BY_COURIER', false],
  ['no delivery method yet', true, undefined, false],
  ['pickup', true, 'PICKUP', true],
  ['delivery by courier, no check needed', false, 'by_courier', true],
])('adds products to an order or asks where to pick them up: %s', (_, isNeeded, kind, isAdded) => {
  const retailer = {id: 6};
  const alcohol = createAlcoPickupChecker(place).withAlcoPickupCheck(
    AlcoPickup.create(),
    (collect, state) => collect({...state, packs: 1}, add, isNeeded, kind, {sourcePickup: 'search'}, true),
    product,
    retailer,
  );
  const pills = createPrescriptionDrugPickupChecker(place).withPrescriptionDrugPickupCheck(
    PrescriptionDrugPickup.create(),
    (collect, state) => collect({...state, packs: 1}, add, isNeeded, kind, true),
    product,
  );
  const after = [alcohol, pills].map(step => run(step(host, {})));
  // A stopped action leaves the same state object.
  expect(after.map(state => (state === host ? 'same' : state.packs))).toEqual(
    isAdded ? [1, 1] : ['same', 'same'],
  );
  expect(add).toHaveBeenCalledTimes(isAdded ? 2 : 0);
  expect(navigate.mock.calls).toEqual(
    isAdded
      ? []
      : [
          [
            'MODAL_ALCO_PICKUP_STORE_SELECT',
            {
              analyticsParams: {sourcePickup: 'search'},
              isPossibleShortWayBack: true,
              productToAdd: product,
              orderRetailer: retailer,
            },
          ],
          [
            'MODAL_DRUG_PICKUP_STORE_SELECT',
            {flags: {productToAdd: product, analyticsParams: {sourcePickup: 'category'}}},
          ],
        ],
  );
});
