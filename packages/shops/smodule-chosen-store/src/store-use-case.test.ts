import {translate} from '@lmco/core-translation';
import {expect, it} from 'vitest';
import {mapChosenStore} from './records';
import type {PublicState} from './state';
import {createStoresContainer} from './store-use-case';

const store = mapChosenStore({
  id: 5,
  vertical: 'grocery',
  retailer: {id: 1, name: 'Бодрый барсук', slug: 'barsuk', available: true},
  nextDelivery: {kind: 'on_demand'},
  deliveryForecastText: '30–45 мин',
  promoShield: null,
});

it('starts without a chosen store, and describes the delivery time of a store', () => {
  const empty: PublicState = {lastChosenStores: {}};
  let state: PublicState = {...empty, chosenStoreId: 7};
  const {storeUseCase} = createStoresContainer({
    translate,
    savedPickupStoreIdRepository: 'repository',
    chosenStoreService: {
      state: {deref: () => state},
      resetChosenStoreId: () => {
        state = empty;
      },
    },
  });
  expect(state).toBe(empty);
  const {getDeliveryInfo} = storeUseCase.storeDeliveryInfoUseCase;
  expect(getDeliveryInfo()).toBe('');
  state = {...empty, chosenStore: store, lastChosenStores: {5: store}};
  expect([getDeliveryInfo(), getDeliveryInfo(5), getDeliveryInfo(6)]).toEqual([
    'Бодрый барсук: 30–45 мин',
    'Бодрый барсук: 30–45 мин',
    '',
  ]);
  expect(storeUseCase.savedPickupStoreIdRepository).toBe('repository');
});
