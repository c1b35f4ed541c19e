import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {View} from 'react-native';
import {NutritionItem} from '../blocks/nutrition-items';
import {RTEProductNutritionRow} from './nutrition';
import {useProductContext} from './product-context';

/** The nutrition of the current dish, in grey cells. */
export const RTEProductNutrition = () => <RTEProductNutritionRow nutrition={useProductContext().nutrition} />;

/** The nutrition of the current dish, in the same style as for products of a store. */
export const RTEProductNutritionRedesigned = () => {
  const {styles} = useStyles(stylesheet);
  const {nutrition} = useProductContext();
  return nutrition.length > 0 ? (
    <View style={styles.row}>
      {nutrition.map(({name, presentation, value}) => (
        <NutritionItem key={name} label={presentation} value={value} />
      ))}
    </View>
  ) : null;
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.row, marginTop: paddings.x4},
}));
