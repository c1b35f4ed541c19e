import type {Effects, Env, Update} from '@lmco/core-runtime';
import {
  answerType,
  asModuleId,
  makeDispatchEffect,
  makeDisposeEffect,
  makeUpdate,
  next,
  none,
  pair,
  withData,
} from '@lmco/core-runtime';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {
  makeCopyPromoCodeEffects,
  makeOpenTargetEffects,
  makeVendoTrackEffect,
  trackAdsPlacementViewedEffect,
} from '@lmco/fmodule-ads-banners';
import {getAnalyticAdsSource, getPlacementId, publicAdsRootApi} from '@lmco/smodule-ads-root';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicPopUpsApi} from '@lmco/smodule-unasked-windows';
import {publicAdsOrdApi} from '../ord';
import {getLoadAdsParams} from '../params';
import {makeShelf} from '../shelf/content';
import {adsShelf} from '../shelf/ids';
import {ADS_BOTTOM_SHEET_SCREEN_NAME, type SheetFlags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {SheetAnswerSchema, type SheetCreative} from './server';
import type {Loading, ReadyState, State} from './state';
import {toSheetContent} from './state';
import {t} from './texts';

type SheetEnv = Env<SheetFlags>;

const HOUR_MS = 3_600_000;

export const getLastSheetViewTimestampKey = (placement: string): string =>
  `fmodule-ads/LAST_SHEET_VIEW/${placement}`;

const track = (eventName: string, {data: {content}}: ReadyState, {flags}: SheetEnv): Effects =>
  publicAnalyticsApi.trackEvent({
    eventName,
    eventData: {
      assetId: content.id,
      impressionId: content.impId,
      source: getAnalyticAdsSource(flags.placement),
      nextPageUrl: content.clickURL,
      isVideo: Boolean(content.vastURL),
    },
  });

const present = ({id}: SheetEnv): Effects =>
  makeNavigateEffect({
    name: ADS_BOTTOM_SHEET_SCREEN_NAME,
    key: `${ADS_BOTTOM_SHEET_SCREEN_NAME}-${id}`,
    params: {instanceID: id},
  });

/** Waits for other pop-ups, because the bottom sheet opens without a press of the customer. */
const requestPopUp = ({data: {page, isViewed}}: ReadyState, {id}: SheetEnv): Effects =>
  isViewed || !page
    ? none()
    : publicPopUpsApi.requestPopUp({
        window: 'adsSheet',
        pages: [page],
        screen: ADS_BOTTOM_SHEET_SCREEN_NAME,
        invoker: {moduleId: id, resultMsg: answerType(msgs.popUpAllowed.type)},
      });

const startShelf = (creatives: readonly SheetCreative[], {flags}: SheetEnv): Effects =>
  makeShelf(creatives)
    ? adsShelf.start({
        flags: {
          placement: `SHELF_${flags.placement}`,
          storeId: flags.storeId,
          // The shelf has no title, because the bottom sheet has one.
          creatives: creatives.map(creative => ({
            ...creative,
            shelfText: '',
            shelfBanner: null,
            clickURL: '',
          })),
        },
        resultMsg: msgs.shelfSpawned.type,
      })
    : none();

export const init = (env: SheetEnv): Update<State> => {
  const {currentRoute, flags} = env;
  const {placement, initialRoute = currentRoute?.key} = flags;
  return pair({type: 'LOADING_TIMESTAMP', data: {initialRoute, page: currentRoute?.name}}, [
    trackAdsPlacementViewedEffect({
      source: getAnalyticAdsSource(placement),
      placementId: getPlacementId(placement),
    }),
    makeGetItemEffect({
      key: getLastSheetViewTimestampKey(placement),
      resultMsgType: msgs.lastSheetViewTimestampReceived.type,
    }),
  ]);
};

const disposeShelf = ({data: {adsShelfInstanceID: instanceModuleId}}: ReadyState): Effects =>
  instanceModuleId ? makeDisposeEffect({instanceModuleId}) : none();

export const onDispose = (state: State, env: SheetEnv): Effects => [
  publicAdsRootApi.abort(env.id),
  state.type === 'READY'
    ? [
        disposeShelf(state),
        state.data.isViewed ? none() : publicPopUpsApi.cancelPopUp('adsSheet'),
        // The bottom sheet closes together with its screen.
        makeCloseScreenEffect(ADS_BOTTOM_SHEET_SCREEN_NAME),
      ]
    : none(),
];

const showCreatives = (
  {initialRoute, page, viewedAt = Number.NEGATIVE_INFINITY}: Loading,
  creatives: readonly SheetCreative[],
  env: SheetEnv,
): Update<State> => {
  const [creative] = creatives;
  if (!creative) return next({type: 'CANCELLED'});
  const content = toSheetContent(creative, t('more'), getAnalyticAdsSource(env.flags.placement));
  const isViewed = env.currentTime < viewedAt + creative.bottomSheetIntervalHours * HOUR_MS;
  // The bottom sheet was shown recently, and there is no button to open it again.
  if (isViewed && !content.triggerIconURL && !content.triggerAnimationURL) return next({type: 'CANCELLED'});
  const ready: ReadyState = {
    type: 'READY',
    data: {initialRoute, page, content, adsShelfInstanceID: null, triggerAnimationViewed: false, isViewed},
  };
  const {loaded} = env.flags;
  return pair(ready, [
    startShelf(creatives, env),
    requestPopUp(ready, env),
    loaded ? makeDispatchEffect({type: loaded.resultMsg}, asModuleId(loaded.moduleId)) : none(),
  ]);
};

const handleWhenReady =
  <Data>(handle: (state: ReadyState, env: SheetEnv, data: Data) => Update<State>) =>
  (state: State, data: Data, env: SheetEnv): Update<State> =>
    state.type === 'READY' ? handle(state, env, data) : next(state);

const openTarget = handleWhenReady((state, env) => {
  const {content} = state.data;
  const source = getAnalyticAdsSource(env.flags.placement);
  return pair({type: 'CLOSED'}, [
    track('Ads Modal Clicked', state, env),
    disposeShelf(state),
    makeVendoTrackEffect(content.trackClickPaths, env),
    // The target opens in place of the bottom sheet.
    makeCloseScreenEffect(ADS_BOTTOM_SHEET_SCREEN_NAME),
    makeOpenTargetEffects({
      creative: content,
      env,
      couponCopiedSource: source,
      extra: {source, sourceIdentifier: {assetId: content.id, impressionId: content.impId}},
    }),
  ]);
});

export const update = makeUpdate<State, Msg, SheetEnv>({
  lastSheetViewTimestampReceived: (state, {item}, env) =>
    state.type === 'LOADING_TIMESTAMP'
      ? pair({type: 'LOADING', data: {...state.data, ...(Number(item) > 0 && {viewedAt: Number(item)})}}, [
          publicAdsRootApi.getAdsVendo({
            params: getLoadAdsParams(env as never, env.flags),
            schema: SheetAnswerSchema,
            invoker: {moduleId: env.id, resultMsg: msgs.responseReceived.type},
          }),
        ])
      : next(state),
  responseReceived: (state, response, env) => {
    if (state.type !== 'LOADING') return next(state);
    const answer = readAnswer(response);
    return showCreatives(state.data, answer.ok ? answer.success.content.data : [], env);
  },
  shelfSpawned: handleWhenReady((state, _, answer) =>
    next(answer.ok ? withData(state, {adsShelfInstanceID: answer.instanceId}) : state),
  ),

  open: handleWhenReady((state, env) => pair(state, requestPopUp(state, env))),
  popUpAllowed: handleWhenReady((state, env) =>
    pair(
      state,
      !state.data.isViewed && env.currentRoute?.key === state.data.initialRoute
        ? present(env)
        : publicPopUpsApi.cancelPopUp('adsSheet'),
    ),
  ),
  triggerClicked: handleWhenReady((state, env) =>
    pair(state, [track('Ads Action Button Clicked', state, env), present(env)]),
  ),
  triggerViewed: handleWhenReady((state, env) => pair(state, track('Ads Action Button Viewed', state, env))),
  triggerAnimationFinished: handleWhenReady(state => next(withData(state, {triggerAnimationViewed: true}))),

  bottomSheetViewed: handleWhenReady((state, env) =>
    pair(withData(state, {isViewed: true}), [
      track('Ads Modal Viewed', state, env),
      makeVendoTrackEffect(state.data.content.trackImpPaths, env),
      makeSetItemEffect({
        key: getLastSheetViewTimestampKey(env.flags.placement),
        item: String(env.currentTime),
      }),
    ]),
  ),
  // Closed by the bottom sheet itself, or by the back button, which has already removed its screen.
  close: handleWhenReady((state, env) =>
    pair({type: 'CLOSED'}, [
      track('Ads Modal Closed', state, env),
      disposeShelf(state),
      makeCloseScreenEffect(ADS_BOTTOM_SHEET_SCREEN_NAME),
    ]),
  ),
  actionButtonPressed: openTarget,
  shelfPressed: openTarget,
  promoCodePressed: handleWhenReady(state => {
    const promoCode = state.data.content.gift?.promocode;
    return pair(state, promoCode ? makeCopyPromoCodeEffects({promoCode}) : none());
  }),
  markerPressed: handleWhenReady((state, env) =>
    pair(state, [
      track('Ads Modal Clicked', state, env),
      publicAdsOrdApi.openOrdBottomSheet(env.id, state.data.content.ordInfo),
    ]),
  ),
});
