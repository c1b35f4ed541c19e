import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ArrowBannerCustom, Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

/** A banner that opens the screen of pickup points. */
export const PickupPointMiniBanner = ({onPress}: {readonly onPress: () => void}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ArrowBannerCustom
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
    </ArrowBannerCustom>
  );
};

const stylesheet = createStyleSheet(() => ({
  card: {
    height: 68,
    paddingVertical: 0,
    paddingLeft: 0,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: '#A7F3BE',
  },
  // The edge of the card cuts off the picture.
  bag: {alignSelf: 'flex-start', top: 8, left: -3},
  text: {flex: 1},
}));
