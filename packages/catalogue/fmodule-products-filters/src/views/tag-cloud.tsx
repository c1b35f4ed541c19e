import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText, Chip} from '@lmco/dsgn-sstm/views';
import type {FacetOption} from '@lmco/smodule-product-facets';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Select = (tag: FacetOption) => void;

type ItemProps = {
  readonly data: FacetOption;
  readonly isDisabled?: boolean;
  readonly onSelect: Select;
};

export const TagCloudItem = memo(({data, isDisabled, onSelect}: ItemProps) => (
  // Cuts off a name that is longer than the row.
  <View style={FULL_WIDTH}>
    <Chip
      size="l"
      type="secondaryFill"
      label={{text: data.name, style: 'semibold'}}
      isActive={data.active}
      isDisabled={isDisabled}
      onPress={() => onSelect(data)}
    />
  </View>
));

const FULL_WIDTH = {maxWidth: '100%'} as const;

/** Whether the option would find nothing in combination with the other filters. */
export const hasNoMatchingProducts = ({active, count}: FacetOption): boolean => !active && count === 0;

type Props = {
  readonly tags: readonly FacetOption[];
  readonly onSelect: Select;
  readonly onShowMorePress?: () => void;
  /** Number of options that aren't among the tags. */
  readonly moreTagsCount?: number;
  readonly disabledOnShowMore?: boolean;
  readonly disabledOnSelect?: boolean;
};

/** Options of a filter as chips, and a button that shows the others. */
export const TagCloud = ({
  tags,
  onSelect,
  onShowMorePress,
  moreTagsCount = 0,
  disabledOnShowMore = false,
  disabledOnSelect = false,
}: Props) => {
  const {styles} = useStyles(styleSheet);
  return (
    <View style={styles.cloud}>
      {tags.map(tag => (
        <TagCloudItem
          key={tag.name}
          data={tag}
          isDisabled={disabledOnSelect || hasNoMatchingProducts(tag)}
          onSelect={onSelect}
        />
      ))}
      {moreTagsCount > 0 ? (
        <ButtonText
          size="m"
          buttonTextStyle="primary"
          underline={false}
          title={`${t('showMore')} ${moreTagsCount}`}
          disabled={disabledOnShowMore}
          disableAlignSelf
          onPress={onShowMorePress}
        />
      ) : null}
    </View>
  );
};

export const styleSheet = createStyleSheet(({components, paddings}) => ({
  cloud: {...components.rowAI, flexWrap: 'wrap', gap: paddings.x4},
}));
