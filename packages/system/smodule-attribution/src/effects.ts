import type {AnswerType, Effect} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {DeviceIds} from './state';

type Answer<Data> = {readonly resultMsg: AnswerType<Data>};

export type ConvertedLink<Extra = unknown> = {
  /** The app link to open, or the original link if the attribution service doesn't know it. */
  readonly deeplink: string;
  readonly extra: Extra;
};

export type Conversion<Extra = unknown> = {
  readonly url: string;
  /** The scheme for the resulting app link, without "://". */
  readonly scheme: string;
  readonly resultMsg: AnswerType<ConvertedLink<Extra>>;
  readonly extra: Extra;
};

export const effects = e.effects(
  {
    create: e.payload('void'),
    setPushToken: e.payload<string>(),
    setSessionCallbackParams: e.payload<Readonly<Record<string, string>>>(),
    getDeviceId: e.payload<Answer<string> & {readonly name: keyof DeviceIds}>(),
    willOpen: e.payload<string>(),
    convertLink: e.payload<Conversion>(),
  },
  '@shared-adjust/effects',
);

export const makeCreateAdjustEffect = effects.create;
export const makePushNotificationToken = effects.setPushToken;
/** Data that the attribution service passes on to the team with every report. */
export const makeSetSessionCallbackParams = effects.setSessionCallbackParams;

const makeDeviceIdEffectCreator =
  (name: keyof DeviceIds) =>
  ({resultMsg}: Answer<string>) =>
    effects.getDeviceId({name, resultMsg});

export const makeGetAdid = makeDeviceIdEffectCreator('adid');
export const makeGetIdfa = makeDeviceIdEffectCreator('idfa');
export const makeGetGpsIdfa = makeDeviceIdEffectCreator('gpsAdid');
export const makeGetOaid = makeDeviceIdEffectCreator('oaid');

/** Reports to the attribution service which link is being opened. */
export const makeWillOpenApp = effects.willOpen;

/** Converts a short link of the attribution service to an app link. Other links are returned unchanged. */
export const makeConvertUniversalLinkEffect = <Extra>(conversion: Conversion<Extra>): Effect =>
  effects.convertLink(conversion as unknown as Conversion);
