import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import type {CategorySlug} from '../categories';
import {IMAGES} from '../images';
import type {SelectedCategories} from '../state';
import {getCategoryTitle} from '../titles';
import {PersonalizationCategory, TILE_WIDTH} from './personalization-category';

export type Row = readonly [CategorySlug?, CategorySlug?, CategorySlug?];

type Props = {
  readonly row: Row;
  readonly maxCount: number;
  readonly selectedCategories: SelectedCategories;
  readonly onCategoryPress: (slug: CategorySlug) => void;
  readonly testID?: string | undefined;
};

const PLACES = [0, 1, 2] as const;

export const PersonalizationCategoryRow = memo((props: Props) => {
  const {row, maxCount, selectedCategories, onCategoryPress, testID} = props;
  const {styles} = useStyles(stylesheet);
  const {state: selected} = useSignal(selectedCategories);
  return (
    <View style={styles.row}>
      {PLACES.map(place => {
        const slug = row[place];
        const iconSource = slug && IMAGES[slug];
        return slug && iconSource ? (
          <PersonalizationCategory
            key={place}
            slug={slug}
            title={getCategoryTitle(slug)}
            iconSource={iconSource}
            isChecked={selected.includes(slug)}
            canNotSelectAnyMore={selected.length >= maxCount}
            onCategoryPress={onCategoryPress}
            testID={combineTestID(testID, slug)}
          />
        ) : (
          <View key={place} style={styles.blank} />
        );
      })}
    </View>
  );
});

const stylesheet = createStyleSheet(() => ({
  row: {flexDirection: 'row', justifyContent: 'space-evenly'},
  blank: {width: TILE_WIDTH},
}));
