import type {StateSource} from '@lmco/core-runtime';
import {singleModule} from '@lmco/core-runtime';

type PublicState = {readonly isOlvaPrimeSubscriptionActive: boolean};

const olvaPrimeInfo = singleModule<never, PublicState>('olva-prime-info', 'smodule');
export const {id: olvaPrimeInfoInstanceModuleId} = olvaPrimeInfo;

// Awaits its feature: smodule-olva-prime-info itself. Until it runs nobody has the subscription.
export const selectIsOlvaPrimeSubscriptionActiveFromEnv = (env: StateSource): boolean =>
  olvaPrimeInfo.read(env)?.isOlvaPrimeSubscriptionActive ?? false;
