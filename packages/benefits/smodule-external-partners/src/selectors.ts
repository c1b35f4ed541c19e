import type {StateSource} from '@lmco/core-runtime';
import type {State} from './ids';
import {externalPartners} from './ids';
import type {ExternalPartnerService} from './server';

export const readExternalPartners = (from: StateSource): State | undefined => externalPartners.read(from);

/** Returns the first partner of this kind, or `undefined` while the list loads. */
export const findPartner = (from: StateSource, kind: string): ExternalPartnerService | undefined => {
  const state = readExternalPartners(from);
  return state?.type === 'LOADED' ? state.services?.find(service => service.kind === kind) : undefined;
};

export const hasSubscriptionByKind = (from: StateSource, kind: string): boolean =>
  findPartner(from, kind)?.subscription?.active ?? false;
