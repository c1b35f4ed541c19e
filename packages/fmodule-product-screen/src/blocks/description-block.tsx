/*
 * Shows the description and ingredients of a product as one expandable text, then its nutrition
 * side by side and its details as rows of label and value. Each part appears only if there is
 * something in it. The parent hears through onViewed that the block has content, and through
 * onExpand and onCollapse what happens to the text.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ExpandableText, PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import type {ProductForRender} from '@lmco/smodule-products';
import {memo, useEffect, useMemo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type DescriptionBlockProps = {
  readonly product: Pick<ProductForRender, 'description' | 'ingredients' | 'nutrition' | 'details'>;
  readonly onViewed: (block: {readonly isClosable: boolean}) => void;
  readonly onExpand: () => void;
  readonly onCollapse: () => void;
};

/** So much of the text shows at first. */
const LIMIT = 220;

/** What one asks before buying. Takes no room while nothing is known. */
export const DescriptionBlock = memo(({product, onViewed, onExpand, onCollapse}: DescriptionBlockProps) => {
  const {styles} = useStyles(stylesheet);
  const {description, ingredients, nutrition, details} = product;
  // Empty texts are filtered out, so sections is empty exactly when both of them are.
  const sections = useMemo(
    () =>
      [description, ingredients && `${t('labels.ingredients')}: ${ingredients}`]
        .filter(Boolean)
        .map(text => ({text})),
    [description, ingredients],
  );
  // Counts the bare texts: 150 characters of description and 80 of ingredients make 230, which is
  // over 220, while 220 in all is not.
  const isClosable = description.length + ingredients.length > LIMIT;
  const isEmpty = sections.length + nutrition.length + details.length === 0;
  // Stands before the early return because hooks must run in the same order on each render, hence
  // its own check of isEmpty. It runs again when isClosable changes or onViewed is a new function,
  // so the parent should keep that one stable.
  useEffect(() => {
    if (!isEmpty) onViewed({isClosable});
  }, [isEmpty, isClosable, onViewed]);
  if (isEmpty) return null;
  return (
    <PageBlock style={styles.block}>
      {sections.length > 0 ? (
        <ExpandableText sections={sections} characterLimit={LIMIT} onShow={onExpand} onHide={onCollapse} />
      ) : null}
      {nutrition.length > 0 ? (
        <View style={styles.nutrients}>
          {nutrition.map(({name, presentation, value}) => (
            <View key={name} style={styles.nutrient} accessible>
              <Typography.BodyLBold numberOfLines={1}>{value}</Typography.BodyLBold>
              <Typography.BodyS numberOfLines={1} style={styles.quiet}>
                {presentation}
              </Typography.BodyS>
            </View>
          ))}
        </View>
      ) : null}
      {details.length > 0 ? (
        <View>
          {details.map(({key, label, value}) => (
            <View key={key} style={styles.fact} accessible>
              <Typography.BodyM style={styles.label}>{label}</Typography.BodyM>
              <Typography.BodyM style={styles.value}>{value}</Typography.BodyM>
            </View>
          ))}
        </View>
      ) : null}
    </PageBlock>
  );
});

/**
 * At 25% four nutrients fill a row. In details the label doesn't shrink and takes half the row at
 * most, while a long value wraps in what is left.
 */
const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  block: {gap: paddings.x8},
  nutrients: components.row,
  nutrient: {width: '25%'},
  quiet: {color: colors.text.textTertiary},
  label: {flexShrink: 0, maxWidth: '50%', color: colors.text.textTertiary},
  fact: {...components.row, justifyContent: 'space-between', gap: paddings.x8, paddingVertical: paddings.x3},
  value: {flexShrink: 1, textAlign: 'right'},
}));
