import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {memo} from 'react';
import {View} from 'react-native';
import type {MergeTarget} from '../state';
import {AdditionalOrderSlider} from './additional-order-slider';
import type {MergeControls} from './merge-offer';
import {MergeOffer} from './merge-offer';

type Props = {
  readonly node: {readonly data: {readonly targets: readonly MergeTarget[]}};
  readonly controls: MergeControls;
};

/** Offers to add the products in the cart to an active order. */
export const AdditionalOrderButton = memo(({node: {data}, controls}: Props) => {
  const {styles} = useStyles(stylesheet);
  const [first, ...others] = data.targets;
  if (!first || others.length > 0)
    return (
      <View style={styles.slider}>
        <AdditionalOrderSlider slides={data.targets} controls={controls} />
      </View>
    );
  return (
    <View style={styles.single}>
      <MergeOffer target={first} controls={controls} />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  single: {padding: paddings.x8},
  slider: {paddingVertical: paddings.x8},
}));
