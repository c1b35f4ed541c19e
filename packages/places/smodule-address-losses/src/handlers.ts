import {CartService, type ShipLoss} from '@lmco/cart-service';
import {regEffect, stateProvider} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {getCurrentOrderFromStateProvider, getLosses} from '@lmco/smodule-current-order';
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

const countGoods = (): number =>
  CartService.isEnabled
    ? (CartService.getCart()?.items.length ?? 0)
    : (getCurrentOrderFromStateProvider(stateProvider)?.shipments ?? []).flatMap(({lineItems}) => lineItems)
        .length;

const typeOf = (losses: readonly ShipLoss[]): ELossesType => {
  const lost = countLost(losses);
  if (lost === 0) return ELossesType.NO_LOSSES;
  return lost < countGoods() ? ELossesType.PARTIAL : ELossesType.ALL;
};

regEffect(effects.findLosses, async ({data: {address, resultMsg}}, dispatch) => {
  const lossesType = await getLosses(address, EShippingMethodKind.COURIER).then(typeOf, () => undefined);
  dispatch({type: resultMsg, data: {address, lossesType}});
});
