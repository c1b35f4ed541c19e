import {CartService, type ShipLoss} from '@lmco/cart-service';
import {regEffect} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getLosses} from '@lmco/smodule-current-order';
import {effects, type LossesAnswer} from './effects';
import {ELossesType} from './losses';
import {askAboutLosses} from './question';

const countLost = (losses: readonly ShipLoss[]): number =>
  losses.reduce((sum, {offers}) => sum + offers.length, 0);

regEffect(effects.confirmLosses, async ({data: {address, resultMsg}}, dispatch) => {
  const answer = await getLosses(address, EShippingMethodKind.COURIER).then(
    losses => (countLost(losses) > 0 ? askAboutLosses(losses) : 'none'),
    (): LossesAnswer => 'failed',
  );
  dispatch({type: resultMsg, data: answer});
});

const typeOf = (losses: readonly ShipLoss[]): ELossesType => {
  const lost = countLost(losses);
  if (lost === 0) return ELossesType.NO_LOSSES;
  return lost < (CartService.getCart()?.items.length ?? 0) ? ELossesType.PARTIAL : ELossesType.ALL;
};

regEffect(effects.findLosses, async ({data: {address, resultMsg}}, dispatch) => {
  const lossesType = await getLosses(address, EShippingMethodKind.COURIER).then(typeOf, () => undefined);
  dispatch({type: resultMsg, data: {address, lossesType}});
});
