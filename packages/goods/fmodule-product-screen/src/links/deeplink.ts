import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {toNotNanNumberOrZero} from '@lmco/core-utils';
import type {LinkHandler} from '@lmco/smodule-root';
import type {ProductLink} from './ids';
import {msgs, ProductDeeplinkModule} from './ids';
import {PRODUCT_DEEPLINK, PRODUCT_PATH, PRODUCT_PROMOCODE_DEEPLINK} from './kinds';

const open = (productId: string, link: Omit<ProductLink, 'productId'>): Effects => [
  ProductDeeplinkModule.start(),
  ProductDeeplinkModule.send(msgs.handleDeeplink({...link, productId: toNotNanNumberOrZero(productId)})),
];

export const deeplinkHandler: LinkHandler = {
  wakeUp: (_env, {data: {deeplink}}) => {
    const [kind, first, second, third] = deeplink.pathFragments;
    const isFeedback = deeplink.query.isFeedback === 'true';
    if (kind === PRODUCT_PROMOCODE_DEEPLINK && first && second && third)
      return open(second, {storeId: first, retailerId: '', promocode: third, isFeedback});
    if (kind === PRODUCT_DEEPLINK && first && second === PRODUCT_PATH && third)
      return open(third, {storeId: '', retailerId: first, promocode: '', isFeedback});
    return none();
  },
};
