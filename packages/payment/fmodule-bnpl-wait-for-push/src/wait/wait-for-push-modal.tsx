import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {ZeroScreen} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import type {Msg} from './module';
import {closePressedMsg, moduleDefinition} from './module';
import {t} from './texts';

export {t} from './texts';

const WaitForPush = ({dispatch}: Pick<BoundScreenProps<null, Msg>, 'dispatch'>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID="BNPLWaitForPush">
      <ZeroScreen
        illustration={EIllustrations.IllustrationMPhoneSuccess}
        title={t('title')}
        subtitle={t('description')}
        primaryButton={{
          size: 'xl',
          title: t('buttonLabel'),
          onPress: () => dispatch(closePressedMsg),
          prefixTestID: 'BNPLWaitForPushClose',
        }}
      />
    </View>
  );
};

export const BNPLWaitForPushModal = connectToRoute(moduleDefinition, WaitForPush);

const stylesheet = createStyleSheet(({colors}, {insets}) => ({
  screen: {
    flex: 1,
    paddingTop: insets.top,
    paddingBottom: insets.bottom,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
