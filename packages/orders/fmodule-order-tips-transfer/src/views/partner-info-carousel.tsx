import type {SharedValue} from '@lmco/core-animation/views';
import {Animated, useAnimatedStyle} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {View} from 'react-native';
import {partnerInfoItemKeyExtractor} from '../format';
import type {TippedPartner} from '../state';
import {DATA_CAROUSEL_SPEED_MULTIPLIER} from './measures';
import {PartnerInfo} from './partner-info';

type Props = {
  readonly partners: readonly TippedPartner[];
  readonly selectedIndex: number;
  readonly cardWidth: number;
  readonly windowWidth: number;
  /** How far the pages have moved. */
  readonly pageOffset: SharedValue<number>;
};

/** A page of texts for each partner, which moves with the photos. */
export const PartnerInfoCarousel = ({partners, selectedIndex, cardWidth, windowWidth, pageOffset}: Props) => {
  const {styles} = useStyles(stylesheet);
  const share = windowWidth / (cardWidth * DATA_CAROUSEL_SPEED_MULTIPLIER);
  const moving = useAnimatedStyle(() => ({transform: [{translateX: -pageOffset.value * share}]}));
  return (
    <View style={styles.window}>
      <Animated.View style={[styles.row, moving]}>
        {partners.map((partner, index) => (
          <View
            key={partnerInfoItemKeyExtractor(partner)}
            style={{width: windowWidth}}
            aria-hidden={index !== selectedIndex}
          >
            <PartnerInfo partner={partner} />
          </View>
        ))}
      </Animated.View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components}) => ({
  window: {...components.hidden},
  row: {...components.row},
}));
