import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {EProductSource, EProductSourceType} from '@lmco/smodule-analytics';
import {getPriceButtonData} from '@lmco/smodule-product-card';
import {PricePill} from '@lmco/smodule-product-card/views';
import {openCustomInput} from '@lmco/smodule-product-custom-input';
import {useCartPacks} from '@lmco/smodule-product-operations/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {Msg} from '../../screen/messages';
import {msgs} from '../../screen/messages';
import {t} from '../../texts';
import type {Alternative} from '../server';
import {useDeliveryTime} from './use-delivery-time';

type Props = {
  readonly alternative: Alternative;
  readonly dispatch: (message: Msg) => void;
};

/** Another store that sells the product, with its price there. */
export const AlternativeItem = memo(({alternative: {product, retailer}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const packs = useCartPacks(product);
  const time = useDeliveryTime(product.storeId);
  const {name, logoUri, backgroundColor} = retailer;
  const numbers = getPriceButtonData(product, packs);
  return (
    <View style={styles.row}>
      <PressArea
        style={styles.shop}
        aria-label={[name, formatAccessibilityPrice(product.price), time].filter(Boolean).join(', ')}
        onPress={() => dispatch(msgs.openGoToStorePress({product, logoUri, backgroundColor}))}
        testID={`Alternative.${product.storeId}`}
      >
        <ShopEmblem uri={logoUri} color={backgroundColor} size={44} />
        <View style={styles.texts}>
          <Typography.BodyMBold numberOfLines={2}>{name}</Typography.BodyMBold>
          {time ? (
            <Typography.BodyS numberOfLines={getFontScale() > 1 ? 2 : 1} style={styles.time}>
              {time}
            </Typography.BodyS>
          ) : null}
        </View>
      </PressArea>
      <View style={styles.pill}>
        <PricePill
          {...numbers}
          sizedName={t('offers.inShop', {product: numbers.sizedName, shop: name})}
          size="s"
          onPlusPress={() => dispatch(msgs.onPlusAlternativePress(product))}
          onMinusPress={() => dispatch(msgs.onMinusAlternativePress(product))}
          onAmountPress={() => openCustomInput(product, ANALYTICS_SOURCE)}
        />
      </View>
    </View>
  );
});

const ANALYTICS_SOURCE = {
  source: EProductSource.ALternativePricesBlock,
  sourceType: EProductSourceType.ProductCard,
};
const PILL_WIDTH = 124;

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x4},
  shop: {...components.rowAI, flex: 1, gap: paddings.x6},
  texts: {flex: 1},
  time: {color: colors.text.textTertiary},
  pill: {width: PILL_WIDTH},
}));
