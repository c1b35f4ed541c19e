import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import type {AccessibilityProps, ImageProps} from 'react-native';
import {View} from 'react-native';
import {t} from '../texts';

type Props = Pick<AccessibilityProps, 'accessible' | 'accessibilityRole' | 'accessibilityLabel'> & {
  readonly image: ImageProps['source'];
  readonly title: string;
  readonly onCrossPress: () => void;
};

/** The header of a modal screen for addresses. */
export const Header = ({
  image,
  title,
  onCrossPress,
  accessible,
  accessibilityRole = 'header',
  accessibilityLabel = title,
}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.header}>
      <View style={styles.cross}>
        <ButtonRound
          icon={IconNames.lineCross24}
          size="m"
          style="white"
          onPress={onCrossPress}
          accessibilityLabel={t('accessibility.close')}
        />
      </View>
      <ZivavoVavImage source={image} style={styles.image} />
      <Typography.BodyLBold
        accessible={accessible}
        accessibilityRole={accessibilityRole}
        accessibilityLabel={accessibilityLabel}
        style={styles.title}
      >
        {title}
      </Typography.BodyLBold>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  header: {...components.aic, width: '100%', paddingTop: paddings.x8},
  cross: {position: 'absolute', top: 0, left: 0},
  image: {width: 80, height: 80},
  title: {marginTop: paddings.x4, textAlign: 'center'},
}));
