import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Illustration, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

/** Leads to the pickup points from wherever it stands. */
export const PickupPointMiniBanner = ({onPress}: {readonly onPress: () => void}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      role="button"
      accessibilityLabel={t('miniBannerText').replace(/\s+/g, ' ')}
      accessibilityHint={t('accessibility.miniBannerHint')}
      onPress={onPress}
      style={styles.card}
      testID="PickupPointMiniBanner"
    >
      <View style={styles.bag}>
        <Illustration source={EIllustrations.IllustrationPickupBag} width={71} height={71} />
      </View>
      <Typography.BodyMBold style={styles.text}>{t('miniBannerText')}</Typography.BodyMBold>
      <View aria-hidden>
        <Icon name={IconNames.chevronsChevronRight16} size={16} color={theme.colors.text.textPrimary} />
      </View>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 68,
    paddingRight: paddings.x8,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: '#A7F3BE',
  },
  // The card's edge cuts it.
  bag: {alignSelf: 'flex-start', top: 8, left: -3},
  text: {flex: 1, marginLeft: paddings.x4},
}));
