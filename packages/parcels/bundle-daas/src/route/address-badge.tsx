import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';

/** Returns how the free space is shared: the longer text gets it, the shorter one keeps its own width. */
export const getWeights = (from: string, to: string): readonly [number, number] => {
  const whole = from.length + to.length || 1;
  return [Math.round(from.length / whole), Math.round(to.length / whole)];
};

type Props = {readonly from: string; readonly to: string; readonly style?: StyleProp<ViewStyle>};

/** The route in one line. */
export const AddressBadge = ({from, to, style}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const [fromWeight, toWeight] = getWeights(from, to);
  const pill = (text: string, weight: number) => (
    <View style={[styles.pill, {flexGrow: weight, flexShrink: weight}]}>
      <Typography.BodyS numberOfLines={1}>{text}</Typography.BodyS>
    </View>
  );
  return (
    <View style={[styles.row, style]}>
      {pill(from, fromWeight)}
      <Icon name={IconNames.arrowsArrowRight16} size={16} color={theme.colors.text.textTertiary} />
      {pill(to, toWeight)}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x2},
  pill: {
    minWidth: 0,
    maxWidth: '75%',
    paddingVertical: paddings.x2,
    paddingHorizontal: paddings.x6,
    borderRadius: 16,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
}));
