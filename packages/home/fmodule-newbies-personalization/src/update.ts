import type {Effects, Env, Update} from '@lmco/core-runtime';
import {createSignal, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {makeDeleteItemEffect, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {publicAuthApi} from '@lmco/smodule-auth';
import {makeCloseScreenEffect, makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import {publicPopUpsApi} from '@lmco/smodule-unasked-windows';
import {
  getCustomerSegmentationStateFromEnv,
  publicApiCustomerSegmentation,
  selectUserSegments,
} from '@lmco/smodule-user-info';
import type {CategorySlug} from './categories';
import {MAX_CATEGORIES_COUNT, PERSONALIZATION_CATEGORIES} from './categories';
import {
  computeVisibilityState,
  makeHiddenState,
  makeInitState,
  makeVisibleState,
  mutateToggleCategory,
  updateSelectedBefore,
  updateSubstate,
  updateUserData,
  updateViewedTimestamp,
} from './changes';
import {NEWBIES_PERSONALIZATION_SCREEN} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State, VisibleState} from './state';
import {isVisible, selectCanOpenNewbiesPersonalization} from './state';
import {getSelectedCategoriesAndTitles} from './titles';

/** Storage key of the time when this customer was asked. Deleted when they sign out. */
const VIEWED_AT_KEY = 'newbiesPersonalizationViewedAt';

const track = (eventName: string, eventData: Readonly<Record<string, unknown>> = {}): Effects =>
  publicAnalyticsApi.trackEvent({eventName, eventData});

/** Guests aren't asked. For a signed-in customer, the device first tells whether they were asked before. */
const startForCustomer = (isUserAuthorized: boolean): Update<State> =>
  isUserAuthorized
    ? pair(
        updateUserData(makeInitState(), true),
        makeGetItemEffect({key: VIEWED_AT_KEY, resultMsgType: msgs.lastVisitLoaded.type}),
      )
    : next(makeHiddenState());

export const init = (env: Env): Update<State> => {
  const [state, effects] = startForCustomer(env.isAuthorized);
  return pair(state, [publicAuthApi.subscribe(env.id, msgs.authChanged.type), effects]);
};

const hide = (env: Env): Update<State> =>
  pair(makeHiddenState(), publicApiCustomerSegmentation.unsubscribe(env.id));

const isCategorySlug = (segment: string): segment is CategorySlug =>
  (PERSONALIZATION_CATEGORIES as readonly string[]).includes(segment);

/** Saves the confirmed choice, whichever way the customer leaves the screen. */
const saveAndClose = (state: VisibleState, env: Env): Update<State> => {
  const {substate, selectedCategories} = state.data;
  const confirmedCategories = substate === 'finished' ? selectedCategories.get() : [];
  const [hidden, effects] = hide(env);
  return pair(hidden, [
    confirmedCategories.map(slug => publicApiCustomerSegmentation.addSegment(slug, env)),
    effects,
    confirmedCategories.length === 0 ? track('Newbies Personalization Skipped') : none(),
    makeCloseScreenEffect(NEWBIES_PERSONALIZATION_SCREEN),
  ]);
};

export const update = makeUpdate<State, Msg>({
  authChanged: (_, isAuthorized, env) => {
    const [state, effects] = startForCustomer(isAuthorized);
    return pair(state, [
      publicApiCustomerSegmentation.unsubscribe(env.id),
      isAuthorized ? none() : makeDeleteItemEffect({key: VIEWED_AT_KEY}),
      effects,
    ]);
  },
  lastVisitLoaded: (state, {item}, env) => {
    if (state.type !== 'INIT') return next(state);
    const withLastVisit = updateViewedTimestamp(state, item === null ? null : Number(item));
    if (computeVisibilityState(withLastVisit) !== 'VISIBLE') return next(makeHiddenState());
    return pair(
      makeVisibleState(
        withLastVisit,
        MAX_CATEGORIES_COUNT,
        createSignal<readonly CategorySlug[]>([]),
        createSignal(false),
      ),
      publicApiCustomerSegmentation.subscribe(env.id, msgs.segmentsReceived.type, env),
    );
  },
  segmentsReceived: (state, _, env) => {
    const segmentation = getCustomerSegmentationStateFromEnv(env);
    // Subscribers are also notified if the request fails. Then the customer isn't asked in this session.
    const isUnknown = segmentation?.type === 'ERROR';
    const segments = selectUserSegments(segmentation);
    if (!isVisible(state) || (!segments && !isUnknown)) return next(state);
    return isUnknown || segments?.some(isCategorySlug) ? hide(env) : next(updateSelectedBefore(state, false));
  },

  OPEN_NEWBIES_PERSONALIZATION_SCREEN: (state, _, env) =>
    // The customer may have left the main screen by now.
    selectCanOpenNewbiesPersonalization(state) && env.currentRoute?.name === storeScreenName
      ? pair(
          state,
          publicPopUpsApi.requestPopUp({
            window: 'interests',
            pages: [storeScreenName],
            screen: NEWBIES_PERSONALIZATION_SCREEN,
            invoker: {moduleId: env.id, resultMsg: msgs.popUpAllowed.type},
          }),
        )
      : next(state),
  popUpAllowed: state =>
    pair(
      state,
      selectCanOpenNewbiesPersonalization(state)
        ? makeNavigateEffect({name: NEWBIES_PERSONALIZATION_SCREEN})
        : publicPopUpsApi.cancelPopUp('interests'),
    ),
  PERSONALIZATION_SCREEN_VIEWED: (state, _, {currentTime}) =>
    isVisible(state)
      ? pair(updateViewedTimestamp(state, currentTime), [
          makeSetItemEffect({key: VIEWED_AT_KEY, item: String(currentTime)}),
          track('Newbies Personalization Viewed'),
        ])
      : next(state),

  TOGGLE_PERSONALIZATION_CATEGORY: (state, slug) => {
    if (isVisible(state)) {
      const {selectedCategories, maxCategoriesCount, isContinueButtonEnabled} = state.data;
      mutateToggleCategory(selectedCategories, maxCategoriesCount, slug);
      isContinueButtonEnabled.set(selectedCategories.get().length > 0);
    }
    return next(state);
  },
  FINISH_PERSONALIZATION: (state, _, env) => {
    if (!isVisible(state)) return next(state);
    if (state.data.substate === 'finished') return saveAndClose(state, env);
    const {titles} = getSelectedCategoriesAndTitles(state);
    return titles.length > 0
      ? pair(
          updateSubstate(state, 'finished'),
          track('Newbies Personalization Finished', {categories: titles}),
        )
      : next(state);
  },
  RESELECT: state => next(isVisible(state) ? updateSubstate(state, 'selecting') : state),
  SKIP_PERSONALIZATION: (state, _, env) => (isVisible(state) ? saveAndClose(state, env) : next(state)),
});
