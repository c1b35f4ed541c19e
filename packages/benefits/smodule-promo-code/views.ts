import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useEffect} from 'react';
import {promoCode} from './src/ids';

const copied = createMemo(() => promoCode.read(stateProvider)?.copiedPromoCode ?? null);

/** Returns the code that is kept for the next checkout, for components without a module of their own. */
export const useDeprecatedCopiedPromoCode = (): string | null => {
  useEffect(() => void promoCode.spawn(), []);
  return useSignal(copied).state;
};
