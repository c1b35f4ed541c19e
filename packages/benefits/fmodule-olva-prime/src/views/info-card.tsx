import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Block} from '../server';
import {t} from '../texts';

type Props = Block & {
  /** Then nobody is led to where it is sold. */
  readonly isPrimeDisabled: boolean;
  readonly onInfoPress: (link: string) => void;
};

/** One of the things that the subscription brings. */
export const InfoCard = ({title, subtitle, iconUrl, link, isPrimeDisabled, onInfoPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card}>
      <Illustration source={{uri: iconUrl}} width={40} height={40} />
      <View style={styles.texts}>
        <Typography.BodyLBold>{title}</Typography.BodyLBold>
        <Typography.BodyM style={styles.about}>{subtitle}</Typography.BodyM>
      </View>
      {link && !isPrimeDisabled ? (
        <ButtonRound
          icon={IconNames.notificationInfo24}
          style="secondary"
          accessibilityLabel={t('more', {title})}
          onPress={() => onInfoPress(link)}
        />
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  card: {...components.rowAI, gap: paddings.x6},
  texts: {flex: 1},
  about: {color: colors.text.textTertiary},
}));
