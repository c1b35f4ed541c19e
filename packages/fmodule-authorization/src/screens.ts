import type {ScreenDeclaration} from '@lmco/smodule-navigation';
import {modalScreenOptions, registerScreens} from '@lmco/smodule-navigation';
import {
  AUTH_BY_PHONE_SCREEN,
  AUTHORIZATION_SCREEN,
  PHONE_CONFIRMATION_SCREEN,
  PHONE_SMS_CONFIRMATION_SCREEN,
  SMS_CONFIRMATION_SCREEN,
} from './constants';

const loadStart = () => import('./views/start-screens');
const loadSms = () => import('./views/sms-screens');

// None has an address of its own: they show what is underway, and a stranger's link must not choose who hears of it.
const declare = (name: string, load: ScreenDeclaration['load']): ScreenDeclaration => ({
  name,
  load,
  options: modalScreenOptions,
  initialParams: {screenTestID: name},
  address: false,
});

registerScreens('RootStack', [
  declare(AUTHORIZATION_SCREEN, async () => (await loadStart()).AuthorizationsScreenZerp),
  declare(AUTH_BY_PHONE_SCREEN, async () => (await loadStart()).AuthByPhoneScreen),
  declare(PHONE_CONFIRMATION_SCREEN, async () => (await loadStart()).PhoneConfirmationScreenZerp),
  declare(SMS_CONFIRMATION_SCREEN, async () => (await loadSms()).SmsConfirmationScreenZerp),
  declare(PHONE_SMS_CONFIRMATION_SCREEN, async () => (await loadSms()).PhoneSmsConfirmationScreenZerp),
]);
