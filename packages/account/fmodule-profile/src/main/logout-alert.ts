import type {Effects} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {msgs} from './messages';
import {t} from './texts';

/** Asks for a confirmation. If the customer confirms, the module receives `performLogout`. */
export const makeLogoutAlertEffect = (): Effects =>
  makeAsyncAlertEffect({
    title: t('messages.logoutConfirm'),
    message: '',
    buttons: [
      {text: t('buttons.cancel'), style: 'cancel', resultMsgType: ''},
      {text: t('buttons.logout'), style: 'destructive', resultMsgType: msgs.performLogout.type},
    ],
  });
