import {CartService, MoveDeclinedError} from '@lmco/cart-service';
import {BaseModule} from '@lmco/core-runtime';
import {expect, it, vi} from 'vitest';
import './handlers';
import {tabEffects} from './messages';

class Tab extends BaseModule {}

it('goods go the way that was pressed last, also before the cart has answered the first press', async () => {
  vi.spyOn(CartService, 'getShippingMethodKindOf').mockReturnValue('BY_COURIER');
  const change = vi.spyOn(CartService, 'changeStore').mockRejectedValue(new MoveDeclinedError('Stays'));
  const press = async (...indexes: readonly number[]) => {
    new Tab().processFx(
      indexes.map(selectedTabIdx =>
        tabEffects.makeSelectStore({storeId: '7', selectedTabIdx, resultMsg: 'changed'}),
      ),
    );
    await new Promise(resolve => setTimeout(resolve));
    return change.mock.calls.map(([{shippingMethodKind}]) => shippingMethodKind);
  };
  expect(await press(0)).toEqual([]);
  expect(await press(1, 0)).toEqual(['PICKUP', 'BY_COURIER']);
});
