import type {ShipLoss} from '@lmco/cart-service';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Offer = ShipLoss['offers'][number];

const Row = ({offer: {name, images}, shop}: {readonly offer: Offer; readonly shop: string}) => {
  const {styles} = useStyles(stylesheet);
  const uri = images?.[0]?.smallUrl;
  const source = useMemo(() => (uri ? {uri} : undefined), [uri]);
  return (
    <View style={styles.row}>
      <Photo source={source} width={48} radius={8} />
      <View style={styles.texts}>
        <Typography.BodyM numberOfLines={2}>{name}</Typography.BodyM>
        <Typography.BodyS style={styles.shop} numberOfLines={1}>
          {shop}
        </Typography.BodyS>
      </View>
    </View>
  );
};

/** So many tell what is at stake; the rest is counted. */
const MOST_SHOWN = 4;

/** What a change of the address would take out of the cart. */
export const LostGoods = memo(({losses}: {readonly losses: readonly ShipLoss[]}) => {
  const {styles} = useStyles(stylesheet);
  const goods = losses.flatMap(({offers, retailer}) => offers.map(offer => ({offer, shop: retailer.name})));
  const shown = goods.length > MOST_SHOWN + 1 ? goods.slice(0, MOST_SHOWN) : goods;
  const count = goods.length - shown.length;
  return (
    <View style={styles.list} testID="LostGoods">
      {shown.map(({offer, shop}) => (
        <Row key={offer.id} offer={offer} shop={shop} />
      ))}
      {count > 0 && <Typography.BodyM style={styles.shop}>{t('more', {count})}</Typography.BodyM>}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  list: {alignSelf: 'stretch', gap: paddings.x6, marginTop: paddings.x8},
  row: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1, minWidth: 0},
  shop: {color: colors.text.textTertiary},
}));
