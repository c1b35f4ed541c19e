import type {Effects} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {msgs} from './messages';
import {t} from './texts';

/** Asks whether the customer means it; "yes" comes back as `performLogout`. */
export const makeLogoutAlertEffect = (): Effects =>
  makeAsyncAlertEffect({
    title: t('messages.logoutConfirm'),
    message: '',
    buttons: [
      {text: t('buttons.cancel'), style: 'cancel', resultMsgType: ''},
      {text: t('buttons.logout'), style: 'destructive', resultMsgType: msgs.performLogout.type},
    ],
  });
