import {promoCode} from './ids';
import {init, update} from './update';

export const moduleDefinition = promoCode.define({
  init,
  update,
  selector: ({promoCodes: {copied}, isStoredCodeLoaded, offeredCodes}) => ({
    copiedPromoCode: copied ?? (isStoredCodeLoaded ? null : undefined),
    offeredCodes,
  }),
});
