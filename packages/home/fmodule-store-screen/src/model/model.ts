import {createAction, defineModel, next} from '@lmco/core-models';
import {models} from '@lmco/core-runtime';
import type {UserFeedbackService} from '@lmco/smodule-user-feedback';
import {ECampaign} from '@lmco/smodule-user-feedback';
import type {InitialParams, StoreScreenState} from './state';
import {getInitialState, updateHasOpenedRestaurantListingPage, updateHasOpenedRestaurantPage} from './state';

export const restaurantSelect = createAction('restaurantSelect');
export const restaurantListSelect = createAction('restaurantListSelect');
export const restaurantsShelfEndReachedWithoutVisit = createAction('restaurantsShelfEndReachedWithoutVisit');

type Services = {readonly userFeedbackService: UserFeedbackService};

export const createStoreScreenEffects = ({userFeedbackService}: Services) => ({
  /** Asks customers who have looked through all restaurants and opened none for the reason. */
  restaurantsShelfEndWithoutClickEffect: () => userFeedbackService.start({id: ECampaign.RTE_SCROLL_DROP}),
});

type ModelDeps = {readonly effects: ReturnType<typeof createStoreScreenEffects>};

export const createStoreScreenModelFactory =
  ({effects}: ModelDeps) =>
  (initialParams: InitialParams) =>
    defineModel({prefix: 'storeScreen'})
      .init(() => next<StoreScreenState>(getInitialState({initialParams, flags: {}})))
      .update(on => [
        on(restaurantSelect, null, state => next(updateHasOpenedRestaurantPage(state, true))),
        on(restaurantListSelect, null, state => next(updateHasOpenedRestaurantListingPage(state, true))),
      ])
      .effects(on => [
        on(restaurantsShelfEndReachedWithoutVisit, null, () => effects.restaurantsShelfEndWithoutClickEffect),
      ])
      .build();

/** The screen's model, for the app's dependency container. */
export const createMainStoreStackModule = (services: Services) => ({
  Models: models({
    StoreScreenModel: createStoreScreenModelFactory({effects: createStoreScreenEffects(services)}),
  }),
  Services: {},
  Screens: {},
});
