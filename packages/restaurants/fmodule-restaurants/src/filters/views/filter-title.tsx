import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {readonly title: string; readonly isSelected: boolean};

/** Title of a group of filters, with a dot if one of them is selected. */
export const FilterTitle = ({title, isSelected}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Typography.H4Bold accessibilityRole="header" style={styles.title}>
        {title}
      </Typography.H4Bold>
      {isSelected ? <View style={styles.dot} /> : null}
    </View>
  );
};

const DOT_SIZE = 8;

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  row: {...components.row, gap: paddings.x2},
  title: {flexShrink: 1},
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    marginTop: paddings.x2,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceBadgeOrange,
  },
}));
