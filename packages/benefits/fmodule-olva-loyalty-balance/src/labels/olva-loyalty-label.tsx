import {constants, createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';

type Props = {
  readonly text?: string | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
};

const NARROW_WINDOW_WIDTH = 320;

/** A tag with a number of bonuses. */
export const OlvaLoyaltyLabel = ({text, style, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {isNarrow: constants.windowWidth <= NARROW_WINDOW_WIDTH});
  return (
    <View style={[styles.tag, style]} testID={testID}>
      {text ? (
        <Typography.BodyMBold style={styles.text} numberOfLines={1}>
          {text}
        </Typography.BodyMBold>
      ) : null}
      <Icon name={IconNames.paymentVekto16} size={16} color={theme.colors.text.inverseTextPrimary} />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  tag: {
    ...components.rowAI,
    gap: paddings.x2,
    borderTopRightRadius: roundings.x8,
    borderBottomRightRadius: roundings.x8,
    borderTopLeftRadius: roundings.x6,
    borderBottomLeftRadius: 1,
    backgroundColor: colors.text.textAccentVekto,
    variants: {isNarrow: {true: {paddingHorizontal: paddings.x1}, false: {paddingHorizontal: paddings.x3}}},
  },
  text: {flexShrink: 1, color: colors.text.inverseTextPrimary},
}));
