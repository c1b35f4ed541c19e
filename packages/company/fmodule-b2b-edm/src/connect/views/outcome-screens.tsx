import {EIllustrations} from '@lmco/dsgn-sstm';
import {ZeroScreen} from '@lmco/dsgn-sstm/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {combineTestID} from '@lmco/utils-views';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {State} from '../state';
import {t} from '../texts';
import {ErrorInfo, ModalHeader, ScreenWrapper} from './parts';

export {t} from '../texts';

type Props = BoundScreenProps<State, Msg>;

const ConnectEdmSuccess = ({dispatch, route}: Props) => {
  const testID = route.name;
  const close = () => dispatch(msgs.closeSuccessConnectEdm());
  return (
    <ScreenWrapper testID={testID}>
      <ModalHeader onClosePress={close} testID={testID} />
      <ZeroScreen
        illustration={EIllustrations.IllustrationZeroScreenCompany}
        title={t('successConnect.message')}
        subtitle={t('successConnect.next')}
        primaryButton={{
          title: {text: t('successConnect.ok'), style: 'semibold'},
          onPress: close,
          prefixTestID: combineTestID(testID, 'Ok'),
        }}
      />
    </ScreenWrapper>
  );
};

const ConnectEdmError = ({state, dispatch, route}: Props) => {
  const close = () => dispatch(msgs.closeError());
  const errorType = state.data.errorType ?? 'internal';
  return (
    <ScreenWrapper testID={route.name}>
      <ErrorInfo
        errorType={errorType}
        testID={combineTestID(route.name, errorType)}
        headerVisible
        onClosePress={close}
        onButtonPress={close}
      />
    </ScreenWrapper>
  );
};

export const ConnectEdmSuccessScreen = connectToRoute(moduleDefinition, ConnectEdmSuccess);
export const ErrorScreen = connectToRoute(moduleDefinition, ConnectEdmError);
