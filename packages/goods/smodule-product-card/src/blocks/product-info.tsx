import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import type {Product} from '@lmco/smodule-products';
import {bindUnits, getShownImages} from '@lmco/smodule-products';
import {memo} from 'react';
import {View} from 'react-native';

export type ProductInfoProps = {readonly product: Product; readonly isAgeConfirmed: boolean};

const PHOTO_SIZE = 40;

/** Shows in one row which product the screen is about. */
export const ProductInfo = memo(({product, isAgeConfirmed}: ProductInfoProps) => {
  const {styles} = useStyles(stylesheet);
  const address = getShownImages(product, isAgeConfirmed)[0]?.smallUrl;
  const source = usePicture(address, PHOTO_SIZE);
  return (
    <View style={styles.row}>
      <Photo source={source} width={PHOTO_SIZE} radius={8} />
      <Typography.BodyS numberOfLines={2} maxFontSizeMultiplier={1.2} style={styles.name}>
        {bindUnits(product.name)}
      </Typography.BodyS>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x4, height: PHOTO_SIZE},
  name: {flex: 1},
}));
