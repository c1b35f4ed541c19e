import {getAppConfig, getFullConfig} from './api';
import type {RemoteConfig} from './server';
import type {State} from './state';

/**
 * Hosts whose pages a link may open inside the app. All of them must be our own, because landing pages there
 * get the customer's token.
 */
export const getWebviewWhiteList = (): readonly string[] | undefined => getFullConfig()?.webviewWhiteList;

/**
 * `min`: the lowest version that the server supports. `recommended`: the version that customers should have.
 */
export const getVersionInfo = (): RemoteConfig['versionInfo'] => getFullConfig()?.versionInfo;

export const getReservePolicyLink = (): string | undefined => getFullConfig()?.reservePolicyLink;

export const getOfferLink = (): string | undefined => getFullConfig()?.offerLink;

export const getPrivacyTermsLink = (): string | undefined => getFullConfig()?.privacyTermsLink;

export const getSharedAddressesLink = (): string | undefined => getFullConfig()?.sharedAddressesLink;

export const getB2BRegistrationBenefits = (
  state: State | undefined,
): RemoteConfig['b2bRegistrationBenefits'] => getAppConfig(state)?.config.b2bRegistrationBenefits;

export const getReferralLinkFromAppConfig = (state: State | undefined): string | undefined =>
  getAppConfig(state)?.config.mobileExtend.linkToRteReferralFromProfile;

export const getCourierLinkFromAppConfig = (state: State | undefined): string | undefined =>
  getAppConfig(state)?.config.mobileExtend.linkToBecomeCourier;

/** The business banners that the profile can show. */
export const HANDLED_BANNERS = ['EDM_CONNECT'] as const;

export type HandledBanner = (typeof HANDLED_BANNERS)[number];

const isHandled = (name: string): name is HandledBanner => HANDLED_BANNERS.includes(name as HandledBanner);

export const getBannersFromAppConfig = (state: State | undefined): readonly HandledBanner[] =>
  getAppConfig(state)?.config.mobileExtend.b2BProfileBanners?.filter(isHandled) ?? [];
