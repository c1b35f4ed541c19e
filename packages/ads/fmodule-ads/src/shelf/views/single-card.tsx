import {createStyleSheet, getSizedImageUrl, useStyles} from '@lmco/dsgn-sstm';
import {Photo, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {describeCard, getPillNumbers, getSubtitle} from '@lmco/smodule-product-card';
import {PricePill} from '@lmco/smodule-product-card/views';
import {openCustomInput} from '@lmco/smodule-product-custom-input';
import {useCartActions, useCartPacks} from '@lmco/smodule-product-operations/views';
import {getShownImages} from '@lmco/smodule-products';
import {useMemo} from 'react';
import {View} from 'react-native';
import type {AdsFlags} from '../../flags';
import type {AdsProduct} from '../../items';
import {getProductPlace} from '../events';
import type {Msg} from '../messages';
import {msgs} from '../messages';

type Props = {
  readonly item: AdsProduct;
  readonly flags: AdsFlags;
  readonly dispatch: (message: Msg) => void;
};

const PHOTO = 112;

/** A product alone fills the width of its shelf. */
export const SingleCard = ({item, flags, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isAgeConfirmed = !useCheckAdult();
  const isForOrder = flags.additionalOrderParams !== undefined;
  const packs = useCartPacks(item);
  const place = useMemo(
    () => ({...getProductPlace(item, flags), productId: item.id, position: 1}),
    [item, flags],
  );
  const {addOne, removeOne} = useCartActions(item, place);
  const address = getShownImages(item, isAgeConfirmed)[0]?.smallUrl;
  const image = useMemo(() => (address ? {uri: getSizedImageUrl(address, PHOTO)} : undefined), [address]);
  const numbers = getPillNumbers(item, isForOrder ? 0 : packs);
  const subtitle = getSubtitle(item, numbers.packs);
  return (
    <View style={styles.card} testID={`AdsGoods.${item.id}`}>
      <PressArea
        aria-label={describeCard({...numbers, subtitle, discount: item.discountPercent})}
        onPress={() => dispatch(msgs.cardPressed(0))}
        testID={`AdsGoods.${item.id}.Open`}
      >
        <Photo source={image} width={PHOTO} radius={16} />
      </PressArea>
      <View style={styles.side}>
        <PressArea aria-hidden onPress={() => dispatch(msgs.cardPressed(0))} style={styles.texts}>
          <Typography.BodyM numberOfLines={2}>{item.name}</Typography.BodyM>
          <Typography.BodyS numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </Typography.BodyS>
        </PressArea>
        <View style={styles.pill}>
          <PricePill
            {...numbers}
            onPlusPress={isForOrder ? () => dispatch(msgs.plusPressed(0)) : addOne}
            onMinusPress={removeOne}
            onAmountPress={() => openCustomInput(item, place)}
            testID={`AdsGoods.${item.id}.Pill`}
          />
        </View>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  card: {flexDirection: 'row', gap: paddings.x6, paddingHorizontal: paddings.x8},
  side: {flex: 1, justifyContent: 'space-between', gap: paddings.x4},
  texts: {gap: paddings.x1},
  subtitle: {color: colors.text.textTertiary},
  pill: {width: 168, maxWidth: '100%'},
}));
