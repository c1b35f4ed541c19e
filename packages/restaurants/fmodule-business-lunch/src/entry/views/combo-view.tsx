import {StyleRuntime} from '@lmco/core-theme';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Decoration, GoodsPrice, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {BusinessLunch} from '../../shared/records';
import {t as common} from '../../shared/texts';
import {ComboDescription, joinDishNames} from '../../shared/views/combo-description';
import {ComboPhotos} from '../../shared/views/combo-photos';
import type {Size} from '../measures';
import {getComboHeight, PHOTOS_HEIGHT} from '../measures';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

const DESCRIPTION_LINES = 2;

/** Leaves room for a part of the next card. */
export const COMBO_VIEW_WIDTH = Math.min(StyleRuntime.screen.width - 56, 320);
export const COMBO_VIEW_MARGIN_HORIZONTAL = 4;
/** Aligns the card in front with the title of the shelf. Only the edge of the previous card is visible. */
const CARD_OFFSET = 16;

type Props = {
  readonly businessLunch: BusinessLunch;
  readonly size?: Size;
  readonly dispatch: (message: Msg) => void;
};

type LineProps = Pick<Props, 'businessLunch'>;

/** Dishes, restaurant, price and delivery time, beside the pictures. */
const SmallComboContent = ({businessLunch: {retailerName, deliveryMinutes, dishSet}}: LineProps) => {
  const {styles} = useStyles(stylesheet);
  if (!dishSet) return null;
  return (
    <>
      <View style={styles.smallPhotos}>
        <ComboPhotos dishes={dishSet.dishes} height={PHOTOS_HEIGHT.small} />
      </View>
      <View style={styles.texts}>
        <Typography.BodyMBold numberOfLines={1}>{retailerName}</Typography.BodyMBold>
        <Typography.BodyS numberOfLines={1} style={styles.quiet}>
          {joinDishNames(dishSet.dishes)}
        </Typography.BodyS>
        <View style={styles.terms}>
          <GoodsPrice value={dishSet.totalPrice} size="line" />
          {deliveryMinutes ? (
            <Typography.BodyS numberOfLines={1} style={styles.quiet}>
              {common('minutes', deliveryMinutes)}
            </Typography.BodyS>
          ) : null}
        </View>
      </View>
    </>
  );
};

/** The combo of one restaurant. A press opens it, to be changed or ordered. */
export const ComboView = memo(({businessLunch, size = 'normal', dispatch}: Props) => {
  const {styles} = useStyles(stylesheet, {size});
  const {dishSet} = businessLunch;
  if (!dishSet) return null;
  return (
    <ScalingArea
      onPress={() => dispatch(msgs.change(businessLunch))}
      style={[styles.card, {height: getComboHeight(size)}]}
      testID="ComboLunchCard"
    >
      {size === 'small' ? (
        <SmallComboContent businessLunch={businessLunch} />
      ) : (
        <>
          <ComboPhotos dishes={dishSet.dishes} height={PHOTOS_HEIGHT.normal} />
          <ComboDescription lunch={businessLunch} lineCount={DESCRIPTION_LINES} />
          <View style={styles.bottom}>
            <GoodsPrice value={dishSet.totalPrice} size="line" />
            <Decoration>
              <ButtonDefault size="s" buttonStyle="secondary" title={t('change')} />
            </Decoration>
          </View>
        </>
      )}
    </ScalingArea>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  card: {
    width: COMBO_VIEW_WIDTH,
    marginHorizontal: COMBO_VIEW_MARGIN_HORIZONTAL,
    left: CARD_OFFSET - COMBO_VIEW_MARGIN_HORIZONTAL,
    variants: {
      size: {
        normal: {gap: paddings.x4},
        small: {...components.rowAI, gap: paddings.x6},
      },
    },
  },
  smallPhotos: {width: 112},
  // The right edge of the previous card stays visible, and must not show the end of a line.
  texts: {flex: 1, gap: paddings.x1, paddingRight: paddings.x6},
  terms: {...components.rowAI, gap: paddings.x4},
  quiet: {flexShrink: 1, color: colors.text.textSecondary},
  bottom: {...components.rowAISB, paddingHorizontal: paddings.x2},
}));
