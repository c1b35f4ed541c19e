import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly hasItems: boolean;
  readonly onAddProductPress: () => void;
  readonly onSharePress: () => void;
};

/** Actions for the whole wishlist. An empty one can't be shared. */
export const SharedWishlistFooter = ({hasItems, onAddProductPress, onSharePress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {hasItems ? (
        <View style={styles.cell}>
          <ButtonDefault
            size="l"
            title={t('sharedWhishlistModal.actions.sharedButtonText')}
            onPress={onSharePress}
            prefixTestID="WishlistShare"
          />
        </View>
      ) : null}
      <View style={styles.cell}>
        <ButtonDefault
          size="l"
          buttonStyle="secondary"
          title={t('sharedWhishlistModal.actions.addProductButtonText')}
          onPress={onAddProductPress}
          prefixTestID="WishlistAdd"
        />
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.row, gap: paddings.x4, paddingHorizontal: paddings.x8},
  cell: {flex: 1},
}));
