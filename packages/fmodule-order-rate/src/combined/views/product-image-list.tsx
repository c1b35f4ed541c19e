import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo, PressArea} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import type {Product} from '@lmco/smodule-products';
import {getShownImages} from '@lmco/smodule-products';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

const MOST = 5;
const SIZE = 56;

const Picture = memo(({product}: {readonly product: Product}) => {
  const isMasked = useCheckAdult();
  const uri = getShownImages(product, !isMasked)[0]?.smallUrl;
  const source = useMemo(() => (uri ? {uri} : undefined), [uri]);
  return <Photo source={source} width={SIZE} radius={12} />;
});

type Props = {
  /** Nothing while the order is on its way. */
  readonly products: readonly Product[] | undefined;
  readonly onPress: () => void;
};

/** A few of the goods, to remember the order by. */
export const ProductImageList = memo(({products, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  if (!products?.length) return <View style={styles.row} />;
  return (
    <PressArea onPress={onPress} accessibilityLabel={t('goods')} style={styles.row} testID="RatedGoods">
      {products.slice(0, MOST).map((product, index) => (
        <Picture key={index} product={product} />
      ))}
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  // Its place is kept while the goods come.
  row: {...components.row, justifyContent: 'center', gap: paddings.x4, minHeight: SIZE},
}));
