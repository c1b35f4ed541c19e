import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ScrollView, useWindowDimensions, View} from 'react-native';
import type {MergeTarget} from '../state';
import type {MergeControls} from './merge-offer';
import {MergeOffer} from './merge-offer';

/** Width of the next offer that is visible, to show that there is one. */
const NEXT = 48;

type Props = {readonly slides: readonly MergeTarget[]; readonly controls: MergeControls};

/** Shown if several orders from the store still take products. */
export const AdditionalOrderSlider = ({slides, controls}: Props) => {
  const {styles, theme} = useStyles(stylesheet);
  const width = useWindowDimensions().width - NEXT;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      snapToInterval={width + theme.paddings.x4}
      decelerationRate="fast"
      contentContainerStyle={styles.content}
      testID="AdditionalOrderSlider"
    >
      {slides.map(target => (
        <View key={target.number} style={{width}}>
          <MergeOffer target={target} controls={controls} />
        </View>
      ))}
    </ScrollView>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  content: {gap: paddings.x4, paddingHorizontal: paddings.x8},
}));
