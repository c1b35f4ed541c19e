import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  ButtonDefault,
  ButtonRound,
  GoodsPrice,
  PageBlock,
  Photo,
  ShelfRow,
  Typography,
  usePicture,
  useShelfItemWidth,
} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {sumPrices} from '../../shared/prices';
import type {Combo, ComboItem} from '../../shared/records';
import {selectItemOptionsPrice} from '../../shared/selectors';
import {Heading} from '../../shared/views/heading';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

/** Number of dishes that fit side by side without scrolling. */
const MAX_VISIBLE_DISHES = 3;

const DishView = memo(({item, width}: {readonly item: ComboItem; readonly width: number}) => {
  const {styles} = useStyles(stylesheet);
  const {dish} = item;
  const price = sumPrices([dish.price, selectItemOptionsPrice(item)]);
  const address = dish.images[0]?.smallUrl;
  const source = usePicture(address, width);
  return (
    <View style={{width}}>
      <Photo source={source} width={width} radius={16} />
      <Typography.BodyS numberOfLines={2} style={styles.name}>
        {dish.name}
      </Typography.BodyS>
      {price === undefined ? null : <GoodsPrice value={price} size="s" />}
    </View>
  );
});

const getKey = ({id}: ComboItem): string => id;

type Props = {
  readonly combo: Combo;
  readonly index: number;
  /** Whether the combo is being replaced. */
  readonly isRefreshing: boolean;
  readonly dispatch: (message: Msg) => void;
};

type PartProps = Pick<Props, 'index' | 'dispatch'>;

const getTitle = (index: number): string => t(`comboList.${index}`);

const Header = ({index, dispatch}: PartProps) => (
  <Heading
    title={getTitle(index)}
    menuButtonLabel={t('accessibility.menu', {combo: getTitle(index)})}
    onMenuPress={() => dispatch(msgs.openMenu(index))}
  />
);

const Footer = ({index, isRefreshing, dispatch}: PartProps & Pick<Props, 'isRefreshing'>) => {
  const {styles} = useStyles(stylesheet);
  const combo = getTitle(index);
  return (
    <View style={styles.footer}>
      <ButtonRound
        icon={IconNames.lineReload24}
        style="secondary"
        size="l"
        isLoading={isRefreshing}
        onPress={() => dispatch(msgs.refreshOne(index))}
        accessibilityLabel={t('accessibility.refresh', {combo})}
        prefixTestID="RefreshCombo"
      />
      <View style={styles.change}>
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={{text: t('change'), style: 'semibold'}}
          isDisabled={isRefreshing}
          onPress={() => dispatch(msgs.change(index))}
          accessibilityLabel={t('accessibility.change', {combo})}
          prefixTestID="ChangeCombo"
        />
      </View>
    </View>
  );
};

/** One of the combos that will be ordered. */
export const ComboView = memo(({combo, index, isRefreshing, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet, {isRefreshing});
  const {items} = combo;
  const hasHiddenDishes = items.length > MAX_VISIBLE_DISHES;
  // The dishes fill the row. If there are more than fit, a part of the next one is visible.
  const width = useShelfItemWidth(
    hasHiddenDishes ? MAX_VISIBLE_DISHES : Math.max(items.length, 2),
    hasHiddenDishes ? 28 : 8,
  );
  return (
    <PageBlock>
      <Header index={index} dispatch={dispatch} />
      <View style={styles.dishes}>
        <ShelfRow
          data={items}
          keyExtractor={getKey}
          renderItem={item => <DishView item={item} width={width} />}
        />
      </View>
      <Footer index={index} isRefreshing={isRefreshing} dispatch={dispatch} />
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  dishes: {variants: {isRefreshing: {true: {opacity: 0.4}}}},
  name: {marginTop: paddings.x3, marginBottom: paddings.x1},
  footer: {...components.rowAI, gap: paddings.x4, marginTop: paddings.x8},
  change: {flex: 1},
}));
