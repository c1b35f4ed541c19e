import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {useEffect} from 'react';
import {promoCode} from './src/ids';

const copied = createMemo(() => promoCode.read(stateProvider)?.copiedPromoCode ?? null);

/** The code that waits for the next checkout, for views without a module of their own. */
export const useDeprecatedCopiedPromoCode = (): string | null => {
  useEffect(() => void promoCode.spawn(), []);
  return useSignal(copied).state;
};
