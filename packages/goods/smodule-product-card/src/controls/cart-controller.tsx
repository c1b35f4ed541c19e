import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonCounter, ButtonDefault, Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type OnProduct = (productId: string) => void;

export type CartControllerProps = {
  readonly productId: string;
  /** Packs in the cart. */
  readonly count: number;
  readonly quantityLabel: string;
  readonly isLoading?: boolean;
  readonly onAddOnePress: OnProduct;
  readonly onRemoveOnePress: OnProduct;
};

/** Puts a product into the cart, and counts it from then on. It shows what its owner says. */
export const CartController = memo((props: CartControllerProps) => {
  const {productId, count, quantityLabel, isLoading = false, onAddOnePress, onRemoveOnePress} = props;
  const {styles} = useStyles(stylesheet);
  if (isLoading) {
    return (
      <Skeleton padding={0}>
        <Rectangle width={89} height={32} radius={8} marginTop={8} />
      </Skeleton>
    );
  }
  return (
    <View style={styles.box}>
      {count > 0 ? (
        <ButtonCounter
          size="s"
          buttonLabel={quantityLabel}
          onAddOne={() => onAddOnePress(productId)}
          onRemoveOne={() => onRemoveOnePress(productId)}
        />
      ) : (
        <ButtonDefault
          size="s"
          buttonStyle="secondary"
          title={t('addToCart')}
          onPress={() => onAddOnePress(productId)}
        />
      )}
    </View>
  );
});

const stylesheet = createStyleSheet({box: {width: 94}});
