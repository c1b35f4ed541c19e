import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import type {OfferModalMsg} from '@lmco/fmodule-product-screen';
import {EProductSourceType} from '@lmco/smodule-analytics';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Flags} from './ids';
import type {State} from './state';

const source = 'bnpl_banner';

export const init = ({flags: {paymentSchedule, product}}: Env<Flags>): Update<State> =>
  next({paymentSchedule, product, isLeaving: false});

export const update = makeUpdate<State, OfferModalMsg, Env<Flags>>({
  BUY_PRODUCT_PRESSED: state => {
    if (state.isLeaving) return next(state);
    const {product} = state;
    return pair({...state, isLeaving: true}, [
      // This comes first, because the cart may open the age check, which must stay open.
      makeGoBackEffect(),
      publicProductOperationApi.addOne(
        product,
        {source, sourceType: 'product_card'},
        {source, productId: product.id, sourceType: EProductSourceType.ProductCard},
      ),
    ]);
  },
  CLOSE_MODAL_PRESSED: state =>
    state.isLeaving ? next(state) : pair({...state, isLeaving: true}, makeGoBackEffect()),
});
