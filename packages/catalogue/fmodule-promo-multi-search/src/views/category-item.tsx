import {Chip} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {CategoryFilter} from '../categories';
import {t} from '../texts';

type Props = {
  readonly category: CategoryFilter;
  readonly isActive: boolean;
  readonly index: number;
  readonly onCategoryPress: (category: CategoryFilter, index: number) => void;
};

export const CategoryItem = memo(({category, isActive, index, onCategoryPress}: Props) => (
  <Chip
    size="l"
    type="secondaryFill"
    label={{text: category.name, style: 'semibold'}}
    isActive={isActive}
    accessibilityRole="tab"
    accessibilityState={{selected: isActive}}
    accessibilityLabel={t('accessibility.fastFilter', {name: category.name})}
    onPress={() => onCategoryPress(category, index)}
    prefixTestID={`PromoFilter.${category.id}`}
  />
));
