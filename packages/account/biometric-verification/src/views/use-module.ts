import {useSignal} from '@lmco/core-runtime/views';
import type {BiometryState} from '../auth-module';
import {BiometricAuthModule} from '../auth-module';

export const useModule = (): readonly [BiometryState, BiometricAuthModule] => {
  const module = BiometricAuthModule.shared;
  return [useSignal(module.state).state, module];
};
