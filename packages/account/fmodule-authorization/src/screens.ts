import type {ScreenName, ScreenOf} from '@lmco/smodule-navigation';
import {modalScreenOptions, registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {
  AUTH_BY_PHONE_SCREEN,
  AUTHORIZATION_SCREEN,
  PHONE_CONFIRMATION_SCREEN,
  PHONE_SMS_CONFIRMATION_SCREEN,
  SMS_CONFIRMATION_SCREEN,
} from './ids';
import {loginProviders} from './providers';

const declareScreen = <Name extends ScreenName>(name: Name, load: ScreenOf<Name>['load']) =>
  ({
    name,
    load,
    // Preloaded, because every new customer sees these screens before the first order.
    preload: true,
    options: {...modalScreenOptions, ...whiteScreenOptions},
    initialParams: {screenTestID: name},
  }) as ScreenOf<Name>;

/** Also loads the other sign-in providers, because only their code knows which of them are available. */
const loadStartScreens = async () => {
  const [screens] = await Promise.all([import('./views/start-screens'), loginProviders.load()]);
  return screens;
};
const loadCodeScreens = () => import('./views/sms-screens');

registerScreens('RootStack', [
  declareScreen(AUTHORIZATION_SCREEN, async () => {
    const {AuthorizationsScreenZerp, t} = await loadStartScreens();
    return {default: AuthorizationsScreenZerp, title: t('labels.loginToProfile')};
  }),
  declareScreen(AUTH_BY_PHONE_SCREEN, async () => {
    const {AuthByPhoneScreen, t} = await loadStartScreens();
    return {default: AuthByPhoneScreen, title: t('labels.loginToProfile')};
  }),
  declareScreen(PHONE_CONFIRMATION_SCREEN, async () => {
    const {PhoneConfirmationScreenZerp, t} = await loadStartScreens();
    return {default: PhoneConfirmationScreenZerp, title: t('labels.confirmPhone')};
  }),
  declareScreen(SMS_CONFIRMATION_SCREEN, async () => {
    const {SmsConfirmationScreenZerp, t} = await loadCodeScreens();
    return {default: SmsConfirmationScreenZerp, title: t('labels.smsTitle')};
  }),
  declareScreen(PHONE_SMS_CONFIRMATION_SCREEN, async () => {
    const {PhoneSmsConfirmationScreenZerp, t} = await loadCodeScreens();
    return {default: PhoneSmsConfirmationScreenZerp, title: t('labels.smsTitle')};
  }),
]);
