import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Decoration, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {DEFAULT_SHELF_ITEMS_AMOUNT, RETAILER_CARD_HEIGHT} from './constants';

type Props = {
  readonly listLength: number;
  readonly onShowAllPress?: (() => void) | undefined;
  readonly prefixTestID?: string | undefined;
};

/** Ends a full carousel: there may be more than it shows. */
export const ShowAllButton = memo(({listLength, onShowAllPress, prefixTestID}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (listLength < DEFAULT_SHELF_ITEMS_AMOUNT) return <View style={styles.end} />;
  return (
    <PressArea
      onPress={() => onShowAllPress?.()}
      accessibilityLabel={t('seeMore')}
      style={({pressed}) => [styles.column, pressed && styles.pressed]}
      testID={combineTestID(prefixTestID, 'ShowAllButton')}
    >
      <Decoration>
        <ButtonRound icon={IconNames.chevronsChevronRight16} size="m" style="secondary" />
      </Decoration>
      <Typography.BodyMBold>{t('seeMore')}</Typography.BodyMBold>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  end: {width: paddings.x8},
  column: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 120,
    height: RETAILER_CARD_HEIGHT,
    gap: paddings.x4,
  },
  pressed: {opacity: 0.6},
}));
