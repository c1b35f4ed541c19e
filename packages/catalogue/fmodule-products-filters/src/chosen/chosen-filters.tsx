import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Chip, Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {ScrollView} from 'react-native';
import {t} from './texts';

/** Leads to the choice of filters. */
export const SelectFiltersRow = ({onFiltersSelectPress}: {readonly onFiltersSelectPress: () => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
      onPress={onFiltersSelectPress}
      testID="SelectFiltersRow"
    >
      <Icon name="catalogFilter24" />
      <Typography.BodyLBold style={styles.title}>{t('filters.title')}</Typography.BodyLBold>
      <Icon name="chevronsChevronRight16" size={16} color={theme.colors.text.textTertiary} />
    </PressArea>
  );
};

type FiltersProps = {
  readonly selectedFilters: readonly {readonly id: string | number; readonly name: string}[];
  readonly onRemovePress: (id: string | number) => void;
};

/** What a page is narrowed by, as white pills on its ground: a press takes one away. */
export const Filters = ({selectedFilters, onRemovePress}: FiltersProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.chips}>
      {selectedFilters.map(({id, name}) => (
        <Chip
          key={id}
          type="primary"
          size="m"
          label={{text: name, style: 'semibold'}}
          rightIcon={{name: 'lineCross12', size: 12, color: theme.colors.text.textSecondary}}
          accessibilityLabel={t('accessibility.remove', {name})}
          onPress={() => onRemovePress(id)}
        />
      ))}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x6, minHeight: 48, paddingHorizontal: paddings.x8},
  pressed: {opacity: 0.6},
  title: {flex: 1},
  chips: {gap: paddings.x3, paddingHorizontal: paddings.x8},
}));
