import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {LabelBackground} from './ground';

type Props = {
  readonly text: string;
  readonly iconUrl?: string | undefined;
  readonly backgroundUrl?: string | undefined;
  readonly accessibilityLabel: string;
  /** False inside a button, which screen readers read as a whole. */
  readonly accessible?: boolean;
};

/** A label for bonuses that the server highlights with its own pictures. */
export const BalanceLabel = ({
  text,
  iconUrl,
  backgroundUrl,
  accessibilityLabel,
  accessible = true,
}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.pill} role="img" accessible={accessible} aria-label={accessibilityLabel}>
      <LabelBackground url={backgroundUrl} />
      <Typography.BodyLBold style={styles.text} numberOfLines={1}>
        {text}
      </Typography.BodyLBold>
      {iconUrl ? <Illustration source={{uri: iconUrl}} width={12} height={12} /> : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  pill: {
    ...components.rowAI,
    ...components.hidden,
    gap: paddings.x2,
    minHeight: 24,
    paddingHorizontal: paddings.x4,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.text.textAccentVekto,
  },
  text: {flexShrink: 1, color: colors.text.onDarkTextPrimary},
}));
