import type {StateSource} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {readLoyalties, selectLoyaltyStateByIdFromEnv} from '@lmco/smodule-loyalties';

export type RegistrationState = 'notAuthorized' | 'notRegistered' | 'registered' | 'unknown';

const REGISTRATION_STATES: Readonly<Record<string, RegistrationState>> = {
  no_olva_id: 'notRegistered',
  not_registered: 'notRegistered',
  registered: 'registered',
};

/** Returns the customer's status in the bonus programme. */
export const getLoyaltiesStatus = (from: StateSource) => {
  const status = selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, from)?.status;
  const registrationState: RegistrationState =
    readLoyalties(from)?.type === 'UNAUTHORIZED'
      ? 'notAuthorized'
      : (REGISTRATION_STATES[status ?? ''] ?? 'unknown');
  return {status, registrationState};
};
