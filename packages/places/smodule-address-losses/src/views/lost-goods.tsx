import type {ShipLoss} from '@lmco/cart-service';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, Typography} from '@lmco/dsgn-sstm/views';
import {convertPhotos} from '@lmco/smodule-products';
import {useShownPhoto} from '@lmco/smodule-products/views';
import {getQuantityLabel} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Offer = ShipLoss['offers'][number];

const PHOTO_SIZE = 48;

const Row = ({offer, shop}: {readonly offer: Offer; readonly shop: string}) => {
  const {name, left} = offer;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Photo source={useShownPhoto(convertPhotos(offer), PHOTO_SIZE)} width={PHOTO_SIZE} radius={8} />
      <View style={styles.texts}>
        <Typography.BodyM numberOfLines={2}>
          {left ? t('fewer', {quantity: getQuantityLabel(offer, left), name}) : name}
        </Typography.BodyM>
        <Typography.BodyS style={styles.shop} numberOfLines={1}>
          {shop}
        </Typography.BodyS>
      </View>
    </View>
  );
};

/** The list of products that the cart would lose. */
export const LostGoods = memo(({losses}: {readonly losses: readonly ShipLoss[]}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.list} testID="LostGoods">
      {losses.flatMap(({offers, retailer}) =>
        offers.map(offer => <Row key={`${offer.id} ${offer.name}`} offer={offer} shop={retailer.name} />),
      )}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  list: {alignSelf: 'stretch', gap: paddings.x6, marginTop: paddings.x8},
  row: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1, minWidth: 0},
  shop: {color: colors.text.textTertiary},
}));
