import {createStore} from '@lmco/core-models';
import {expect, it, vi} from 'vitest';
import {
  createMainStoreStackModule,
  restaurantListSelect,
  restaurantSelect,
  restaurantsShelfEndReachedWithoutVisit,
} from './model';

it('remembers what the customer has opened, and asks for feedback if that was nothing', () => {
  const start = vi.fn();
  const {Models} = createMainStoreStackModule({userFeedbackService: {start}});
  const {init, update} = Models.StoreScreenModel.create({analyticsParams: {source: 'deeplink'}});
  const {state, dispatch} = createStore(init, update);
  dispatch(restaurantsShelfEndReachedWithoutVisit());
  expect(start).toHaveBeenCalledExactlyOnceWith({id: 'RTE_SCROLL_DROP'});
  dispatch(restaurantSelect());
  dispatch(restaurantListSelect());
  expect(state.deref().data).toMatchObject({
    analyticsParams: {source: 'deeplink'},
    uxFeedback: {hasOpenedRestaurantPage: true, hasOpenedRestaurantListingPage: true},
  });
});
