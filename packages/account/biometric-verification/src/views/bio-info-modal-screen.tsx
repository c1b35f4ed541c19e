import {createStyleSheet, makeCloseButtonHeader, useStyles} from '@lmco/dsgn-sstm';
import {ModalCardContent, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import type {NoParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import {biometric} from '../biometric-texts';
import {useModule} from './use-module';

/** Runs the verification and shows its steps. For developers and testers. */
export const BioInfoModalScreen = ({navigation}: ScreenProps<NoParams | undefined>) => {
  const {styles} = useStyles(stylesheet);
  const [{debugInfo, error, isVerified}, module] = useModule();
  const close = () => navigation.goBack();
  const isRunning = debugInfo !== '' && !error;
  return (
    <ModalContainer isRoundedTopAndroid onOverlayPress={close} modalHeader={makeCloseButtonHeader(close)}>
      <ModalCardContent
        title={biometric.t('infoModal.title')}
        description={biometric.t('infoModal.subtitle')}
        buttons={[
          {
            key: 'run',
            type: 'default',
            size: 'xl',
            title: biometric.t(error || isVerified ? 'infoModal.runAgain' : 'infoModal.runBiometryProcess'),
            isLoading: isRunning,
            isDisabled: !module.isNativeModuleReady,
            onPress: () => void module.performVerificationProcess(),
          },
        ]}
      />
      <View style={styles.state}>
        <Typography.BodyXs>{debugInfo}</Typography.BodyXs>
        <Typography.BodyXs>{error?.message}</Typography.BodyXs>
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  state: {...components.aic, paddingBottom: paddings.x8},
}));
