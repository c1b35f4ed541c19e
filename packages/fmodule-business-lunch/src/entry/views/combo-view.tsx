import {StyleRuntime} from '@lmco/core-theme';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, GoodsPrice, ScalingArea} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {BusinessLunch} from '../../shared/records';
import {ComboDescription} from '../../shared/views/combo-description';
import {ComboPhotos} from '../../shared/views/combo-photos';
import {COMBO_VIEW_HEIGHT} from '../measures';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

const PHOTOS = 160;
const LINES = 2;

/** A piece of the next card looks in. */
export const COMBO_VIEW_WIDTH = Math.min(StyleRuntime.screen.width - 56, 320);
export const COMBO_VIEW_MARGIN_HORIZONTAL = 4;
/** What is in front stands in line with the shelf's title, and the card before it just looks in. */
const INSET = 16;

type Props = {readonly businessLunch: BusinessLunch; readonly dispatch: (message: Msg) => void};

/** The combo of one restaurant. A press opens it, to be changed or ordered. */
export const ComboView = memo(({businessLunch, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {dishSet} = businessLunch;
  const change = () => dispatch(msgs.change(businessLunch));
  if (!dishSet) return null;
  return (
    <ScalingArea onPress={change} style={styles.card} testID="ComboLunchCard">
      <ComboPhotos dishes={dishSet.dishes} height={PHOTOS} />
      <ComboDescription lunch={businessLunch} lines={LINES} />
      <View style={styles.bottom}>
        <GoodsPrice value={dishSet.totalPrice} size="line" />
        <ButtonDefault size="s" buttonStyle="secondary" title={t('change')} onPress={change} />
      </View>
    </ScalingArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  card: {
    width: COMBO_VIEW_WIDTH,
    height: COMBO_VIEW_HEIGHT,
    marginHorizontal: COMBO_VIEW_MARGIN_HORIZONTAL,
    left: INSET - COMBO_VIEW_MARGIN_HORIZONTAL,
    gap: paddings.x4,
  },
  bottom: {...components.rowAISB, paddingHorizontal: paddings.x2},
}));
