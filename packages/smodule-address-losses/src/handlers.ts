import {regEffect} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {asyncAlert} from '@lmco/effects-async-alert';
import {getLosses} from '@lmco/smodule-current-order';
import {effects, type LossesAnswer} from './effects';
import {t} from './texts';

const ask = (count: number): Promise<LossesAnswer> =>
  asyncAlert<LossesAnswer>(
    t('title'),
    t('message', {count}),
    {id: 'cancelled', text: t('cancel'), style: 'cancel'},
    {id: 'confirmed', text: t('confirm')},
  );

regEffect(effects.confirmLosses, async ({data: {address, resultMsg}}, dispatch) => {
  const answer = await getLosses(address, EShippingMethodKind.COURIER).then(
    losses => {
      const count = losses.reduce((sum, {offers}) => sum + offers.length, 0);
      return count > 0 ? ask(count) : 'none';
    },
    (): LossesAnswer => 'failed',
  );
  dispatch({type: resultMsg, data: answer});
});
