import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import type {ProductForRender} from '@lmco/smodule-products';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {DescriptionTable} from './description-table';
import {NutritionItem} from './nutrition-items';
import {ProductDescription} from './product-description';

export type DescriptionBlockProps = {
  readonly product: Pick<ProductForRender, 'description' | 'ingredients' | 'nutrition' | 'details'>;
  readonly onViewed: (block: {readonly isClosable: boolean}) => void;
  readonly onExpand: () => void;
  readonly onCollapse: () => void;
};

/** What one asks before buying. Takes no room while nothing is known. */
export const DescriptionBlock = memo(({product, onViewed, onExpand, onCollapse}: DescriptionBlockProps) => {
  const {styles} = useStyles(stylesheet);
  const {description, ingredients, nutrition, details} = product;
  const text = [description, ingredients && t('labels.ingredients', {ingredients})]
    .filter(Boolean)
    .join('\n');
  const hasOnlyFacts = text === '' && nutrition.length + details.length > 0;
  useEffect(() => {
    if (hasOnlyFacts) onViewed({isClosable: false});
  }, [hasOnlyFacts, onViewed]);
  if (text === '' && !hasOnlyFacts) return null;
  return (
    <PageBlock style={styles.block}>
      {text ? (
        <ProductDescription
          // Another variant's text begins closed.
          key={text}
          text={text}
          onViewed={onViewed}
          onExpand={onExpand}
          onCollapse={onCollapse}
        />
      ) : null}
      {nutrition.length > 0 ? (
        <View style={styles.nutrients}>
          {nutrition.map(({name, presentation, value}) => (
            <NutritionItem key={name} label={presentation} value={value} />
          ))}
        </View>
      ) : null}
      {details.length > 0 ? <DescriptionTable values={details} testID="ProductFacts" /> : null}
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  block: {gap: paddings.x6, paddingVertical: paddings.x10},
  nutrients: {...components.row, paddingTop: paddings.x2},
}));
