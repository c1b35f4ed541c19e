import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {NutritionName} from '@lmco/smodule-products';
import {memo} from 'react';
import {View} from 'react-native';
import type {NutritionValue} from './product-context';
import {t} from './texts';

export const ENutritionName = NutritionName;

const getNutrientNames = (): Readonly<Record<string, string | undefined>> => ({
  [ENutritionName.FAT]: t('nutrition.fatName'),
  [ENutritionName.PROTEIN]: t('nutrition.proteinName'),
  [ENutritionName.CARBOHYDRATE]: t('nutrition.carbohydrateName'),
});

/** The energy has no name, because its unit is enough. */
export const getNutritionName = (name: string): string => getNutrientNames()[name] ?? '';

export const RTEProductNutritionElement = memo(({item}: {readonly item: NutritionValue}) => {
  const {styles} = useStyles(stylesheet);
  const {name, value, presentation} = item;
  const label =
    name === ENutritionName.ENERGY
      ? t('accessibility.energyValueLabel', {value})
      : t('accessibility.nutritionLabel', {name: getNutritionName(name), value});
  return (
    <View style={styles.cell} accessible accessibilityRole="text" accessibilityLabel={label}>
      <Typography.BodyMBold numberOfLines={1}>{value}</Typography.BodyMBold>
      <Typography.BodyXs numberOfLines={1} style={styles.unit}>
        {presentation}
      </Typography.BodyXs>
    </View>
  );
});

export type RTEProductNutritionRowProps = {readonly nutrition: readonly NutritionValue[]};

/** The nutrition of a dish, in cells of equal width. */
export const RTEProductNutritionRow = memo(({nutrition}: RTEProductNutritionRowProps) => {
  const {styles} = useStyles(stylesheet);
  return nutrition.length > 0 ? (
    <View style={styles.row}>
      {nutrition.map(item => (
        <RTEProductNutritionElement key={item.presentation} item={item} />
      ))}
    </View>
  ) : null;
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  row: {
    ...components.row,
    ...components.hidden,
    gap: paddings.x1,
    marginTop: paddings.x4,
    borderRadius: roundings.x6,
  },
  cell: {
    flex: 1,
    alignItems: 'center',
    paddingVertical: paddings.x3,
    backgroundColor: colors.background.backgroundPrimary,
  },
  unit: {color: colors.text.textSecondary},
}));
