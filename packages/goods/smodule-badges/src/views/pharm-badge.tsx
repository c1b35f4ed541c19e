import {createStyleSheet, type IconName, IconNames, LightGradients, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {LinearGradient} from 'expo-linear-gradient';

export type PharmBadgeProps = {
  readonly text?: string | undefined;
  readonly gradient?: typeof LightGradients.surfaceAccentGradient;
  readonly icon?: IconName;
  readonly height?: number;
  readonly marginLeft?: number;
};

/** Marks a product that only pharmacies sell, in the brand's colours. */
export const PharmBadge = (props: PharmBadgeProps) => {
  const {text, gradient = LightGradients.surfaceAccentGradient, marginLeft = 0} = props;
  const {icon = IconNames.deliveryPrescription16, height = 16} = props;
  const {styles, theme} = useStyles(stylesheet);
  return (
    <LinearGradient {...gradient} style={[styles.box, {height, marginLeft}]}>
      <Icon name={icon} size={12} color={theme.colors.text.inverseTextPrimary} />
      {text ? <Typography.BodyXsBold style={styles.text}>{text}</Typography.BodyXsBold> : null}
    </LinearGradient>
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  box: {
    ...components.rowAI,
    alignSelf: 'flex-start',
    gap: paddings.x2,
    paddingHorizontal: paddings.x2,
    borderRadius: roundings.x2,
  },
  text: {color: colors.text.inverseTextPrimary},
}));
