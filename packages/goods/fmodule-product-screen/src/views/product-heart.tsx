import {BaseRoundButton} from '@lmco/dsgn-sstm/views';
import {HeartView} from '@lmco/smodule-favorites/views';
import type {Product} from '@lmco/smodule-products';
import type {ProductAnalyticsParams} from '../params';

type Props = {readonly product: Product; readonly place?: ProductAnalyticsParams | undefined};

/** The heart of the page's product, across from the button that closes it. */
export const ProductHeart = ({product, place}: Props) => (
  <BaseRoundButton accessible={false}>
    <HeartView product={product} analyticParams={place} testID="ProductScreen" />
  </BaseRoundButton>
);
