import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {OlderTypography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

/** A half-transparent layer over the large image of a sold out product. */
export const OutOfStockComponent = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.veil}>
      <OlderTypography.Body>{t('cart.outOfStock')}</OlderTypography.Body>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  veil: {
    position: 'absolute',
    inset: 0,
    justifyContent: 'flex-end',
    paddingTop: 100,
    paddingLeft: paddings.x6,
    backgroundColor: 'rgba(255,255,255,0.5)',
  },
}));
