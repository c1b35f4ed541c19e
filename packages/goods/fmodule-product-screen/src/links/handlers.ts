import {regEffect} from '@lmco/core-runtime';
import {confirmLeaving, EScreens} from '@lmco/smodule-navigation';
import {effects, msgs} from './ids';

regEffect(effects.confirmLeaving, async ({data}, dispatch) => {
  if (await confirmLeaving(EScreens.PRODUCT_STACK)) dispatch(msgs.leavingConfirmed(data));
});
