import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {CostBlockDummy} from '@lmco/fmodule-checkout-components/views';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {ScrollView} from 'react-native';
import type {Rate} from '../server';
import {hasPrice} from '../state';
import {t} from '../texts';

type Props = {readonly rateList: readonly Rate[]; readonly testID: string};

/** The parts of the delivery price. */
export const DeliveryRateList = memo(({rateList, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ScrollView style={styles.list} contentContainerStyle={styles.rows} {...testProps(testID)}>
      {rateList.map(rate => {
        const title = [rate.title, rate.description].filter(Boolean).join(', ');
        return (
          <CostBlockDummy
            key={title}
            title={title}
            value={rate.price}
            free={!hasPrice(rate)}
            titleFree={t('freeCost')}
            testID={combineTestID(testID, title)}
          />
        );
      })}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  list: {flexGrow: 0},
  rows: {gap: paddings.x4, paddingTop: paddings.x2, paddingHorizontal: paddings.x8},
}));
