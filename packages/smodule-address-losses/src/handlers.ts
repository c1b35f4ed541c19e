import {regEffect} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getLosses} from '@lmco/smodule-current-order';
import {effects, type LossesAnswer} from './effects';
import {askAboutLosses} from './question';

regEffect(effects.confirmLosses, async ({data: {address, resultMsg}}, dispatch) => {
  const answer = await getLosses(address, EShippingMethodKind.COURIER).then(
    losses => (losses.some(({offers}) => offers.length > 0) ? askAboutLosses(losses) : 'none'),
    (): LossesAnswer => 'failed',
  );
  dispatch({type: resultMsg, data: answer});
});
