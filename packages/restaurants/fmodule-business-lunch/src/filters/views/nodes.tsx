import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip, Slider, Switch, Typography} from '@lmco/dsgn-sstm/views';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import type {Msg} from '../../list/messages';
import {msgs} from '../../list/messages';
import type {FilterNode} from '../../list/server';
import type {ChoosenFilters, ComboFilter} from '../../list/state';
import {t} from '../../list/texts';
import {AmountStepper} from './amount';

type NodeOf<Type extends FilterNode['type']> = Extract<FilterNode, {readonly type: Type}>;
type ChooseFilter = (filter: ComboFilter) => void;
type Cuisine = NodeOf<'cuisines'>['data'][number];

type CuisineProps = {readonly el: Cuisine; readonly isActive: boolean; readonly onChooseFilter: ChooseFilter};

export const CuisineFilter = memo(({el, isActive, onChooseFilter}: CuisineProps) => (
  <Chip
    type="secondaryFill"
    size="l"
    label={{text: el.name, style: 'semibold'}}
    isActive={isActive}
    accessibilityRole="radio"
    onPress={() => onChooseFilter({type: 'cuisines', id: el.id, name: el.name})}
    prefixTestID="ComboCuisine"
  />
));

type CuisinesProps = {
  readonly item: NodeOf<'cuisines'>;
  readonly choosenFilters: ChoosenFilters;
  readonly onChooseFilter: ChooseFilter;
};

export const CuisinesFilters = memo(({item, choosenFilters, onChooseFilter}: CuisinesProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.card, styles.chips]}>
      {item.data.map(cuisine => (
        <CuisineFilter
          key={cuisine.id}
          el={cuisine}
          isActive={cuisine.id === choosenFilters.cuisine?.id}
          onChooseFilter={onChooseFilter}
        />
      ))}
    </View>
  );
});

type AmountProps = {
  readonly item: NodeOf<'amountOfCombo'>;
  readonly amount: number;
  readonly dispatch: (message: Msg) => void;
};

export const AmountOfComboInFilters = memo(({item, amount, dispatch}: AmountProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.card, styles.row]}>
      <Typography.H5Bold style={styles.name}>{t('filtersScreen.filter.amountOfCombo')}</Typography.H5Bold>
      <AmountStepper
        amount={amount}
        min={item.min}
        max={item.max}
        onChange={value => dispatch(msgs.amountOfComboChange(value))}
      />
    </View>
  );
});

type PriceProps = {
  readonly item: NodeOf<'priceLimit'>;
  readonly choosenFilters: ChoosenFilters;
  readonly onChooseFilter: ChooseFilter;
};

/** The limit applies to the whole order, whatever the number of combos. */
export const PriceLimitFilters = memo(({item, choosenFilters, onChooseFilter}: PriceProps) => {
  const {styles} = useStyles(stylesheet);
  const {amount, priceLimit} = choosenFilters;
  const title = t('filtersScreen.filter.priceLimitTitle');
  const max = item.max * amount;
  const price = priceLimit === undefined ? undefined : formatRoublesWithKopecks(priceLimit);
  return (
    <View style={[styles.card, styles.price]}>
      <View style={styles.line}>
        <Typography.H5Bold style={styles.name}>{title}</Typography.H5Bold>
        <Typography.BodyM style={styles.quiet}>{price ? t('upTo', {price}) : t('anyPrice')}</Typography.BodyM>
      </View>
      <Slider
        minLimit={item.min * amount}
        maxLimit={max}
        step={item.step * amount}
        leftValue={priceLimit ?? max}
        additionalPostfixForBoundaryLabels=" ₽"
        accessibilityLabel={title}
        onSliderTouchEnd={limit =>
          onChooseFilter({type: 'priceLimit', id: limit < max ? limit : null, name: title})
        }
      />
    </View>
  );
});

type DishTypeProps = {
  readonly item: NodeOf<'dishType'>;
  readonly choosenFilters: ChoosenFilters;
  readonly onValueChange: ChooseFilter;
};

export const DishTypeFilters = memo(({item: {id, name}, choosenFilters, onValueChange}: DishTypeProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.card, styles.row]}>
      <Typography.H5Bold style={styles.name}>{name}</Typography.H5Bold>
      <Switch
        isChecked={choosenFilters.dishTypes.some(filter => filter.id === id)}
        onValueChange={() => onValueChange({type: 'dishType', name, id})}
        accessibilityLabel={name}
      />
    </View>
  );
});

type Props = {
  readonly item: FilterNode;
  readonly resetCounter: number;
  readonly choosenFilters: ChoosenFilters;
  readonly dispatch: (message: Msg) => void;
};

export const ComboFilterNode = memo(({item, resetCounter, choosenFilters, dispatch}: Props) => {
  const choose = useCallback<ChooseFilter>(filter => dispatch(msgs.chooseActiveFilter(filter)), [dispatch]);
  switch (item.type) {
    case 'amountOfCombo':
      return <AmountOfComboInFilters item={item} amount={choosenFilters.amount} dispatch={dispatch} />;
    case 'cuisines':
      return item.data.length === 0 ? null : (
        <CuisinesFilters item={item} choosenFilters={choosenFilters} onChooseFilter={choose} />
      );
    case 'priceLimit':
      return (
        <PriceLimitFilters
          key={resetCounter}
          item={item}
          choosenFilters={choosenFilters}
          onChooseFilter={choose}
        />
      );
    case 'dishType':
      return <DishTypeFilters item={item} choosenFilters={choosenFilters} onValueChange={choose} />;
    default:
      return null;
  }
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  card: {
    padding: paddings.x8,
    borderRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  chips: {...components.row, flexWrap: 'wrap', gap: paddings.x2},
  row: {...components.rowAISB, gap: paddings.x8, minHeight: 72, paddingVertical: paddings.x2},
  line: {...components.rowAISB, gap: paddings.x8},
  price: {gap: paddings.x6},
  name: {flexShrink: 1},
  quiet: {color: colors.text.textSecondary},
}));
