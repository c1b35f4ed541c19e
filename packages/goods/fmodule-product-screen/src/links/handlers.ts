import {regEffect} from '@lmco/core-runtime';
import {EScreens, mayLeavePages} from '@lmco/smodule-navigation';
import {effects, msgs} from './ids';

regEffect(effects.askToLeave, async ({data}, dispatch) => {
  if (await mayLeavePages(EScreens.PRODUCT_STACK)) dispatch(msgs.pagesLeft(data));
});
