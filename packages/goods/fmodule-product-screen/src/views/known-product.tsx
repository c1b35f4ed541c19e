import {createStyleSheet, getSizedImageUrl, useStyles} from '@lmco/dsgn-sstm';
import {BottomBar, ImageWithFallback, PageBlock} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {GOODS_PHOTO_HEIGHT, shouldShowQuantityDiscount} from '@lmco/smodule-product-card';
import {useLinePacks} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import {getProductForRender, getShownImages} from '@lmco/smodule-products';
import {useWindowDimensions, View} from 'react-native';
import {Prices} from '../blocks/add-to-cart-section';
import {CART_BUTTON_HEIGHT} from '../blocks/cart-button';
import {ProductTitle} from '../blocks/product-title';
import type {ProductScreenParams} from '../params';

const doNothing = () => {};

const ProductFromCard = ({card, canBeBought}: {readonly card: Product; readonly canBeBought: boolean}) => {
  const {styles} = useStyles(stylesheet);
  const {width, height} = useWindowDimensions();
  const product = getProductForRender(card, undefined, true);
  const packs = useLinePacks(product);
  const [image] = getShownImages(product, true);
  const photoHeight = Math.round(Math.min(width * 0.964, height * 0.5));
  return (
    <>
      <View style={[styles.photo, {height: photoHeight}]}>
        {image ? (
          <ImageWithFallback
            source={{uri: getSizedImageUrl(image.smallUrl, GOODS_PHOTO_HEIGHT)}}
            resizeMode={width > photoHeight * 1.5 ? 'contain' : 'cover'}
            style={product.active ? styles.image : [styles.image, styles.faded]}
          />
        ) : null}
      </View>
      <PageBlock style={styles.main}>
        <ProductTitle
          product={product}
          isQuantityDiscountShown={shouldShowQuantityDiscount()}
          onNamePress={doNothing}
        />
      </PageBlock>
      {canBeBought ? (
        <BottomBar>
          <View style={styles.price}>
            <Prices product={product} packs={packs} />
          </View>
        </BottomBar>
      ) : null}
    </>
  );
};

/** The first frame of the screen: what the pressed product card has shown, already in its final place. */
export const KnownProduct = ({product, preReplacement}: Partial<ProductScreenParams>) => {
  const isUnconfirmed = useCheckAdult();
  // If the customer has to confirm their age first, no photo is shown. The screen itself asks for it.
  return product && !(product.isAdult && isUnconfirmed) ? (
    <ProductFromCard card={product} canBeBought={preReplacement === undefined} />
  ) : null;
};

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  photo: {backgroundColor: colors.surface.surfaceSolidSecondary},
  image: {width: '100%', height: '100%'},
  faded: {opacity: 0.4},
  main: {flexGrow: 1, marginTop: -20, gap: paddings.x8, paddingVertical: paddings.x10},
  price: {flexDirection: 'row', alignItems: 'center', height: CART_BUTTON_HEIGHT},
}));
