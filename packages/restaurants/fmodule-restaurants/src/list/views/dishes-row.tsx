import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {GoodsPrice, Photo, PressArea, Rectangle, ShelfRow, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {ShowAllTile} from '@lmco/fmodule-shelves/views';
import type {ProductDTO} from '@lmco/smodule-products';
import {memo, useCallback, useMemo} from 'react';
import {View} from 'react-native';
import type {PopularProducts} from '../state';

const WIDTH = 100;
const PHOTO_HEIGHT = 88;

type DishProps = {readonly dish: ProductDTO; readonly onPress: (dish: ProductDTO) => void};

const Dish = memo(({dish, onPress}: DishProps) => {
  const {styles} = useStyles(stylesheet);
  const address = dish.images[0]?.smallUrl;
  const source = useMemo(() => (address ? {uri: address} : undefined), [address]);
  return (
    <PressArea onPress={() => onPress(dish)} style={({pressed}) => [styles.dish, pressed && styles.pressed]}>
      <Photo source={source} height={PHOTO_HEIGHT} radius={16} />
      <Typography.BodyS numberOfLines={1} style={styles.name}>
        {dish.name}
      </Typography.BodyS>
      <View style={styles.price}>
        <GoodsPrice value={dish.price} size="s" />
      </View>
    </PressArea>
  );
});

type Props = {
  /** Of the restaurant. */
  readonly name: string;
  readonly products: PopularProducts | undefined;
  readonly onPress: (dish: ProductDTO) => void;
  readonly onShowAll: () => void;
};

const getKey = ({id}: ProductDTO): string => String(id);

/** What a restaurant is known for. It keeps its height, so that nothing below it moves when the dishes come. */
export const DishesRow = memo(({name, products, onPress, onShowAll}: Props) => {
  const {styles} = useStyles(stylesheet);
  const renderItem = useCallback((dish: ProductDTO) => <Dish dish={dish} onPress={onPress} />, [onPress]);
  if (!products || products.isLoading) return <DishesSkeleton />;
  return (
    <View style={styles.row}>
      <ShelfRow
        data={products.popularProducts}
        inset={0}
        firstCount={4}
        keyExtractor={getKey}
        renderItem={renderItem}
        footer={<ShowAllTile title={name} height={PHOTO_HEIGHT} onPress={onShowAll} />}
      />
    </View>
  );
});

const FOUR = [0, 1, 2, 3];

export const DishesSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.row, styles.waiting]}>
      <Skeleton padding={0}>
        {FOUR.map(place => (
          <Rectangle key={place} width={WIDTH} height={PHOTO_HEIGHT} radius={16} />
        ))}
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {minHeight: PHOTO_HEIGHT + 44},
  waiting: {...components.row, ...components.hidden, gap: paddings.x4, paddingLeft: paddings.x8},
  dish: {width: WIDTH},
  pressed: {opacity: 0.6},
  name: {marginTop: paddings.x3, marginHorizontal: paddings.x2},
  price: {marginHorizontal: paddings.x2},
}));
