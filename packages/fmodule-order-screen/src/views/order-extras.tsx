import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import {OrderRateBlock} from '@lmco/fmodule-order-widgets/views';
import type {RecsBlocksFlags} from '@lmco/fmodule-recommendations';
import {RecommendationsBlockPlace} from '@lmco/fmodule-recommendations';
import {BlockRecsProducer} from '@lmco/fmodule-recommendations/views';
import {OrderRepeatSource} from '@lmco/smodule-analytics';
import {useMemo} from 'react';
import type {RecommendedProduct} from '../messages';
import type {KnownOrder, KnownShipment} from '../state';

type RateProps = {
  readonly order: KnownOrder;
  readonly shipment: KnownShipment;
  readonly onRate: (rate: number) => void;
};

export const Rate = ({order, shipment, onRate}: RateProps) => (
  <PageBlock testID="OrderRate">
    <OrderRateBlock
      shipmentNumber={shipment.number ?? ''}
      orderNumber={order.number ?? ''}
      source={OrderRepeatSource.OrderInfo}
      onPress={({rate}) => onRate(rate)}
    />
  </PageBlock>
);

type RecsProps = {
  readonly order: KnownOrder;
  readonly shipment: KnownShipment;
  readonly onAdd: (recommended: RecommendedProduct) => void;
};

/** Goods that can still go into the bag. */
export const GoodsToAdd = ({order, shipment, onAdd}: RecsProps) => {
  const {styles} = useStyles(stylesheet);
  const storeId = shipment.store?.id;
  const orderNumber = order.number;
  const flags = useMemo(
    (): RecsBlocksFlags => ({place: RecommendationsBlockPlace.Order, storeId, orderNumber}),
    [storeId, orderNumber],
  );
  return (
    <PageBlock style={styles.recs}>
      <BlockRecsProducer
        flags={flags}
        onAddToOrder={(product, index, blockId, blockName) =>
          onAdd({product, index, blockId: String(blockId), blockName})
        }
        testID="OrderRecommendations"
      />
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(() => ({recs: {paddingHorizontal: 0}}));
