import {createStyleSheet, getSizedImageUrl, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, PageBlock} from '@lmco/dsgn-sstm/views';
import {GOODS_PHOTO_HEIGHT} from '@lmco/smodule-product-card';
import {getProductForRender, getShownImages} from '@lmco/smodule-products';
import {useWindowDimensions, View} from 'react-native';
import {ProductTitle} from '../blocks/product-title';
import type {ProductScreenParams} from '../params';

const ignore = () => {};

/** The page's first frame: what the pressed card showed, in the places that it keeps. */
export const KnownProduct = ({product: card}: Partial<ProductScreenParams>) => {
  const {styles} = useStyles(stylesheet);
  const {width, height} = useWindowDimensions();
  // Whoever must say their age first sees no photo: the page itself asks.
  if (!card || card.isAdult) return null;
  const product = getProductForRender(card, undefined, true);
  const [image] = getShownImages(product, true);
  const photoHeight = Math.round(Math.min(width * 0.964, height * 0.5));
  return (
    <>
      <View style={[styles.photo, {height: photoHeight}]}>
        {image ? (
          <ImageWithFallback
            source={{uri: getSizedImageUrl(image.smallUrl, GOODS_PHOTO_HEIGHT)}}
            resizeMode="cover"
            style={styles.image}
          />
        ) : null}
      </View>
      <PageBlock style={styles.main}>
        <ProductTitle product={product} isCheaperTold={false} onNamePress={ignore} />
      </PageBlock>
    </>
  );
};

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  photo: {backgroundColor: colors.surface.surfaceSolidSecondary},
  image: {width: '100%', height: '100%'},
  main: {flexGrow: 1, marginTop: -20, gap: paddings.x8, paddingVertical: paddings.x10},
}));
