import {makeAddAppStateListenerEffect} from '@lmco/core-device';
import type {Effects, Update} from '@lmco/core-runtime';
import {makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {publicNotificationsApi} from '@lmco/smodule-notifications';
import {publicPushPermissionApi} from '@lmco/smodule-push-notifications';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import {requestChange} from '../server';
import {t} from '../texts';
import type {BannerMsg} from './messages';
import {bannerMsgs as msgs} from './messages';
import type {BannerState} from './state';
import {initialState} from './state';

const readPermission = (): Effects => publicPushPermissionApi.read({resultMsg: msgs.receivePermissions.type});

export const init = (): Update<BannerState> =>
  pair(initialState, [
    readPermission(),
    makeAddAppStateListenerEffect({type: 'change', resultMsg: msgs.appStateChange.type}),
  ]);

export const update = makeUpdate<BannerState, BannerMsg>({
  bannerClose: state => pair(state, publicNotificationsApi.setConsentsBannerWasClosed()),
  bannerPress: (state, _, env) =>
    pair(
      state,
      state.isPermissionGranted
        ? requestChange([{systemName: 'push', status: true}], {
            moduleId: env.id,
            resultMsg: msgs.consentGiven.type,
          })
        : publicPushPermissionApi.turnOn({resultMsg: msgs.receivePermissions.type}),
    ),
  consentGiven: (state, {ok}) =>
    ok
      ? pair({...state, isConsentsGiven: true}, [
          publicSnackbarApi.showSnackbar({text: t('snackbar.successSave')}),
          // Hide the banner, because the server still returns the old value for a day.
          publicNotificationsApi.setConsentsBannerWasClosed(),
        ])
      : pair(state, publicSnackbarApi.showSnackbar({text: t('snackbar.errorSave')})),
  syncConsentsGiven: (state, isConsentsGiven) => next({...state, isConsentsGiven}),
  receivePermissions: (state, permission) =>
    next({...state, isPermissionGranted: permission === 'granted' || permission === 'unavailable'}),
  // The customer may have changed the permission in the phone's settings.
  appStateChange: (state, change) => pair(state, change.next === 'active' ? readPermission() : none()),
});
