import type {StateSource} from '@lmco/core-runtime';
import {EExternalPartnerKind, findPartner} from '@lmco/smodule-external-partners';
import type {OlvaPrimePublicState} from '@lmco/smodule-olva-prime-info';
import type {ModalContent} from './server';

/** The customer's subscription, as the modal needs it. */
export type ExternalPartner = {
  /** Where it is managed. */
  readonly link?: string | undefined;
  readonly subscription: {
    readonly active: boolean;
    readonly packetName?: OlvaPrimePublicState['packetName'] | undefined;
  };
};

export type State = {
  /** Ready only with both the content and the subscription: the button needs to know it. */
  readonly type: 'LOADING' | 'READY' | 'ERROR';
  readonly modalData: ModalContent | null;
  readonly externalPartner: ExternalPartner | null;
  /** Without it the subscription is neither sold nor managed here. */
  readonly enabledPrime: boolean;
};

export const selectPrimeInfoData = (info: OlvaPrimePublicState | undefined): ExternalPartner | null =>
  info?.isLoaded
    ? {
        link: info.controlLink,
        subscription: {active: info.isOlvaPrimeSubscriptionActive, packetName: info.packetName},
      }
    : null;

/** The same, as the list of partners knows it. */
export const selectExternalPartnerData = (from: StateSource): ExternalPartner | null => {
  const partner = findPartner(from, EExternalPartnerKind.OLVA_PRIME);
  return partner ? {link: partner.link, subscription: partner.subscription ?? {active: false}} : null;
};

/** What is known by now; a failure stays until somebody tries again. */
export const settle = (state: State): State =>
  state.type === 'LOADING' && state.modalData && state.externalPartner ? {...state, type: 'READY'} : state;

export const isSubscriber = ({externalPartner}: State): boolean =>
  externalPartner?.subscription.active ?? false;
