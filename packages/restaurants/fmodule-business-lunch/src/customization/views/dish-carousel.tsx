import {createStyleSheet, getFontScale, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ChoiceTile,
  GoodsPrice,
  Icon,
  PageBlock,
  Photo,
  Rectangle,
  ShelfRow,
  Skeleton,
  Typography,
  usePicture,
  useShelfItemWidth,
} from '@lmco/dsgn-sstm/views';
import {memo, useCallback, useMemo, useRef, useState} from 'react';
import {View} from 'react-native';
import {sumPrices} from '../../shared/prices';
import type {Dish} from '../../shared/records';
import {t} from '../texts';

const PHOTO_HEIGHT = 132;

/** The texts below the photo grow with the system font size. */
const getCardHeight = (): number => PHOTO_HEIGHT + 118 * getFontScale();

type DishCardProps = {
  readonly dish: Dish;
  readonly isChosen: boolean;
  /** Includes the selected options. `undefined` if it isn't known. */
  readonly price: number | undefined;
  readonly onPress: (dish: Dish) => void;
};

const DishCard = memo(({dish, isChosen, price, onPress}: DishCardProps) => {
  const {styles} = useStyles(stylesheet, {isChosen});
  const width = useShelfItemWidth(2);
  const address = dish.images[0]?.smallUrl;
  const source = usePicture(address, PHOTO_HEIGHT);
  return (
    <ChoiceTile
      isChosen={isChosen}
      onPress={() => onPress(dish)}
      style={[styles.card, {width, height: getCardHeight()}]}
    >
      <Photo source={source} height={PHOTO_HEIGHT} radius={12} />
      <View style={styles.texts}>
        <Typography.BodyS numberOfLines={2}>{dish.name}</Typography.BodyS>
        <View style={styles.numbers}>
          {price === undefined ? null : <GoodsPrice value={price} />}
          <Typography.BodyXs numberOfLines={1} style={styles.quiet}>
            {dish.humanVolume}
          </Typography.BodyXs>
        </View>
      </View>
      <View style={styles.pill}>
        {isChosen ? <Icon name={IconNames.lineCheck16} size={16} /> : null}
        <Typography.BodySBold numberOfLines={1}>
          {isChosen ? t('alreadyInCombo') : t('change')}
        </Typography.BodySBold>
      </View>
    </ChoiceTile>
  );
});

const getKey = ({sku}: Dish): string => sku;

type Props = {
  /** Dishes of the position's type. */
  readonly dishes: readonly Dish[];
  readonly chosenSku: string | undefined;
  /** Price of the options that the customer has selected for the chosen dish. */
  readonly optionsPrice: number;
  readonly title: string;
  readonly onChoose: (dish: Dish) => void;
  readonly onChosenPress: () => void;
  readonly onDishSeen: (dish: Dish) => void;
};

/**
 * All dishes that fit a position. The one in the combo comes first, and stays there when another one is
 * chosen.
 */
export const DishCarousel = memo((props: Props) => {
  const {dishes, chosenSku, optionsPrice, title, onChoose, onChosenPress, onDishSeen} = props;
  const [firstSku] = useState(chosenSku);
  const shown = useMemo(
    () => [...dishes].sort((one, other) => Number(other.sku === firstSku) - Number(one.sku === firstSku)),
    [dishes, firstSku],
  );
  const seenCount = useRef(0);
  const reportSeenDishes = useCallback(
    (count: number) => {
      for (const dish of shown.slice(seenCount.current, count)) onDishSeen(dish);
      seenCount.current = Math.max(seenCount.current, count);
    },
    [shown, onDishSeen],
  );
  return (
    <View role="radiogroup" aria-label={title}>
      <ShelfRow
        data={shown}
        initialCount={3}
        keyExtractor={getKey}
        renderItem={dish =>
          dish.sku === chosenSku ? (
            <DishCard
              dish={dish}
              isChosen
              price={sumPrices([dish.price, optionsPrice])}
              onPress={onChosenPress}
            />
          ) : (
            <DishCard dish={dish} isChosen={false} price={dish.price} onPress={onChoose} />
          )
        }
        onSeen={reportSeenDishes}
      />
    </View>
  );
});

const SKELETON_CARDS = [0, 1];

/** Skeleton of a position. */
export const DishCarouselSkeleton = () => {
  const {styles, theme} = useStyles(stylesheet);
  const width = useShelfItemWidth(2);
  return (
    <PageBlock>
      <Skeleton padding={0}>
        <Rectangle width={120} height={24} radius={theme.roundings.x4} />
        <View style={styles.waiting}>
          {SKELETON_CARDS.map(place => (
            <Rectangle key={place} width={width} height={getCardHeight()} radius={theme.roundings.x8} />
          ))}
        </View>
      </Skeleton>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  card: {
    variants: {isChosen: {true: {padding: paddings.x2 - 1}, false: {padding: paddings.x2}}},
  },
  texts: {flex: 1, justifyContent: 'space-between', padding: paddings.x3},
  numbers: {...components.row, alignItems: 'baseline', justifyContent: 'space-between', gap: paddings.x4},
  quiet: {flexShrink: 1, color: text.textTertiary},
  pill: {
    ...components.rowAI,
    justifyContent: 'center',
    gap: paddings.x2,
    minHeight: 36,
    borderRadius: roundings.Rounded,
    variants: {
      isChosen: {
        true: {backgroundColor: 'transparent'},
        false: {backgroundColor: surface.surfaceSolidSecondary},
      },
    },
  },
  waiting: {...components.row, gap: paddings.x4, marginTop: paddings.x8},
}));
