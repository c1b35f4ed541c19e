import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {readonly isActive: boolean; readonly label: string; readonly testID?: string};

/** One of several rewards in bonuses. Rewards that are reached are highlighted. */
export const VaraZizirLabel = ({isActive, label, testID}: Props) => {
  const {styles, theme} = useStyles(stylesheet, {isActive});
  const {inverseTextPrimary, textTertiary} = theme.colors.text;
  return (
    <View style={styles.chip} testID={testID}>
      <Typography.BodySBold style={styles.label}>{label}</Typography.BodySBold>
      <Icon name={IconNames.paymentVekto12} size={12} color={isActive ? inverseTextPrimary : textTertiary} />
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  chip: {
    ...components.rowAI,
    alignSelf: 'flex-start',
    gap: paddings.x1,
    marginTop: paddings.x1,
    paddingVertical: paddings.x1,
    borderRadius: roundings.x10,
    variants: {
      isActive: {
        true: {paddingHorizontal: paddings.x3, backgroundColor: colors.text.textAccentVekto},
        false: {backgroundColor: 'transparent'},
      },
    },
  },
  label: {
    variants: {
      isActive: {true: {color: colors.text.inverseTextPrimary}, false: {color: colors.text.textSecondary}},
    },
  },
}));
