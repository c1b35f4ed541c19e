import {lateComponent} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Loader} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

const LoadingScreen = () => (
  <View style={useStyles(stylesheet).styles.waiting}>
    <Loader size="m" loaderStyle="primary" />
  </View>
);

/**
 * Shown instead of the customer's own profile while a company is chosen. Loaded lazily, because most
 * customers have no company.
 */
export const B2bProfileScreen = lateComponent(
  async () => (await import('./profile-screen')).B2bProfile,
  LoadingScreen,
);

const stylesheet = createStyleSheet(({components, colors}) => ({
  waiting: {
    ...components.aic,
    flex: 1,
    justifyContent: 'center',
    backgroundColor: colors.background.backgroundPrimary,
  },
}));
