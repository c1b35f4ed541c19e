import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const STAR_SIZE = 16;
const GAP = 2;
const STAR_INDEXES = [0, 1, 2, 3, 4];

/** Displays a score. An average fills the last star partly. */
export const Stars = memo(({value}: {readonly value: number}) => {
  const {styles, theme} = useStyles(stylesheet);
  const row = (color: string) =>
    STAR_INDEXES.map(star => (
      <Icon key={star} name={IconNames.productCardRating16} size={STAR_SIZE} color={color} />
    ));
  const width = Math.floor(value) * (STAR_SIZE + GAP) + (value % 1) * STAR_SIZE;
  return (
    <View
      role="img"
      accessible
      aria-label={t('accessibility.rating', {value: String(value).replace('.', ',')})}
    >
      <View style={styles.row}>{row(theme.colors.surface.surfaceSolidTertiary)}</View>
      <View style={[styles.row, styles.filled, {width}]}>{row(theme.colors.text.textAccentRating)}</View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  row: {...components.row, gap: GAP},
  filled: {...components.hidden, position: 'absolute', top: 0, left: 0},
}));
