import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {StoreScreenBanner} from '@lmco/smodule-pickup-points/views';
import {View} from 'react-native';

export const PickupPointBanner = () => (
  <View style={useStyles(stylesheet).styles.banner}>
    <StoreScreenBanner />
  </View>
);

const stylesheet = createStyleSheet(({paddings}) => ({
  // The banner has its own gap above.
  banner: {marginTop: -paddings.x4, paddingHorizontal: paddings.x8},
}));
