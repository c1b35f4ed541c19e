import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, ShopEmblem, Typography} from '@lmco/dsgn-sstm/views';
import {useInCart} from '@lmco/smodule-stores/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {PresentedStore} from '../presentation';
import {STORES_IN_ROW} from '../presentation';
import {getListPadding} from './measures';
import {StoreRating} from './store-rating';

type TileProps = {
  readonly store: PresentedStore;
  readonly rating: number | null | undefined;
  readonly onPress: (store: PresentedStore) => void;
  readonly testID: string;
};

const Tile = memo(({store, rating, onPress, testID}: TileProps) => {
  const {styles} = useStyles(stylesheet);
  const {name, appearance} = store.retailer;
  const inCart = useInCart(store, 'corner');
  return (
    <PressArea
      onPress={() => onPress(store)}
      style={({pressed}) => [styles.tile, pressed && styles.pressed]}
      testID={testID}
    >
      <View style={styles.emblem}>
        <ShopEmblem
          uri={appearance?.miniLogoImage}
          color={appearance?.backgroundColor}
          size={56}
          isFaded={store.deliveryInfo.type === 'DELIVERY_NOT_AVAILABLE'}
        />
        {inCart?.badge}
      </View>
      <Typography.BodySBold numberOfLines={2}>{name}</Typography.BodySBold>
      <Typography.BodyS style={styles.quiet}>{store.deliveryInfo.text}</Typography.BodyS>
      <StoreRating value={rating} />
    </PressArea>
  );
});

type Props = Omit<TileProps, 'store' | 'rating'> & {
  readonly stores: readonly PresentedStore[];
  readonly getRating: (store: PresentedStore) => number | null | undefined;
};

/** A row of stores with names and delivery times, for lists with many stores. */
export const StoreTiles = ({stores, getRating, ...tile}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {stores.map(store => (
        <Tile key={store.id} store={store} rating={getRating(store)} {...tile} />
      ))}
    </View>
  );
};

const GAP = 8;

const stylesheet = createStyleSheet(({components, colors, paddings}, {screen}) => {
  const inset = getListPadding(screen.width);
  return {
    row: {...components.row, gap: GAP, paddingVertical: paddings.x4, paddingHorizontal: inset},
    tile: {width: (screen.width - 2 * inset - (STORES_IN_ROW - 1) * GAP) / STORES_IN_ROW, gap: paddings.x1},
    pressed: {opacity: 0.6},
    emblem: {alignSelf: 'flex-start', marginBottom: paddings.x1},
    quiet: {color: colors.text.textSecondary},
  };
});
