import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {GoodsPrice, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {PricePill} from '../views/price-pill';
import {getParts, type SmallProps} from './card-parts';
import {
  EXTRA_SMALL_PRODUCT_CARD_HEIGHT,
  EXTRA_SMALL_PRODUCT_CARD_HEIGHT_WITHOUT_BUTTON,
  SMALL_PHOTO,
} from './sizes';
import {SmallPhoto} from './small-photo';

export type ExtraSmallCardProps = SmallProps & {
  /** Without it the price stands where the name was. */
  readonly hasButton?: boolean;
};

/** A framed tile for places where goods are beside the point: the photo has to say what it is. */
export const ExtraSmallCard = memo((props: ExtraSmallCardProps) => {
  const {product, isAgeConfirmed = false, retailer, hasButton = true, testID} = props;
  const {styles} = useStyles(stylesheet, {hasButton});
  const {face, pill} = getParts(props);
  return (
    <View testID={testID} style={styles.card}>
      <PressArea {...face} style={styles.face}>
        <SmallPhoto
          product={product}
          isAgeConfirmed={isAgeConfirmed}
          retailer={retailer}
          width={SMALL_PHOTO}
          radius={8}
        />
        <View style={styles.line}>
          {hasButton ? (
            <Typography.BodyXs numberOfLines={1} maxFontSizeMultiplier={1.2}>
              {product.name}
            </Typography.BodyXs>
          ) : (
            <GoodsPrice value={pill.price} isFrom={pill.isFrom} size="s" />
          )}
        </View>
      </PressArea>
      {hasButton ? <PricePill {...pill} /> : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  card: {
    ...components.hidden,
    width: SMALL_PHOTO + 2 * (paddings.x2 + 1),
    padding: paddings.x2,
    borderWidth: 1,
    borderColor: surface.surfaceSolidSecondary,
    borderRadius: roundings.x6,
    backgroundColor: surface.surfacePrimary,
    variants: {
      hasButton: {
        true: {height: EXTRA_SMALL_PRODUCT_CARD_HEIGHT},
        false: {height: EXTRA_SMALL_PRODUCT_CARD_HEIGHT_WITHOUT_BUTTON},
      },
    },
  },
  face: {...components.hidden, flex: 1},
  line: {flex: 1, justifyContent: 'center', paddingHorizontal: paddings.x1},
}));
