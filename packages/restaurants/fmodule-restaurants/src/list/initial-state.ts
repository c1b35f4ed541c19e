import {getIsAuthorizedFromEnv} from '@lmco/smodule-auth';
import {
  EFeatureOnboarding,
  getPublicStateFromEnv,
  isOnboardingWasShowFromState,
} from '@lmco/smodule-feature-onboarding';
import {shouldShowStadiumBanner} from '@lmco/smodule-stadiums';
import {PaginationType} from '@lmco/utils-paginator';
import {DEFAULT_META} from './constants';
import type {ListEnv} from './env';
import type {Data, State} from './state';
import {ERatingType, ERestaurantsOrderedType, ERestaurantsSelections, EState} from './state';

const NO_FILTERS = {fastFilters: [], fullFilters: {}, categories: []} as const;

/** The state before any request. */
export const makeInitialState = (env: ListEnv, featureFlags: Data['featureFlags']): State => ({
  type: EState.init,
  data: {
    featureFlags,
    address: env.address,
    meta: DEFAULT_META,
    restaurants: {type: PaginationType.EMPTY},
    fastFilters: [],
    fullFilters: [],
    restaurantLabels: [],
    labelGroups: null,
    listFilters: NO_FILTERS,
    markedListFilters: NO_FILTERS,
    selectFilteringModal: {filters: {}, categories: []},
    selectCategoriesModal: {categories: []},
    labelUuids: env.flags?.labelUuids?.length ? env.flags.labelUuids : null,
    isCategoriesReloaded: false,
    disabledBySurge: false,
    isLoadingFailed: false,
    loadingError: null,
    prevTtlTime: null,
    restaurantsRating: {type: ERatingType.INIT, data: null},
    restaurantsOrdered: {type: ERestaurantsOrderedType.INIT, data: []},
    restaurantsSelectionList: {type: ERestaurantsSelections.INIT, data: []},
    restaurantsPopularProducts: {},
    shouldPlayCarouselOnboarding: !isOnboardingWasShowFromState(
      getPublicStateFromEnv(env),
      EFeatureOnboarding.RTE_POPULAR_PRODUCTS_CAROUSEL,
    ),
    adsBannersState: {},
    orderedListShelf: {data: {}},
    isAuthorized: getIsAuthorizedFromEnv(env),
    isB2BProfile: env.isB2BProfile,
    referralLink: env.referralLink ?? null,
    isShowStadiumBanner: shouldShowStadiumBanner(env),
    uxFeedback: {hasOpenedRestaurantPage: false, hasApplyFiltersClicked: false},
    willRetryNextPage: false,
    rarorodesUuids: env.rarorodesUuids,
    isFocused: false,
    openingRestaurantId: null,
    seenIds: [],
    subscribers: [],
  },
});
