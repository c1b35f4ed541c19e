/*
 * Checks how the favourites open and how messages from the tabs change the state of the whole
 * screen. The functions under test are pure, so the cases call them directly and look at the
 * returned state (first) and effects (second) without running any effect.
 */
import {
  defineModule,
  type Env,
  getSupervisor,
  next,
  provideEnv,
  regModuleDefinition,
} from '@lmco/core-runtime';
import {publicFavoritesAnnouncementDotsApi} from '@lmco/smodule-favorites-announcement-dots';
import {EFeatureFlagsStateType} from '@lmco/smodule-feature-flags';
import {beforeAll, describe, expect, it} from 'vitest';
import type {TabsMsg} from './messages';
import {makeLikedTabMsg, makePurchasedTabMsg, makeTabsMsg, makeWishListMsg} from './messages';
import {init, updateTabs} from './update';

beforeAll(() => {
  const data = {featureFlags: {}, localFlagsByName: {}, trackedFlagNames: []};
  regModuleDefinition(
    defineModule<object, never>({
      id: 'remote-feature-flags',
      uniqId: 'smodule',
      init: () => next({type: EFeatureFlagsStateType.READY, data}),
      update: (_msg, state) => next(state),
    }),
  );
  getSupervisor().spawn('remote-feature-flags');
});

/**
 * Builds a fresh state for each case, so none depends on what another has changed.
 */
const start = (flags?: {tab?: string}) => init(provideEnv('favourites', flags) as Env<typeof flags>);

describe('the favourites', () => {
  it.each([
    [undefined, 'liked'],
    [{tab: 'wishlist'}, 'wishlist'],
    [{tab: 'unknown'}, 'liked'],
  ])('opened with %j show %s', (flags, tab) => {
    expect(start(flags).first).toMatchObject({
      currentTab: tab,
      isRefreshTabOnFocus: false,
      isAgeConfirmed: false,
    });
  });

  it('hide the dot of their tab when they open', () => {
    expect(start().second).toContainEqual(publicFavoritesAnnouncementDotsApi.setShouldShowDot(false));
  });

  // The steps share one state and their order matters. The last one expects false because opening
  // a product from the liked tab leaves the flag as it was, and the step before had cleared it.
  it('load anew on return after a wish was opened, unless something went to the cart since', () => {
    const steps: [TabsMsg, boolean][] = [
      [makeWishListMsg({type: 'OPEN_PRODUCT', data: '1'}), true],
      [makeLikedTabMsg({type: 'ADD_ONE_TO_CART', data: '1'}), false],
      [makeWishListMsg({type: 'ADD_ITEM', data: {}}), true],
      [makePurchasedTabMsg({type: 'ADD_ONE_TO_CART', data: '1'}), false],
      [makeLikedTabMsg({type: 'OPEN_PRODUCT', data: '1'}), false],
    ];
    let state = start().first;
    for (const [msg, expected] of steps) {
      state = updateTabs(makeTabsMsg(msg), state, provideEnv('favourites', undefined)).first;
      expect(state.isRefreshTabOnFocus).toBe(expected);
    }
  });

  // The purchased tab stands for all here: the outcome depends on the message and not on the tab
  // that sent it.
  it('look for other stores with a product of any tab', () => {
    const msg = makeTabsMsg(makePurchasedTabMsg({type: 'OPEN_OTHER_STORES', data: 'sku-7'}));
    const {first} = updateTabs(msg, start().first, provideEnv('favourites', undefined));
    expect(first.otherRetailers).toEqual({type: 'Loading', data: {productSku: 'sku-7'}});
  });
});
