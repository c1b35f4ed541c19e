import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ButtonRound, PageBlock, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {PricePill} from '@lmco/smodule-product-card/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {BusinessLunch} from '../../shared/records';
import {ComboDescription} from '../../shared/views/combo-description';
import {ComboPhotos} from '../../shared/views/combo-photos';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

const PHOTOS_HEIGHT = 200;

type Props = {
  readonly lunch: BusinessLunch;
  /** Number of these combos that are ordered at once. */
  readonly amount: number;
  /** Whether the combo is being replaced by another one. */
  readonly isReplacing: boolean;
  readonly dispatch: (message: Msg) => void;
};

/** The combo of one restaurant. It can be ordered as it is, or changed first. */
export const ComboView = memo(({lunch, amount, isReplacing, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {dishSet, retailerName: name} = lunch;
  if (!dishSet) return null;
  const total = dishSet.totalPrice * amount;
  return (
    <PageBlock style={styles.card} testID="ComboView">
      <ComboPhotos dishes={dishSet.dishes} height={PHOTOS_HEIGHT} />
      <ComboDescription
        lunch={lunch}
        note={amount > 1 ? t('each', {price: dishSet.totalPrice}) : undefined}
      />
      <View style={styles.buttons}>
        <ButtonRound
          size="m"
          style="secondary"
          icon={IconNames.lineReload24}
          isLoading={isReplacing}
          onPress={() => dispatch(msgs.refreshOne(lunch))}
          accessibilityLabel={t('accessibility.another', {name})}
          prefixTestID="ComboAnother"
        />
        <ButtonDefault
          size="m"
          buttonStyle="secondary"
          title={{text: t('change'), style: 'semibold'}}
          onPress={() => dispatch(msgs.changeCombo(lunch))}
          accessibilityLabel={t('accessibility.change', {name})}
          prefixTestID="ComboChange"
        />
        <View style={styles.price}>
          <PricePill
            name={`${t('combos', {count: amount, name})}, ${formatAccessibilityPrice(total)}`}
            price={total}
            onPlusPress={() => dispatch(msgs.addToCart(lunch))}
            testID="ComboAdd"
          />
        </View>
      </View>
    </PageBlock>
  );
});

export const ComboViewSkeleton = memo(() => {
  const {styles, theme} = useStyles(stylesheet);
  const {x2, x8, Rounded} = theme.roundings;
  return (
    <PageBlock style={styles.card}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={PHOTOS_HEIGHT} radius={x8} />
        <View style={styles.waiting}>
          <Rectangle width={156} height={20} radius={x2} />
          <Rectangle width="80%" height={16} radius={x2} />
        </View>
        <Rectangle width="100%" height={40} radius={Rounded} />
      </Skeleton>
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  card: {gap: paddings.x6, marginBottom: paddings.x4},
  buttons: {...components.rowAI, gap: paddings.x4},
  price: {flex: 1},
  waiting: {gap: paddings.x4, marginVertical: paddings.x6},
}));
