import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {createKey, makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {instanceModuleId as configurationId, getAppConfig} from '@lmco/smodule-app-config';
import {makeNavigateEffect, storeScreenName} from '@lmco/smodule-navigation';
import {publicPopUpsApi} from '@lmco/smodule-unasked-windows';
import {SOFT_UPDATE_APP_MODAL} from './api';
import {effects} from './effects';
import type {Msg, UpdatePlace} from './messages';
import {msgs} from './messages';
import type {State} from './state';
import {isModalDue} from './state';
import {isOlder} from './versions';

const lastShowKey = createKey('smodule-app-update/LAST_SHOW');

const track = (eventName: string, eventData: Readonly<Record<string, string>>) =>
  publicAnalyticsApi.trackEvent({eventName, eventData});
const trackShow = (place: UpdatePlace) => track('App Update Viewed', {place});

const compareVersions = (env: Env): Pick<State, 'isShouldUpdateByHard' | 'isUpdateAdvised'> => {
  const versions = getAppConfig(env.state.get(configurationId))?.config.versionInfo;
  const {appVersion} = env.appSystemInfo;
  return {
    isShouldUpdateByHard: isOlder(appVersion, versions?.min),
    isUpdateAdvised: isOlder(appVersion, versions?.recommended),
  };
};

export const init = (env: Env): Update<State> =>
  pair(
    compareVersions(env),
    makeGetItemEffect({key: lastShowKey, resultMsgType: msgs.RECEIVE_LAST_SHOW.type}),
  );

export const update = makeUpdate<State, Msg>({
  RECEIVE_LAST_SHOW: (state, {item}) => next({...state, lastShow: Number(item) || 0}),

  SHOW_UPDATE_MODAL_IF_NEEDED: (state, _, env) =>
    isModalDue(state, env.currentTime)
      ? pair(
          state,
          publicPopUpsApi.requestPopUp({
            window: 'update',
            pages: [storeScreenName],
            screen: SOFT_UPDATE_APP_MODAL,
            invoker: {moduleId: env.id, resultMsg: msgs.popUpAllowed.type},
          }),
        )
      : next(state),
  popUpAllowed: state => pair(state, makeNavigateEffect({name: SOFT_UPDATE_APP_MODAL})),

  SOFT_MODAL_UPDATE_WAS_SHOWED: (state, _, {currentTime}) =>
    pair({...state, lastShow: currentTime}, [
      makeSetItemEffect({key: lastShowKey, item: String(currentTime)}),
      trackShow('modal'),
    ]),
  SOFT_BANNER_UPDATE_WAS_SHOWED: state => pair(state, trackShow('banner')),
  HARD_SCREEN_UPDATE_WAS_SHOWED: state => pair(state, trackShow('screen')),

  CLOSE_SOFT_UPDATE_MODAL: (state, {closeType}) => pair(state, track('App Update Closed', {closeType})),

  UPDATE_BUTTON_PRESSED: (state, {place}) =>
    pair(state, [track('App Update Clicked', {place}), effects.openStore()]),
});
