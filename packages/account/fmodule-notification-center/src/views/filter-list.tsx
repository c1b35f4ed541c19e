import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {ScrollView} from 'react-native';
import {t} from '../texts';

type Item = {
  readonly type: string;
  readonly view: string;
  readonly unreadCount: number;
  readonly isSelected: boolean;
};
type Props = {readonly items: readonly Item[]; readonly onItemPress: (type: string) => void};

export const FilterList = memo(({items, onItemPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ScrollView
      horizontal
      role="radiogroup"
      aria-label={t('modal.title')}
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.chips}
      testID="NotificationTabs"
    >
      {items.map(({type, view, unreadCount, isSelected}) => (
        <Chip
          key={type}
          size="l"
          type="secondaryFill"
          isActive={isSelected}
          accessibilityRole="radio"
          accessibilityState={{checked: isSelected}}
          label={{text: view, style: 'semibold'}}
          {...(unreadCount > 0 && {
            counter: {value: unreadCount, color: 'textSecondary' as const, style: 'regular' as const},
          })}
          onPress={() => onItemPress(type)}
          prefixTestID={`NotificationTab-${type}`}
        />
      ))}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  chips: {gap: paddings.x3, paddingHorizontal: paddings.x8},
}));
