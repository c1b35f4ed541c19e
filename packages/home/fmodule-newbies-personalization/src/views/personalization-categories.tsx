import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {memo} from 'react';
import {View} from 'react-native';
import type {CategorySlug} from '../categories';
import {PERSONALIZATION_CATEGORIES} from '../categories';
import type {SelectedCategories} from '../state';
import type {Row} from './personalization-category-row';
import {PersonalizationCategoryRow} from './personalization-category-row';

const COLUMNS = 3;

const rows = PERSONALIZATION_CATEGORIES.flatMap((_, index): readonly Row[] =>
  index % COLUMNS === 0 ? [PERSONALIZATION_CATEGORIES.slice(index, index + COLUMNS) as unknown as Row] : [],
);

type Props = {
  readonly selectedCategories: SelectedCategories;
  readonly maxCount: number;
  readonly onCategoryPress: (slug: CategorySlug) => void;
  readonly testID?: string | undefined;
};

/** All categories to choose from, in rows of three. */
export const PersonalizationCategories = memo(({maxCount, ...props}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.column}>
      {rows.map(row => (
        <PersonalizationCategoryRow key={row[0]} {...props} row={row} maxCount={maxCount} />
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  column: {flexShrink: 1, gap: paddings.x8, paddingBottom: paddings.x60},
}));
