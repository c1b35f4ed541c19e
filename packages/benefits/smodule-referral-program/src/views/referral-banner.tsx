import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {readonly title: string; readonly description: string};

const WIDTH = 168;

/** What an invitation brings, in one sentence below a picture. */
export const ReferralBanner = ({title, description}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.banner}>
      <View style={styles.ground}>
        <Illustration
          source={EIllustrations.IllustrationReferralGirlWithCoins}
          width={WIDTH}
          height={WIDTH}
          preserveAspectRatio
        />
      </View>
      <Typography.H4Bold style={styles.text}>{title}</Typography.H4Bold>
      {description ? (
        <Typography.BodyM style={[styles.text, styles.quiet]}>{description}</Typography.BodyM>
      ) : null}
    </View>
  );
};

/** Balanced lines, so that the last line isn't a single word. */
const CENTRED_TEXT = {textAlign: 'center', textWrap: 'balance'} as const;

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  banner: {alignSelf: 'stretch', alignItems: 'center', gap: paddings.x4},
  ground: {
    alignSelf: 'stretch',
    alignItems: 'center',
    overflow: 'hidden',
    marginBottom: paddings.x4,
    paddingTop: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  text: CENTRED_TEXT,
  quiet: {color: colors.text.textSecondary},
}));
