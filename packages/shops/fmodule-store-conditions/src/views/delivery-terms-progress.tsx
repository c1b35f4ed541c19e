import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {t} from '@lmco/smodule-delivery-details';
import type {PricingDetails} from '@lmco/smodule-delivery-terms';
import {memo} from 'react';
import {View} from 'react-native';

type Ladder = Extract<PricingDetails, {readonly strategy: 'ladder'}>;

/** Progress towards the cheapest delivery, with a segment for each step of the price. */
export const DeliveryTermsProgress = memo(({segments, progress}: Pick<Ladder, 'segments' | 'progress'>) => {
  const {styles} = useStyles(stylesheet);
  if (segments.length === 0) return null;
  return (
    <View
      style={styles.row}
      role="progressbar"
      aria-label={t('accessibility.progress')}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={progress}
    >
      {segments.map(segment => (
        <View key={segment.right.moneyFrom} style={styles.track}>
          <View style={[styles.fill, {width: `${segment.progress}%`}]} />
        </View>
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, colors: {surface}}) => ({
  row: {...components.row, gap: paddings.x2},
  track: {
    ...components.hidden,
    flex: 1,
    height: 4,
    borderRadius: 2,
    backgroundColor: surface.surfaceSolidTertiary,
  },
  fill: {height: 4, borderRadius: 2, backgroundColor: surface.surfaceAccent},
}));
