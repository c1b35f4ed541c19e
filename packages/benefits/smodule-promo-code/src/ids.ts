import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

export const promoCode = lateModule<Msg, PublicState, undefined, State>('smodule-promo-code', 'smodule');
export const {id: promoCodeModuleInstanceId, moduleId} = promoCode;

/** Under which the device keeps the code that was copied last. */
export const STORED_CODE_KEY = 'smodule-promo-code/PROMO_CODE';

/** The first fragment of a link that brings a code. */
export const PROMO_CODE_LINK = 'promotion_code';
