import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ShowAllCard} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {DEFAULT_SHELF_ITEMS_AMOUNT, getRetailerCardHeight} from './constants';

type Props = {
  readonly listLength: number;
  readonly onShowAllPress?: (() => void) | undefined;
  readonly prefixTestID?: string | undefined;
};

/** The last card of a full carousel, because there may be more retailers. */
export const ShowAllButton = memo(({listLength, onShowAllPress, prefixTestID}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (listLength < DEFAULT_SHELF_ITEMS_AMOUNT) return <View style={styles.end} />;
  return (
    <ShowAllCard
      title={t('seeMore')}
      onPress={() => onShowAllPress?.()}
      style={[styles.card, {height: getRetailerCardHeight()}]}
      testID={combineTestID(prefixTestID, 'ShowAllButton')}
    />
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  end: {width: paddings.x8},
  card: {width: 120, paddingHorizontal: 0},
}));
