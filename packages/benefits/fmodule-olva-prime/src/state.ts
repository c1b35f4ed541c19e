import type {StateSource} from '@lmco/core-runtime';
import {EExternalPartnerKind, findPartner} from '@lmco/smodule-external-partners';
import type {OlvaPrimePublicState} from '@lmco/smodule-olva-prime-info';
import type {ModalContent} from './server';

/** The customer's subscription, with only the fields that the modal needs. */
export type ExternalPartner = {
  /** The page that manages the subscription. */
  readonly link?: string | undefined;
  readonly subscription: {
    readonly active: boolean;
    readonly packetName?: OlvaPrimePublicState['packetName'] | undefined;
  };
};

export type State = {
  /**
   * `READY` requires both the content and the subscription, because the button depends on the subscription.
   */
  readonly type: 'LOADING' | 'READY' | 'ERROR';
  readonly modalData: ModalContent | null;
  readonly externalPartner: ExternalPartner | null;
  /** If false, the subscription can't be bought or managed here. */
  readonly enabledPrime: boolean;
};

export const selectPrimeInfoData = (info: OlvaPrimePublicState | undefined): ExternalPartner | null =>
  info?.isLoaded
    ? {
        link: info.controlLink,
        subscription: {active: info.isOlvaPrimeSubscriptionActive, packetName: info.packetName},
      }
    : null;

/** Returns the same data from the list of partners. */
export const selectExternalPartnerData = (from: StateSource): ExternalPartner | null => {
  const partner = findPartner(from, EExternalPartnerKind.OLVA_PRIME);
  return partner ? {link: partner.link, subscription: partner.subscription ?? {active: false}} : null;
};

/** Returns the state as `READY` if everything has loaded. An error stays until the customer retries. */
export const updateTypeWhenLoaded = (state: State): State =>
  state.type === 'LOADING' && state.modalData && state.externalPartner ? {...state, type: 'READY'} : state;

export const isSubscriber = ({externalPartner}: State): boolean =>
  externalPartner?.subscription.active ?? false;
