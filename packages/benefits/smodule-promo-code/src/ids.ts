import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const promoCode = lateModule<Msg, PublicState, undefined, State>('smodule-promo-code', 'smodule');
export const {id: promoCodeModuleInstanceId, moduleId} = promoCode;

/** Storage key of the code that was copied last. */
export const STORED_CODE_KEY = 'smodule-promo-code/PROMO_CODE';

/** The first path fragment of a link with a promo code. */
export const PROMO_CODE_LINK = 'promotion_code';
