import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  makeAnswerEffect,
  makeDisposeModuleEffect,
  makeUpdate,
  makeWhileAliveEffect,
  next,
  none,
  pair,
  withData,
} from '@lmco/core-runtime';
import {
  makeOpenTargetEffects,
  makeVendoTrackEffect,
  trackAdsPlacementViewedEffect,
} from '@lmco/fmodule-ads-banners';
import {publicAdditionalOrderApi} from '@lmco/smodule-additional-order';
import {getAnalyticAdsSource, getPlacementId, publicAdsRootApi} from '@lmco/smodule-ads-root';
import type {ProductActionSource} from '@lmco/smodule-analytics';
import type {BadgesData} from '@lmco/smodule-badges';
import {badges, groupByRetailer, publicApi as publicBadgesApi} from '@lmco/smodule-badges';
import {readAnswer} from '@lmco/smodule-http';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {AdsFlags} from '../flags';
import type {AdsItem} from '../items';
import {publicAdsOrdApi} from '../ord';
import {getLoadAdsParams} from '../params';
import {toPlacedOrder} from '../placed-order';
import type {Shelf} from './content';
import {makeShelf} from './content';
import {
  getPlacementSourceIdentifier,
  getProductAnalytics,
  getShelfSourceIdentifier,
  getShelfStoreId,
  trackAnimation,
  trackCardViewed,
  trackClickOutPressed,
  trackHeaderPressed,
  trackShelfViewed,
} from './events';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {ShelfCreative} from './server';
import {ShelfAnswerSchema} from './server';
import {getShelfHeight} from './sizes';
import type {ShownState, State} from './state';
import {hasShelf} from './state';
import {t} from './texts';

type ShelfEnv = Env<AdsFlags>;

const load = ({data}: State, env: ShelfEnv): Effects =>
  publicAdsRootApi.getAdsVendo({
    params: getLoadAdsParams(env, {...env.flags, ...data.terms}),
    schema: ShelfAnswerSchema,
    invoker: {moduleId: env.id, resultMsg: msgs.receiveResponse.type},
  });

/** Tells the module that started the shelf how high it is. */
const notify = (state: State, {id, flags}: ShelfEnv): Effects =>
  flags.invoker
    ? makeAnswerEffect(
        {
          isLoaded: state.type === 'READY',
          isDisposed: false,
          height: hasShelf(state) ? getShelfHeight(flags, state.data.shelf) : 0,
          instanceID: id,
        },
        flags.invoker,
      )
    : none();

/** Reports what the customer sees to analytics and to the advertisers, each card once. */
const reportViews = (state: State, env: ShelfEnv): Update<State> => {
  if (state.type !== 'READY' || !state.data.isOnScreen) return next(state);
  const {shelf, isPlacementReported, isShelfReported, seenCount, reportedCount} = state.data;
  const isEverythingReported = isPlacementReported && isShelfReported && seenCount <= reportedCount;
  if (isEverythingReported) return next(state);
  return pair(
    withData(state, {
      isPlacementReported: true,
      isShelfReported: true,
      reportedCount: Math.max(seenCount, reportedCount),
    }),
    [
      isPlacementReported
        ? none()
        : trackAdsPlacementViewedEffect({
            placementId: getPlacementId(env.flags.placement),
            source: getAnalyticAdsSource(env.flags.placement),
            categoryId: getPlacementSourceIdentifier(env, getShelfStoreId(shelf.info, env)),
          }),
      isShelfReported ? none() : trackShelfViewed(shelf, env),
      shelf.items
        .slice(reportedCount, seenCount)
        .map((item, place) => [
          trackCardViewed(shelf, item, reportedCount + place, env),
          makeVendoTrackEffect(item.trackImpPaths, env),
        ]),
    ],
  );
};

const reportViewsAndNotify = (state: State, env: ShelfEnv): Update<State> => {
  const [seen, effects] = reportViews(state, env);
  return pair(seen, [effects, notify(seen, env)]);
};

const addBadges = (shelf: Shelf, loadedBadges: BadgesData['data']['productBadges']): Shelf =>
  shelf.type === 'products'
    ? {
        ...shelf,
        items: shelf.items.map(item => {
          const productBadges = loadedBadges[item.sku] ?? null;
          return productBadges === item.productBadges ? item : {...item, productBadges};
        }),
      }
    : shelf;

/** Badges are drawn over the photos, so nothing moves when they load later. */
const requestBadges = (state: State, badgesId: string | undefined): Effects => {
  if (!hasShelf(state) || state.data.shelf.type !== 'products') return none();
  if (badgesId === undefined)
    return badges.start({flags: {productSku: []}, resultMsg: msgs.badgesSpawned.type});
  return badgesId
    ? publicBadgesApi.fetchBadgesMulti(badgesId, groupByRetailer(state.data.shelf.items))
    : none();
};

const show = (state: State, creatives: readonly ShelfCreative[], env: ShelfEnv): Update<State> => {
  const newShelf = makeShelf(creatives);
  if (!newShelf) return reportViewsAndNotify({type: 'EMPTY', data: state.data}, env);
  const {badgesId} = state.data;
  const shelf = addBadges(newShelf, badges.read(env, badgesId ?? '')?.data.productBadges ?? {});
  const data = {...state.data, shelf, isShelfReported: false, reportedCount: 0, animation: undefined};
  const shown: State = {type: 'READY', data: {...data, badgesId: badgesId ?? ''}};
  const [reported, effects] = reportViewsAndNotify(shown, env);
  return pair(reported, [effects, requestBadges(shown, badgesId)]);
};

const openTarget = (creative: AdsItem, shelf: Shelf, env: ShelfEnv): Effects => {
  const source = getAnalyticAdsSource(env.flags.placement);
  return [
    makeVendoTrackEffect(creative.trackClickPaths, env),
    makeOpenTargetEffects({
      creative,
      env,
      couponCopiedSource: source,
      extra: {
        source,
        searchSource: 'multiretail_promo_category',
        additionalOrderParams: env.flags.additionalOrderParams,
        sourceIdentifier: getShelfSourceIdentifier(shelf.info, env),
        storeId: getShelfStoreId(shelf.info, env),
      },
    }),
  ];
};

const pressCard = ({data: {shelf}}: ShownState, index: number, env: ShelfEnv): Effects => {
  const item = shelf.items[index];
  if (!item) return none();
  if (item.type === 'clickOut')
    return [trackClickOutPressed(shelf, item, index, env), openTarget(item, shelf, env)];
  return [
    makeVendoTrackEffect(item.trackClickPaths, env),
    publicProductOperationApi.navigateProducts({
      product: item,
      additionalOrderParams: toPlacedOrder(env.flags.additionalOrderParams),
      analyticParams: {
        index,
        source: getAnalyticAdsSource(env.flags.placement) as ProductActionSource,
        sourceIdentifier: getShelfSourceIdentifier(shelf.info, env),
      },
    }),
  ];
};

/** A press while the animation plays also counts as a press on the animation. */
const trackAnimationPress = ({data: {shelf, animation}}: ShownState, env: ShelfEnv): Effects =>
  animation === 'Rendered' ? trackAnimation('Clicked', shelf, env) : none();

export const init = (env: ShelfEnv): Update<State> => {
  const {isOnScreen = false, creatives} = env.flags;
  const state: State = {
    type: 'LOADING',
    data: {flags: env.flags, isOnScreen, terms: {}, isPlacementReported: false, seenCount: 0},
  };
  return creatives ? show(state, creatives, env) : pair(state, load(state, env));
};

export const onDispose = (_state: State, env: ShelfEnv): Effects => publicAdsRootApi.abort(env.id);

export const update = makeUpdate<State, Msg, ShelfEnv>({
  receiveResponse: (state, response, env) => {
    const answer = readAnswer(response);
    if (!answer.ok)
      // After a failure, the old content stays.
      return reportViewsAndNotify(
        hasShelf(state) ? {type: 'READY', data: state.data} : {type: 'FAILURE', data: state.data},
        env,
      );
    return show(state, answer.success.content.data, env);
  },
  refresh: (state, terms, env) => {
    const changed = terms ? withData(state, {terms: {...state.data.terms, ...terms}}) : state;
    const refreshed: State = hasShelf(changed)
      ? {type: 'REFRESHING', data: changed.data}
      : {type: 'LOADING', data: changed.data};
    return pair(refreshed, load(refreshed, env));
  },
  isOnScreenChanged: (state, isOnScreen, env) =>
    state.data.isOnScreen === isOnScreen ? next(state) : reportViews(withData(state, {isOnScreen}), env),

  cardsSeen: (state, seenCount, env) =>
    seenCount > state.data.seenCount ? reportViews(withData(state, {seenCount}), env) : next(state),
  cardPressed: (state, index, env) =>
    pair(state, hasShelf(state) ? [trackAnimationPress(state, env), pressCard(state, index, env)] : none()),
  plusPressed: (state, index, env) => {
    const item = hasShelf(state) ? state.data.shelf.items[index] : undefined;
    return pair(
      state,
      item && item.type !== 'clickOut'
        ? publicAdditionalOrderApi.addProduct({
            product: item,
            order: toPlacedOrder(env.flags.additionalOrderParams),
            analyticsParams: {...getProductAnalytics(item, env.flags), index, isOutside: true},
            adultNotification: t('additionalOrderAdultNotification'),
          })
        : none(),
    );
  },
  headerPressed: (state, part, env) =>
    pair(
      state,
      hasShelf(state)
        ? [
            trackAnimationPress(state, env),
            trackHeaderPressed(state.data.shelf, part, env),
            openTarget(state.data.shelf.info, state.data.shelf, env),
          ]
        : none(),
    ),
  markerPressed: (state, _, env) =>
    pair(
      state,
      hasShelf(state) ? publicAdsOrdApi.openOrdBottomSheet(env.id, state.data.shelf.info.ordInfo) : none(),
    ),
  animationProgressed: (state, moment, env) => {
    if (!hasShelf(state)) return next(state);
    const {shelf, animation} = state.data;
    // An animation that has failed to load ends too, but isn't tracked, because nobody has seen it.
    const isNewMoment = animation === (moment === 'Rendered' ? undefined : 'Rendered');
    return pair(
      withData(state, {animation: moment}),
      isNewMoment ? trackAnimation(moment, shelf, env) : none(),
    );
  },

  badgesSpawned: (state, answer, {id}) => {
    if (!answer.ok) return next(state);
    const badgesId = answer.instanceId;
    return pair(withData(state, {badgesId}), [
      makeWhileAliveEffect(
        publicBadgesApi.subscribe(id, msgs.badgesChanged.type, badgesId),
        makeDisposeModuleEffect(badgesId),
      ),
      requestBadges(state, badgesId),
    ]);
  },
  badgesChanged: (state, change) =>
    next(
      hasShelf(state)
        ? withData(state, {shelf: addBadges(state.data.shelf, change.state.data.productBadges)})
        : state,
    ),
});
