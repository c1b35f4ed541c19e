import {CartService} from '@lmco/cart-service';
import {NativePackagesPlatform} from '@lmco/core-device';
import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';
import {currentOrder} from '../ids';
import {ECurrentOrderState, TRANSFERING} from '../state';
import {init, update} from './update';

const provideEnv = envWith({
  get isCartServiceEnabled() {
    return CartService.isEnabled;
  },
  /**
   * With these, automated tests set the initial order. They are ignored in customers' apps, where nobody must
   * be able to set an order this way.
   */
  get launchArguments(): Readonly<Record<string, unknown>> {
    const {IS_AUTOTEST, IS_DEV_ENV} = (this as unknown as Env).config;
    if (!IS_AUTOTEST && !IS_DEV_ENV) return {};
    const given = NativePackagesPlatform.launchArguments?.module.value();
    return {...given?.inner, ...given};
  },
});

export const moduleDefinition = currentOrder.define({
  init,
  update,
  provideEnv,
  selector: state => (state.type === TRANSFERING ? {...state, type: ECurrentOrderState.Creating} : state),
});
