import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, ScalingArea, ShelfRow, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {RetailerFakeLogo} from '@lmco/smodule-stores/views';
import {combineTestID} from '@lmco/utils-views';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import type {CarouselItem} from '../carousel-items';
import {getCarouselTitle} from '../texts';
import {PICTURE_HEIGHT, TILE_WIDTH} from './measures';
import {ShowMore} from './show-more';

type TileProps = {
  readonly item: CarouselItem;
  readonly onPress: (serverId: number) => void;
  readonly testID?: string | undefined;
};

const StoreTile = memo(({item, onPress, testID}: TileProps) => {
  const {serverId, name, logo, backgroundColor, time, minOrderAmount, isAvailable} = item;
  const {styles} = useStyles(stylesheet, {isAvailable});
  const source = usePicture(logo, TILE_WIDTH);
  return (
    <ScalingArea
      testID={testID}
      onPress={() => onPress(serverId)}
      accessibilityLabel={[name, time.replace('\n', ' '), minOrderAmount].filter(Boolean).join(', ')}
      style={styles.tile}
    >
      <View style={[styles.picture, {backgroundColor}]}>
        {source ? (
          <ImageWithFallback source={source} style={styles.mark} />
        ) : (
          <RetailerFakeLogo name={name} style={styles.mark} />
        )}
      </View>
      <Typography.BodySBold numberOfLines={2} style={styles.text}>
        {time}
      </Typography.BodySBold>
      {minOrderAmount && !time.includes('\n') ? (
        <Typography.BodyS numberOfLines={1} style={styles.amount}>
          {minOrderAmount}
        </Typography.BodyS>
      ) : null}
    </ScalingArea>
  );
});

type Props = {
  readonly storeType: string;
  readonly items: readonly CarouselItem[];
  readonly onStorePress: (serverId: number) => void;
  readonly onShowMorePress: () => void;
  readonly testID?: string | undefined;
};

const getKey = ({serverId}: CarouselItem): string => String(serverId);

/** The stores of a kind with the earliest delivery, and a button that shows all of them. */
export const StoresCarousel = memo(({storeType, items, onStorePress, onShowMorePress, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const renderItem = useCallback(
    (item: CarouselItem) => (
      <StoreTile item={item} onPress={onStorePress} testID={combineTestID(testID, 'Store')} />
    ),
    [onStorePress, testID],
  );
  return (
    <View style={styles.island} testID={combineTestID(testID, 'StoresCarousel')}>
      <Typography.H5Bold role="heading" style={styles.title}>
        {getCarouselTitle(storeType)}
      </Typography.H5Bold>
      <ShelfRow
        data={items}
        inset={0}
        initialCount={items.length}
        keyExtractor={getKey}
        renderItem={renderItem}
        footer={<ShowMore onPress={onShowMorePress} testID={testID} />}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  island: {
    gap: paddings.x4,
    paddingVertical: paddings.x6,
    borderBottomLeftRadius: roundings.x10,
    borderBottomRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {paddingHorizontal: paddings.x8},
  tile: {width: TILE_WIDTH},
  picture: {
    ...components.hidden,
    alignItems: 'center',
    justifyContent: 'center',
    height: PICTURE_HEIGHT,
    marginBottom: paddings.x2,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
    variants: {isAvailable: {false: {opacity: 0.5}}},
  },
  mark: {width: '92%', height: '92%'},
  text: {textAlign: 'center'},
  amount: {textAlign: 'center', color: colors.text.textTertiary},
}));
