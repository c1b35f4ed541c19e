import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LineControlRadio} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly itemKey: string;
  readonly isSelected: boolean;
  readonly isLast?: boolean;
  readonly onPress: (key: string) => void;
};

export const SortLine = memo(({title, itemKey, isSelected, isLast = false, onPress}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {isLast});
  return (
    <View style={styles.line}>
      <LineControlRadio
        size="l"
        description={{
          text: title,
          color: theme.colors.text.textPrimary,
          style: isSelected ? 'semibold' : 'regular',
        }}
        isChecked={isSelected}
        onPress={() => onPress(itemKey)}
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({colors}) => ({
  line: {
    minHeight: 56,
    justifyContent: 'center',
    borderColor: colors.surface.surfaceSolidTertiary,
    variants: {isLast: {false: {borderBottomWidth: 1}}},
  },
}));
