/*
 * Importing this registers five sign-in screens in the root stack. Their code is not loaded with
 * it: each entry has a function that imports the views when it is called and picks its own
 * component from them.
 */
import type {ScreenDeclaration} from '@lmco/smodule-navigation';
import {modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {
  AUTH_BY_PHONE_SCREEN,
  AUTHORIZATION_SCREEN,
  PHONE_CONFIRMATION_SCREEN,
  PHONE_SMS_CONFIRMATION_SCREEN,
  SMS_CONFIRMATION_SCREEN,
} from './constants';
import {t} from './texts';

/**
 * A repeated import() of one path gives the module already loaded, so the three start screens
 * share a single load.
 */
const loadStart = () => import('./views/start-screens');
const loadSms = () => import('./views/sms-screens');

// None has an address of its own: they show what is underway, and a stranger's link must not choose who hears of it.
const declare = (name: string, title: string, load: ScreenDeclaration['load']): ScreenDeclaration => ({
  name,
  load,
  options: {...modalScreenOptions, title},
  initialParams: {screenTestID: name},
  address: false,
});

/**
 * Read once, on import, so the texts have to be ready by then, and a later change of language
 * doesn't reach these titles.
 */
const signIn = t('labels.loginToProfile');
const code = t('labels.smsTitle');

registerScreens('RootStack', [
  declare(AUTHORIZATION_SCREEN, signIn, async () => (await loadStart()).AuthorizationsScreenZerp),
  declare(AUTH_BY_PHONE_SCREEN, signIn, async () => (await loadStart()).AuthByPhoneScreen),
  declare(
    PHONE_CONFIRMATION_SCREEN,
    t('labels.confirmPhone'),
    async () => (await loadStart()).PhoneConfirmationScreenZerp,
  ),
  declare(SMS_CONFIRMATION_SCREEN, code, async () => (await loadSms()).SmsConfirmationScreenZerp),
  declare(PHONE_SMS_CONFIRMATION_SCREEN, code, async () => (await loadSms()).PhoneSmsConfirmationScreenZerp),
]);
