import {promoCode} from './ids';
import {init, update} from './update';

export const moduleDefinition = promoCode.define({
  init,
  update,
  selector: ({promoCodes, offered}) => ({copiedPromoCode: promoCodes.copied, offered}),
});
