import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {type DimensionValue, View} from 'react-native';
import type {Dish} from '../records';
import {DRINK_TYPE_ID} from '../records';
import {t} from '../texts';

/** The most expensive dish comes first and is drawn large. Drinks always come last. */
const sortByImportance = (dishes: readonly Dish[]): readonly Dish[] =>
  [...dishes].sort(
    (one, other) =>
      Number(one.type === DRINK_TYPE_ID) - Number(other.type === DRINK_TYPE_ID) ||
      (other.price ?? 0) - (one.price ?? 0),
  );

type TileProps = {
  readonly dish: Dish;
  readonly width: DimensionValue;
  readonly height: number;
  /** Number of further dishes that have no tile. */
  readonly hidden?: number;
};

const DishPhoto = memo(({dish, width, height, hidden = 0}: TileProps) => {
  const {styles} = useStyles(stylesheet);
  const address = dish.images[0]?.productUrl;
  const source = usePicture(address, height);
  return (
    <Photo source={source} width={width} height={height} radius={Math.min(16, height / 4)}>
      {hidden > 0 ? (
        <View style={styles.hidden}>
          <Typography.BodyMBold>{t('more', {count: hidden})}</Typography.BodyMBold>
        </View>
      ) : null}
    </Photo>
  );
});

type Props = {readonly dishes: readonly Dish[]; readonly height: number};

/** The dishes of a combo as one picture. Their names are beside it. */
export const ComboPhotos = memo(({dishes, height}: Props) => {
  const {styles} = useStyles(stylesheet);
  const [main, second, third, ...others] = useMemo(() => sortByImportance(dishes), [dishes]);
  if (!main) return null;
  const small = third ? (height - GAP) / 2 : height;
  return (
    <View style={[styles.photos, {height}]} aria-hidden>
      <View style={styles.main}>
        <DishPhoto dish={main} width="100%" height={height} />
      </View>
      {second ? (
        <View style={styles.column}>
          <DishPhoto dish={second} width="100%" height={small} />
          {third ? <DishPhoto dish={third} width="100%" height={small} hidden={others.length} /> : null}
        </View>
      ) : null}
    </View>
  );
});

const GAP = 4;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  photos: {...components.row, gap: GAP},
  main: {flex: 5},
  column: {flex: 3, gap: GAP},
  hidden: {
    position: 'absolute',
    right: paddings.x3,
    bottom: paddings.x3,
    paddingHorizontal: paddings.x4,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
