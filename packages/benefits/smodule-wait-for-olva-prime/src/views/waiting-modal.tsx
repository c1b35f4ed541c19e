import type {BoundProps} from '@lmco/core-runtime/views';
import {connect} from '@lmco/core-runtime/views';
import {createStyleSheet, IllustrationsNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ClosableModalContainer, Illustration, Typography} from '@lmco/dsgn-sstm/views';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {View} from 'react-native';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import {moduleDefinition} from '../module';
import type {WaitState} from '../state';
import {t} from '../texts';

export {t} from '../texts';

const WaitingModal = ({state: {type}, dispatch}: BoundProps<WaitState, Msg>) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('waitingModal.title'));
  const isLoading = type === 'CHECKING_SUBSCRIPTION';
  return (
    <ClosableModalContainer testID="WaitForPrimeContent" onClosePress={() => dispatch(msgs.goBack())}>
      <View style={styles.content}>
        <Illustration source={IllustrationsNames.IllustrationGem} width={160} height={160} />
        <Typography.H4Bold style={styles.text} accessibilityRole="header">
          {t('waitingModal.title')}
        </Typography.H4Bold>
        <Typography.BodyM style={styles.text}>{t('waitingModal.description')}</Typography.BodyM>
      </View>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          buttonStyle="primary"
          title={t('waitingModal.buttonLabel')}
          isLoading={isLoading}
          isDisabled={isLoading}
          prefixTestID="WaitForPrimeContent"
          onPress={() =>
            dispatch(
              type === 'PRIME_APPLIED' ? msgs.notifyAboutSuccessAndClose() : msgs.checkPrimeSubscription(),
            )
          }
        />
      </View>
    </ClosableModalContainer>
  );
};

export const WaitingModalConnected = connect(moduleDefinition, WaitingModal);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  content: {...components.aic, gap: paddings.x4, paddingHorizontal: paddings.x8},
  text: {textAlign: 'center'},
  button: {padding: paddings.x8, paddingTop: paddings.x12},
}));
