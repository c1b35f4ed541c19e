import type {SharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {GoodsCarouselSkeleton} from '@lmco/smodule-product-card/views';
import {useDisposeModuleOnUnmountEffect} from '@lmco/utils-views/views';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import type {ProductsShelf} from '../../shelves/state';
import {PharmaciesShelvesConnected} from '../../shelves/views/pharmacies-shelves';
import {msgs} from '../messages';

type ShelvesProps = {
  readonly productsShelves: readonly ProductsShelf[];
  /** Parent components pass it, but it is no longer used. */
  readonly scrollY?: SharedValue<number> | undefined;
  /** Instance ID of the screen, which opens the pharmacy. */
  readonly instanceId: string;
};

const Shelves = ({productsShelves, instanceId}: ShelvesProps) => {
  const {addOnDisposeCallback} = useDisposeModuleOnUnmountEffect();
  const flags = useMemo(
    () => ({
      shelves: productsShelves,
      selectPharmacy: {moduleId: instanceId, resultMsg: msgs.SELECT_PHARMACY_PRESSED.type},
    }),
    [productsShelves, instanceId],
  );
  return <PharmaciesShelvesConnected flags={flags} addOnDisposeCallback={addOnDisposeCallback} />;
};

/** As high as the shelf that will replace it. */
const ShelfSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.shelf}>
      <View style={[styles.header, {height: HEADER_HEIGHT * getFontScale()}]}>
        <Skeleton padding={0}>
          <Rectangle width={184} height={24} radius={theme.roundings.x4} />
          <Rectangle width={112} height={12} radius={theme.roundings.x4} marginTop={theme.paddings.x4} />
        </Skeleton>
      </View>
      <GoodsCarouselSkeleton />
    </View>
  );
};

type Props = Omit<ShelvesProps, 'productsShelves'> & {
  readonly productsShelves: readonly ProductsShelf[] | undefined;
  readonly isReady: boolean;
  /**
   * When the products were loaded. Used as the key, because an instance keeps the products that it started
   * with.
   */
  readonly loadTime: number | undefined;
};

/** Shelves of pharmacy products, or skeletons while they load. */
export const PharmaciesShelves = memo(({productsShelves = [], isReady, loadTime, ...props}: Props) =>
  isReady ? (
    <Shelves key={loadTime} productsShelves={productsShelves} {...props} />
  ) : (
    <>
      <ShelfSkeleton />
      <ShelfSkeleton />
      <ShelfSkeleton />
    </>
  ),
);

/** Height of a title and the pharmacy's name. */
const HEADER_HEIGHT = 48;

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  shelf: {
    ...components.hidden,
    marginBottom: paddings.x4,
    paddingVertical: paddings.x8,
    paddingLeft: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  header: {justifyContent: 'center', marginBottom: paddings.x10},
}));
